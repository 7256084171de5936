import { isGiven, type Numeric } from '@/shell/requests/values'
import type { ByResult, MoneyBlock, MoneySource } from '../api'
import { outcomes } from '../pieces/outcomes'

/** One of the places where money, or votes, are put on a match. */
export interface SourcePlan {
  source: MoneySource
  title: string
  /** Leads to what explains it. */
  help: string
  /** What is counted, by whom it is called so, and the unit of its sum. */
  amount: string
  sum?: string
  unit: string
  ranks: readonly [sum: string, loss: string]
  odds: 'all-odds' | 'Odds'
  amounts: 'all-trade' | 'Amount' | 'bet'
  hasHeat?: boolean
  /** Nobody has voted where others would have lost nothing. */
  isVote?: boolean
}

export const sources: readonly SourcePlan[] = [
  {
    source: 'wdlTrade',
    title: '必发交易盈亏',
    help: '必发是？',
    amount: '交易量',
    sum: '交易量',
    unit: '港元',
    ranks: ['交易量排名', '亏损量排名'],
    odds: 'all-odds',
    amounts: 'all-trade',
    hasHeat: true,
  },
  {
    source: 'jcTrade',
    title: '竞彩保存盈亏',
    help: '计算公式？',
    amount: '保存量',
    sum: '保存量',
    unit: '元',
    ranks: ['保存量排名', '亏损量排名'],
    odds: 'Odds',
    amounts: 'Amount',
    hasHeat: true,
  },
  {
    source: 'popu',
    title: '竞彩人气盈亏',
    help: '人气是？',
    amount: '人气',
    unit: '人气',
    ranks: ['人气排名', '亏损排名'],
    odds: 'Odds',
    amounts: 'bet',
    isVote: true,
  },
]

type Amounts = Partial<ByResult> | undefined

const isEmpty = (value: Numeric | undefined) => !isGiven(value)
export const isNothing = (value: Numeric | undefined) => isEmpty(value) || Number(value) === 0
const isLoss = (value: Numeric | undefined) => String(value ?? '').startsWith('-')

/** The results with which the bookmaker wins, and those with which he loses. */
export function splitResults(amounts: Amounts = {}, { isVote }: Pick<SourcePlan, 'isVote'> = {}) {
  const isUnknown = isVote ? isNothing : isEmpty
  if (outcomes.every(({ key }) => isUnknown(amounts[key]))) return { wins: [], losses: [] }
  return {
    wins: outcomes.filter(({ key }) => !isLoss(amounts[key])),
    losses: outcomes.filter(({ key }) => isLoss(amounts[key])),
  }
}

export interface Cell {
  text: Numeric
  tone?: 'red' | 'blue'
}
function profitCell(value: Numeric | undefined, isVote?: boolean): Cell {
  if (value === undefined || (isVote ? isNothing : isEmpty)(value)) return { text: '-' }
  return isLoss(value) ? { text: value, tone: 'blue' } : { text: `+${value}`, tone: 'red' }
}

const HOT = 50
function heatCell(value: Numeric | undefined): Cell {
  const heat = Number(value) || 0
  return { text: value ?? '', tone: heat > HOT ? 'red' : heat < -HOT ? 'blue' : undefined }
}

/** What is known of each result, in the order of `headsOf`. */
export const rowsOf = (plan: SourcePlan, block: MoneyBlock) =>
  outcomes.map(outcome => {
    const plain = (amounts: Amounts): Cell => {
      const value = amounts?.[outcome.key]
      return { text: value === undefined || value === '' ? '-' : value }
    }
    const cells = [
      plain(block[plan.odds]),
      plain(block[plan.amounts]),
      profitCell(block.WinLost?.[outcome.key], plan.isVote),
      ...(plan.hasHeat ? [heatCell(block.HotCold?.[outcome.key])] : []),
    ]
    return { outcome, cells }
  })
export const headsOf = ({ amount, hasHeat }: SourcePlan) => [
  '赔率',
  amount,
  '盈亏',
  ...(hasHeat ? ['冷热指数'] : []),
]

/** The parts of a ring: all three, or none where one of them is missing. */
export function partsOf(plan: SourcePlan, block: MoneyBlock) {
  const parts = outcomes.map(({ key, tone }) => ({
    tone,
    value: Number(String(block[plan.amounts]?.[key] ?? '').replaceAll(',', '')) || 0,
  }))
  return parts.every(({ value }) => value !== 0) ? parts : []
}
