import type { TaggedNumber, TaggedNumbers } from '@/numbers/confirm/api'
import type { Numeric } from '@/shell/requests/values'
import type { Drums } from '@/lotteries/lotteries'

/** What lucky numbers come from: a day ("1988_08_08"), or a number with a place for each of its digits ("4_2_"). */
export interface LuckyInput {
  readonly luckyType: 'Day' | 'Num'
  readonly luckyNum: string
}

/** The day is "1988-08-08". */
export const dayInput = (day: string): LuckyInput => ({
  luckyType: 'Day',
  luckyNum: day.replaceAll('-', '_'),
})
const PLACES = [0, 1, 2]
export const numberInput = (number: number): LuckyInput => ({
  luckyType: 'Num',
  luckyNum: PLACES.map(place => String(number)[place] ?? '').join('_'),
})

/** "纪念日：1988-08-08" or "幸运数：42". The servers write an empty place as two apostrophes, too. */
export const captionOf = (luckyType: LuckyInput['luckyType'], luckyNum: string) =>
  luckyType === 'Day'
    ? `纪念日：${luckyNum.replaceAll('_', '-')}`
    : `幸运数：${luckyNum.replace(/_|''/g, '')}`

/** A drum's numbers: those that come from the input, and the others that complete them. */
export interface DrawnNumbers {
  readonly lucky: readonly Numeric[]
  readonly diff: readonly Numeric[]
}

const tag = (numbers: readonly Numeric[], tag: string) =>
  numbers.map((number): TaggedNumber => [String(number), tag])
const inOrder = ({ lucky, diff }: DrawnNumbers) =>
  [...tag(diff, 'd'), ...tag(lucky, 'l')].toSorted(([one], [other]) => Number(one) - Number(other))

export const ascendingOrder = (
  lottery: Drums,
  { Red, Blue }: { readonly Red: DrawnNumbers; readonly Blue: DrawnNumbers },
): TaggedNumbers => ({
  blue: lottery === 'SSQ' ? tag(Blue.lucky.slice(0, 1), 'l') : inOrder(Blue),
  red: inOrder(Red),
})
