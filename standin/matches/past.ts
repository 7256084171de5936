import { standing, type AnyMatch, type BasketballMatch, type Match } from '../world/matches'
import type { Team } from '../world/teams'
import { DAY, dayOf, noonOf } from '../world/time'
import type { World } from '../world'

export type Keep<M = Match> = (match: M) => boolean
export const plays =
  (team: Team): Keep<AnyMatch<string>> =>
  ({ home, away }) =>
    home === team || away === team

/** Days of a league on which matches are looked for. */
const MOST = 130
/** The nearest matches of a league before `match`, or with a `step` of 1 after it. */
export function nearby<M extends Match | BasketballMatch>(
  { matches }: World,
  match: M,
  keep: Keep<M>,
  count: number,
  step: 1 | -1 = -1,
): M[] {
  const isFootball = match.sport === 'football'
  const found: M[] = []
  for (let round = 1; round <= MOST && found.length < count; round++) {
    // A football league plays once a week.
    const day = dayOf(new Date(noonOf(match.day).getTime() + step * round * (isFootball ? 7 : 1) * DAY))
    const all = (isFootball ? matches.on(day) : matches.basketballOn(day)) as M[]
    found.push(...all.filter(other => other.league === match.league && keep(other)))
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
