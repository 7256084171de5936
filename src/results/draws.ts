import { lotteryOf, type LotteryGroup } from '@/lotteries/lotteries'
import { yuan } from '@/rules/money'
import type { Draw, Outcomes } from './api'

/** A draw of matches belongs to all plays on them. */
const SPORTS: Readonly<Record<Exclude<LotteryGroup, 'number'>, string>> = {
  football: '竞彩足球',
  basketball: '竞彩篮球',
  bjsingle: '北京单场',
  pools: '足彩',
}
export const groupOf = (lottery: string) => lotteryOf(lottery)?.group
export const hasJackpot = (lottery: string) => lotteryOf(lottery)?.hasJackpot ?? false

/** What the draws of a lottery are called. */
export function drawName(lottery: string): string {
  const { group, name } = lotteryOf(lottery) ?? { group: 'number', name: '' }
  return group === 'number' ? name : SPORTS[group]
}

/** "2026147期"; Jingcai has days instead of issues. */
export const issueText = (lottery: string, no: string) =>
  ['football', 'basketball'].includes(groupOf(lottery) ?? '') ? no : `${no}期`

export const UNKNOWN = '未公布'
/** "3.57亿元", "1235万元" */
export function moneyText(yuan: number | undefined): string {
  if (yuan === undefined) return UNKNOWN
  return yuan >= 1e8 ? `${(yuan / 1e8).toFixed(2)}亿元` : `${(yuan / 1e4).toFixed(0)}万元`
}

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

/** "主队8胜3平5负" */
export const homeRecord = (lottery: string, { win, draw, lost }: Pick<Outcomes, 'win' | 'draw' | 'lost'>) =>
  `主队${win}胜${groupOf(lottery) === 'basketball' ? '' : `${draw}平`}${lost}负`

/** The matches of a draw in a few words. */
export function summary({
  lottery,
  results,
  outcomes,
}: Pick<Draw, 'lottery' | 'results' | 'outcomes'>): readonly string[] {
  if (groupOf(lottery) === 'pools') return tallyTexts(results)
  if (!outcomes) return []
  return [
    `已结束${outcomes.ended}场比赛`,
    homeRecord(lottery, outcomes),
    ...(groupOf(lottery) === 'football' ? [`${outcomes.upsets}场冷门`] : []),
  ]
}

function tallyTexts(results: readonly string[]) {
  const names = results.map(outcomeName)
  const count = (name: string) => names.filter(other => other === name).length
  return [`主胜：${count('胜')}场`, `主平：${count('平')}场`, `主负：${count('负')}场`]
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
export function pastPoolsState(
  draw: Pick<Draw, 'lottery' | 'results' | 'expected' | 'hasPrizes' | 'prizes' | 'jackpot'>,
): PoolsState {
  const { lottery, results, hasPrizes, prizes, jackpot } = draw
  if (results.length === 0 || !results.every(Boolean) || !hasPrizes)
    return poolsState(results.length > 0, results, draw.expected)
  const [first, second] = prizes
  const texts = [`一等奖：${yuan(first)}元`, ...(lottery === 'ToTo' ? [`二等奖：${yuan(second)}元`] : [])]
  return { facts: [texts.join(' | ')], note: `本期奖池：${yuan(jackpot)}元` }
}
