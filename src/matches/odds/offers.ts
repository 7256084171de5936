import { flag, number, text, type Raw, type Wire } from '@/shell/requests/read'
import type { BetKind } from '../bookmaker/api'

/** On what a price is: a result, or more or less than the line. */
type Side = 'home' | 'draw' | 'away' | 'over' | 'under'
type Trend = 'up' | 'down'
const TIMES = ['start', 'end'] as const

interface Column {
  /** None for the line between two prices. */
  side?: Side
  /** Over the first prices, and over the latest. */
  heads: readonly [first: string, latest: string]
}
/** How what bookmakers offer for one way to bet stands in a table. */
export interface OffersTable {
  kind: BetKind
  columns: readonly Column[]
  /** The sides whose probabilities and Kelly indexes are told. */
  sides: readonly Side[]
  /** What a code for a movement means that nobody knows. */
  unknownTrend?: Trend
  /** A row leads nowhere. */
  isClosed?: boolean
}

/** Where a long head may break. */
const BREAK = '\u200B'
const same = (head: string) => [head, head] as const

export const tables = {
  europe: {
    kind: 'europe',
    columns: [
      { side: 'home', heads: same('胜') },
      { side: 'draw', heads: same('平') },
      { side: 'away', heads: same('负') },
    ],
    sides: ['home', 'draw', 'away'],
    unknownTrend: 'up',
  },
  handicap: {
    kind: 'handicap',
    columns: [
      { side: 'home', heads: same('主水') },
      { heads: ['初盘', '最新盘'] },
      { side: 'away', heads: same('客水') },
    ],
    sides: ['home', 'away'],
    unknownTrend: 'down',
  },
  total: {
    kind: 'total',
    columns: [
      { side: 'over', heads: same('大球') },
      { heads: ['初盘', '最新盘'] },
      { side: 'under', heads: same('小球') },
    ],
    sides: [],
    unknownTrend: 'down',
    isClosed: true,
  },
  basketWinner: {
    kind: 'winner',
    columns: [
      { side: 'away', heads: [`主负${BREAK}初指`, `最新${BREAK}主负`] },
      { side: 'home', heads: [`主胜${BREAK}初指`, `最新${BREAK}主胜`] },
    ],
    sides: [],
    unknownTrend: 'up',
  },
  basketHandicap: {
    kind: 'handicap',
    columns: [
      { side: 'away', heads: same('客水') },
      { heads: ['初盘', `最新${BREAK}盘口`] },
      { side: 'home', heads: same('主水') },
    ],
    sides: [],
  },
  basketTotal: {
    kind: 'total',
    columns: [
      { side: 'home', heads: same('大分') },
      { heads: ['初盘', `最新${BREAK}盘口`] },
      { side: 'away', heads: same('小分') },
    ],
    sides: ['over', 'under'],
  },
} as const satisfies Record<string, OffersTable>

/** A price, or the line between two of them. */
interface OfferCell {
  text: string
  value: number | undefined
  /** How it has moved since the first one. */
  trend?: Trend
  isStrong?: boolean
  /** Lines with the same one are the same. */
  line?: string
}

type Sides = Wire<Side>
export type OfferWire = Wire<'provider_id' | 'provider_name' | 'Payoff'> & {
  start?: Sides & Wire<'boundary' | 'BoundaryCnName'>
  end?: Sides & Wire<'boundary' | 'BoundaryCnName'>
  /** 0 rose, 1 stayed, 2 fell. */
  change?: Sides
  bold?: { start?: Sides; end?: Sides }
  Radio?: Sides
  Kelly?: Sides
}

/** From 1 on the bookmaker would lose by it. */
const RISKY = 1

export const offerReader = (table: OffersTable) => (it: OfferWire) => ({
  id: text(it.provider_id),
  name: text(it.provider_name),
  /** The first ones and then the latest, in the order of the table's columns. */
  cells: TIMES.flatMap(time => table.columns.map(({ side }) => readCell(it, table, time, side))),
  /** How probable each side is, and how much the bookmaker would lose by it. */
  chances: table.sides.map(side => text(it.Radio?.[side]) || '-'),
  risks: table.sides.map(side => ({
    text: text(it.Kelly?.[side]) || '-',
    isHigh: (number(it.Kelly?.[side]) ?? 0) >= RISKY,
  })),
  payoff: text(it.Payoff) || '-',
})
export type BookmakerOffer = ReturnType<ReturnType<typeof offerReader>>

function readCell(it: OfferWire, table: OffersTable, time: 'start' | 'end', side?: Side): OfferCell {
  const prices = it[time]
  if (!side) {
    const line = text(prices?.boundary)
    const name = table.kind === 'handicap' ? text(prices?.BoundaryCnName) : ''
    return { text: name || line || '-', value: number(line), line }
  }
  return {
    text: text(prices?.[side]) || '-',
    value: number(prices?.[side]),
    trend: time === 'end' ? readTrend(it.change?.[side], table.unknownTrend) : undefined,
    isStrong: flag(it.bold?.[time]?.[side]),
  }
}
const TRENDS: readonly (Trend | undefined)[] = ['up', undefined, 'down']
function readTrend(raw: Raw, unknown?: Trend) {
  const code = number(raw)
  if (code === undefined) return undefined
  return code in TRENDS ? TRENDS[code] : unknown
}
