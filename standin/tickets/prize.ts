import { passSizes } from '../../src/rules/passTypes'

/** A match of a ticket: the odds of what was chosen and may still come in. */
export interface Leg {
  isBanker: boolean
  odds: readonly number[]
}

function combinations<T>(list: readonly T[], size: number): T[][] {
  const [first, ...rest] = list
  if (size === 0) return [[]]
  if (first === undefined) return []
  return [
    ...combinations(rest, size - 1).map(others => [first as T].concat(others)),
    ...combinations(rest, size),
  ]
}

const product = (numbers: readonly number[]) => numbers.reduce((result, number) => result * number, 1)

/** The least and the most that a ticket pays, and how many of its bets may still win. */
export function estimate(legs: readonly Leg[], passType: string, multiple: number) {
  const sizes = passType.split(',').flatMap(passSizes)
  const alive = sizes
    .flatMap(size => combinations(legs, Math.min(size, legs.length)))
    .filter(bet => legs.every(leg => !leg.isBanker || bet.includes(leg)) && bet.every(leg => leg.odds.length))
  const pay = (choose: (...odds: number[]) => number) =>
    alive.map(bet => product(bet.map(leg => choose(...leg.odds))) * 2 * multiple)
  return {
    MinBouns: alive.length > 0 ? Math.min(...pay(Math.min)) : 0,
    MaxBouns: pay(Math.max).reduce((sum, prize) => sum + prize, 0),
    SurvivalNum: alive.reduce((sum, bet) => sum + product(bet.map(leg => leg.odds.length)), 0),
  }
}
