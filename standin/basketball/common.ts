import type { QuartersWire } from '../../src/matches/basket/api'
import { pass, type Request } from '../answer'
import { basketball } from '../scores/basketball'
import { numberOf } from '../scores/common'
import type { World } from '../world'
import type { BasketballMatch } from '../world/matches'
import type { League, Team } from '../world/teams'
import { DAY, dayOf } from '../world/time'

/** Answers for a basketball match, whatever the request calls its id; other matches are others' business. */
export const ofBasketball =
  (answer: (match: BasketballMatch, request: Request) => unknown) => (request: Request) => {
    const { MatchID, match_id, matchId } = request.params
    const match = request.world.matches.basketballById(MatchID ?? match_id ?? matchId)
    return match ? answer(match, request) : pass
  }

/** As the match pages call it. */
export const nameOf = ({ name }: League) => (name === '美篮' ? 'NBA' : name)

/** What a team is worth in dollars. */
export const teamWorth = ({ name, strength }: Team) =>
  Math.round((strength - 92) * 6e6) + numberOf(name) * 1e3

/** The points of each quarter so far. */
export function pointsOf(match: BasketballMatch, world: World): QuartersWire {
  const { livescore = {}, HomeID = '', AwayID = '' } = basketball(match, world)
  return Object.fromEntries(
    Object.values(livescore).flatMap((points, at) => [
      [`away${at + 1}`, points?.[AwayID] ?? 0],
      [`home${at + 1}`, points?.[HomeID] ?? 0],
    ]),
  )
}

/** The bookmakers' lines: what is added to the home side's points, and the total. */
export const linesOf = ({ home, away }: BasketballMatch) => ({
  handicap: Math.round(away.strength - home.strength - 3) - 0.5,
  total: Math.round(home.strength + away.strength) + 0.5,
})

export const isIn =
  (team: Team) =>
  ({ home, away }: BasketballMatch) =>
    home === team || away === team

const DAYS = 130
/** The nearest matches before `match`, or with a `step` of 1 after it. */
export function around(
  world: World,
  match: BasketballMatch,
  keep: (other: BasketballMatch) => boolean,
  count: number,
  step: 1 | -1 = -1,
): BasketballMatch[] {
  const found: BasketballMatch[] = []
  const noon = new Date(`${match.day}T12:00:00+08:00`).getTime()
  for (let day = 1; day <= DAYS && found.length < count; day++) {
    found.push(...world.matches.basketballOn(dayOf(new Date(noon + step * day * DAY))).filter(keep))
  }
  return found.slice(0, count)
}
