/*
 * Builds answers about number lottery draws from a `World`: rows for a list, one draw in detail,
 * and what a ticket's numbers have won. The list and the detail share `common`, which holds the
 * balls back until the draw has taken place. Sales, jackpot and prize levels wait for a second
 * moment, `toldAt`, and stand as -1 or an empty string before it. Winnings come from `winsOf` and
 * need no more than the draw and the written numbers.
 */
import type { getPrize } from '../../src/results/api'
import { refuse, type AnswerOf, type Request } from '../answer'
import type { World } from '../world'
import { toldAt, type Draw } from '../world/draws'
import { clockOf, timeText, weekdayName } from '../world/time'
import { prizesOf, winsOf } from './wins'

interface Level {
  Prize: number
  HitNum: number
}

/**
 * `as const` keeps the literal codes, from which both the `Lottery` type and the check below
 * follow, so the two can't drift apart.
 */
export const LOTTERIES = ['SSQ', 'SuperLotto', '3D', 'P7', 'P3', 'P5', '7LC'] as const
type Lottery = (typeof LOTTERIES)[number]
export const isNumberLottery = (code: string): code is Lottery =>
  (LOTTERIES as readonly string[]).includes(code)

/** Balls come without leading zeros. */
const resultOf = ({ lottery, zones }: Draw) =>
  ['SSQ', 'SuperLotto', '7LC'].includes(lottery)
    ? zones.map(zone => zone.join(',')).join('|')
    : zones.flat().join(';')
/**
 * Derived from the drawn digits, so a draw shows the same sample each time: 4, 4, 7 give 31, 31
 * and 52, whose last digits make "112".
 */
const sampleOf = ({ lottery, zones }: Draw) =>
  lottery === '3D'
    ? zones
        .flat()
        .map(digit => (digit * 7 + 3) % 10)
        .join('')
    : ''

/**
 * Rounds up, so half a second left still counts as 1; a moment long past gives a negative number.
 */
const secondsTo = (then: Date, { now }: World) => Math.ceil((then.getTime() - now.getTime()) / 1000)

const common = (draw: Draw, world: World) => ({
  LotteryNo: draw.no,
  LotteryResult: draw.drawnAt <= world.now ? resultOf(draw) : '',
  EndTime: timeText(draw.closes),
  week: weekdayName(draw.drawnAt),
  prizeDwonTime: secondsTo(draw.drawnAt, world),
})

export const rowsOf = (lottery: Lottery, count: number, world: World) =>
  world.draws
    .closed(lottery, count)
    .map(draw => ({ ...common(draw, world), LotteryType: lottery, samplenum: sampleOf(draw) }))

/** Three digits pay by whether two of them are the same. */
function threeDigits([digits = []]: Draw['zones'], winners: (times: number) => number) {
  // 4, 4, 7 leave two distinct digits, so level 2 has winners and level 3 none; 4, 5, 7 leave
  // three, which turns that round.
  const isPair = new Set(digits).size < 3
  return {
    1: { Prize: 1040, HitNum: winners(900) },
    2: { Prize: 346, HitNum: isPair ? winners(1500) : 0 },
    3: { Prize: 173, HitNum: isPair ? 0 : winners(4000) },
  }
}

/**
 * Outside the three-digit lotteries, the first level takes its winners from the draw itself and
 * the others grow with their position: with seven levels or fewer, the second has 12 × 10 = 120
 * times a factor from 0.8 to 1.3. The add-on levels join before anything is hidden, so an untold
 * draw answers with the same level keys, each holding -1.
 */
function levels(draw: Draw, { random, now }: World): Record<string, Level> {
  const { lottery, no, zones, first } = draw
  const chance = random.part(`levels/${lottery}/${no}`)
  const isTold = toldAt(draw) <= now
  const winners = (times: number) => Math.round(times * chance.between(0.8, 1.3))
  const list =
    lottery === '3D' || lottery === 'P3'
      ? threeDigits(zones, winners)
      : Object.fromEntries(
          prizesOf(draw).map((Prize, at, { length }) => [
            at + 1,
            { Prize, HitNum: at === 0 ? first.count : winners(12 * (length > 7 ? 5 : 10) ** at) },
          ]),
        )
  const withAddOn = lottery === 'SuperLotto' ? { ...list, ...addOn(list) } : list
  if (isTold) return withAddOn
  return Object.fromEntries(Object.keys(withAddOn).map(level => [level, { Prize: -1, HitNum: -1 }]))
}

/** The first two levels pay four fifths more to those winners who took the add-on. */
const addOn = (list: Record<string, Level>) =>
  Object.fromEntries(
    [1, 2].map(level => {
      // The extra amounts become levels 10 and 11. A level that pays 1000 to 7 winners adds one
      // that pays 800 to 2, since 2.8 is rounded down.
      const { Prize = 0, HitNum = 0 } = list[level] ?? {}
      return [level + 9, { Prize: Math.round(Prize * 0.8), HitNum: Math.floor(HitNum * 0.4) }]
    }),
  )

/** When something happened in the last seven draws. */
const times = (lottery: Lottery, when: (draw: Draw) => Date, { draws }: World) =>
  draws.past(lottery, 7).map(draw => ({ lotteryNo: draw.no, prizeTime: clockOf(when(draw)) }))

export function numberDetail(lottery: Lottery, no: string, world: World) {
  const draw = world.draws.byNo(lottery, no)
  if (!draw) throw refuse(41, '没有这一期的开奖信息')
  const isTold = toldAt(draw) <= world.now
  return {
    ...common(draw, world),
    LotteryType: lottery,
    Sale: isTold ? draw.sales : '',
    PoolPrize: isTold ? world.draws.jackpotAfter(draw) : -1,
    PrizeInfo: levels(draw, world),
    SampleResult: { Result: sampleOf(draw) },
    levelDwonTime: secondsTo(toldAt(draw), world),
    averagePrizeList: times(lottery, ({ drawnAt }) => drawnAt, world),
    averageLevelList: times(lottery, toldAt, world),
  }
}

// ---- what a ticket has won ----

const NAMES = '一二三四五六七八九'
/**
 * The bar put before `NumList` leaves the kind empty, which makes `winsOf` count by drums instead
 * of digit places. The multiple scales both count and money: 2 bets at 5 yuan with `Multi` 3 give
 * 6 hits and 30 yuan. Levels without a hit stay in the list with zeros.
 */
export function winnings({ params, world }: Request): AnswerOf<typeof getPrize> {
  const { LotteryType = '', LotteryNo = '', NumList = '', WagerType = 'P', Multi = 1 } = params
  const draw = isNumberLottery(LotteryType) ? world.draws.byNo(LotteryType, LotteryNo) : undefined
  if (!draw || !['SSQ', 'SuperLotto'].includes(LotteryType)) throw refuse(42, '暂不支持该彩种')
  const list = winsOf(draw, `|${NumList}`, WagerType).map(({ yuan, bets }, at) => ({
    prize_level_name: `${NAMES[at]}等奖`,
    hit_count: bets * Number(Multi),
    przie: yuan * bets * Number(Multi),
  }))
  const prize = list.reduce((sum, { przie }) => sum + przie, 0)
  return {
    prize,
    desc: prize > 10_000 ? '单注奖金超过1万元，需缴纳20%的税' : '税前奖金，以彩店兑奖为准',
    list,
  }
}
