/*
 * Builds the groups of links to charts, ruled-out numbers and forecasts. Each tool holds a name
 * and a function, so building the table opens nothing. The two drum lotteries get six tools each,
 * while the others share one group with a chart apiece.
 */
import type { Drums, LotteryCode } from '@/lotteries/lotteries'
import { toForecasts, toRuledOut, toTrend } from '@/numbers/leads'
import type { ChartCode } from './sources'

interface Tool {
  readonly name: string
  readonly open: () => unknown
}

const trend = (lottery: LotteryCode, name: string): Tool => ({
  name: `${name}走势`,
  open: () => toTrend(lottery),
})
/**
 * The names of the drums must match the kill types: "first" goes with fn and fn2, "second" with en
 * and en2.
 */
const drumTools = (lottery: Drums, name: string, first: string, second: string) => ({
  name,
  tools: [
    { name: `${second}杀一码`, open: () => toRuledOut(lottery, 'en') },
    { name: `${second}杀二码`, open: () => toRuledOut(lottery, 'en2') },
    { name: `${first}杀一码`, open: () => toRuledOut(lottery, 'fn') },
    { name: `${first}杀二码`, open: () => toRuledOut(lottery, 'fn2') },
    trend(lottery, name),
    { name: `${name}预测`, open: () => toForecasts(lottery) },
  ],
})

/**
 * The key type demands a name for each chart lottery without drums; the order here is the order
 * shown.
 */
const digits: Readonly<Record<Exclude<ChartCode, Drums>, string>> = {
  P7: '七星彩',
  '3D': '福彩3D',
  P3: '排列三',
  P5: '排列五',
}

/** What helps to choose numbers, lottery by lottery. */
export const toolGroups: readonly { readonly name: string; readonly tools: readonly Tool[] }[] = [
  drumTools('SSQ', '双色球', '红球', '蓝球'),
  drumTools('SuperLotto', '大乐透', '前区', '后区'),
  {
    name: '其他玩法',
    tools: Object.entries(digits).map(([lottery, name]) => trend(lottery as LotteryCode, name)),
  },
]
