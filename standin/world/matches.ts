import { basketballOdds, footballOdds, type BasketballPlay, type FootballPlay, type Score } from './odds'
import type { Random } from './random'
import { basketballLeagues, footballLeagues, playsOn, type League, type Team, type Zone } from './teams'
import { DAY, dayOf, MINUTE, noonOf, weekdayName } from './time'

type Side = 'home' | 'away'

/** What football and basketball matches have in common. */
export interface AnyMatch<Play extends string> {
  /** What the app calls `MatchID`. */
  id: string
  sport: 'football' | 'basketball'
  /** The betting day, from noon to noon. */
  day: string
  /** The number within the day, from 1. */
  number: number
  /** What the app calls `MatchOrder`: the day and the number. */
  order: string
  /** "周二001" */
  orderCn: string
  league: League
  home: Team
  away: Team
  starts: Date
  /** When its sale ends. */
  closes: Date
  /** Set to take it off sale before its time. */
  isStopped: boolean
  /** Football: added to the home side's goals. */
  handicap: number
  odds: Record<Play, string[]>
  /** The plays on sale for it, and those that can be bet on it alone. */
  plays: readonly Play[]
  singles: readonly Play[]
}

export interface Match extends AnyMatch<FootballPlay> {
  sport: 'football'
  /** How many goals the sides are expected to score. */
  expected: readonly [home: number, away: number]
  /** The round of the cup, where it isn't one of the league. */
  cup: (typeof CUP_ROUNDS)[number] | undefined
  /** What is going to happen, by the match minute; a test may add to it. */
  goals: { minute: number; side: Side }[]
}
export interface BasketballMatch extends AnyMatch<BasketballPlay> {
  sport: 'basketball'
  /** The points of both sides in each quarter, and in overtime. */
  quarters: readonly (readonly [home: number, away: number])[]
}

export type EitherMatch = Match | BasketballMatch

/** When matches begin, in China's time: at any hour somebody plays. */
const KICK_OFFS: Readonly<Record<League['sport'], Partial<Record<Zone, string>>>> = {
  football: {
    asia: '12:30 13:30 14:30 15:30 16:30 17:30 18:30',
    europe: '19:30 21:00 22:30 00:00 01:30 03:00 03:45',
    southAmerica: '03:00 05:00 06:00 07:00 07:30 08:00 08:30',
    america: '05:00 06:30 08:00 09:00 09:30 10:30 11:00',
  },
  basketball: {
    asia: '15:30 19:35 20:00',
    europe: '21:30 01:00',
    america: '08:00 09:00 10:00 11:00',
  },
}
/** So many minutes after the first league of a zone the second one begins. */
const LATER = 30
/** The rounds of a league's cup. Every fourth week one match of it belongs to one. */
export const CUP_ROUNDS = ['八分之一决赛', '四分之一决赛', '半决赛', '决赛'] as const
const FOOTBALL_PLAYS: readonly FootballPlay[] = [
  'SportteryNWDL',
  'SportteryWDL',
  'SportteryTotalGoals',
  'SportteryHalfFull',
  'SportteryScore',
]
const BASKETBALL_PLAYS: readonly BasketballPlay[] = [
  'SportteryWL',
  'SportteryHWL',
  'SportteryBS',
  'SportteryWS',
]

/** All matches of any day, past or to come: a day is made when somebody first asks for it. */
export class Matches {
  readonly leagues: readonly League[]
  readonly basketballLeagues: readonly League[]
  private readonly days = new Map<string, Match[]>()
  private readonly basketballDays = new Map<string, BasketballMatch[]>()

  constructor(
    private readonly random: Random,
    private readonly now: () => Date,
    placeOf: (team: Team) => number,
  ) {
    this.leagues = footballLeagues(random.part('football'), placeOf)
    this.basketballLeagues = basketballLeagues(random.part('basketball'), placeOf)
  }

  /** The betting day, `days` from the present one: it runs from noon to noon. */
  day(days = 0) {
    return dayOf(new Date(this.now().getTime() - DAY / 2 + days * DAY))
  }

  on(day: string): Match[] {
    return kept(this.days, day, () => {
      const random = this.random.part(`football/${day}`)
      return planned(random, this.leagues, day).map(plan => footballMatch(plan, random))
    })
  }
  basketballOn(day: string): BasketballMatch[] {
    return kept(this.basketballDays, day, () => {
      const random = this.random.part(`basketball/${day}`)
      return planned(random, this.basketballLeagues, day).map(plan => basketballMatch(plan, random))
    })
  }

  /** The matches that a betting page shows: today's and those of the next days, as far as they aren't over. */
  onSale(days = 4): Match[] {
    return this.coming(days, day => this.on(day))
  }
  basketballOnSale(days = 3): BasketballMatch[] {
    return this.coming(days, day => this.basketballOn(day))
  }

  /** Finds a match by its `MatchID`. */
  byId(id = ''): Match | undefined {
    return this.on(dayOfId(id)).find(match => match.id === id)
  }
  basketballById(id = ''): BasketballMatch | undefined {
    return this.basketballOn(dayOfId(id)).find(match => match.id === id)
  }
  eitherById(id?: string): EitherMatch | undefined {
    return this.byId(id) ?? this.basketballById(id)
  }
  /** Finds a match by its `MatchOrder`. */
  byOrder(order: string): Match | undefined {
    return this.on(dayOfId(`1${order.slice(2)}`)).find(match => match.order === order)
  }

  leagueOf(team: Team): League {
    const league = [...this.leagues, ...this.basketballLeagues].find(({ teams }) => teams.includes(team))
    if (!league) throw new Error(`${team.name} has no league`)
    return league
  }

  private coming<M extends AnyMatch<string>>(days: number, on: (day: string) => M[]): M[] {
    const all = Array.from({ length: days }, (_, i) => on(this.day(i))).flat()
    return all.filter(match => match.closes > this.now())
  }
}

/** The matches of a day, by when they begin. */
const planned = (random: Random, leagues: readonly League[], day: string): Plan[] =>
  leagues
    .filter(league => playsOn(league, noonOf(day)))
    .flatMap((league, place, all) => {
      const isSecond = all.findIndex(({ zone }) => zone === league.zone) < place
      const hours = KICK_OFFS[league.sport][league.zone]?.split(' ') ?? []
      return random.some(pairsOf(league, day)).map((pair, at) => ({
        ...pair,
        league,
        day,
        minutes: afterNoon(hours[at] ?? '') + (isSecond ? LATER : 0),
        cup: at === 0 && league.sport === 'football' ? cupRound(weekOf(day) + place) : undefined,
      }))
    })
    .toSorted((a, b) => a.minutes - b.minutes)
    .map((plan, at) => ({ ...plan, number: at + 1 }))

const afterNoon = (clock: string) => {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number)
  return ((hours + 12) % 24) * 60 + minutes
}

const daysSince2000 = (day: string) => Math.round((Date.parse(day) - Date.parse('2000-01-01')) / DAY)
const weekOf = (day: string) => Math.floor(daysSince2000(day) / 7)

const cupRound = (week: number) => (week % 4 === 0 ? CUP_ROUNDS[(week / 4) % CUP_ROUNDS.length] : undefined)

/** Who plays whom: everybody meets everybody, then again on the other's ground. */
function pairsOf({ sport, teams }: League, day: string) {
  // In basketball a round takes two days.
  const round = sport === 'football' ? weekOf(day) : Math.floor(daysSince2000(day) / 2)
  const [first, ...others] = teams
  const turn = round % others.length
  const row = [first, ...others.slice(turn), ...others.slice(0, turn)] as Team[]
  const isReturn = Math.floor(round / others.length) % 2 === 1
  const pairs = row.slice(0, row.length / 2).map((team, at) => {
    const other = row.at(-1 - at) as Team
    const isAtHome = (at === 0 ? turn : at) % 2 === 0
    return isAtHome === isReturn ? { home: other, away: team } : { home: team, away: other }
  })
  return sport === 'football' ? pairs : pairs.filter((_, at) => (at + daysSince2000(day)) % 2 === 0)
}

interface Plan {
  league: League
  home: Team
  away: Team
  day: string
  number: number
  minutes: number
  cup: Match['cup']
}

/** "1261222001" is the first football match of 22 December 2026. */
const dayOfId = (id: string) =>
  /^\d{10}$/.test(id) ? `20${id.slice(1, 3)}-${id.slice(3, 5)}-${id.slice(5, 7)}` : '2000-01-01'

function kept<T>(days: Map<string, T>, day: string, make: () => T): T {
  const made = days.get(day) ?? make()
  days.set(day, made)
  return made
}

function common({ day, number, minutes, ...teams }: Plan) {
  const starts = new Date(noonOf(day).getTime() + minutes * MINUTE)
  const order = `${day.replaceAll('-', '')}${String(number).padStart(3, '0')}`
  return {
    ...teams,
    day,
    number,
    order,
    orderCn: weekdayName(noonOf(day)) + order.slice(-3),
    starts,
    closes: new Date(starts.getTime() - 5 * MINUTE),
    isStopped: false,
  }
}

function footballMatch(plan: Plan, random: Random): Match {
  const home = plan.home.strength * 1.15
  const away = plan.away.strength * 0.95
  const handicap = -(Math.round(home - away) || (home >= away ? 1 : -1))
  const isLopsided = Math.abs(handicap) > 1 && random.chance(0.5)
  const base = common(plan)
  let odds: Match['odds'] | undefined
  return {
    ...base,
    id: `1${base.order.slice(2)}`,
    sport: 'football',
    expected: [home, away],
    handicap,
    get odds() {
      return (odds ??= footballOdds(home, away, handicap))
    },
    plays: isLopsided ? FOOTBALL_PLAYS.slice(1) : FOOTBALL_PLAYS,
    singles: FOOTBALL_PLAYS.filter((_, i) => i > 1 || random.chance(0.25)),
    goals: [...scored(random, home, 'home'), ...scored(random, away, 'away')].toSorted(
      (a, b) => a.minute - b.minute,
    ),
  }
}

function scored(random: Random, mean: number, side: Side) {
  const chance = mean / 90
  return Array.from({ length: 90 }, (_, i) => ({ minute: i + 1, side })).filter(() => random.chance(chance))
}

function basketballMatch(plan: Plan, random: Random): BasketballMatch {
  const margin = plan.home.strength - plan.away.strength + 3
  const total = plan.home.strength + plan.away.strength
  const base = common(plan)
  const quarter = (strength: number) => Math.round(strength / 4 + random.between(-7, 7))
  const quarters = Array.from(
    { length: 4 },
    () => [quarter(plan.home.strength + 3), quarter(plan.away.strength)] as const,
  )
  const isLevel = quarters.reduce((sum, [home, away]) => sum + home - away, 0) === 0
  return {
    ...base,
    id: `8${base.order.slice(2)}`,
    sport: 'basketball',
    handicap: 0,
    odds: basketballOdds(margin, total),
    plays: BASKETBALL_PLAYS,
    singles: random.chance(0.5) ? BASKETBALL_PLAYS : BASKETBALL_PLAYS.slice(3),
    quarters: isLevel ? [...quarters, [12, 9]] : quarters,
  }
}

/** How a football match stands at the time `now`. */
export interface Standing extends Score {
  phase: 'before' | 'first' | 'break' | 'second' | 'over'
  /** The match minute while it is played. */
  minute: number
}

export const finalPoints = ({ quarters }: BasketballMatch) =>
  quarters.reduce(([home, away], [more, others]) => [home + more, away + others] as const, [
    0, 0,
  ] as readonly [home: number, away: number])

export function standing(match: Match, now: Date): Standing {
  const passed = Math.floor((now.getTime() - match.starts.getTime()) / MINUTE)
  const [phase, minute] = phaseAfter(passed)
  const count = (side: Side, until: number) =>
    match.goals.filter(goal => goal.side === side && goal.minute <= until).length
  const score = (until: number) => [count('home', until), count('away', until)] as const
  return { phase, minute, half: score(Math.min(minute, 45)), full: score(minute) }
}

/** Two halves of 45 minutes and a break of 15. */
function phaseAfter(minutes: number): [Standing['phase'], number] {
  if (minutes < 0) return ['before', 0]
  if (minutes < 45) return ['first', minutes]
  if (minutes < 60) return ['break', 45]
  if (minutes < 105) return ['second', minutes - 15]
  return ['over', 90]
}
