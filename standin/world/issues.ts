import type { BasketballMatch, Match, Matches } from './matches'
import { footballOdds, type FootballPlay } from './odds'
import type { Random } from './random'
import { countInYear, dayOf, DAY, MINUTE, nearest, noonOf, weekday } from './time'

/** A match as a Beijing single-match issue numbers it, with its own handicap and odds. */
interface BeijingMatch {
  match: Match
  /** From 1. */
  order: number
  handicap: number
  odds: Record<FootballPlay, string[]>
}

/** The Beijing issues: each betting day has one, with its own matches and those of the next two days. */
export class Beijing {
  private readonly issues = new Map<string, BeijingMatch[]>()

  constructor(private readonly matches: Matches) {}

  /** The number of the issue on sale. */
  get no() {
    return this.matches.day().replaceAll('-', '').slice(2)
  }

  issue(no = this.no): BeijingMatch[] {
    const made =
      this.issues.get(no) ??
      daysOf(no)
        .flatMap(day => this.matches.on(day))
        .filter((_, i) => i % 2 === 0)
        .map((match, i) => beijingMatch(match, i + 1))
    this.issues.set(no, made)
    return made
  }

  /** The matches of the play without a draw: the same ones, and after them basketball. */
  winLose(no = this.no): (Match | BasketballMatch)[] {
    const basketball = daysOf(no).flatMap(day => this.matches.basketballOn(day))
    return [...this.issue(no).map(({ match }) => match), ...basketball.filter((_, i) => i % 3 === 0)]
  }
}

/** "261222" begins on 2026-12-22. */
export const dayOfIssue = (no: string) => `20${no.replace(/(..)(..)(..)/, '$1-$2-$3')}`
/** The betting days of an issue. */
function daysOf(no: string) {
  const first = noonOf(dayOfIssue(no)).getTime()
  return [0, 1, 2].map(days => dayOf(new Date(first + days * DAY)))
}

function beijingMatch(match: Match, order: number): BeijingMatch {
  const [home, away] = match.expected
  const handicap = Math.round(away - home) || 0
  let odds: BeijingMatch['odds'] | undefined
  return {
    match,
    order,
    handicap,
    get odds() {
      return (odds ??= footballOdds(home, away, handicap, 1))
    },
  }
}

/** One period of the football pools. */
export interface Pool {
  /** "26185" */
  no: string
  closes: Date
  matches: readonly Match[]
  /** Yuan. */
  jackpot: number
  sales: number
  /** How many win with all of the fourteen, with all but one, or with nine, and what each of them gets. */
  prizes: Readonly<Record<'first' | 'second' | 'nine', { count: number; money: number }>>
}
/** What nobody wins more than. */
export const TOP_PRIZE = 5_000_000

const POOL_DAYS = [1, 3, 5, 6]

export class Pools {
  private readonly made = new Map<string, Pool>()

  constructor(
    private readonly matches: Matches,
    private readonly random: Random,
    private readonly now: () => Date,
  ) {}

  /** The period on sale and those that come after it. */
  coming(count = 3): Pool[] {
    return nearest(this.now(), 1, count, day => this.on(day).filter(pool => pool.closes > this.now()))
  }
  /** The periods whose sale is over, the newest first; of the first one some matches may still be played. */
  past(count = 20): Pool[] {
    return nearest(this.now(), -1, count, day => this.on(day).filter(pool => pool.closes <= this.now()))
  }
  byNo(no: string): Pool | undefined {
    const made = this.made.get(no)
    if (made) return made
    return [...this.coming(5), ...this.past(100)].find(pool => pool.no === no)
  }

  private on(day: Date): Pool[] {
    if (!POOL_DAYS.includes(weekday(day))) return []
    const no = dayOf(day).slice(2, 4) + String(countInYear(day, POOL_DAYS)).padStart(3, '0')
    const made =
      this.made.get(no) ??
      this.make(
        no,
        this.matches.on(dayOf(day)).filter(({ league }) => league.zone === 'europe'),
      )
    this.made.set(no, made)
    return [made]
  }

  private make(no: string, matches: readonly Match[]): Pool {
    const random = this.random.part(no)
    const first = Math.min(...matches.map(match => match.starts.getTime()))
    const [jackpot, sales, winners] = [
      random.whole(1, 4) * 5_000_000,
      random.whole(2e7, 6e7),
      random.whole(1, 40),
    ]
    return {
      no,
      closes: new Date(first - 30 * MINUTE),
      matches,
      jackpot,
      sales,
      prizes: {
        first: { count: winners, money: Math.min(TOP_PRIZE, Math.round((sales * 0.45) / winners)) },
        second: { count: winners * 25, money: Math.round((sales * 0.19) / (winners * 25)) },
        nine: { count: random.whole(200, 9000), money: random.whole(800, 42_000) },
      },
    }
  }
}
