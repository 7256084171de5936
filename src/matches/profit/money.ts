import { grouped } from '@/rules/money'
import { amount } from '@/shell/requests/read'
import type { ByResult } from '../api'
import { outcomes } from '../pieces/outcomes'
import type { Money, MoneyBlock } from './api'

/** One of the places where money, or votes, are put on a match. */
export interface SourcePlan {
  source: Extract<keyof Money, 'exchange' | 'lottery' | 'votes'>
  title: string
  /** Leads to what explains it. */
  help: string
  /** What is counted, by whom it is called so, and the unit of its sum. */
  amount: string
  sum?: string
  unit: string
  ranks: readonly [sum: string, loss: string]
  hasHeat?: boolean
  /** Nobody has voted where others would have lost nothing. */
  isVote?: boolean
}

export const sources: readonly SourcePlan[] = [
  {
    source: 'exchange',
    title: '必发交易盈亏',
    help: '必发是？',
    amount: '交易量',
    sum: '交易量',
    unit: '港元',
    ranks: ['交易量排名', '亏损量排名'],
    hasHeat: true,
  },
  {
    source: 'lottery',
    title: '竞彩保存盈亏',
    help: '计算公式？',
    amount: '保存量',
    sum: '保存量',
    unit: '元',
    ranks: ['保存量排名', '亏损量排名'],
    hasHeat: true,
  },
  {
    source: 'votes',
    title: '竞彩人气盈亏',
    help: '人气是？',
    amount: '人气',
    unit: '人气',
    ranks: ['人气排名', '亏损排名'],
    isVote: true,
  },
]

const isEmpty = (value: string) => value === ''
export const isNothing = (value: string) => isEmpty(value) || Number(value) === 0
const isLoss = (value: string) => value.startsWith('-')

/** The results with which the bookmaker wins, and those with which he loses. */
export function splitResults(profits: ByResult, { isVote }: Pick<SourcePlan, 'isVote'> = {}) {
  const isUnknown = isVote ? isNothing : isEmpty
  if (outcomes.every(({ key }) => isUnknown(profits[key]))) return { wins: [], losses: [] }
  return {
    wins: outcomes.filter(({ key }) => !isLoss(profits[key])),
    losses: outcomes.filter(({ key }) => isLoss(profits[key])),
  }
}

export interface Cell {
  text: string
  tone?: 'red' | 'blue'
}
function profitCell(value: string, isVote?: boolean): Cell {
  if ((isVote ? isNothing : isEmpty)(value)) return { text: '-' }
  const text = grouped(value)
  return isLoss(value) ? { text, tone: 'blue' } : { text: `+${text}`, tone: 'red' }
}

const HOT = 50
function heatCell(value: string): Cell {
  const heat = Number(value) || 0
  return { text: value, tone: heat > HOT ? 'red' : heat < -HOT ? 'blue' : undefined }
}

/** What is known of each result, in the order of `headsOf`. */
export const rowsOf = ({ isVote, hasHeat }: SourcePlan, block: MoneyBlock) =>
  outcomes.map(outcome => {
    const { key } = outcome
    const cells: Cell[] = [
      { text: block.odds[key] || '-' },
      { text: grouped(block.amounts[key]) || '-' },
      profitCell(block.profits[key], isVote),
      ...(hasHeat ? [heatCell(block.heat[key])] : []),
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
export function partsOf({ amounts }: Pick<MoneyBlock, 'amounts'>) {
  const parts = outcomes.map(({ key, tone }) => ({ tone, value: amount(amounts[key]) ?? 0 }))
  return parts.every(({ value }) => value !== 0) ? parts : []
}
