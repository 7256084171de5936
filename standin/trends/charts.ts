import { lotteries } from '../../src/lotteries/lotteries'
import type { World } from '../world'
import type { Draw, NumberLottery } from '../world/draws'

/** Missing numbers are counted from so many draws ago: by now each has been drawn. */
export const HISTORY = 250

/** The numbers of a drum or of a digit's place, and those that a draw took from it. */
export interface Zone {
  numbers: readonly string[]
  drawn: (draw: Draw) => readonly string[]
}
export function zonesOf(lottery: NumberLottery): Zone[] {
  const { zones = [] } = lotteries[lottery] as { zones?: readonly { from: number; to: number }[] }
  return zones.map(({ from, to }, at) => {
    const text = (number: number) => String(number).padStart(from > 0 ? 2 : 1, '0')
    return {
      numbers: Array.from({ length: to - from + 1 }, (_, i) => text(from + i)),
      drawn: ({ zones }) => (from > 0 ? (zones[at] ?? []) : zones.flat().slice(at, at + 1)).map(text),
    }
  })
}

/** How many times in a row something has been so by then, for each entry. */
export function runs(list: readonly boolean[]): number[] {
  let run = 0
  return list.map(isSo => (run = isSo ? run + 1 : 0))
}

/** For how many draws each number of a zone had been missing, after each of the draws, the oldest first. */
export function missingIn({ numbers, drawn }: Zone, draws: readonly Draw[]) {
  const sets = draws.toReversed().map(draw => new Set(drawn(draw)))
  return numbers.map(number => runs(sets.map(set => !set.has(number))))
}

/** For how many draws a number had been missing, draw by draw. */
type Missing = readonly number[]
const totals: readonly ((missing: Missing) => number)[] = [
  missing => Math.max(...runs(missing.map(count => count === 0))),
  missing => missing.filter(count => count === 0).length,
  missing => missing.at(-1) ?? 0,
  missing => Math.max(...missing),
]

/** The last draws of a lottery as a chart. A drawn number has a letter before it. */
export function trendOf(lottery: NumberLottery, count: number, { draws }: World) {
  const past = draws.past(lottery, HISTORY)
  const zones = zonesOf(lottery).map(zone =>
    missingIn(zone, past).map((counts, at) => ({ number: zone.numbers[at], missing: counts.slice(-count) })),
  )
  const row = (cell: (column: { number?: string; missing: Missing }) => number | string) =>
    Object.fromEntries(zones.map((columns, at) => [at + 1, [columns.map(cell)]]))
  return {
    trend: past
      .slice(0, count)
      .toReversed()
      .map(({ no }, at) => ({ p: no, d: row(({ number, missing }) => missing[at] || `x${number}`) })),
    summary: totals.map(total => ({ d: row(({ missing }) => total(missing)) })),
  }
}
