import { refuse, type Request } from '../answer'
import { numberOf } from '../scores/common'
import type { Match } from '../world/matches'
import { Random } from '../world/random'
import type { Team } from '../world/teams'

/** The football match that a request is about, whatever it calls its id. */
export function matchOf({ params, world }: Request): Match {
  const match = world.matches.byId(params.MatchID ?? params.match_id ?? params.matchid ?? params.matchId)
  if (!match) throw refuse(-1, '没有找到这场比赛')
  return match
}

/** The weather at a match, by its id. */
export function weatherOf(id: string) {
  const random = new Random(`weather/${id}`)
  return { sky: random.pick(['晴', '多云', '小雨', '阴']), degrees: `${random.whole(2, 24)}℃` }
}

/** What a team is worth in euros. */
export const worth = ({ name, strength }: Team) => Math.round(strength ** 3 * 9e7) + numberOf(name) * 1e3
