import { refuse, type Request } from '../answer'
import type { Match } from '../world/matches'

/** The football match that a request is about, whatever it calls its id. */
export function matchOf({ params, world }: Request): Match {
  const match = world.matches.byId(params.MatchID ?? params.match_id ?? params.matchid ?? params.matchId)
  if (!match) throw refuse(-1, '没有找到这场比赛')
  return match
}
