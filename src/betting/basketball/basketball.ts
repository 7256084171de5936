import { basketballPlays, type SportsOption } from '@/rules/options'
import type { BetMatch } from '../page/match'
import type { Play } from '../page/play'

/** What can be bet on a basketball match. */
export const WL: Play = { ...basketballPlays.SportteryWL, most: 8, isNeverSingle: true }
export const HWL: Play = { ...basketballPlays.SportteryHWL, most: 8 }
export const BS: Play = { ...basketballPlays.SportteryBS, most: 8 }
export const WS: Play = { ...basketballPlays.SportteryWS, most: 4 }

/** By how much a side wins. The away side comes first, as ever in this sport. */
export const margins = [
  { side: '客胜', options: WS.options.slice(6) },
  { side: '主胜', options: WS.options.slice(0, 6) },
]

const shortLabels: Readonly<Record<string, string>> = { 30: '客胜', 33: '主胜' }
/** What an option is called where its play stands beside it. */
export const shortLabel = ({ code, label }: SportsOption) =>
  shortLabels[code] ?? label.replace(/^.胜(?=\d)/, '')

/** The same with all that it depends on: "主-5.5胜", "大于221.5分". */
export function fullLabel({ handicap, total }: BetMatch, { code, label }: SportsOption) {
  const labels: Readonly<Record<string, string>> = {
    30: `主${handicap}负`,
    33: `主${handicap}胜`,
    40: `小于${total}分`,
    43: `大于${total}分`,
  }
  return labels[code] ?? label
}
