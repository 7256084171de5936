import type { BookmakerOffer, Side, Time } from './api'

export interface Sort {
  time: Time
  side: Side
  falls: boolean
}
/** The lines that are looked for, by their `boundary`. */
export type Lines = Readonly<Partial<Record<Time, string>>>

export const isSortedBy = (sort: Sort | undefined, time: Time, side: Side) =>
  sort?.time === time && sort.side === side

/** What the next tap on a column makes of the order: it rises, then it falls, then it is the servers' own. */
export function nextSort(sort: Sort | undefined, time: Time, side: Side): Sort | undefined {
  if (!isSortedBy(sort, time, side)) return { time, side, falls: false }
  return sort?.falls ? undefined : { time, side, falls: true }
}

/** Equal prices keep the servers' order, and who has none comes last. */
function inOrder(offers: readonly BookmakerOffer[], { time, side, falls }: Sort) {
  const priceOf = (offer: BookmakerOffer) => Number.parseFloat(String(offer[time]?.[side]))
  return offers.toSorted((first, second) => {
    const [a, b] = [priceOf(first), priceOf(second)]
    if (Number.isNaN(a) || Number.isNaN(b)) return Number(Number.isNaN(a)) - Number(Number.isNaN(b))
    return falls ? b - a : a - b
  })
}

export function arrange(offers: readonly BookmakerOffer[], lines: Lines, sort?: Sort) {
  const wanted = (['start', 'end'] as const).filter(time => lines[time] !== undefined)
  const found = offers.filter(offer => wanted.every(time => String(offer[time]?.boundary) === lines[time]))
  return sort ? inOrder(found, sort) : found
}

/** The lines that bookmakers have drawn, from the lowest up. */
export function linesOf(offers: readonly BookmakerOffer[], time: Time) {
  const names = new Map<string, string>()
  for (const { [time]: prices } of offers) {
    const value = String(prices?.boundary ?? '')
    if (value && !names.has(value)) names.set(value, prices?.BoundaryCnName ?? value)
  }
  return [...names]
    .map(([value, text]) => ({ value, text }))
    .toSorted((a, b) => Number(a.value) - Number(b.value))
}
