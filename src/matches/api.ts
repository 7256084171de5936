import { bare, callMethod, callPath, channel, envelope, type Reply } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

type Params = Readonly<Record<string, string>>

/** The code of these operations says nothing: what counts is whether they tell something. */
export function told<T>(body: unknown): Reply<T> {
  const { info } = (body ?? {}) as { info?: unknown }
  const isTold = typeof info === 'object' && Object.keys(info ?? {}).length > 0
  return isTold ? bare(info) : envelope(body)
}

/** Asks what an operation knows of a football match. */
const ask = <T>(name: string, MatchID: string, params: Params = {}) =>
  callMethod<T | undefined>(name, { SportId: 1, MatchID, ...params }, { unwrap: told })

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
export const getHead = (MatchID: string) => ask<MatchHead>('mc.score.history.getMatchheadInfo', MatchID)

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
  callMethod<LiveStatus | undefined>(
    'mc.data.match.livestatus',
    { sportid: 1, matchid },
    { fresh: true, unwrap: told },
  )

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
export const getHistory = (MatchID: string) => ask<History>('mc.score.history.gethistory', MatchID)

export interface HistoryFilter {
  /** 0 any competition, 1 this one, 2 none but friendlies are left out. */
  LeagueFilter: '0' | '1' | '2'
  Filter: 'all' | 'home' | 'away'
  Count: '10' | '20' | '30'
}
export const getHistoryList = (MatchID: string, Type: 'home' | 'away' | 'vs', filter: HistoryFilter) =>
  ask<HistoryBlock>('mc.score.history.gethistorylist', MatchID, { Type, ...filter })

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
    ...channel(),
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

// ---- the money on a match ----

/** The community post that explains something. */
export interface Help {
  entity_id: Numeric
  entity_type: string
}
/** What was put on the three results in one place, and what its bookmaker wins or loses with each. */
export interface MoneyBlock {
  /** A loss begins with "-". */
  WinLost?: Partial<ByResult>
  sumMoney?: Numeric
  sumBet?: Numeric
  /** The match's rank by the sum, and by the loss. */
  hot?: Numeric
  win?: Numeric
  'all-odds'?: Partial<ByResult>
  Odds?: Partial<ByResult>
  /** May have thousands commas. */
  'all-trade'?: Partial<ByResult>
  Amount?: Partial<ByResult>
  bet?: Partial<ByResult>
  HotCold?: Partial<ByResult>
  /** Shares in percent. */
  Per?: Partial<ByResult>
  help?: Help
}
export type MoneySource = 'wdlTrade' | 'jcTrade' | 'popu'
export interface Exchanges extends Readonly<Partial<Record<MoneySource, Filled<MoneyBlock>>>> {
  /** Shares that follow from the odds of 99 bookmakers. */
  win99?: Filled<ByResult>
  statement?: Filled<Readonly<Partial<Record<'betfaScale' | 'jcScale' | 'winLost', string>>>>
}
export const getExchanges = (MatchID: string) =>
  callMethod<Exchanges | undefined>(
    'mc.data.exchanges.getexchanges',
    { sportId: 1, MatchID },
    { unwrap: told },
  )

/** One of five reasons for a result, in percent, and the results that it speaks for: "3,1". */
export interface Factor {
  win?: Numeric
  drawn?: Numeric
  lost?: Numeric
  home?: Numeric
  draw?: Numeric
  away?: Numeric
  tui?: string
}
export type FactorName = 'cross' | 'status' | 'win_lost' | 'radio' | 'Trade'
export const getFactors = (MatchID: string) =>
  callMethod<Readonly<Partial<Record<FactorName, Factor>>>>('mc.data.schedule.getExtra', {
    MatchID,
    sportsId: 1,
  })

// ---- the competition ----

export interface RankedSide {
  /** "-" where there is no figure. */
  win?: Numeric
  draw?: Numeric
  lose?: Numeric
  /** "英超3" */
  rank_cn?: string
}
export interface RankedSeason {
  name?: string
  home?: Filled<RankedSide>
  away?: Filled<RankedSide>
}
/** What is usual in a competition. */
export interface Feature {
  name: string
  endCount: Numeric
  /** How many matches the home side has won, drawn and lost. */
  3: Numeric
  1: Numeric
  0: Numeric
  /** Percent. */
  homeWinRate: Numeric
  drawnRate: Numeric
  awayWinRate: Numeric
  /** Goals in a match. */
  homeGoalRate: Numeric
  awayGoalRate: Numeric
}
export type Season = 'cur' | 'pre' | 'for'
export interface Competition {
  rank?: Filled<{ compare?: { title?: string } & Partial<Record<Season, RankedSeason>> }>
  feature?: readonly Feature[]
}
export const getCompetition = (match_id: string) =>
  callPath<Competition | undefined>('/soccer/match/feature/', { sport_id: 1, match_id }, { unwrap: told })

export type TableKind = 'total' | 'home' | 'away' | 'recent'
export interface TableRow {
  /** 0: neither of the match's teams, 1 the home team, anything else the away team. */
  isNow?: Numeric
  /** Names the zone's colour. */
  promotionColor?: string
  positionTotal: Numeric
  participateName: string
  winTotal: Numeric
  drawTotal: Numeric
  lossTotal: Numeric
  goalsFor: Numeric
  goalsAgainst: Numeric
  pointsTotal: Numeric
}
export interface LeagueTable {
  TableList?: readonly TableRow[]
  promotion?: readonly { color?: string; name: string }[]
  /** Markup. */
  description?: string
}
export const getTable = (MatchID: string, From: TableKind) =>
  ask<LeagueTable>('mc.data.match.getRank', MatchID, { From })

/** A match on the way through a knockout. */
export interface Tie {
  roundName?: string
  matchTime?: string
  homeName: string
  awayName: string
  /** The score; empty until it is over. */
  FT?: string
}
export interface Route {
  /** The present tie's matches, and those of the two ties that led to it. */
  schedule?: Filled<{ current?: readonly Tie[]; pre?: readonly (readonly Tie[])[] }>
  /** Markup. */
  description?: string
}
export const getRoute = (MatchID: string) => ask<Route>('mc.data.match.getmatchdata', MatchID)

// ---- the players ----

export interface TeamFigures {
  homeAge?: Numeric
  awayAge?: Numeric
  homeHeight?: Numeric
  awayHeight?: Numeric
}
export const getTeamFigures = (MatchID: string) =>
  callPath<TeamFigures | undefined>('/soccer/match/playerinfo/', { SportId: 1, MatchID }, { unwrap: told })

export type Sides<T> = Readonly<Partial<Record<'home' | 'away', T>>>

/** By position: forwards, midfield, defence, goalkeeper. */
export type ByPosition = Readonly<Partial<Record<'F' | 'M' | 'D' | 'G', Numeric>>>
export interface Strength {
  price?: Filled<ByPosition>
  avgHeight?: Filled<ByPosition>
  avgAge?: Filled<ByPosition>
  firstPrice?: Numeric
  /** The servers spell it so. */
  firstHeigt?: Numeric
  firstAge?: Numeric
}
export interface Starter {
  playerId: Numeric
  shirtNumber?: Numeric
  playerName: string
  position?: string
  Goals?: Numeric
  Assist?: Numeric
  price?: Numeric
}
export type Outcomes = Readonly<Partial<Record<'win' | 'draw' | 'lost', Numeric>>>
/** A player who can't play, and his side's results without him and with him. */
export interface Absent {
  name: string
  price?: Numeric
  qz?: Outcomes
  cc?: Outcomes
}
/** The injured ones and the suspended ones. */
export type Absentees = readonly (readonly Absent[])[]
export interface Lineup {
  /** Averages of the last twenty matches. */
  statistic?: Sides<Filled<Readonly<Partial<Record<string, Numeric>>>>>
  player?: Sides<Filled<Strength>>
  first?: Sides<readonly Starter[]>
  missing?: Filled<
    Sides<Absentees> & {
      homeCount?: Numeric
      awayCount?: Numeric
      homeMissPrice?: Numeric
      awayMissPrice?: Numeric
    }
  >
}
export const getLineup = (MatchID: string) =>
  callMethod<Lineup>('mc.data.match.getlineup', { SportId: 1, MatchID }, { unwrap: bare })

export interface PlayerCard {
  photo?: string
  age?: Numeric
  height?: Numeric
  position?: string
  start_num?: Numeric
  avg_playing_time?: Numeric
  avg_goals?: Numeric
}
export const getPlayer = (id: Numeric) =>
  callMethod<Filled<PlayerCard>>('mc.data.player.info', { id }, { unwrap: bare })

/** A player's figures in the match's competition. A `max_` of 1 marks the highest of his side. */
export interface FootballPlayer {
  name: string
  /** "伤", "停" or "首". */
  desc?: string
  pos?: string
  Appearance?: Numeric
  First?: Numeric
  GoalsForTeam?: Numeric
  AssistForTeam?: Numeric
  max_Appearance?: Numeric
  max_GoalsForTeam?: Numeric
  max_AssistForTeam?: Numeric
}
export interface FootballPlayers {
  playerStatistics?: Filled<Sides<readonly (FootballPlayer | null)[]>>
  homePlayer?: Absentees
  awayPlayer?: Absentees
}
export const getFootballPlayers = (MatchID: string) =>
  ask<FootballPlayers>('mc.score.newform.getform', MatchID)

type BasketballFigure = 'smin' | 'spts' | 'stot' | 'sast' | 'sst'
export interface BasketballPlayer extends Readonly<
  Partial<Record<BasketballFigure | `${BasketballFigure}_max`, Numeric>>
> {
  player: { name: string; /** 1: injured. */ injury?: Numeric; /** 1: suspended. */ miss?: Numeric }
}
export const getBasketballPlayers = (MatchID: string) =>
  callMethod<Sides<readonly (BasketballPlayer | null)[]> | undefined>('mc.data.team.getInfo', {
    SportId: 8,
    MatchID,
  })
