import { lotteryOf, type LotteryGroup } from '@/lotteries/lotteries'
import { isGiven, type Numeric } from '@/shell/requests/values'
import type { Draw, DrawDetail, NumberDetail, Outcomes } from './api'

/** A draw of matches belongs to all plays on them. */
const SPORTS: Readonly<Record<Exclude<LotteryGroup, 'number'>, string>> = {
  football: '竞彩足球',
  basketball: '竞彩篮球',
  bjsingle: '北京单场',
  pools: '足彩',
}
export const groupOf = (lottery: string) => lotteryOf(lottery)?.group
export const isOfNumbers = (draw: DrawDetail): draw is NumberDetail => groupOf(draw.LotteryType) === 'number'
/** Its prizes come in many levels, the first of them out of what earlier draws have left. */
export const hasJackpot = (lottery: string) => ['SSQ', 'SuperLotto', 'P7', '7LC'].includes(lottery)

/** What the draws of a lottery are called. */
export function drawName(lottery: string): string {
  const { group, name } = lotteryOf(lottery) ?? { group: 'number', name: '' }
  return group === 'number' ? name : SPORTS[group]
}

/** "2026147期"; Jingcai has days instead of issues. */
export const issueText = (lottery: string, no: string) =>
  ['football', 'basketball'].includes(groupOf(lottery) ?? '') ? no : `${no}期`

/** "12-22" */
export const monthAndDay = (time = '') => time.slice(5, 10)

/** Whether an amount is known yet. */
export const isKnown = (amount: Numeric | undefined): amount is Numeric =>
  isGiven(amount) && Number(amount) !== -1

/** "3.57亿元", "1235万元" */
export function moneyText(amount: Numeric | undefined): string {
  if (!isKnown(amount)) return '未公布'
  const yuan = Number(amount)
  return String(amount).length >= 9 ? `${(yuan / 1e8).toFixed(2)}亿元` : `${(yuan / 1e4).toFixed(0)}万元`
}

/** "2:1", once there is a score. */
export const scoreText = ({ HomeGoals, AwayGoals }: Record<'HomeGoals' | 'AwayGoals', Numeric>) =>
  isKnown(AwayGoals) ? `${HomeGoals}:${AwayGoals}` : undefined

// ---- how the home sides came off ----

const OUTCOMES = new Map([
  ['3', '胜'],
  ['Win', '胜'],
  ['1', '平'],
  ['Drawn', '平'],
  ['0', '负'],
  ['Lost', '负'],
])
/** What a result is called, however the servers write it. */
export const outcomeName = (code: string) => OUTCOMES.get(code) ?? code

function tally(results: readonly string[]) {
  const names = results.map(outcomeName)
  const count = (name: string) => names.filter(other => other === name).length
  return { win: count('胜'), draw: count('平'), lost: count('负') }
}

/** "主队8胜3平5负" */
export const homeRecord = (lottery: string, { win, draw = 0, lost }: Outcomes) =>
  `主队${win}胜${groupOf(lottery) === 'basketball' ? '' : `${draw}平`}${lost}负`

/** The matches of a draw in a few words. */
export function summary({ LotteryType, LotteryResult, prizeResult }: Draw): readonly string[] {
  if (groupOf(LotteryType) === 'pools') return tallyTexts(LotteryResult.split(';'))
  if (!prizeResult) return []
  const { end = 0, cold } = prizeResult
  return [
    `已结束${end}场比赛`,
    homeRecord(LotteryType, prizeResult),
    ...(groupOf(LotteryType) === 'football' ? [`${cold ?? 0}场冷门`] : []),
  ]
}

function tallyTexts(results: readonly string[]) {
  const { win, draw, lost } = tally(results)
  return [`主胜：${win}场`, `主平：${draw}场`, `主负：${lost}场`]
}

// ---- the pools ----

const POOLS_MATCHES = 14

/** What is known of a pools issue: first of its matches, then of when the rest will be. */
export interface PoolsState {
  facts: readonly string[]
  note?: string
}

/** How far an issue is whose matches came out as `results`; `expected` is when its prizes should be known. */
export function poolsState(isBegun: boolean, results: readonly string[], expected = ''): PoolsState {
  if (!isBegun) return { facts: ['等待比赛结果'] }
  if (results.every(Boolean))
    return { facts: tallyTexts(results), note: expected && `预计 ${expected} 公布开奖结果` }
  const known = results.filter(Boolean).length
  return { facts: ['等待彩果公布'], note: `已公布${known}场，未公布${POOLS_MATCHES - known}场` }
}

/** The same for a row of the history, which tells the prizes once they are known. */
export function pastPoolsState(draw: Draw): PoolsState {
  const { LotteryType, LotteryResult, PoolPrize, prizelevel1, prizelevel2, curPoolPrize } = draw
  const results = LotteryResult.split(';')
  if (!LotteryResult || !results.every(Boolean) || !isKnown(PoolPrize))
    return poolsState(LotteryResult !== '', results, draw.yucePrizeTime)
  const prizes = [`一等奖：${prizelevel1}元`, ...(LotteryType === 'ToTo' ? [`二等奖：${prizelevel2}元`] : [])]
  return { facts: [prizes.join(' | ')], note: `本期奖池：${curPoolPrize}元` }
}
