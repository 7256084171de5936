/*
 * Makes up the bookmakers' odds for a match and lists the groups they come in. `offers` picks the
 * usual prices and the line for the betting type, then has `offer` vary them for each bookmaker of
 * the chosen group. Opening prices are drawn first, closing prices are moved from them, and the
 * chances, payoff and direction of change are worked out from those.
 */
import type { getGroups, getOffers } from '../src/matches/odds/api'
import type { OfferWire } from '../src/matches/odds/offers'
import { pass, type Area, type AnswerOf, type Request } from './answer'
import { matchOf } from './matches/common'
import { productAnswers } from './odds/products'
import type { Random } from './world/random'

/**
 * The three lists run parallel to `GROUPS` and `NAMES`, so a group has to be added or moved in all
 * three constants.
 */
const BOOKMAKERS = [
  ['金盾', '蓝海', '北岸', '米罗', '维斯塔', '奥莱', '东港', '雷诺斯', '海特', '卡萨', '林德', '贝尔港'],
  ['蓝海', '维斯塔', '东港', '卡萨'],
  ['米罗', '奥莱', '海特', '林德', '贝尔港', '诺顿', '塞里'],
] as const
const GROUPS = ['BaijiaBooks', 'MainBooks', 'TradeBooks']
const NAMES = ['百家公司', '主流公司', '交易所和经纪']

const groups = (): AnswerOf<typeof getGroups> =>
  Object.fromEntries(
    GROUPS.map((key, at) => [key, { name: NAMES[at] ?? '', count: BOOKMAKERS[at]?.length ?? 0 }]),
  )

const QUARTERS = [
  '平手',
  '平/半',
  '半球',
  '半/一',
  '一球',
  '一/球半',
  '球半',
  '球半/两',
  '两球',
  '两/两半',
  '两球半',
]
/**
 * Each entry is a quarter of a goal: -0.75 is index 3, and lines beyond 2.5 use the last entry.
 * The line must be a multiple of 0.25, or the index is not whole and finds no name.
 */
const lineCn = (line: number) =>
  `${line > 0 ? '受' : ''}${QUARTERS[Math.min(Math.abs(line) * 4, QUARTERS.length - 1)]}`

type Side = 'home' | 'draw' | 'away' | 'over' | 'under'
const price = (value: number) => value.toFixed(2)
/**
 * 1 means unchanged, 0 risen and 2 fallen. The rounded texts are compared, so a move too small to
 * show counts as none.
 */
const code = (before: string, now: string) => (now === before ? 1 : Number(now) > Number(before) ? 0 : 2)

/** One bookmaker's prices around those that the world has, and how they have moved since. */
function offer(random: Random, name: string, usual: Partial<Record<Side, number>>, line?: number): OfferWire {
  const sides = Object.keys(usual) as Side[]
  const each = <T>(make: (side: Side) => T) =>
    Object.fromEntries(sides.map(side => [side, make(side)])) as Record<Side, T>
  const start = each(side => price((usual[side] ?? 1) * random.between(0.95, 1.05)))
  const end = each(side => price(Number(start[side]) * random.pick([0.95, 0.98, 1, 1, 1.02, 1.06])))
  const drawn = (moved: number) =>
    line === undefined ? {} : { boundary: String(line + moved), BoundaryCnName: lineCn(line + moved) }
  // Prices of a handicap are what is won beside the stake.
  const stake = line === undefined ? 0 : 1
  // With the stake added, handicap prices of 0.90 and 0.90 count as 1.90 each. The sum is then
  // about 1.053, each chance 50% and the payoff 0.95.
  const total = sides.reduce((sum, side) => sum + 1 / (Number(end[side]) + stake), 0)
  const chance = (side: Side) => 1 / (Number(end[side]) + stake) / total
  return {
    provider_id: [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0),
    provider_name: name,
    start: { ...start, ...drawn(0) },
    end: { ...end, ...drawn(random.pick([-0.25, 0, 0, 0, 0.25])) },
    change: each(side => code(start[side], end[side])),
    bold: { end: each(() => Number(random.chance(0.1))) },
    Radio: each(side => `${Math.round(chance(side) * 100)}%`),
    Kelly: each(() => price(random.between(0.86, 1.02))),
    Payoff: price(1 / total),
  }
}

function offers(request: Request): AnswerOf<typeof getOffers> {
  const match = matchOf(request)
  const { betting_type_id = '1', makerType } = request.params
  const [home = 2, draw = 3, away = 3] = match.odds.SportteryNWDL.map(Number)
  // Rounded to the nearest half goal: 1.4 and 1.3 expected goals give a line of 2.5.
  const goals = Math.round((match.expected[0] + match.expected[1]) * 2) / 2
  // A missing type counts as 1, the plain result, which has no line. The table knows just 1, 2 and
  // 3, and another value would fail on unpacking.
  const [usual, line] = {
    1: [{ home, draw, away }, undefined] as const,
    2: [{ home: 0.93, away: 0.93 }, match.handicap / 2] as const,
    3: [{ over: 0.92, under: 0.94 }, goals] as const,
  }[betting_type_id as '1' | '2' | '3']
  // An unknown or missing group gives -1, which is raised to 0, the first and longest list.
  const names = BOOKMAKERS[Math.max(0, GROUPS.indexOf(makerType ?? ''))] ?? []
  // The group is not part of the key, so a bookmaker found in two groups quotes the same prices in
  // both.
  return names.map(name =>
    offer(request.world.random.part(`${match.id}/${betting_type_id}/${name}`), name, usual, line),
  )
}

export default {
  ...productAnswers,
  'mc.data.odds.getOdds': offers,
  'mc.data.ah.getAh': request => (request.params.SportId === '1' ? offers(request) : pass),
  'mc.data.odds.GetMyBooks': groups,
} satisfies Area
