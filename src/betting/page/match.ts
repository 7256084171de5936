import { sportIds, type Sport, type SportsOption } from '@/rules/options'
import { isThere, type Numeric } from '@/shell/requests/values'
import type { Fold } from '@/ui/lists/FoldList.vue'

/** A match as the schedule gives it. */
export interface ScheduleMatch {
  MatchID: string
  /** Names the match in tickets and in the tables of odds. */
  MatchOrder: string
  /** The weekday and the number within the day: "周二001". */
  MatchOrderCn?: string
  BetDate: string
  /** Until when it can be bet: "2026-12-22 23:25:00". */
  BetTime: string
  EnableBuy: 'Y' | 'N'
  BetStatus?: string
  LeagueName: string
  /** The same in some schedules. */
  LeagueCnName?: string
  /** Of what sport it is, where a page has several: 1 football, 8 basketball, and others. */
  sport_id?: Numeric
  sportCn?: string
  BgColor?: string
  HomeName: string
  AwayName: string
  HomeGoals?: Numeric
  AwayGoals?: Numeric
  homeRank?: string
  homeRankLeague?: string
  awayRank?: string
  awayRankLeague?: string
  HandicapNumber?: Numeric
  /** The plays that are on sale for it: 1. */
  Marketing?: Readonly<Record<string, Numeric>>
  /** The plays that can be bet on this match alone: `single` is "1". */
  PassTypeList?: Readonly<Record<string, { single?: Numeric }>>
}

/** A match on a betting page. It never changes; what the user picks is kept in the slip. */
export interface BetMatch extends ScheduleMatch {
  /** By option code. */
  odds: Readonly<Record<string, string>>
  /** What a win, a draw and a loss of the home side pay, where the page offers something else. */
  reference: readonly string[]
  /** When it begins, where that is told in place of the end of its sale. */
  starts?: string
  /** The points that both sides' total is measured against. */
  total?: string
}

/** The matches of a betting day; its date is the key. */
export type Day = Fold<BetMatch>

/** A betting day runs from noon to noon and is named after the day it began. */
export function bettingDay(now = new Date()): string {
  const start = new Date(now.getTime())
  start.setHours(start.getHours() - 12)
  const parts = [start.getFullYear(), start.getMonth() + 1, start.getDate()]
  return parts.map(part => String(part).padStart(2, '0')).join('-')
}

export const isStopped = (match: ScheduleMatch) => match.EnableBuy === 'N'
export const isOnSale = (match: ScheduleMatch, play: string) => Number(match.Marketing?.[play]) === 1
/** Whether a play can be bet on this match alone; nothing where the schedule doesn't say. */
export function isSingle(match: ScheduleMatch, play: string) {
  const single = match.PassTypeList?.[play]?.single
  return single === undefined ? undefined : Number(single) === 1
}

export interface Team {
  readonly name: string
  /** Its standing, with the league where that isn't the match's own. */
  readonly rank: string
}

/** Both sides in the order in which their sport names them. */
export function teamsOf(match: ScheduleMatch, sport: Sport): readonly [Team, Team] {
  const standing = (rank: string | undefined, league: string | undefined) =>
    rank ? `[${league && league !== match.LeagueName ? league : ''}${rank}]` : ''
  const home = { name: match.HomeName, rank: standing(match.homeRank, match.homeRankLeague) }
  const away = { name: match.AwayName, rank: standing(match.awayRank, match.awayRankLeague) }
  return sport === 'football' ? [home, away] : [away, home]
}

/** Other sports have no pages about their matches. */
export const sportOf = ({ sport_id }: ScheduleMatch) =>
  (['football', 'basketball'] as const).find(sport => sportIds[sport] === Number(sport_id))

export const numberOf = (match: ScheduleMatch) => match.MatchOrderCn?.slice(2) ?? match.MatchOrder

/** The score, once there is one. */
const scoreOf = ({ HomeGoals, AwayGoals }: ScheduleMatch) =>
  [HomeGoals, AwayGoals].every(isThere) ? `${HomeGoals} : ${AwayGoals}` : undefined
/** Names the options on who wins. The score stands in the place of the draw. */
export const resultLabel =
  (match: ScheduleMatch) =>
  ({ label }: SportsOption) =>
    (label === '平' && scoreOf(match)) || label
