/*
 * Recommends random lines and tells how each would have fared in the past draws. The matches of a
 * line in each zone are turned into prize levels, and the wins are counted by level.
 */
import type { Drums } from '../../src/lotteries/lotteries'
import { perWorld, type Request } from '../answer'
import { levelsOf, prizeFor } from '../world/prizes'
import { zonesOf } from './charts'

/** Every question gets other lines. */
const askedOf = perWorld(() => ({ times: 0 }))
const HISTORY = 250
const SIZES = { SSQ: [6, 1], SuperLotto: [5, 2] } as const

/** Lines of numbers, each with what it would have won so far. */
export function recommended({ params, world }: Request) {
  const lottery = params.lotteryType as Drums
  // The counter changes the key with each call, so the same question asked twice draws from two
  // different parts.
  const random = world.random.part(`lines/${params.NumType}/${askedOf(world).times++}`)
  const past = world.draws.past(lottery, HISTORY)
  const levels = levelsOf(lottery)
  return Array.from({ length: Number(params.Num) }, () => {
    const line = zonesOf(lottery).map(({ numbers }, at) =>
      random.some(numbers, SIZES[lottery][at]).toSorted(),
    )
    const hits = past.map(({ zones }) =>
      line.map((numbers, at) => numbers.filter(number => zones[at]?.includes(Number(number))).length),
    )
    // Levels count from 1, with 0 for nothing won, so the smallest one above 0 is the best prize.
    const won = hits.map(([red = 0, blue = 0]) => levels.indexOf(prizeFor(lottery, red, blue)) + 1)
    const detail = levels.map((_, at) => [
      at + 1,
      { history_hit: won.filter(level => level === at + 1).length },
    ])
    return {
      Num: line.join('|'),
      totalHit: won.filter(Boolean).length,
      maxHit: Math.min(...won.filter(Boolean)),
      detail: Object.fromEntries(detail),
    }
  })
}
