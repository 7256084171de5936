/*
 * Builds each lottery's list of matches for the live scores out of the state of the world. Two
 * lists filter the matches of yesterday and today by their start; the other two take theirs from
 * the pools or the current issue without that filter. The converter of the sport shapes each
 * match.
 */
import type { LiveLottery } from '../../src/lotteries/lotteries'
import type { ListedMatch } from '../../src/scores/match'
import type { World } from '../world'
import type { AnyMatch, Matches } from '../world/matches'
import { HOUR } from '../world/time'
import { basketball } from './basketball'
import { football } from './football'

/** Today's matches, and of yesterday's those that ended a moment ago. */
const recent =
  <M extends AnyMatch<string>>(on: (matches: Matches, day: string) => readonly M[]) =>
  ({ matches, now }: World): M[] =>
    [-1, 0]
      .flatMap(days => on(matches, matches.day(days)))
      .filter(({ starts }) => now.getTime() - starts.getTime() < 8 * HOUR)
export const recentFootball = recent((matches, day) => matches.on(day))
export const recentBasketball = recent((matches, day) => matches.basketballOn(day))

/** The matches of each lottery in the order of its list. */
export const lists: Readonly<Record<LiveLottery, (world: World) => ListedMatch[]>> = {
  SportteryWDL: world => recentFootball(world).map(match => football(match, world)),
  SportteryHWL: world => recentBasketball(world).map(match => basketball(match, world)),
  ToTo: world =>
    [...world.pools.past(1), ...world.pools.coming(1)].flatMap(({ no, matches }) =>
      matches.map(match => ({ ...football(match, world), LotteryNo: no })),
    ),
  // The fields after the spread win, so MatchOrder here is the order within the issue and replaces
  // the weekday form that the converter gives.
  WDL: world =>
    world.beijing.issue().map(({ match, order, handicap }) => ({
      ...football(match, world),
      LotteryNo: world.beijing.no,
      MatchOrder: order,
      HandicapNumber: handicap,
    })),
}
