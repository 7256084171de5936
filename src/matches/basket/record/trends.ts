import type { PastOf } from '@/matches/analysis/api'
import type { Tone } from '@/ui/charts/tones'
import { percent } from '../cards/card'
import type { Game } from './api'

/** What is looked at: by how much a team has won, or how many points both teams have made. */
export type View = 'margin' | 'total'

/** The match's own lines; nothing where they aren't known. */
export interface Lines {
  handicap?: number
  total?: number
}
interface Spot {
  value: number
  /** Below the match's line, on it, or above it. */
  level: -1 | 0 | 1
  tone: Tone
}
export interface Trend {
  spots: readonly Spot[]
  /** The line; empty while the lines aren't known. */
  caption: string
  /** How often a team has beaten it. */
  text: string
}

const SHOWN = 8

export const linesOf = (game: Game | undefined): Lines => ({
  handicap: game?.handicap.value,
  total: game?.total.value,
})
/** The first game is the match itself. Until it has both lines, those of the last game stand in for them. */
export function matchLines([match, last]: readonly Game[]): Lines {
  const lines = linesOf(match)
  return lines.handicap === undefined || lines.total === undefined ? linesOf(last) : lines
}

/** How the last games compare with the match's lines, seen from the side of one team. The oldest comes first. */
export function trendOf(
  view: View,
  games: readonly Game[],
  kind: PastOf,
  { handicap, total }: Lines,
  /** Whose side it is. */
  team: string,
  company: string,
): Trend {
  const shown = games.slice(1, SHOWN + 1).toReversed()
  const sumOf = ({ away, home }: Game) => (away.points ?? 0) + (home.points ?? 0)
  const line = {
    // Always the team's own: what one gives, the other gets.
    margin: (handicap ?? 0) * (kind === 'home' ? -1 : 1),
    total: total ?? Math.trunc(shown.reduce((sum, game) => sum + sumOf(game), 0) / SHOWN) + 0.5,
  }[view]

  const spots = shown
    .filter(({ away }) => away.points !== undefined)
    .map((game): Spot => {
      const isAway = game.away.id === team
      const margin = ((game.away.points ?? 0) - (game.home.points ?? 0)) * (isAway ? 1 : -1)
      const value = view === 'total' ? sumOf(game) : margin
      return { value, level: Math.sign(value - line) as Spot['level'], tone: isAway ? 'blue' : 'red' }
    })
  if (handicap === undefined || (view === 'total' && total === undefined))
    return { spots, caption: '', text: '' }

  const beaten = spots.filter(({ level }) => level > 0).length
  const rate = percent(beaten, SHOWN)
  const [caption, text] =
    view === 'total'
      ? [`本场大小分${line}`, `${beaten}场总分超过${company}大小分，大分率${rate}%`]
      : [
          line < 0 ? `本场受让${-line}分` : `本场让${Math.abs(line)}分`,
          `${beaten}场分差超过${company}让分，赢盘率${rate}%`,
        ]
  // Of eight meetings there are seldom enough for a rate.
  return { spots, caption, text: kind === 'vs' ? '' : text }
}

const DAY = 864e5
type Run = 'first' | 'later' | undefined

/** Games that a team has played away on consecutive days; the latest of them comes first. */
export function backToBack(games: readonly Game[], team: string): Run[] {
  const isJoined = (game?: Game, earlier?: Game) =>
    game?.away.id === team && earlier?.away.id === team && game.day - earlier.day === DAY
  return games.map((game, at) => {
    if (isJoined(games[at - 1], game)) return 'later'
    return isJoined(game, games[at + 1]) ? 'first' : undefined
  })
}
