/*
 * Turns a line into marks zone by zone. Colours are matched by index, red where the play has none,
 * and a zone without bankers gets undefined, not an empty list.
 */
import type { Line as MarkedLine } from '@/tickets/content/numbers'
import type { Line } from '../play'

/** A line as ticket pages draw it. */
export const marksOf = ({ play, zones }: Line): MarkedLine => ({
  label: play.label,
  zones: zones.map(({ bankers, others }, at) => {
    const mark = (text: string) => ({ text, look: play.zones[at]?.colour ?? 'red', isHit: true })
    return { bankers: bankers.length > 0 ? bankers.map(mark) : undefined, marks: others.map(mark) }
  }),
})
