import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import type { Numeric } from '@/shell/requests/values'
import { getLineup, getPlayer, getTeamFigures, type Lineup, type PlayerCard, type TeamFigures } from '../api'
import { filled } from '../figures'
import { MatchTab } from '../MatchTab'
import type { FootballMatch } from '../FootballMatch'

export type View = 'players' | 'live'

/** Who plays, and what happens in the match. */
export class LineupTab extends MatchTab<FootballMatch> {
  /** Nothing until it is known whether the match has begun. */
  view: View | undefined
  private hasCompared = false
  lineup: Lineup = {}
  figures: TeamFigures = {}
  private readonly measuring = new Loader(quiet)

  /** The player whose card is open. */
  playerId: Numeric | undefined
  card: PlayerCard | undefined
  private readonly presenting = new Loader(quiet)

  /** What happens in a match is worth seeing without its players, too. */
  override get hasContent() {
    return super.hasContent || this.match.live !== undefined
  }

  async load(isPulled = false) {
    void this.loadFigures()
    const lineup = this.loader.load(getLineup(this.match.id), busy(isPulled))
    await this.match.arrival
    if (!this.view) this.show(this.match.hasBegun ? 'live' : 'players')
    if (this.match.hasBegun) void this.match.loadLive()
    const reply = await lineup
    if (reply?.ok) this.lineup = reply.info
  }
  private async loadFigures() {
    const reply = await this.measuring.load(getTeamFigures(this.match.id))
    if (reply?.ok && reply.info) this.figures = reply.info
  }

  show(view: View) {
    clickEvent('zuqiushuju', view === 'live' ? '赛事实况' : `阵容对比${!this.hasCompared}`)
    this.hasCompared ||= view === 'players'
    this.view = view
  }

  async toggleCard(id: Numeric) {
    const isOpen = this.playerId === id
    this.playerId = isOpen ? undefined : id
    this.card = undefined
    if (isOpen) return
    clickEvent('zuqiushuju', '查看球员名片')
    const reply = await this.presenting.load(getPlayer(id))
    if (reply?.ok && this.playerId === id) this.card = filled(reply.info)
  }
}
