import { refuse } from '../answer'
import { numberOf } from '../scores/common'
import type { World } from '../world'
import type { AnyMatch } from '../world/matches'
import { roundName, Season, yearOf } from '../world/season'
import type { League } from '../world/teams'

export const idOf = ({ league, year }: Pick<Season, 'league' | 'year'>) => `${numberOf(league.name)}-${year}`

/** Finds a season by its id, or the present one by its league's. */
export function seasonOf({ matches }: World, id = ''): Season {
  const [leagueId, year] = id.split('-')
  const is = ({ name }: League) => numberOf(name) === Number(leagueId)
  const league = [...matches.leagues, ...matches.basketballLeagues].find(is)
  if (!league) throw refuse(-1, '没有找到这个联赛')
  return new Season(matches, league, Number(year) || undefined)
}

/** The round that a match belongs to, as its page names it. */
export const placeOf = ({ league, day }: AnyMatch<string>) => ({
  league_id: numberOf(league.name),
  season_id: idOf({ league, year: yearOf(league, day) }),
  group_id: 0,
  stage_id: 0,
  round_id: day,
  round_name: roundName(league, day),
})

export function grouped<T>(list: readonly T[], keyOf: (entry: T) => string): Map<string, T[]> {
  const groups = new Map<string, T[]>()
  for (const entry of list) groups.set(keyOf(entry), [...(groups.get(keyOf(entry)) ?? []), entry])
  return groups
}
