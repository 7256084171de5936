import { grouped } from '@/rules/money'
import { dateOf } from '@/lotteries/lotteries'
import type { Plan } from './api'

/** How a record stands in any list, whatever it is of. */
export interface RecordLine {
  id: string
  day: string
  month: string
  title: string
  /** Small, beside the title; `isWarm` in red. */
  mark?: string
  isWarm?: boolean
  note?: string
  money: string
  isIncome?: boolean
  status?: string
  /** What the servers call the look of the status. */
  tone?: string
  /** The status is a prize. */
  hasWon?: boolean
  progress?: Progress
  open?: () => unknown
}

/** How far a plan has come, and what it has cost and won. */
export interface Progress {
  text: string
  percent: number
  look: 'running' | 'winning' | 'over' | 'won'
  periods: string
}

function progressOf({ state, bought, size, spent, won, progress }: Plan): Progress {
  const sums = `${grouped(spent)}元${won && `，中奖${grouped(won)}元`}`
  const periods = `${bought}/${size}期`
  if (state === 'stop') return { text: `投${sums}`, percent: 100, look: won ? 'won' : 'over', periods }
  const rest = { percent: progress, periods }
  if (bought) return { text: `已投${sums}`, look: won ? 'winning' : 'running', ...rest }
  return { text: state ? '等待投入时机' : '未成功支付，计划不执行', look: 'running', ...rest }
}

/** A ticket that is bought anew in each of several periods. */
export const planLine =
  (openerOf: (planId: string) => () => unknown) =>
  (plan: Plan): RecordLine => ({
    id: plan.id,
    ...dateOf(plan.time),
    title: plan.lottery,
    mark: plan.guarantee,
    isWarm: true,
    money: (plan.price && `${grouped(plan.price)}元`) + (plan.isSaved ? '【保存】' : ''),
    progress: progressOf(plan),
    open: openerOf(plan.id),
  })
