import { combinArray, computeCombineNum } from './combinations'

/** How many balls of a colour are bankers, and how many aren't. */
export type Parts = readonly [bankers: number, others: number]

/** The bets on one colour of which `drawn` balls are drawn. */
function colourBets([bankers, others]: Parts, drawn: number): number {
  if (!(bankers + others >= drawn)) return 0
  return computeCombineNum(others, drawn - bankers)
}

export const getSSQZhuShu = (red: Parts, blue: Parts) => colourBets(red, 6) * colourBets(blue, 1)
export const getSuperLottoZhuShu = (front: Parts, back: Parts) => colourBets(front, 5) * colourBets(back, 2)

/** The bets on one digit for each of the drawn places. */
function directBets(places: readonly (readonly unknown[])[], drawn: number): number {
  if (places.length < drawn) return 0
  return places.slice(0, drawn).reduce((bets, digits) => bets * digits.length, 1)
}

type Places = readonly (readonly string[])[]
export const qian3ZHI = (places: Places) => directBets(places, 3)
export const qian5ZHI = (places: Places) => directBets(places, 5)
export const qian7ZHI = (places: Places) => directBets(places, 7)

/** Group bets on three digits: "z3" with a pair, "z6" with three different ones. */
export type GroupType = 'z3' | 'z6' | 'z3z6'

/** The three-digit numbers that a group bet covers; each must hold every banker. */
export function groupNumbers(
  digits: readonly string[],
  type: GroupType,
  bankers: readonly string[] = [],
): string[] {
  const pairs = digits.flatMap(twice =>
    digits.filter(once => once !== twice).map(once => inOrder([twice, twice, once]).join('')),
  )
  const triples = combinArray(digits, 3).map(triple => triple.join(''))
  const numbers = [...(type.includes('z3') ? pairs : []), ...(type.includes('z6') ? triples : [])]
  return numbers.filter(number => bankers.every(banker => number.includes(banker)))
}

export const zuxuanfushi = (digits: readonly string[], type: GroupType, bankers?: readonly string[]) =>
  groupNumbers(digits, type, bankers).length

function inOrder(texts: readonly string[]): string[] {
  const sorted = [...texts]
  sorted.sort((a, b) => Number(a) - Number(b))
  return sorted
}

/** Eleven numbers, five of them drawn: "R2" to "R8" bet on that many. */
export type SYYPlay = 'R2' | 'R3' | 'R4' | 'R5' | 'R6' | 'R7' | 'R8'

interface SYYCount {
  zhushu: number
  /** The fewest and the most bets that win in a draw in which any of them does. */
  minnum: number
  maxnum: number
}

export const SYY_DRAWN = 5

export function SYYjisuan(play: SYYPlay, bankers: readonly string[], others: readonly string[]): SYYCount {
  const size = Number(play.slice(1))
  const [k, t] = [new Set(bankers).size, new Set(others).size]
  if (k + t < size) return { zhushu: 0, minnum: 1, maxnum: 1 }
  if (k >= size) return { zhushu: 0, minnum: 1, maxnum: 0 }
  const zhushu = computeCombineNum(t, size - k)
  const maxnum = mostWinning(size, k, t, zhushu)
  // Without bankers, every bet on more than five numbers that holds the five drawn ones wins alike.
  return { zhushu, minnum: k === 0 && size > SYY_DRAWN ? maxnum : 1, maxnum }
}

function mostWinning(size: number, bankers: number, others: number, bets: number): number {
  const open = SYY_DRAWN - bankers
  if (size === SYY_DRAWN) return 1
  if (others <= open || open <= 0) return bets
  return size < SYY_DRAWN
    ? computeCombineNum(open, size - bankers)
    : computeCombineNum(others - open, size - SYY_DRAWN)
}

/** Every way to take `k` of the given balls, each line and the lines in ascending order. */
export const splitCombineArray = (balls: readonly string[], k: number): string[][] =>
  k < 1 ? [] : combinArray(inOrder([...new Set(balls)]), k)
