import type { PastOf } from '@/matches/analysis/api'
import { History } from '@/matches/analysis/History'
import { clickEvent } from '@/shell/statistics'
import type { BasketballMatch } from '../BasketballMatch'
import { getFilteredGames, type GameBlock } from './api'
import { linesOf, matchLines, trendOf, type Lines, type View } from './trends'

const NAMES = { away: '客队', home: '主队', vs: '交锋' }

/** The last games of a team, or of both against each other, beside the match's own lines. */
export class GameList extends History<GameBlock> {
  view: View = 'total'
  private lines: Lines = {}
  /** As it was before the user has narrowed it. */
  private whole: GameBlock | undefined
  /** Whose lines they are. */
  company = ''

  constructor(
    readonly match: BasketballMatch,
    kind: PastOf,
  ) {
    super(kind, filter => getFilteredGames(match.id, kind, filter))
  }

  get games() {
    return this.block?.games ?? []
  }
  get trend() {
    const { match, kind } = this
    const team = match.head?.[kind === 'home' ? 'home' : 'away'].id ?? ''
    return trendOf(this.view, this.games, kind, this.lines, team, this.company)
  }

  /** What the lines of the other games are compared with. */
  get ownLines(): Lines {
    return this.block === this.whole ? linesOf(this.games[0]) : {}
  }

  override begin(block: GameBlock | undefined) {
    super.begin(block)
    this.whole = this.block
    this.lines = matchLines(this.games)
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
