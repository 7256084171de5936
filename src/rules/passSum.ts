import { passMatches, passSizes } from './passTypes'

/** What a match brings into a pass. */
export interface PassMatch {
  /** What its options are worth together: how many they are, or what they pay. */
  value: number
  /** How often a bet that leaves the match out, though it belongs to the pass, is placed all the same. */
  entries: number
  /** It belongs to every pass. */
  isBanker: boolean
}

/** `table[k][j]`: the worth of all ways to bet on `k` matches while `j` others belong to the pass. */
type PassTable = readonly (readonly number[])[]

/**
 * Adds up all bets of a ticket without listing them: joining matches multiplies what they bring, so each match
 * is one factor of a polynomial, and every pass type reads its sum from the coefficients.
 */
export function passTable(matches: readonly PassMatch[], most: number): PassTable {
  const table = Array.from({ length: most + 1 }, () => new Array<number>(most + 1).fill(0))
  const at = (k: number, j: number) => table[k]?.[j] ?? 0
  const top = table[0]
  if (top) top[0] = 1
  for (const { value, entries, isBanker } of matches) {
    for (let k = most; k >= 0; k--) {
      const row = table[k] ?? []
      for (let j = most - k; j >= 0; j--) {
        row[j] = (isBanker ? 0 : at(k, j)) + value * at(k - 1, j) + entries * at(k, j - 1)
      }
    }
  }
  return table
}

/** The worth of all bets under the given pass types. */
export function passSum(matches: readonly PassMatch[], passes: readonly string[]): number {
  const known = passes.filter(pass => passSizes(pass).length > 0)
  const table = passTable(matches, Math.max(0, ...known.map(passMatches)))
  return known
    .flatMap(pass => passSizes(pass).map(k => table[k]?.[passMatches(pass) - k] ?? 0))
    .reduce((sum, worth) => sum + worth, 0)
}
