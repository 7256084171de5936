import type { Numeric } from '@/shell/requests/values'
import type { Zone } from '@/numbers/play'
import type { TrendReply, ZoneCells } from './api'

/** A number that was drawn: its column and its draw, counted from 0. */
export interface Hit {
  readonly column: number
  readonly row: number
  readonly text: string
}

/** The draws of one zone, ready to be shown. */
export interface ZoneChart {
  readonly zone: Zone
  /** For how many draws the other numbers had been missing: a line for each draw, a tab between the columns. */
  readonly missing: string
  readonly hits: readonly Hit[]
  /** The totals below the draws, with tabs as well. */
  readonly totals: readonly string[]
}
export interface Chart {
  readonly issues: readonly string[]
  readonly zones: readonly ZoneChart[]
}

/** As wide as a digit, so that units stand under units. */
const DIGIT_SPACE = '\u2007'
const HIT = /^[xazcblymgj-]/

/** A cell as it is shown: a drawn number after its letter, a remark after "H" or "H…_", or a count. */
export function readCell(cell: Numeric): { hit?: string; text?: string } {
  const text = String(cell)
  if (HIT.test(text)) return { hit: text.slice(1) }
  return { text: text.startsWith('H') ? text.slice(text.indexOf('_') + 1 || 1) : text }
}

/** A line of a chart. */
export const inColumns = (texts: readonly (string | undefined)[], width = 2) =>
  texts.map(text => text?.padStart(width, DIGIT_SPACE) ?? '').join('\t')
const cellsOf = (zones: ZoneCells, at: number) => zones[at + 1]?.[0] ?? []

function readZone({ trend, summary }: TrendReply, zone: Zone, at: number): ZoneChart {
  const draws = trend.map(({ d }) => cellsOf(d, at).map(readCell))
  return {
    zone,
    missing: draws.map(cells => inColumns(cells.map(({ text }) => text))).join('\n'),
    hits: draws.flatMap((cells, row) =>
      cells.flatMap(({ hit }, column) => (hit === undefined ? [] : { column, row, text: hit })),
    ),
    totals: summary.map(({ d }) =>
      inColumns(cellsOf(d, at).map(total => String(Math.max(0, Number(total) || 0)))),
    ),
  }
}

export const readTrend = (reply: TrendReply, zones: readonly Zone[]): Chart => ({
  issues: reply.trend.map(({ p }) => String(p)),
  zones: zones.map((zone, at) => readZone(reply, zone, at)),
})
