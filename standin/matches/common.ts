import { refuse, type Request } from '../answer'
import { numberOf } from '../scores/common'
import type { EitherMatch, Match } from '../world/matches'
import { Random } from '../world/random'
import type { Team } from '../world/teams'

/** What requests call the match that they are about. */
const idOf = ({ params }: Request) => params.MatchID ?? params.match_id ?? params.matchid ?? params.matchId
function found<M>(match: M | undefined): M {
  if (!match) throw refuse(-1, '没有找到这场比赛')
  return match
}
export const matchOf = (request: Request): Match => found(request.world.matches.byId(idOf(request)))
export const eitherMatchOf = (request: Request): EitherMatch =>
  found(request.world.matches.eitherById(idOf(request)))

/** The weather at a match, by its id. */
export function weatherOf(id: string) {
  const random = new Random(`weather/${id}`)
  return { sky: random.pick(['晴', '多云', '小雨', '阴']), degrees: `${random.whole(2, 24)}℃` }
}

/** What a team is worth in euros. */
export const worth = ({ name, strength }: Team) => Math.round(strength ** 3 * 9e7) + numberOf(name) * 1e3
