import { refuse } from '../answer'
import { numberOf } from '../scores/common'
import type { World } from '../world'
import type { AnyMatch, BasketballMatch, Match } from '../world/matches'
import type { League } from '../world/teams'
import { DAY, dayOf } from '../world/time'

/** Whether a league's teams play so many days from one on which they do: in football once a week. */
const PLAYS = {
  football: (days: number) => days % 7 === 0,
  basketball: (days: number) => ![2, 4].includes(Math.abs(days) % 5),
}
type Sport = keyof typeof PLAYS

const noon = (day: string) => Date.parse(`${day}T12:00:00+08:00`)
/** The month that a season begins with; it lasts until the next one. */
const FIRST = { football: '07', basketball: '10' }
const startOf = (sport: Sport, year: number) => `${year}-${FIRST[sport]}-01`
const yearOf = (sport: Sport, day: string) =>
  Number(day.slice(0, 4)) - (day.slice(5, 7) < FIRST[sport] ? 1 : 0)

/** A league's matches of one season. */
export class Season {
  readonly days: readonly string[]

  /** On one of the league's days, `from`, there surely is a round: the one that brought the user here. */
  constructor(
    readonly world: World,
    readonly sport: Sport,
    readonly league: League,
    readonly year: number,
    from = world.matches.day(),
  ) {
    const first = noon(this.starts)
    const length = Math.round((noon(startOf(sport, year + 1)) - first) / DAY)
    this.days = Array.from({ length }, (_, at) => dayOf(new Date(first + at * DAY))).filter(day =>
      PLAYS[sport](Math.round((noon(day) - noon(from)) / DAY)),
    )
  }

  get id() {
    return `${numberOf(this.league.name)}-${this.year}`
  }
  get starts() {
    return startOf(this.sport, this.year)
  }
  get ends() {
    return dayOf(new Date(noon(startOf(this.sport, this.year + 1)) - DAY))
  }

  football(days = this.days): Match[] {
    return days.flatMap(day => this.world.matches.on(day)).filter(({ league }) => league === this.league)
  }
  basketball(days = this.days): BasketballMatch[] {
    return days
      .flatMap(day => this.world.matches.basketballOn(day))
      .filter(({ league }) => league === this.league)
  }
  /** Those that are played in the month "2026-12". */
  in(month: string) {
    const near = this.days.filter(day =>
      [0, 1].some(later => dayOf(new Date(noon(day) + later * DAY)).startsWith(month)),
    )
    const matches = this.sport === 'football' ? this.football(near) : this.basketball(near)
    return matches.filter(({ starts }) => dayOf(starts).startsWith(month))
  }
}

/** Finds a season by its id, or the present one by its league's. */
export function seasonOf(world: World, id = '', from?: string): Season {
  const [leagueId, year] = id.split('-')
  const is = ({ name }: League) => numberOf(name) === Number(leagueId)
  const football = world.matches.leagues.find(is)
  const league = football ?? world.matches.basketballLeagues.find(is)
  if (!league) throw refuse(-1, '没有找到这个联赛')
  const sport = football ? 'football' : 'basketball'
  return new Season(world, sport, league, Number(year) || yearOf(sport, world.matches.day()), from)
}

/** The round that a match belongs to, as its page names it. */
export function placeOf(match: AnyMatch<string>) {
  const league_id = numberOf(match.league.name)
  const year = yearOf(match.sport, match.day)
  return {
    league_id,
    season_id: `${league_id}-${year}`,
    group_id: 0,
    stage_id: 0,
    round_id: match.day,
    round_name: roundName(match.sport, match.day),
  }
}
export const roundName = (sport: Sport, day: string) =>
  `第${Math.floor((noon(day) - noon(startOf(sport, yearOf(sport, day)))) / DAY / 7) + 1}轮`

export function grouped<T>(list: readonly T[], keyOf: (entry: T) => string): Map<string, T[]> {
  const groups = new Map<string, T[]>()
  for (const entry of list) groups.set(keyOf(entry), [...(groups.get(keyOf(entry)) ?? []), entry])
  return groups
}
