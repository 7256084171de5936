/*
 * Shows a season's scorers or assists. Each list is loaded when its board is first chosen, and
 * kept until expire empties both.
 */
import { busy } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import { getAssists, getScorers, type PlayerRow } from './api'
import { LeagueTab } from './LeagueTab'

/** The two lists of players. */
export const boards = {
  scorers: { text: '射手', event: '射手榜', figure: '进球(点)', ask: getScorers },
  assists: { text: '助攻', event: '助攻榜', figure: '助攻', ask: getAssists },
} as const
export type Board = keyof typeof boards

/** Who scores most, and who prepares most goals. */
export class PlayersTab extends LeagueTab {
  board: Board = 'scorers'
  lists: Readonly<Partial<Record<Board, readonly PlayerRow[]>>> = {}

  get list() {
    return this.lists[this.board]
  }
  /**
   * A loaded list without rows is content too; only a missing one isn't.
   */
  override get hasContent() {
    return this.list !== undefined
  }

  choose(board: Board) {
    this.board = board
    clickEvent('bifenzhibo', boards[board].event)
    if (!this.list) void this.load()
  }

  protected override begin() {
    this.choose(this.board)
  }
  async load(isPulled = false) {
    // The board is taken before the wait, so a reply that comes after a switch is still kept under
    // the board it was asked for.
    const { board, league } = this
    const request = boards[board].ask(league.id, league.seasonId)
    const reply = await this.loader.load(request, busy(isPulled))
    if (reply?.ok) this.lists = { ...this.lists, [board]: reply.info }
  }

  override expire() {
    // A user who is on this tab keeps his board when the season changes.
    if (this.league.tab !== this) this.board = 'scorers'
    this.lists = {}
    super.expire()
  }
}
