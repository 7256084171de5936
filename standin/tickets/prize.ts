import { passMatches, passSizes } from '../../src/rules/passTypes'
import { passSum } from '../../src/rules/passSum'

/** A match of a ticket. */
export interface Leg {
  isBanker: boolean
  /** The odds of what was chosen and may still come in, for each play that it was chosen of. */
  odds: readonly (readonly number[])[]
}

const best = (odds: readonly number[]) => Math.max(0, ...odds)
const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)
const product = (numbers: readonly number[]) => numbers.reduce((result, number) => result * number, 1)

/** The least and the most that a ticket pays, and how many of its bets may still win. */
export function estimate(legs: readonly Leg[], passType: string, multiple: number) {
  const passes = passType.split(',')
  const add = (worth: (odds: readonly number[]) => number) =>
    passSum(
      legs.map(({ isBanker, odds }) => ({ isBanker, entries: odds.length, value: sum(odds.map(worth)) })),
      passes,
    )
  const least = Math.min(...passes.map(pass => leastOf(legs, pass)))
  return {
    MinBouns: Number.isFinite(least) ? least * 2 * multiple : 0,
    MaxBouns: add(best) * 2 * multiple,
    SurvivalNum: add(odds => odds.length),
  }
}

/** What the worst bet of a pass type pays: the smallest one, on the lowest odds that can stand together. */
function leastOf(legs: readonly Leg[], pass: string): number {
  const lowest = (are: boolean) =>
    legs
      .filter(({ isBanker, odds }) => isBanker === are && odds.some(play => play.length > 0))
      .map(({ odds }) => Math.min(...odds.flat()))
      .toSorted((one, other) => one - other)
  const bankers = legs.filter(({ isBanker }) => isBanker).length
  const free = lowest(false).slice(0, Math.max(0, passMatches(pass) - bankers))
  const odds = [...lowest(true), ...free].toSorted((one, other) => one - other)
  const size = Math.min(...passSizes(pass))
  return odds.length < size ? Infinity : product(odds.slice(0, size))
}

interface Range {
  MinBouns: number
  MaxBouns: number
  SurvivalNum: number
}
/** How much less the odds paid when a ticket was made. */
export const EARLIER = 0.97
/** What a ticket may win at the odds of now, and at those at which it was handed in and taken. */
export function rangesOf(range: Range) {
  const at = (part: number) => ({
    ...range,
    MinBouns: range.MinBouns * part,
    MaxBouns: range.MaxBouns * part,
  })
  return { PrizeTest: range, processPrizeTest: at(EARLIER), dealPrizeTest: at(0.99) }
}
