import { passTable, type PassMatch } from './passSum'
import { passMatches, passSizes } from './passTypes'

/** A match at its best end. */
interface BestMatch extends Omit<PassMatch, 'value'> {
  /** What wins then: one odds for each play at most. */
  odds: readonly number[]
}

/** What a bet may pay at most for each yuan staked on it, by the number of its matches. */
const ceilings: Readonly<Partial<Record<number, number>>> = {
  2: 100_000,
  3: 100_000,
  4: 250_000,
  5: 250_000,
  6: 500_000,
  7: 500_000,
  8: 500_000,
}
export const ceilingOf = (size: number) => ceilings[size] ?? Infinity

/** Adds up what all bets of a ticket pay for one yuan each, none of them more than its ceiling. */
export function topSum(matches: readonly BestMatch[], passes: readonly string[]): number {
  const sizes = [...new Set(passes.flatMap(passSizes))]
  const joining = (size: number) =>
    passes.filter(pass => passSizes(pass).includes(size)).map(pass => passMatches(pass) - size)
  const bites = sizes.filter(size => highestProduct(matches, size) > ceilingOf(size))
  const calm = sizes.filter(size => !bites.includes(size))

  const open = calm.map(size => ({ size, others: joining(size) }))
  const capped = bites.map(size => ({ size, others: joining(size) }))
  return openSum(matches, open) + cappedSum(matches, capped)
}

/** The bets on `size` matches, and how many others may join them in their passes. */
interface Bets {
  size: number
  others: readonly number[]
}

const highestProduct = (matches: readonly BestMatch[], size: number) =>
  matches
    .map(({ odds }) => Math.max(0, ...odds))
    .toSorted((a, b) => b - a)
    .slice(0, size)
    .reduce((product, odds) => product * odds, 1)

/** Where no ceiling can bite, the coefficients of one polynomial hold every sum. */
function openSum(matches: readonly BestMatch[], bets: readonly Bets[]): number {
  const most = Math.max(0, ...bets.flatMap(({ size, others }) => others.map(count => size + count)))
  const valued = matches.map(match => ({ ...match, value: sum(match.odds) }))
  const table = passTable(valued, most)
  return sum(bets.flatMap(({ size, others }) => others.map(count => table[size]?.[count] ?? 0)))
}

/**
 * Elsewhere every product must be looked at. Half of the matches make few enough products to list; sorted, those
 * of the one half tell at a glance which of the other half's they lift above the ceiling.
 */
function cappedSum(matches: readonly BestMatch[], bets: readonly Bets[]): number {
  if (bets.length === 0) return 0
  const most = Math.max(...bets.map(({ size }) => size))
  const mostOthers = Math.max(...bets.flatMap(({ others }) => others))
  const middle = matches.length >> 1
  const [left, right] = [matches.slice(0, middle), matches.slice(middle)].map(half =>
    listGroups(half, most, mostOthers),
  )
  let total = 0
  for (const { size, others } of bets) {
    for (const one of left ?? []) {
      for (const other of right ?? []) {
        if (one.picked + other.picked !== size) continue
        const times = joined(one.ways, other.ways, others)
        if (times > 0) total += times * pairSum(one.products, other.products, ceilingOf(size))
      }
    }
  }
  return total
}

/** Bets on the same number of matches whose other matches can join in the same ways. */
interface Group {
  picked: number
  /** `ways[j]`: how often `j` of the matches left out belong to the pass. */
  ways: readonly number[]
  /** What the bets pay, the smallest first. */
  products: Float64Array
}

function listGroups(matches: readonly BestMatch[], most: number, mostOthers: number): Group[] {
  let groups: { picked: number; ways: number[]; products: number[] }[] = [
    { picked: 0, ways: [1, ...new Array<number>(mostOthers).fill(0)], products: [1] },
  ]
  for (const { odds, entries, isBanker } of matches) {
    const next = new Map<string, (typeof groups)[number]>()
    const add = (picked: number, ways: number[], products: readonly number[], factor: number) => {
      const key = `${picked}/${ways.join()}`
      const group = next.get(key) ?? { picked, ways, products: [] }
      next.set(key, group)
      for (const product of products) group.products.push(product * factor)
    }
    for (const { picked, ways, products } of groups) {
      const left = ways.map((count, j) => (isBanker ? 0 : count) + entries * (ways[j - 1] ?? 0))
      add(picked, left, products, 1)
      if (picked < most) for (const value of odds) add(picked + 1, ways, products, value)
    }
    groups = [...next.values()]
  }
  return groups.map(group => ({ ...group, products: Float64Array.from(group.products).toSorted() }))
}

/** The sum over all pairs of their product or, where that is less, the ceiling. */
function pairSum(rising: Float64Array, others: Float64Array, ceiling: number): number {
  let below = others.length
  let belowSum = others.reduce((total, value) => total + value, 0)
  let total = 0
  for (const value of rising) {
    while (below > 0 && value * (others[below - 1] ?? 0) > ceiling) belowSum -= others[--below] ?? 0
    total += value * belowSum + ceiling * (others.length - below)
  }
  return total
}

/** How often others join altogether, some of them from the one half and the rest from the other. */
function joined(one: readonly number[], other: readonly number[], wanted: readonly number[]): number {
  let times = 0
  for (const count of wanted) {
    for (let j = 0; j <= count; j++) times += (one[j] ?? 0) * (other[count - j] ?? 0)
  }
  return times
}

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)
