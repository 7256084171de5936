import type { Zone } from '@/numbers/play'
import { list, number, text, type Many, type Raw, type Wire } from '@/shell/requests/read'

/** By zone, counted from 1: a list whose first entry has a cell for each number of the zone. */
type Cells = Readonly<Partial<Record<string, readonly (readonly Raw[] | '')[]>>>
export interface TrendWire {
  /** The draws, the newest at the end. A drawn number is marked by a letter before it. */
  readonly trend?: Many<Wire<'p'> & { readonly d?: Cells | null }>
  /** The longest run, how often it was drawn, for how many draws it has been missing now, and at the most. */
  readonly summary?: Many<{ readonly d?: Cells | null }>
}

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
export function readCell(raw: Raw): { hit?: string; text?: string } {
  const cell = text(raw)
  if (HIT.test(cell)) return { hit: cell.slice(1) }
  return { text: cell.startsWith('H') ? cell.slice(cell.indexOf('_') + 1 || 1) : cell }
}

/** A line of a chart. */
export const inColumns = (texts: readonly (string | undefined)[], width = 2) =>
  texts.map(text => text?.padStart(width, DIGIT_SPACE) ?? '').join('\t')

type Row = (at: number) => readonly Raw[]
const readRow =
  (cells: Cells | null | undefined): Row =>
  at =>
    cells?.[at + 1]?.[0] || []

function readZone(
  zone: Zone,
  draws: readonly (readonly Raw[])[],
  totals: readonly (readonly Raw[])[],
): ZoneChart {
  const rows = draws.map(cells => cells.map(readCell))
  return {
    zone,
    missing: rows.map(cells => inColumns(cells.map(({ text }) => text))).join('\n'),
    hits: rows.flatMap((cells, row) =>
      cells.flatMap(({ hit }, column) => (hit === undefined ? [] : { column, row, text: hit })),
    ),
    totals: totals.map(cells => inColumns(cells.map(total => text(Math.max(0, number(total) ?? 0))))),
  }
}

/** Nothing where there are no draws. */
export function readTrend({ trend, summary }: TrendWire, zones: readonly Zone[]): Chart | undefined {
  const draws = list(trend, ({ p, d }) => ({ issue: text(p), cells: readRow(d) }))
  const totals = list(summary, ({ d }) => readRow(d))
  if (draws.length === 0) return undefined
  return {
    issues: draws.map(({ issue }) => issue),
    zones: zones.map((zone, at) =>
      readZone(
        zone,
        draws.map(({ cells }) => cells(at)),
        totals.map(cells => cells(at)),
      ),
    ),
  }
}
