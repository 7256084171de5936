/*
 * Describes answers about likely upsets and turns one match into two table cells: the option with
 * its return, then the exponent. Nearly every field may be missing, so the cells fall back to
 * dashes or drop a line.
 */
import type { Numeric } from '@/shell/requests/values'
import type { ProductMatch } from './api'
import { percent, type Cell } from './product'

/** A match with the option that may bring an upset. */
export interface Upset extends ProductMatch {
  predict_option?: readonly string[]
  return_rate?: Numeric
  lengmen_exponent?: Numeric
  is_lengyi?: Numeric
  is_jingxuan?: Numeric
}
export interface Upsets {
  lottery_no?: string
  cold?: readonly Upset[]
  replay?: readonly Upset[]
  head?: { cold_avg?: Numeric; lengyi_count?: Numeric; jingxuan_count?: Numeric }
}

/** The option to bet on, with what it returns; how much it is worth. */
export function upsetCells(match: Upset, note?: string): readonly Cell[] {
  // Rounded down: 0.935 gives "93%". Without a rate the line is left out.
  const share = percent(match.return_rate)
  // `Number` lets both 1 and "1" count; a missing value becomes NaN and doesn't.
  const isChoice = Number(match.is_jingxuan) === 1
  return [
    {
      lines: [
        { text: match.predict_option?.[0] ?? '--', tone: 'red' },
        ...(share ? [{ text: `回报${share}`, tone: 'quiet' } as const] : []),
        ...(note ? [{ text: note, tone: 'quiet' } as const] : []),
      ],
    },
    {
      lines: [
        {
          text: Number(match.lengmen_exponent) ? (match.lengmen_exponent ?? '-') : '-',
          tone: isChoice || Number(match.is_lengyi) === 1 ? 'red' : 'ink',
        },
      ],
      mark: isChoice ? '精' : undefined,
    },
  ]
}
