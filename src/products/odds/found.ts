import { flag, list, text, type Many, type Raw, type Wire } from '@/shell/requests/read'
import type { Part } from '../pictures/shapes'
import { outcomeOf, outcomes, type Outcome } from '@/matches/pieces/outcomes'

/** What several analyses find out in the same form. */

/** Results by their codes; a code that nobody knows says nothing. */
export const readOutcomes = (codes: Many<Raw>): readonly Outcome[] => list(codes, readOutcome)
export const readOutcome = (code: Raw) => outcomeOf(text(code))

/** Something that is said of each result, by its code. */
export type ByCode<W = Raw> = Readonly<Partial<Record<'3' | '1' | '0', W>>>
export const eachOutcome = <W, T>(values: ByCode<W> | undefined, read: (value: W | undefined) => T) =>
  outcomes.map(({ code }) => read(values?.[code]))

/** A picture of it, with sample figures: the percent for each result. */
export const outcomeBars = (percents: readonly [number, number, number]): Part => ({
  kind: 'bars',
  bars: outcomes.map(({ name, tone }, at) => {
    const percent = percents[at] ?? 0
    return { name, tone, share: percent / 100, text: `${percent}%` }
  }),
})

/** How matches ended for which a bookmaker offered the same. */
export const readBookmaker = (it: Wire<'provider_name' | 'is_core'> & { zhanji?: ByCode }) => ({
  name: text(it.provider_name),
  isCore: flag(it.is_core),
  counts: eachOutcome(it.zhanji, text),
})
export type BookmakerRecord = ReturnType<typeof readBookmaker>
