import { config } from '@/shell/config'
import { callMethod, callPath, channel } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'
import { told, type Filled, type FutureMatch, type Season, type Sides } from '../api'
import type { HistoryFilter } from '../api'

/** What an operation of either interface knows of a basketball match. */
const askPath = <T>(path: string, match_id: string, params: Record<string, string> = {}) =>
  callPath<T | undefined>(path, { sport_id: 8, match_id, ...params }, { unwrap: told })
const askMethod = <T>(name: string, MatchID: string, params: Record<string, string> = {}) =>
  callMethod<T | undefined>(name, { SportId: 8, MatchID, ...params }, { unwrap: told })

/** What stands over a match, whatever is shown of it. */
export interface BasketHead {
  aName: string
  hName: string
  awayId?: Numeric
  homeId?: Numeric
  /** What the teams are worth, in dollars. */
  awayPrice?: Numeric
  homePrice?: Numeric
  aRank?: string
  hRank?: string
  /** Missing or -1 until there is a score. */
  AwayGoals?: Numeric
  HomeGoals?: Numeric
  /** As it is shown: "12-22 23:30". */
  BeginTimeCn?: string
  /** "2026-12-22 23:30:00" */
  startTime?: string
  LeagueCnName?: string
  /** "Y": the teams can be compared. */
  isMore?: string
  /** 0: it hasn't begun. */
  Status?: Numeric
}
export const getHead = (matchId: string) =>
  askMethod<BasketHead>('mc.score.history.getMatchheadInfo', matchId)

/** Points by side and quarter; 5 is overtime. */
export type QuarterPoints = Readonly<Partial<Record<`${'away' | 'home'}${1 | 2 | 3 | 4 | 5}`, Numeric>>>
export interface TeamRanks extends Readonly<
  Partial<Record<Season, { name?: string; away?: string; home?: string }>>
> {
  score?: Filled<QuarterPoints>
  title?: string
}
export const getTeamRanks = (matchId: string) => askPath<TeamRanks>('/basketball/history/teamrank/', matchId)

type BySide<T = Numeric> = Readonly<Record<'home' | 'away', T>>

// ---- the past ----

export interface Game {
  matchid: Numeric
  /** "2026-12-22", and as it is shown. */
  matchDate: string
  date: string
  lname: string
  away: string
  home: string
  awayId: Numeric
  homeId: Numeric
  aRank?: Numeric
  hRank?: Numeric
  /** Empty without a score. */
  awaygoal: Numeric
  homegoal: Numeric
  /** 1 won, 0 lost. */
  color?: Partial<BySide>
  /** The lines, "-" where there was none, and what came of them: "赢" or "输", "大" or "小". */
  handicap: Numeric
  handicap_trend?: string
  bsBoundary: Numeric
  daxiao_trend?: string
}
/** The first game is the match on show. Of the sums, `home` counts what was won and `away` what was lost. */
export interface GameBlock {
  info?: readonly Game[]
  sum?: Partial<BySide>
  mainSum?: Partial<BySide>
}
export type GamesOf = 'away' | 'home' | 'vs'
type Future = Filled<{ info?: readonly FutureMatch[] }>
export interface Games extends Readonly<Partial<Record<GamesOf, Filled<GameBlock>>>> {
  awayfuture?: Future
  homefuture?: Future
  /** Whose lines they are. */
  companyname?: string
}
export const getGames = (matchId: string) => askMethod<Games>('mc.score.history.gethistory', matchId)

export const getFilteredGames = (matchId: string, type: GamesOf, { Filter, Count }: HistoryFilter) =>
  askPath<Filled<GameBlock>>('/basketball/history/filtermatch/', matchId, {
    type,
    filter: Filter,
    num: Count,
  })

type Totals = Readonly<Record<'home_total' | 'away_total', Numeric>>
/** How often the teams beat the handicap and the total in their last ten games, and against each other. */
export interface TeamDigest {
  hwl: BySide & Totals
  bs: BySide & Totals
}
export interface MeetingDigest {
  hwl: BySide
  bs: Readonly<Record<'over' | 'under', Numeric>>
}
const askDigest = <T>(matchId: string, type: 'team' | 'match') =>
  callPath<T>('/basketball/history/digest/', { sport_id: 8, match_id: matchId, type, ...channel() })
export const getTeamDigest = (matchId: string) => askDigest<TeamDigest>(matchId, 'team')
export const getMeetingDigest = (matchId: string) => askDigest<MeetingDigest>(matchId, 'match')

// ---- the competition ----

export interface BasketSide {
  win?: Numeric
  lose?: Numeric
  /** "东部3" */
  rank_cn?: string
}
export interface BasketLeague {
  rank?: Filled<{
    title?: string
    compare?: Partial<Record<Season, { name?: string; away?: BasketSide; home?: BasketSide }>>
  }>
  /** How often the handicap was beaten, how the totals went, and who won. */
  feature?: Filled<{
    rf: BySide & Totals
    dx: Readonly<Record<'win' | 'win_total' | 'lose' | 'lose_total', Numeric>>
    sf: BySide & Totals
  }>
}
export const getLeague = (matchId: string) => askPath<BasketLeague>('/basketball/history/feature/', matchId)

export interface BasketRow {
  /** 1: it is that team of the match. */
  own_home?: Numeric
  own_away?: Numeric
  positionTotal: Numeric
  name: string
  matchesTotal: Numeric
  winTotal: Numeric
  loseTotal: Numeric
  /** 1: nobody has won or lost more. */
  win_max?: Numeric
  lost_key?: Numeric
  /** From 0 to 1. */
  totalWinRatio: Numeric
  /** Games behind the first. */
  gb?: Numeric
}
export interface BasketTables {
  /** The conferences of a league, or the group of a cup. */
  rank?: Filled<Readonly<Partial<Record<'east' | 'west' | 'cup', readonly BasketRow[]>>>>
  rank_desc?: string
  /** Markup. */
  rule?: string
  desc?: string
}
export const getTables = (matchId: string) => askMethod<BasketTables>('mc.data.rank.getRank', matchId)

// ---- the players ----

export interface BestPlayer {
  id: Numeric
  name: string
  goal?: Numeric
  ast?: Numeric
  tot?: Numeric
}
/** The servers spell the heights so. */
type Body = 'price' | 'age' | 'hight'
type Group = 'first' | 'zf' | 'qf' | 'hw'
type TeamField =
  | `${'a' | 'h'}_avg_${'age' | 'hight'}`
  | `${'a' | 'h'}_${Group}_${Body}`
  | `${'away' | 'home'}_${'goal' | 'ast' | 'tot' | 'rate' | 'lose'}`
export interface BasketLineup extends Readonly<Partial<Record<TeamField, Numeric>>> {
  /** The best five, by their places from "0" to "4". */
  away?: Filled<Readonly<Partial<Record<string, BestPlayer>>>>
  home?: Filled<Readonly<Partial<Record<string, BestPlayer>>>>
  /** Where each plays, by his id. */
  pos?: Filled<Readonly<Partial<Record<string, string>>>>
}
export const getBestLineup = (match_id: string) =>
  callPath<BasketLineup | undefined>('/basketball/match/infodata/', { match_id }, { unwrap: told })

/** Average points, scored and allowed. */
export type PointRecord = Sides<{ win_score?: Numeric; lost_score?: Numeric }>
export const getPointRecord = (matchId: string) =>
  askMethod<{ record?: Filled<PointRecord> }>('mc.data.team.getInfo', matchId, {
    ruvokey: config.ruvokey,
    app_key: config.app_key,
    device_id: config.device_id,
  })
