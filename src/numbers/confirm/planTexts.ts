import { shortYuan } from '@/rules/money'
import type { PlannedPeriod } from './multiples'

/** What a period of a plan comes to, as the columns of its table show it; each has one line or two. */
export type PlanTexts = readonly (readonly string[])[]

const profitText = (profit: number) => `${profit < 0 ? '-' : ''}${shortYuan(Math.abs(profit))}`
const rateText = (rate: number) => (rate > 99_999 ? '>99999%' : `${rate}%`)

/** The least and the most, or both in one. */
function range(figures: readonly number[], text: (figure: number) => string) {
  const [least, most] = figures.map(text)
  return most === undefined ? [least ?? '浮动'] : [`${least}~`, most]
}

export const planTexts = ({ spent, profits, rates }: PlannedPeriod): PlanTexts => [
  [shortYuan(spent)],
  range(profits, profitText),
  range(rates, rateText),
]

/** What stands over a column is at least as wide as so many digits. */
const HEADING = 6
/** In digits; a letter such as 万 takes the place of two, and so does the percent sign. */
const widthOf = (line: string) => line.replace(/[^ -~]|%/g, '00').length
/** A column for each: wide enough for a range in two lines, and for most of them in one as far as there is room. */
export const columnsFor = (rows: readonly PlanTexts[]) =>
  [0, 1, 2]
    .map(column => {
      const cells = rows.map(row => row[column] ?? [])
      const least = Math.max(HEADING, ...cells.flat().map(widthOf))
      const inOne = cells.reduce((sum, cell) => sum + widthOf(cell.join('')), 0) / cells.length
      return `minmax(calc(${least}ch + 2px), ${Math.max(HEADING, inOne)}fr)`
    })
    .join(' ')
