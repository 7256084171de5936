import { clickEvent } from '@/shell/statistics'
import { History } from '@/matches/analysis/History'
import { filled } from '@/matches/figures'
import { getFilteredGames, type GameBlock, type Games, type GamesOf } from '../api'
import type { BasketballMatch } from '../BasketballMatch'
import { linesOf, matchLines, trendOf, type Lines, type View } from './trends'

const NAMES = { away: '客队', home: '主队', vs: '交锋' }

/** The last games of a team, or of both against each other, beside the match's own lines. */
export class GameList extends History<GameBlock | readonly never[] | '' | null> {
  view: View = 'total'
  private lines: Lines = {}
  /** As it was before the user has narrowed it. */
  private whole: GameList['block']
  private company = ''

  constructor(
    readonly match: BasketballMatch,
    kind: GamesOf,
  ) {
    super(kind, filter => getFilteredGames(match.id, kind, filter))
  }

  get record() {
    return filled(this.block)
  }
  get games() {
    return this.record?.info ?? []
  }
  get trend() {
    return trendOf(this.view, this.games, this.kind, this.lines, this.match.head, this.company)
  }

  /** What the lines of the other games are compared with. */
  get ownLines(): Lines {
    return this.block === this.whole ? linesOf(this.games[0]) : {}
  }

  /** Shows what the servers tell of all games. */
  take(games: Games) {
    this.block = games[this.kind]
    this.whole = this.block
    this.lines = matchLines(this.games)
    this.company = games.companyname ?? ''
    this.view = 'total'
  }
  show(view: View) {
    this.view = view
    this.count(`走势图${view === 'total' ? '总分' : '分差'}标签`)
  }
  count(what: string) {
    clickEvent('lanqiushuju', `点击${NAMES[this.kind]}${what}`)
  }
}
