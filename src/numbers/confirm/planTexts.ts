import { shortYuan, yuan } from '@/rules/money'
import type { PlannedPeriod } from './multiples'

/** What a period of a plan comes to, as the columns of its table show it; each has one line or two. */
export type PlanTexts = readonly (readonly string[])[]

/** From 100,000 yuan on in 万. */
const profitText = (profit: number) => `${profit < 0 ? '-' : ''}${shortYuan(Math.abs(profit))}`
const rateText = (rate: number) => (rate > 9999 ? '>9999%' : `${rate}%`)

/** The least and the most, or both in one. */
function range(figures: readonly number[], text: (figure: number) => string) {
  const [least, most] = figures.map(text)
  return most === undefined ? [least ?? '浮动'] : [`${least}~`, most]
}

export const planTexts = ({ spent, profits, rates }: PlannedPeriod): PlanTexts => [
  [yuan(spent)],
  range(profits, profitText),
  range(rates, rateText),
]

/** What stands over a column is as wide as so many digits. */
const HEADING = 7
/** How wide each column has to be, in digits. */
export const columnWidths = (rows: readonly PlanTexts[]) =>
  [0, 1, 2].map(column =>
    Math.max(HEADING, ...rows.flatMap(row => (row[column] ?? []).map(line => line.length))),
  )
