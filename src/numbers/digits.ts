/*
 * Defines digit lotteries from two kinds of play. A direct play takes digits for each place, and a
 * group play takes one set of digits in any order. Each play derives its count, its wager text and
 * its refusal from the same chosen zones, so what is shown and what is sent agree. Prizes are
 * found by position: direct first, then pair, then triple.
 */
import { qian3ZHI, qian5ZHI, qian7ZHI, zuxuanfushi, type GroupType } from '@/rules/numbers'
import { bankersFirst } from './balls'
import {
  defineLottery,
  definePlay,
  nothing,
  sizeOf,
  zonesOf,
  type Chosen,
  type Play,
  type Words,
  type Zone,
} from './play'

// The lotteries that draw a digit for each place.

interface Places {
  zones: readonly Zone[]
  count: (places: readonly (readonly string[])[]) => number
  /** Stands between the numbers of one place. */
  separator?: string
  /**
   * When false, the hint names no prize.
   */
  pays?: boolean
  drawsOnCard?: boolean
}

/** One number or more for each place. */
function directPlay({ zones, count, separator = '', pays = true, drawsOnCard }: Places): Play {
  const bets = (chosen: readonly Chosen[]) => count(chosen.map(({ others }) => others))
  const places = (chosen: readonly Chosen[]) => chosen.map(({ others }) => others.join(separator)).join(';')
  return definePlay({
    code: 'p',
    name: '直选',
    WagerType: 'P',
    zones,
    columns: 10,
    least: zones.map(() => 1),
    bankers: zones.map(() => 0),
    drawsOnCard,
    count: bets,
    // Places are joined by semicolons and the numbers within one by `separator`: 1 and 2, then 3,
    // then 4 give "复式|12;3;4", or "复式|1,2;3;4" with a comma.
    write: chosen => ({ Common: { wc: bets(chosen), wager: `复式|${places(chosen)}` } }),
    // Rests on the count alone, so `count` has to give 0 as long as a place is empty.
    refusal: chosen => (bets(chosen) > 0 ? '' : '每位至少选1个球'),
    hint: ([prize = 0]): Words => (pays ? ['每位至少选1个，奖金', prize] : ['每位至少选1个']),
    win: ([prize = 0]) => [prize, prize],
  })
}

const groupZone: Zone = {
  name: '组选',
  colour: 'red',
  numbers: Array.from({ length: 10 }, (_, digit) => String(digit)),
}
/** A group bet with bankers needs as many digits. */
const WITH_BANKERS = 4
const NEEDS_MORE = `定胆投注需至少选择${WITH_BANKERS}个号码`

/** Digits in whatever order. */
function groupPlay(code: GroupType, label: string, key: string, least: number): Play {
  const lacksDigits = (chosen: Chosen) => chosen.bankers.length > 0 && sizeOf(chosen) < WITH_BANKERS
  // Bankers go in twice: among all the digits, and again as those that must be in each bet. Two
  // bankers and one other make three digits, too few, so they count as 0 bets.
  const bets = ([chosen = nothing]: readonly Chosen[]) =>
    lacksDigits(chosen) ? 0 : zuxuanfushi([...chosen.bankers, ...chosen.others], code, chosen.bankers)
  // With the prizes 1040, 346 and 173, z3z6 on three digits or more wins 173 at least and 346 at
  // most; on two digits both are 346.
  return definePlay({
    code,
    name: '组选',
    label,
    WagerType: 'C',
    zones: [groupZone],
    columns: 5,
    least: [least],
    bankers: [2],
    count: bets,
    write: chosen => ({
      [key]: { wc: bets(chosen), wager: `${label}复式|${chosen.map(bankersFirst).join('')}` },
    }),
    // The banker rule comes first: one banker and one other in z6 break both rules, and the user
    // reads that four are needed.
    refusal: chosen => {
      if (chosen.some(lacksDigits)) return NEEDS_MORE
      return chosen.some(zone => sizeOf(zone) < least) ? `至少选${least}个球` : ''
    },
    hint: ([, pair = 0, triple = 0]) => ['组3奖金', pair, '，组6奖金', triple],
    tip: '点击号码2次可设胆，最多可设2个胆码',
    // Two digits alone always come with a pair.
    win: ([, pair = 0, triple = 0], [chosen = nothing]) => [
      code === 'z3' || sizeOf(chosen) < 3 ? pair : triple,
      code === 'z6' ? triple : pair,
    ],
  })
}

/**
 * A pair bet can be made of two digits, while z6 needs three different ones.
 */
export const groupPlays: Readonly<Record<GroupType, Play>> = {
  z3: groupPlay('z3', '组3', 'Z3Common', 2),
  z6: groupPlay('z6', '组6', 'Z6Common', 3),
  z3z6: groupPlay('z3z6', '组3组6', 'Z3Z6Common', 2),
}

/**
 * The order of `prizes` matters, because the plays read them by position: 1040 for direct, 346 for
 * a pair, 173 for a triple.
 */
const threeDigits = {
  plays: [
    directPlay({ zones: zonesOf('P3', ['百位', '十位', '个位']), count: qian3ZHI, drawsOnCard: true }),
    groupPlays.z3z6,
  ],
  prizes: [1040, 346, 173],
  unmixable: '不支持直选和组选混合投注',
  keepsNumbers: true,
}
export const p3 = defineLottery({
  ...threeDigits,
  LotteryType: 'P3',
  name: '排列三',
  event: 'pailiesan',
  view: 'P3',
})
export const d3 = defineLottery({
  ...threeDigits,
  LotteryType: '3D',
  name: '3D',
  event: 'fucai3d',
  view: '3D',
})

export const p5 = defineLottery({
  LotteryType: 'P5',
  name: '排列5',
  event: 'pailiewu',
  view: 'P5',
  plays: [directPlay({ zones: zonesOf('P5', ['万位', '千位', '百位', '十位', '个位']), count: qian5ZHI })],
  prizes: [100000],
})

/**
 * No prizes are listed here, hence `pays: false`; otherwise the hint would promise 0.
 */
export const p7 = defineLottery({
  LotteryType: 'P7',
  name: '七星彩',
  event: 'qixingcai',
  view: 'P7',
  plays: [
    directPlay({
      zones: zonesOf('P7', ['前一', '前二', '前三', '前四', '前五', '前六', '后区'], 6),
      count: qian7ZHI,
      separator: ',',
      pays: false,
    }),
  ],
})
