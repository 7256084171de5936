import { readPerson } from '@/readers/author'
import { readScore } from '@/readers/match'
import type { Sport } from '@/rules/options'
import {
  anyCode,
  askMethod,
  askPath,
  channel,
  device,
  envelope,
  source,
  user,
} from '@/shell/requests/request'
import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import type { Numeric } from '@/ui/numeric'
import { readArticles } from '@/matches/news/api'

const all = () => ({ ...source(), ...device() })

const readSeason = (it: Wire<'season_id' | 'season_name' | 'start_time' | 'end_time'>) => ({
  id: text(it.season_id),
  name: text(it.season_name),
  /** "2026-08-14" */
  starts: text(it.start_time),
  ends: text(it.end_time),
})
export type Season = ReturnType<typeof readSeason>
/** The newest first. */
export const getSeasons = (sport: Sport, id: string) =>
  askMethod(
    'mc.score.history.fixture',
    { id, ...(sport === 'basketball' && { sport_id: 8 }), ...channel() },
    (seasons: Many<WireOf<typeof readSeason>>) => list(seasons, readSeason),
  )

// ---- matches ----

/** One round of a season, or a group or a stage of a cup, by the names that its request has for it. */
const ROUND = ['league_id', 'season_id', 'group_id', 'stage_id', 'round_id'] as const
export type RoundKey = Readonly<Record<(typeof ROUND)[number], Numeric>>
const readRoundKey = (it: Wire<keyof RoundKey>) =>
  Object.fromEntries(ROUND.map(name => [name, text(it[name])])) as RoundKey

type Score = readonly [home: number, away: number]
/** A match as the league's pages list it. What happens in it changes the record in its place. */
export interface Fixture {
  readonly id: string
  readonly home: string
  readonly away: string
  /** "12-22" and "20:00", as they are shown. */
  readonly day: string
  readonly hour: string
  /** How far it was when it was loaded, in the servers' words. */
  readonly word: string
  readonly round: string
  readonly roundKey: RoundKey
  /** Of the extra time alone. */
  readonly extra: Score | undefined
  /** How far it is, as the servers number that. */
  status: number
  /** When its half began, in seconds of the servers' time. */
  since: number
  score: Score | undefined
}
type OfSides = `${'home' | 'away'}_name` | `${'Home' | 'Away'}${'Goals' | 'OtGoals'}`
type OfMatch = 'MatchID' | 'MatchDay' | 'Matchhour' | 'StatusCn' | 'mcStatus' | 'RealMatchTime' | 'round_name'
const readFixture = (it: Wire<OfMatch | OfSides | keyof RoundKey>): Fixture => ({
  id: text(it.MatchID),
  home: text(it.home_name),
  away: text(it.away_name),
  day: text(it.MatchDay),
  hour: text(it.Matchhour),
  word: text(it.StatusCn),
  round: text(it.round_name),
  roundKey: readRoundKey(it),
  extra: readScore(it.HomeOtGoals, it.AwayOtGoals),
  status: number(it.mcStatus) ?? NaN,
  since: number(it.RealMatchTime) ?? NaN,
  score: readScore(it.HomeGoals, it.AwayGoals),
})

interface ScheduleWire extends Wire<'timestamp'> {
  /** By days, in their order. */
  readonly match_list?: Readonly<Record<string, Many<WireOf<typeof readFixture>>>> | readonly never[] | null
  readonly total?: Wire<'endNum' | 'wNum' | 'dNum' | 'lNum'> | readonly never[] | null
  /** 1 marks the day to begin with. */
  readonly dayList?: Many<Raw>
}
function readSchedule(it: ScheduleWire) {
  const total: Wire<'endNum' | 'wNum' | 'dNum' | 'lNum'> = it.total && 'endNum' in it.total ? it.total : {}
  const [played = 0, won = 0, drawn = 0, lost = 0] = [total.endNum, total.wNum, total.dNum, total.lNum].map(
    number,
  )
  return {
    /** The servers' time in seconds. */
    time: number(it.timestamp) ?? 0,
    days: Object.entries(it.match_list ?? {}).map(([name, matches]) => ({
      name,
      matches: list(matches, readFixture),
    })),
    /** How many matches are over, and how they went for the home sides. */
    results: { played, won, drawn, lost },
    /** The day to begin with; -1 where none is marked. */
    start: list(it.dayList, mark => Math.trunc(number(mark) ?? 0)).indexOf(1),
  }
}
export type ScheduleInfo = ReturnType<typeof readSchedule>
/** The time stands beside what was asked for. */
const withTime = <W extends object>(body: unknown) => {
  const { info, timestamp } = (body ?? {}) as { info?: W; timestamp?: Raw }
  return envelope<W>({ ...(body as object), info: { ...info, timestamp } })
}

const MONTHS = { football: 'getScheduleDate', basketball: 'getBasketballScheduleDate' }
/** The matches of a month such as "2026-12". */
export const getMonth = (sport: Sport, month: string, league_id: string, season_id: string) =>
  askMethod(`mc.score.league.${MONTHS[sport]}`, { month, league_id, season_id, ...channel() }, readSchedule, {
    unwrap: withTime,
  })

const readRound = (it: Wire<'round_name' | 'group_id' | 'stage_id' | 'round_id'>) => ({
  name: text(it.round_name),
  key: { group_id: text(it.group_id), stage_id: text(it.stage_id), round_id: text(it.round_id) },
})
const readStage = (it: Wire<'name' | 'stageHidden'> & { list?: Many<WireOf<typeof readRound>> }) => ({
  /** Empty where there is only one. */
  name: number(it.stageHidden) === 0 ? text(it.name) : '',
  rounds: list(it.list, readRound),
})
export type Stage = ReturnType<typeof readStage>
export const getRound = (round: RoundKey) =>
  askMethod(
    'mc.score.league.getSchedule',
    { ...round, ...all() },
    (it: ScheduleWire & { round_list?: Many<WireOf<typeof readStage>> }) => ({
      ...readSchedule(it),
      stages: list(it.round_list, readStage),
    }),
    { unwrap: withTime },
  )

// ---- standings ----

/** Which matches a table counts. */
export type TableKind = '' | 'home' | 'away' | 'recent'
type Counts = `${'matches' | 'win' | 'draw' | 'loss' | 'points'}Total` | 'goalsFor' | 'goalsAgainst'
const readTableRow = (
  it: Wire<Counts | 'positionTotal' | 'participateName' | 'teamPrice' | 'promotionColor' | 'colorName'>,
) => ({
  place: text(it.positionTotal),
  team: text(it.participateName),
  /** What the club is worth, in euros. */
  value: number(it.teamPrice) ?? 0,
  played: text(it.matchesTotal),
  won: text(it.winTotal),
  drawn: text(it.drawTotal),
  lost: text(it.lossTotal),
  scored: text(it.goalsFor),
  conceded: text(it.goalsAgainst),
  points: text(it.pointsTotal),
  /** The zone of its place: the name of a colour, and what the zone is. */
  zone: text(it.promotionColor),
  zoneName: text(it.colorName),
})
export type TableRow = ReturnType<typeof readTableRow>
/** Tables by their names; an empty list where there are none. */
type Named<Row> = Readonly<Record<string, Many<Row>>> | readonly never[] | '' | null
const named = <W, Row>(tables: Named<W> | undefined, read: (row: W) => Row) =>
  Object.entries(tables || {}).map(([name, rows]) => ({ name, rows: list(rows, read) }))

/** The table of each group; of a league there is one. */
export const getTables = (league_id: string, season_id: string, home_away: TableKind) =>
  askMethod(
    'mc.score.league.getScheduleRank',
    { league_id, home_away, season_id, ...all() },
    (it: { groupRanks?: Named<WireOf<typeof readTableRow>> }) => named(it.groupRanks, readTableRow),
  )

type Averages = 'gb' | 'avgPointsWin' | 'avgPointsLose' | 'rebsPg'
const readConferenceRow = (it: Wire<Averages | 'name' | 'winTotal' | 'loseTotal'>) => ({
  team: text(it.name),
  won: text(it.winTotal),
  lost: text(it.loseTotal),
  /** How many wins it is behind the first. */
  behind: text(it.gb),
  scored: text(it.avgPointsWin),
  conceded: text(it.avgPointsLose),
  rebounds: text(it.rebsPg),
})
export type ConferenceRow = ReturnType<typeof readConferenceRow>
/** "east" and "west", or one table under another name. */
export const getConferences = (season_id: string) =>
  askMethod(
    'mc.score.league.getBasketballScheduleRank',
    { season_id, ...source() },
    (tables: Named<WireOf<typeof readConferenceRow>>) => named(tables, readConferenceRow),
  )

// ---- players ----

const readPlayer = (it: Wire<'player_sname' | 'team_name' | 'pos' | 'matchTotal' | 'goal'>) => ({
  name: text(it.player_sname),
  team: text(it.team_name),
  position: text(it.pos),
  played: text(it.matchTotal),
  /** Of the assists' list, the assists. */
  goals: text(it.goal),
})
const readPlayers = (players: Many<WireOf<typeof readPlayer>>) => list(players, readPlayer)
export type PlayerRow = ReturnType<typeof readPlayer>
export const getScorers = (id: string, season_id: string) =>
  askMethod('mc.score.history.shooter/', { id, season_id }, readPlayers, { unwrap: anyCode })
export const getAssists = (id: string, season_id: string) =>
  askMethod('mc.score.history.assist', { id, season_id, ...all() }, readPlayers, { unwrap: anyCode })

// ---- what users have to say ----

export const getPredictions = (league_id: string, season_id: string, p: number, n: number) =>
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
