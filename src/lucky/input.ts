import type { Drums } from '@/lotteries/lotteries'
import type { HeldLine, HeldNumber } from '@/numbers/confirm/api'
import { list, text, type Many, type Raw } from '@/shell/requests/read'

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
export const captionOf = ({ luckyType, luckyNum }: LuckyInput) =>
  luckyType === 'Day'
    ? `纪念日：${luckyNum.replaceAll('_', '-')}`
    : `幸运数：${luckyNum.replace(/_|''/g, '')}`

/** A drum's numbers: those that come from the input, and the others that complete them. */
interface DrumWire {
  readonly lucky?: Many<Raw>
  readonly diff?: Many<Raw>
}
export interface DrawnWire {
  readonly Red?: DrumWire | null
  readonly Blue?: DrumWire | null
}

const readDrum = (drum: DrumWire | null | undefined): readonly HeldNumber[] =>
  [
    ...list(drum?.diff, raw => ({ number: text(raw), isOwn: false })),
    ...list(drum?.lucky, raw => ({ number: text(raw), isOwn: true })),
  ].toSorted((one, other) => Number(one.number) - Number(other.number))

/** The double-colour ball has one blue number, which comes from the input. */
export const readDrawn = (lottery: Drums, { Red, Blue }: DrawnWire): HeldLine => ({
  red: readDrum(Red),
  blue: lottery === 'SSQ' ? readDrum({ lucky: list(Blue?.lucky, raw => raw).slice(0, 1) }) : readDrum(Blue),
})
