import { readPerson } from '@/readers/author'
import type { Sport } from '@/rules/options'
import { askPath, callMethod, channel, device, envelope, source, user } from '@/shell/requests/request'
import { list, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'
import type { Numeric } from '@/shell/requests/values'
import { readArticles } from '@/matches/news/api'

const all = () => ({ ...source(), ...device() })

export interface Season {
  season_id: Numeric
  season_name: string
  /** "2026-08-14" */
  start_time: string
  end_time: string
}
/** The newest first. */
export const getSeasons = (sport: Sport, id: string) =>
  callMethod<readonly Season[]>('mc.score.history.fixture', {
    id,
    ...(sport === 'basketball' && { sport_id: 8 }),
    ...channel(),
  })

/** A match as the league's pages list it. What happens in it changes the record in its place. */
export interface Fixture {
  readonly MatchID: Numeric
  readonly home_name: string
  readonly away_name: string
  /** As they are shown. */
  readonly MatchDay: string
  readonly Matchhour: string
  /** How far it is, in the servers' words and as their code. */
  readonly StatusCn: string
  mcStatus: Numeric
  /** When its half began, in seconds of the servers' time. */
  RealMatchTime?: Numeric
  HomeGoals?: Numeric
  AwayGoals?: Numeric
  readonly HomeOtGoals?: Numeric
  readonly AwayOtGoals?: Numeric

  readonly round_name?: string
  readonly league_id?: Numeric
  readonly season_id?: Numeric
  readonly group_id?: Numeric
  readonly stage_id?: Numeric
  readonly round_id?: Numeric
}

/** How many matches are over, and how they went for the home sides. */
export interface Results {
  endNum?: Numeric
  wNum?: Numeric
  dNum?: Numeric
  lNum?: Numeric
}
export interface ScheduleInfo {
  /** The servers' time in seconds. */
  timestamp?: Numeric
  /** By days, in their order. */
  match_list?: Readonly<Record<string, readonly Fixture[]>> | readonly never[]
  total?: Results
  /** 1 marks the day to begin with. */
  dayList?: Readonly<Record<string, Numeric>> | readonly Numeric[]
}
const readSchedule = <T extends ScheduleInfo>(body: unknown) => {
  const { info, timestamp } = body as { info?: object; timestamp?: Numeric }
  return envelope<T>({ ...(body as object), info: { ...info, timestamp } })
}

const MONTHS = { football: 'getScheduleDate', basketball: 'getBasketballScheduleDate' }
/** The matches of a month such as "2026-12". */
export const getMonth = (sport: Sport, month: string, league_id: string, season_id: Numeric) =>
  callMethod<ScheduleInfo>(
    `mc.score.league.${MONTHS[sport]}`,
    { month, league_id, season_id, ...channel() },
    { unwrap: readSchedule },
  )

/** One round of a season, or a group or a stage of a cup. */
export interface RoundKey {
  league_id: Numeric
  season_id: Numeric
  group_id: Numeric
  stage_id: Numeric
  round_id: Numeric
}
export interface Stage {
  name: string
  /** Only 0 shows the name. */
  stageHidden?: Numeric
  list: readonly (Pick<RoundKey, 'group_id' | 'stage_id' | 'round_id'> & { round_name: string })[]
}
export interface RoundInfo extends ScheduleInfo {
  round_list?: readonly Stage[]
}
export const getRound = (round: RoundKey) =>
  callMethod<RoundInfo>('mc.score.league.getSchedule', { ...round, ...all() }, { unwrap: readSchedule })

// ---- standings ----

/** Which matches a table counts. */
export type TableKind = '' | 'home' | 'away' | 'recent'
export interface TableRow {
  positionTotal: Numeric
  participateName: string
  /** What the club is worth, in euros. */
  teamPrice?: Numeric
  matchesTotal?: Numeric
  winTotal: Numeric
  drawTotal: Numeric
  lossTotal: Numeric
  goalsFor: Numeric
  goalsAgainst: Numeric
  pointsTotal: Numeric
  /** The zone of its place: the name of a colour, and what the zone is. */
  promotionColor?: string
  colorName?: string
}
export interface Tables {
  /** By the names of the groups. */
  groupRanks?: Readonly<Record<string, readonly TableRow[]>> | readonly never[] | null
}
export const getTables = (league_id: string, season_id: Numeric, home_away: TableKind) =>
  callMethod<Tables>('mc.score.league.getScheduleRank', { league_id, home_away, season_id, ...all() })

export interface ConferenceRow {
  name: string
  winTotal: Numeric
  loseTotal: Numeric
  /** How many wins it is behind the first. */
  gb?: Numeric
  avgPointsWin?: Numeric
  avgPointsLose?: Numeric
  rebsPg?: Numeric
}
/** "east" and "west", or one table under another name. */
export const getConferences = (season_id: Numeric) =>
  callMethod<Readonly<Record<string, readonly ConferenceRow[]>> | readonly never[]>(
    'mc.score.league.getBasketballScheduleRank',
    { season_id, ...source() },
  )

// ---- players ----

export interface PlayerRow {
  player_sname: string
  team_name: string
  pos: string
  matchTotal: Numeric
  /** Of the assists' list, the assists. */
  goal: Numeric
}
export const getScorers = (id: string, season_id: Numeric) =>
  callMethod<readonly PlayerRow[]>('mc.score.history.shooter/', { id, season_id })
export const getAssists = (id: string, season_id: Numeric) =>
  callMethod<readonly PlayerRow[]>('mc.score.history.assist', { id, season_id, ...all() })

// ---- what users have to say ----

export const getPredictions = (league_id: string, season_id: Numeric, p: number, n: number) =>
  askPath('/soccer/news/getlist', { sport_id: 1, league_id, season_id, p, n, ...user() }, readArticles)

/** Somebody who bets on the league's matches: how many he guessed, how many of them right, and what came back. */
const readExpert = (it: WireOf<typeof readPerson> & Wire<'num' | 'hit_num' | 'return_rate'>) => ({
  ...readPerson(it),
  guesses: text(it.num),
  hits: text(it.hit_num),
  gain: text(it.return_rate),
})
export type Expert = ReturnType<typeof readExpert>
const readExperts = (it: { rank?: Many<WireOf<typeof readExpert>>; cycle_list?: Many<Wire<'dateCn'>> }) => ({
  people: list(it.rank, readExpert),
  periods: list(it.cycle_list, ({ dateCn }) => text(dateCn)),
})
export type Experts = ReturnType<typeof readExperts>
export const getExperts = (league: string, p: number, n: number) =>
  askPath(
    '/user/score/index/',
    { type: `1_${league}`, cycle: 0, cycle_type: 0, p, n, ...user() },
    readExperts,
  )
