import { inOrder, type Sport } from '@/rules/options'
import { chinaTime } from '@/ui/clock'
import type { Fold } from '@/ui/lists/FoldList.vue'

export interface Team {
  readonly name: string
  /** Its place in a table, and that table's league where it isn't the match's own. */
  readonly rank: string
  readonly rankedIn: string
}

/** A match on a betting page. It never changes; what the user picks is kept in the slip. */
export interface BetMatch {
  readonly id: string
  /** Names the match in tickets. */
  readonly order: string
  /** Its number in the list: "001". */
  readonly number: string
  /** The betting day that the number belongs to: "周二". */
  readonly weekday: string
  readonly date: string
  /** Until when it can be bet: "2026-12-22 23:25:00". */
  readonly closes: string
  /** When it begins, where that is told in place of the end of its sale. */
  readonly starts?: string
  /** Some are announced before they can be bet, and some are stopped before their time. */
  readonly sale: 'active' | 'announced' | 'stopped' | 'none'
  readonly league: { readonly name: string; readonly colour: string }
  readonly home: Team
  readonly away: Team
  /** "1 : 0", once there is one. */
  readonly score: string
  /** Its sport, where a page has several; `known` if the app has a page about the match. */
  readonly sport: { readonly name: string; readonly known: Sport | undefined }
  /** Added to the home side's goals or points: "-1". */
  readonly handicap: string
  /** The points that both sides' total is measured against. */
  readonly total?: string
  /** Whether a play is on sale for it, by its lottery type; told where a page has several. */
  readonly plays: Readonly<Partial<Record<string, boolean>>>
  /** Whether a play can be bet on it alone; nothing where the schedule doesn't say. */
  readonly singles: Readonly<Partial<Record<string, boolean>>>
  /** By option code. */
  readonly odds: Readonly<Record<string, string>>
  /** What a win, a draw and a loss of the home side pay, where the page offers something else. */
  readonly reference: readonly string[]
  /** What is told of a match that is bet on alone. */
  readonly single?: SingleFacts
}

interface SingleFacts {
  /** The lottery itself sells bets on this match alone; any other match is paired with a second one. */
  readonly isOfficial: boolean
  /** Many bet on it. */
  readonly isHot: boolean
  readonly begins: string
  /** What speaks for a win, a draw and a loss of the home side, and a line below them all. */
  readonly views: readonly string[]
  readonly note: string
}

/** Matches under one header. */
export type Day = Fold<BetMatch>

export const isStopped = ({ sale }: BetMatch) => sale === 'stopped'

/** Both sides in the order in which their sport names them. */
export const teamsOf = ({ home, away }: BetMatch, sport: Sport) => inOrder(sport, home, away)

/** A betting day runs from noon to noon and is named after the day it began. */
export function bettingDay(): string {
  const start = chinaTime()
  start.setHours(start.getHours() - 12)
  const parts = [start.getFullYear(), start.getMonth() + 1, start.getDate()]
  return parts.map(part => String(part).padStart(2, '0')).join('-')
}

/** How a handicap is marked: the home side gives goals or points away, or gets some. */
export const leanOf = (handicap = '') =>
  Number(handicap) < 0 ? 'gives' : Number(handicap) > 0 ? 'gets' : undefined
