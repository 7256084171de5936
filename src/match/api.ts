import { callMethod, callPath } from '@/shell/request'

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
