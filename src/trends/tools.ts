import type { Drums, LotteryCode } from '@/lotteries/lotteries'
import { toForecasts, toRuledOut, toTrend } from '@/numbers/leads'

interface Tool {
  readonly name: string
  readonly open: () => unknown
}

const trend = (lottery: LotteryCode, name: string): Tool => ({
  name: `${name}走势`,
  open: () => toTrend(lottery),
})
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

/** What helps to choose numbers, lottery by lottery. */
export const toolGroups: readonly { readonly name: string; readonly tools: readonly Tool[] }[] = [
  drumTools('SSQ', '双色球', '红球', '蓝球'),
  drumTools('SuperLotto', '大乐透', '前区', '后区'),
  {
    name: '其他玩法',
    tools: [trend('P7', '七星彩'), trend('3D', '福彩3D'), trend('P3', '排列三'), trend('P5', '排列五')],
  },
]
