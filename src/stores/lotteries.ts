import type { NumberCode } from '@/lotteries/lotteries'
import type { SoldLottery } from './api'

interface Group {
  /** How the group is called among others, and above its own lotteries. */
  name: string
  label: string
  lotteries: Readonly<Record<string, string>>
}

const football: Group = {
  name: '竞彩',
  label: '竞彩：',
  lotteries: {
    SportteryNWDL: '胜平负',
    SportteryWDL: '让球胜平负',
    SportteryScore: '比分',
    SportteryDanScore: '单关比分',
    SportteryTotalGoals: '总进球',
    SportteryHalfFull: '半全场',
    SportterySoccerMix: '混合过关',
  },
}
const basketball: Group = {
  name: '蓝彩',
  label: '篮彩：',
  lotteries: {
    SportteryWL: '胜负',
    SportteryHWL: '让分胜负',
    SportteryBS: '大小分',
    SportteryDanWS: '单关胜分差',
    SportteryWS: '胜分差',
    SportteryBasketMix: '混合过关',
  },
}
const single: Group = {
  name: '单场',
  label: '单场：',
  lotteries: {
    WDL: '让球胜平负',
    Score: '比分',
    TotalGoals: '总进球',
    HalfFull: '半全场',
    OverUnder: '上下单双',
    WL: '胜负过关',
  },
}

/** What stores sell, in the order in which it is told. */
const groups: readonly Group[] = [
  football,
  basketball,
  single,
  { name: '足彩', label: '足彩：', lotteries: { ToTo: '胜负彩', NineToTo: '任选九' } },
  {
    name: '数字体彩',
    label: '数字体彩：',
    lotteries: { SuperLotto: '大乐透', P3: '排列3', P5: '排列5', P7: '七星彩' },
  },
  { name: '福彩', label: '福彩：', lotteries: { SSQ: '双色球', '3D': '3D', '7LC': '七乐彩', X3D: '新3D' } },
  { name: '高频', label: '高频：', lotteries: { GDSYY: '广东11选5' } },
]

const numbers: Readonly<Record<NumberCode, string>> = {
  SSQ: '双色球',
  SuperLotto: '大乐透',
  P7: '七星彩',
  '3D': '3D',
  P3: '排列三',
  P5: '排列五',
  GDSYY: '广东11选5',
}

/** The bets that can begin on a store's page: a lottery of the app, its name here, and the codes that stand for it. */
const bets: readonly (readonly [lottery: string, name: string, codes?: readonly string[]])[] = [
  ['SportteryWDL', '竞彩足球', Object.keys(football.lotteries)],
  ['SportteryBasketMix', '竞彩篮球', Object.keys(basketball.lotteries)],
  ['WDL', '足球单场', Object.keys(single.lotteries)],
  ['ToTo', '胜负彩'],
  ['NineToTo', '任选九'],
  ...Object.entries(numbers),
]

export interface Bet {
  lottery: string
  name: string
}

type Sold = readonly SoldLottery[]
const codesOf = (sold: Sold) => new Set(sold.map(({ lottery }) => lottery))

export function betsAt(sold: Sold): Bet[] {
  const codes = codesOf(sold)
  return bets
    .filter(([lottery, , any = [lottery]]) => any.some(code => codes.has(code)))
    .map(([lottery, name]) => ({ lottery, name }))
}

const groupsAt = (sold: Sold) => {
  const codes = codesOf(sold)
  return groups.flatMap(({ name, label, lotteries }) => {
    const names = Object.entries(lotteries).flatMap(([code, text]) => (codes.has(code) ? [text] : []))
    return names.length ? [{ name, line: label + names.join('、') }] : []
  })
}

/** All that a store sells, a line for each kind. */
export const soldLines = (sold: Sold) => groupsAt(sold).map(({ line }) => line)
/** The kinds alone. */
export const soldKinds = (sold: Sold) =>
  groupsAt(sold)
    .map(({ name }) => name)
    .join('、')

/** Whether the store is the user's usual one for anything that the app knows. */
export const isUsualStore = (sold: Sold) =>
  sold.some(({ lottery, isUsual }) => isUsual && groups.some(({ lotteries }) => lottery in lotteries))
