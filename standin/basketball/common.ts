import type { QuartersWire } from '../../src/matches/basket/api'
import { pass, type Request } from '../answer'
import { basketball } from '../scores/basketball'
import { numberOf } from '../scores/common'
import type { World } from '../world'
import type { BasketballMatch } from '../world/matches'
import type { League, Team } from '../world/teams'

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
