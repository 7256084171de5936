import { standing, type BasketballMatch, type Match, type Matches } from './matches'
import { playsOn, type League } from './teams'
import { DAY, dayOf, HOUR, noonOf } from './time'

const noon = (day: string) => noonOf(day).getTime()
/** The month that a season begins with; it lasts until the next one. */
const FIRST = { football: '07', basketball: '10' }
const startOf = ({ sport }: League, year: number) => `${year}-${FIRST[sport]}-01`
/** The year in which the season of a day has begun. */
export const yearOf = ({ sport }: League, day: string) =>
  Number(day.slice(0, 4)) - (day.slice(5, 7) < FIRST[sport] ? 1 : 0)

/** The round of a league that is played on a day. */
export const roundName = (league: League, day: string) =>
  `第${Math.floor((noon(day) - noon(startOf(league, yearOf(league, day)))) / DAY / 7) + 1}轮`

/** A league's matches of one season. */
export class Season {
  readonly days: readonly string[]

  constructor(
    private readonly matches: Matches,
    readonly league: League,
    readonly year = yearOf(league, matches.day()),
  ) {
    const first = noon(this.starts)
    const length = Math.round((noon(startOf(league, year + 1)) - first) / DAY)
    this.days = Array.from({ length }, (_, at) => new Date(first + at * DAY))
      .filter(day => playsOn(league, day))
      .map(dayOf)
  }

  get starts() {
    return startOf(this.league, this.year)
  }
  get ends() {
    return dayOf(new Date(noon(startOf(this.league, this.year + 1)) - DAY))
  }

  /** Without those of the cup. */
  football(days = this.days): Match[] {
    const all = this.league.sport === 'football' ? days.flatMap(day => this.matches.on(day)) : []
    return all.filter(({ league, cup }) => league === this.league && !cup)
  }
  /** The football matches that are over. */
  played(now: Date): Match[] {
    const days = this.days.filter(day => day <= dayOf(now))
    return this.football(days).filter(match => standing(match, now).phase === 'over')
  }
  basketball(days = this.days): BasketballMatch[] {
    const all = this.league.sport === 'basketball' ? days.flatMap(day => this.matches.basketballOn(day)) : []
    return all.filter(({ league }) => league === this.league)
  }
  /** The basketball games that are over. */
  playedGames(now: Date): BasketballMatch[] {
    const days = this.days.filter(day => day <= dayOf(now))
    return this.basketball(days).filter(({ starts }) => now.getTime() - starts.getTime() > 3 * HOUR)
  }
  /** Those that are played in the month "2026-12". */
  in(month: string) {
    const near = this.days.filter(day =>
      [0, 1].some(later => dayOf(new Date(noon(day) + later * DAY)).startsWith(month)),
    )
    const matches = [...this.football(near), ...this.basketball(near)]
    return matches.filter(({ starts }) => dayOf(starts).startsWith(month))
  }
}
