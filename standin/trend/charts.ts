import type { TrendReply } from '@/trend/api'
import { lotteries } from '@/betcalc/lotteries'
import type { World } from '../world'
import type { Draw, NumberLottery } from '../world/draws'

/** Missing numbers are counted from so many draws ago: by now each has been drawn. */
const HISTORY = 250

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

/** The last draws of a zone, the oldest first: for how many draws each number had been missing. */
export function missingIn({ numbers, drawn }: Zone, draws: readonly Draw[]) {
  const sets = draws.toReversed().map(draw => new Set(drawn(draw)))
  return numbers.map(number => runs(sets.map(set => !set.has(number))))
}

export function trendOf(lottery: NumberLottery, count: number, { draws }: World): TrendReply {
  const past = draws.past(lottery, HISTORY)
  const zones = zonesOf(lottery).map(zone => ({
    ...zone,
    missing: missingIn(zone, past).map(counts => counts.slice(-count)),
  }))
  /** One row of the chart, made number by number. */
  const row = (cell: (missing: readonly number[], number: string) => number | string) =>
    Object.fromEntries(
      zones.map(({ numbers, missing }, at) => [
        at + 1,
        [missing.map((counts, column) => cell(counts, numbers[column] ?? ''))],
      ]),
    )
  return {
    trend: past
      .slice(0, count)
      .toReversed()
      .map(({ no }, at) => ({ p: no, d: row((missing, number) => missing[at] || `x${number}`) })),
    summary: [
      (missing: readonly number[]) => Math.max(...runs(missing.map(count => count === 0))),
      (missing: readonly number[]) => missing.filter(count => count === 0).length,
      (missing: readonly number[]) => missing.at(-1) ?? 0,
      (missing: readonly number[]) => Math.max(...missing),
    ].map(total => ({ d: row(total) })),
  }
}
