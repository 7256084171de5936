import { callMethod, callPath, source } from '@/shell/request'

export type Numeric = number | string

const football = { SportId: 1 }

/** What stands over a match, whatever is shown of it. */
export interface MatchHead {
  hName: string
  aName: string
  /** What the teams are worth, in euros. */
  homePrize?: Numeric
  awayPrize?: Numeric
  hRank?: string
  aRank?: string
  /** Missing or -1 until there is a score. */
  HomeGoals?: Numeric
  AwayGoals?: Numeric
  HomeOtGoals?: Numeric
  AwayOtGoals?: Numeric
  /** As it is shown: "12-22 23:30". */
  BeginTime?: string
  /** "2026-12-22 23:30:00" */
  startTime?: string
  LeagueCnName?: string
  fixtureName?: string
  TurnName?: string
  /** "Y": its round has a page. */
  isLeague?: string
  /** 0 a league's match, 1 one of a knockout, anything else a friendly. */
  isJinji?: Numeric
  temperature?: string
  /** 0: it hasn't begun. */
  Status?: Numeric
  EventId?: Numeric
  roundId?: Numeric
  leagueId?: Numeric
  seasonId?: Numeric
  groupId?: Numeric
  stageId?: Numeric
}
export const getHead = (MatchID: string) =>
  callMethod<MatchHead | undefined>('mc.score.history.getMatchheadInfo', { ...football, MatchID })

interface Ranks {
  fifa?: { home?: string; name?: string; away?: string }
  compare?: { title?: string } & Partial<
    Record<'cur' | 'pre' | 'for', { name?: string; home?: { rank_cn?: string }; away?: { rank_cn?: string } }>
  >
}
export const getTeamRanks = (match_id: string) =>
  callPath<Ranks | undefined>('/soccer/history/matchteamrank/', { sport_id: 1, match_id })

/** A match that is played, or has been, as it happened. */
export interface LiveStatus {
  matchLive?: {
    /** -1: nobody tells of it. */
    liveStatus?: Numeric
    homeFT?: Numeric
    awayFT?: Numeric
    /** "62'" */
    liveMinute?: Numeric
  }
  eventList?: readonly LiveEvent[]
  statistic?: { home?: SideStatistic; away?: SideStatistic }
}
export interface LiveEvent {
  type: Numeric
  /** 1 home, 2 away. */
  team: Numeric
  time: Numeric
  player_name?: string
}
/** An empty list when nothing is known. */
type SideStatistic = Readonly<Partial<Record<string, Numeric>>> | readonly never[]
export const getLiveStatus = (matchid: string) =>
  callMethod<LiveStatus | undefined>('mc.data.match.livestatus', { sportid: 1, matchid }, { fresh: true })

// ---- what lies behind and before the teams ----

/** An empty record comes as an empty list, or as an empty text. */
export type Filled<T> = T | readonly never[] | '' | null

/** Of the three results, how often each has come about; or something else that each of them has. */
export type ByResult<T = Numeric> = Readonly<Record<'home' | 'draw' | 'away', T>>

export interface HistoryRow {
  matchid: Numeric
  lname: string
  date: string
  home: string
  away: string
  hRank?: Numeric
  aRank?: Numeric
  homegoal: Numeric
  awaygoal: Numeric
  /** 1 marks the side that the list is about. */
  bold?: Partial<Record<'home' | 'away', Numeric>>
  /** How it went for that side: 3 won, 1 drawn, anything else lost. */
  color?: Partial<Record<'home' | 'away', Numeric>>
  /** What came of the handicap: "赢", "输", "走" or "-". */
  panlu?: string
}
/** The matches of a side; its wins, draws and losses, and those on its own ground or away. */
export interface HistoryBlock {
  info?: readonly HistoryRow[]
  sum?: Partial<ByResult>
  mainSum?: Partial<ByResult>
}
export interface FutureMatch {
  leagueName: string
  date: string
  homeId: Numeric
  homeName: string
  awayId: Numeric
  awayName: string
  gapDay?: Numeric
  home_team_id?: Numeric
  away_team_id?: Numeric
}
export interface History extends Readonly<Record<'home' | 'away' | 'vs', HistoryBlock | undefined>> {
  homefuture?: { info?: readonly FutureMatch[] }
  awayfuture?: { info?: readonly FutureMatch[] }
}
export const getHistory = (MatchID: string) =>
  callMethod<History | undefined>('mc.score.history.gethistory', { ...football, MatchID })

export interface HistoryFilter {
  /** 0 any competition, 1 this one, 2 none but friendlies are left out. */
  LeagueFilter: '0' | '1' | '2'
  Filter: 'all' | 'home' | 'away'
  Count: '10' | '20' | '30'
}
export const getHistoryList = (MatchID: string, Type: 'home' | 'away' | 'vs', filter: HistoryFilter) =>
  callMethod<HistoryBlock | undefined>('mc.score.history.gethistorylist', {
    ...football,
    MatchID,
    Type,
    ...filter,
  })

export type DigestType = 'all' | 'site' | 'home_grade' | 'away_grade'
type DigestCount = 'win' | 'draw' | 'lose' | 'win_goals' | 'lost_goals'
export interface DigestSide {
  name: string
  list: Readonly<Record<DigestCount, Numeric>>
}
/** How both teams have done, under one of several aspects. */
export interface Digest {
  title: string
  left: DigestSide
  right: DigestSide
}
/** Without a type, the first digest and which others there are. */
export const getDigest = (match_id: string, type: DigestType | '' = '') =>
  callPath<{ type_list?: readonly DigestType[]; data?: Filled<Digest> }>('/soccer/history/digest/', {
    sport_id: 1,
    match_id,
    type,
    channelid: source().channelid,
  })

export interface PastCard {
  match_id: Numeric
  home_name: string
  away_name: string
  /** Full time, half time, extra time and penalties; below 0 where there is none. */
  home_ft: Numeric
  away_ft: Numeric
  home_ht?: Numeric
  away_ht?: Numeric
  home_ot?: Numeric
  away_ot?: Numeric
  home_ap?: Numeric
  away_ap?: Numeric
  league_name?: string
  start_time_cn?: string
  weather?: string
  /** The average of 99 bookmakers, at first and at last. */
  avg_odds?: Filled<{ start?: Filled<ByResult>; end?: Filled<ByResult> }>
  ah?: Filled<{ start?: Filled<HandicapOdds>; end?: Filled<HandicapOdds> }>
  /** How the bets were spread, by the results' codes: 3, 1 and 0. */
  trade?: Filled<Readonly<Record<string, Numeric>>>
  /** What the exchange won or lost on each result. */
  profit?: Filled<ByResult>
}
export interface HandicapOdds {
  home: Numeric
  boundaryCn: string
  away: Numeric
}
export const getPastCard = (match_id: string) =>
  callMethod<PastCard>('mc.data.match.getcard', { sport_id: 1, match_id })
