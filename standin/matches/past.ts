import { standing, type Match } from '../world/matches'
import type { Team } from '../world/teams'
import { DAY, dayOf } from '../world/time'
import type { World } from '../world'

const WEEKS = 110

/** A team plays for its league once a week: the days that lie whole weeks from the one of `match`. */
function* weeks({ matches }: World, match: Match, step: 1 | -1) {
  const noon = new Date(`${match.day}T12:00:00+08:00`).getTime()
  for (let week = 1; week <= WEEKS; week++)
    yield matches.on(dayOf(new Date(noon + step * week * 7 * DAY))).filter(it => it.league === match.league)
}

export type Keep = (match: Match) => boolean
export const plays =
  (team: Team): Keep =>
  ({ home, away }) =>
    home === team || away === team

/** The nearest matches before `match`, or with a `step` of 1 after it. */
export function nearby(world: World, match: Match, keep: Keep, count: number, step: 1 | -1 = -1): Match[] {
  const found: Match[] = []
  for (const week of weeks(world, match, step)) {
    found.push(...week.filter(keep))
    if (found.length >= count) break
  }
  return found.slice(0, count)
}

/** The final score. */
export const finalScore = (match: Match) => standing(match, new Date(match.starts.getTime() + DAY)).full

/** 3 when `team` won, 1 for a draw, 0 when it lost. */
export function resultFor(team: Team, match: Match): 3 | 1 | 0 {
  const [home, away] = finalScore(match)
  if (home === away) return 1
  return home > away === (match.home === team) ? 3 : 0
}
