/*
 * Makes up the experts' forecasts and measures them against the results. Picks come from random
 * parts whose keys name the expert, lottery and draw. A record runs each set of a lottery through
 * the last ten draws, adds up prizes and hits, and is kept per world for the ranking and the
 * replay. The kill charts share the same picks through `killed`.
 */
import type { Drums } from '../../src/lotteries/lotteries'
import { perWorld } from '../answer'
import type { World } from '../world'
import type { Draw } from '../world/draws'
import { levelsOf, prizeFor } from '../world/prizes'
import type { User } from '../world/users'
import { zonesOf } from './charts'

/** Numbers that are to hold at least so many of those drawn in a zone, or that won't be drawn. */
interface Forecast {
  zone: 0 | 1
  size: number
  least?: number
}
/**
 * In each zone the wide set has to stand before those ruled out, as `makeRecord` takes the first
 * set of a zone to find the prize.
 */
const SETS: Readonly<Record<Drums, Readonly<Record<string, Forecast>>>> = {
  SSQ: {
    hong20: { zone: 0, size: 20, least: 4 },
    hongsha1: { zone: 0, size: 1 },
    hongsha2: { zone: 0, size: 2 },
    hongsha3: { zone: 0, size: 3 },
    lan8: { zone: 1, size: 8, least: 1 },
    lansha1: { zone: 1, size: 1 },
    lansha2: { zone: 1, size: 2 },
  },
  SuperLotto: {
    qian21: { zone: 0, size: 21, least: 3 },
    qiansha1: { zone: 0, size: 1 },
    qiansha2: { zone: 0, size: 2 },
    qiansha3: { zone: 0, size: 3 },
    hou6: { zone: 1, size: 6, least: 2 },
    housha1: { zone: 1, size: 1 },
    housha2: { zone: 1, size: 2 },
  },
}

/** What an expert rules out for a draw. He knows a little more than chance. */
export function killed(lottery: Drums, zone: 0 | 1, size: number, expert: User, draw: Draw, world: World) {
  const { numbers = [], drawn = () => [] } = zonesOf(lottery)[zone] ?? {}
  const result = drawn(draw)
  const chance = world.random.part(`kill/${zone}/${size}/${expert.id}/${lottery}/${draw.no}`)
  // One time in ten he picks just from numbers that weren't drawn and can't be wrong; otherwise
  // from the whole zone.
  const choice = chance.chance(0.1) ? numbers.filter(number => !result.includes(number)) : numbers
  return chance
    .some(choice, size)
    .toSorted()
    .map(number => ({ number, isRight: !result.includes(number) }))
}

/** How many numbers of a set came off, and whether it counts as hit. */
function checked(lottery: Drums, { zone, size, least }: Forecast, expert: User, draw: Draw, world: World) {
  // Without `least` the set is one ruled out, a hit only if none of it was drawn: two right out of
  // the three of hongsha3 is a miss.
  if (!least) {
    const right = killed(lottery, zone, size, expert, draw, world).filter(({ isRight }) => isRight).length
    return { right, isHit: right === size }
  }
  const { numbers = [], drawn = () => [] } = zonesOf(lottery)[zone] ?? {}
  // The key has no size in it, which works while a zone has a single wide set; a second one would
  // draw from the same part.
  const chosen = world.random.part(`wide/${zone}/${expert.id}/${lottery}/${draw.no}`).some(numbers, size)
  const right = drawn(draw).filter(number => chosen.includes(number)).length
  return { right, isHit: right >= least }
}

/** Not everybody writes on each draw. */
export const hasWritten = ({ id }: User, { lottery, no }: Draw, { random }: World) =>
  random.part(`written/${lottery}/${id}/${no}`).chance(0.8)

const NAMES = '一二三四五六七八九'
const PAST = 10

/** What an expert's forecasts of the last ten draws have come to. */
function makeRecord(lottery: Drums, expert: User, world: World) {
  const sets = Object.entries(SETS[lottery])
  const past = world.draws.past(lottery, PAST).map(draw => {
    const isWritten = hasWritten(expert, draw, world)
    const found = sets.map(([name, set]) => [name, checked(lottery, set, expert, draw, world)] as const)
    const most = (zone: 0 | 1) => found.find(([name]) => SETS[lottery][name]?.zone === zone)?.[1].right ?? 0
    const level = isWritten ? levelsOf(lottery).indexOf(prizeFor(lottery, most(0), most(1))) : -1
    // Index 0 is the first prize, whose money the draw itself tells; index 2 reads 三等奖. With -1,
    // for no prize or nothing written, the amount is 0 and the level empty.
    return {
      draw,
      isWritten,
      prize: level === 0 ? draw.first.money : (levelsOf(lottery)[level] ?? 0),
      level: level < 0 ? '' : `${NAMES[level]}等奖`,
      right: Object.fromEntries(found.map(([name, { right }]) => [name, right])),
      hits: isWritten ? found.filter(([, { isHit }]) => isHit).map(([name]) => name) : [],
    }
  })
  return {
    past,
    prize: past.reduce((sum, { prize }) => sum + prize, 0),
    total: Object.fromEntries(
      sets.map(([name]) => [name, past.filter(({ hits }) => hits.includes(name)).length]),
    ),
  }
}
const recordsOf = perWorld(() => new Map<string, ReturnType<typeof makeRecord>>())
export function recordOf(lottery: Drums, expert: User, world: World) {
  // The newest past draw is part of the key, so a record is made anew once another draw has been
  // held.
  const key = `${lottery}/${expert.id}/${world.draws.past(lottery, 1)[0]?.no}`
  const record = recordsOf(world).get(key) ?? makeRecord(lottery, expert, world)
  recordsOf(world).set(key, record)
  return record
}

/** The experts, the best by `measure` first, with what it counts. */
export function ranked(lottery: Drums, measure: string, world: World) {
  return world.users.experts
    .map(expert => {
      const { prize, total } = recordOf(lottery, expert, world)
      // A measure that isn't a set falls back to the money won, while 0 hits stay 0. Seven hits of
      // hong20 read 10中7.
      return { expert, points: total[measure] ?? prize }
    })
    .toSorted((a, b) => b.points - a.points)
    .map(({ expert, points }) => ({
      expert,
      record: measure in SETS[lottery] ? `${PAST}中${points}` : `${points}元`,
    }))
}
