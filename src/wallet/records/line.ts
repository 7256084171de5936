import type { Numeric } from '@/shell/requests/values'
import { dateOf } from '@/lotteries/lotteries'
import type { PlanRecord, PlanTable } from '../api'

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

/** The money of a ticket: "1,286.00" is 1286, nothing is 0. */
export const ticketMoney = (money: Numeric) => `${Number(String(money).replace(/[$,%]/g, '')) || 0}元`

function progressOf(plan: PlanRecord): Progress {
  const { run_status, child_nums, total_child, total_money, total_prize, progress } = plan
  const hasWon = Number(total_prize) !== 0
  const sums = `${total_money}元${hasWon ? `，中奖${total_prize}元` : ''}`
  const periods = `${child_nums}/${total_child}期`
  if (run_status === 'stop')
    return { text: `投${sums}`, percent: 100, look: hasWon ? 'won' : 'over', periods }
  const rest = { percent: Number(progress) || 0, periods }
  if (Number(child_nums)) return { text: `已投${sums}`, look: hasWon ? 'winning' : 'running', ...rest }
  const text = run_status === 'run' ? '等待投入时机' : '未成功支付，计划不执行'
  return { text, look: 'running', ...rest }
}

/** The plans of an answer, the newest first. */
export const planLines = (plans: PlanTable, openerOf: (planId: string) => () => unknown): RecordLine[] =>
  Object.values<PlanRecord>(plans)
    .toSorted((one, other) => other.create_time.localeCompare(one.create_time))
    .map(plan => {
      const { plan_id: id, plan_money: money = null } = plan
      return {
        id,
        ...dateOf(plan.create_time),
        title: plan.lottery_cn,
        mark: plan.mc_compensate_str,
        isWarm: true,
        money: `${money === null ? '' : `${money}元`}${plan.pay_type === 'save' ? '【保存】' : ''}`,
        progress: progressOf(plan),
        open: openerOf(id),
      }
    })

/** Money that came in is red, money that went out blue. */
export const signOf = (incomeType: Numeric) => ({ '1': 'in', '-1': 'out' })[String(incomeType)]
