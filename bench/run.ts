/*
 * Runs the benchmarks one after another, so that they don't compete for the machine, then prints a
 * line for each figure. What `bestOf` repeats gets a new browser in every round.
 */
import { withApp } from './app'
import { benchRules } from './rules'
import { benchBetting } from './betting'
import { benchDownload } from './download'
import { bestOf, type Figure } from './figure'
import { benchList } from './list'
import { benchStart } from './start'

function tell({ name, value, unit, goal }: Figure) {
  // The unrounded value is compared: with a goal of 50, 50.004 prints as 50.00 but gets ✗.
  const mark = goal === undefined ? '' : `  ${value <= goal ? '✓' : '✗'} at most ${goal}`
  console.log(`${name.padEnd(44)} ${value.toFixed(2).padStart(9)} ${unit}${mark}`)
}

const ROUNDS = 7

const figures = [
  ...(await withApp(benchDownload)),
  ...(await bestOf(ROUNDS, () => withApp(benchStart))),
  ...(await bestOf(ROUNDS, () => withApp(benchBetting))),
  ...(await withApp(async (page, url, standin) => {
    // Leaves the list open.
    await benchBetting(page, url, standin)
    return benchList(page)
  })),
  ...benchRules(),
]
figures.forEach(tell)
