import { monthRange, weekRange, type DateRange } from '@/rules/dates'
import type { Params } from '@/shell/requests/request'
import { chinaTime } from '@/ui/clock'

/** One entry of a filter, and what the servers are told when it is chosen. */
export interface Choice {
  text: string
  params: Params
  /** What its tap is counted as, where that isn't its text. */
  label?: string
}
/** Exactly one of its choices holds, at first the first. */
export type Filter = readonly Choice[]

const choices = (name: string, values: Readonly<Record<string, string>>): Filter =>
  Object.entries(values).map(([text, value]) => ({ text, params: { [name]: value } }))

const NUMBERS = {
  传统数字彩: 'SSQ,SuperLotto,P3,3D,P5,P7,7LC,X3D',
  快开彩票: 'SYY,XJSYY,GDSYY,SSC,KL10,JSK3,HBK3,NMK3,GXK3,CQSSC,KL8,PK10,PK3,TJSYY',
}
export const lotteries = choices('lottery_type', {
  全部彩种: 'all',
  竞彩足球:
    'SportteryWDL,SportteryNWDL,SportteryScore,SportterySoccerMix,SportteryTopOne,SportteryHalfFull,SportteryTotalGoals',
  竞彩篮球: 'SportteryBasketMix',
  单场足球: 'WDL,WL,TotalGoals,Score,OverUnder,HalfFull',
  传统足彩: 'ToTo,NineToTo,WCFourGoal,WCSixHalfToTo',
  ...NUMBERS,
})
export const numberLotteries = choices('lottery_type', { 全部彩种: 'all', ...NUMBERS })

export const prizeStatus = choices('prize_status', {
  全部状态: 'all',
  已开奖: 'yes',
  未开奖: 'no',
  已中奖: 'prize',
})
export const planStatus = choices('status', {
  全部状态: '5',
  进行中: '0',
  用户自行停止: '1',
  满足条件停止: '2',
})

/** The last days and the last months, as of now. */
export function periods(toParams: (range: DateRange) => Params): Filter {
  const today = chinaTime()
  const months = ['本月', '上月', '上上月'].map((label, back) => ({ label, range: monthRange(back, today) }))
  return [{ label: '最近7天', range: weekRange(today) }, ...months].map(({ label, range }) => ({
    text: range.name,
    params: toParams(range),
    label,
  }))
}
