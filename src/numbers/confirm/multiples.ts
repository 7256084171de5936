import { BET_PRICE } from '@/rules/price'
import { inputs, type Wishes } from './wishes'

/** What one multiple of a ticket costs and wins, in yuan. */
export interface Stake {
  readonly bets: number
  readonly win: readonly [least: number, most: number]
}

/** For each period the least multiple with which a prize there reaches the goal. */
export function planMultiples({ bets, win: [prize] }: Stake, { periods, multiple, ...wishes }: Wishes) {
  // In hundredths, so that all numbers are whole.
  const cost = BET_PRICE * bets * (wishes.goal === 'percent' ? 100 + wishes.percent : 100)
  const extra = wishes.goal === 'yuan' ? 100 * wishes.yuan : 0
  const gain = 100 * prize - cost
  const multiples: number[] = []
  for (let before = 0; multiples.length < periods;) {
    // Where a prize brings less than it costs, no multiple is enough, and this is negative.
    const needed = before === 0 ? multiple : Math.ceil((extra + cost * before) / gain)
    const next = Math.min(Math.max(multiple, needed), inputs.multiple.rules.max)
    multiples.push(next)
    before += next
  }
  return multiples
}

/** A period of a plan: what is spent until then, and what a prize there brings beyond that. */
export interface PlannedPeriod {
  readonly multiple: number
  readonly spent: number
  /** The least and the most in yuan, or both in one; nothing when the prize isn't known beforehand. */
  readonly profits: readonly number[]
  /** The same in percent. */
  readonly rates: readonly number[]
  readonly missesGoal: boolean
}

export function planPeriods({ bets, win }: Stake, multiples: readonly number[], { goal, ...wishes }: Wishes) {
  const prizes = [...new Set(win)].filter(prize => prize > 0)
  let spent = 0
  return multiples.map((multiple): PlannedPeriod => {
    spent += BET_PRICE * bets * multiple
    const profits = prizes.map(prize => prize * multiple - spent)
    const rates = profits.map(profit => Math.ceil((100 * profit) / spent))
    const [least = Infinity] = goal === 'yuan' ? profits : rates
    return { multiple, spent, profits, rates, missesGoal: least < wishes[goal] }
  })
}
