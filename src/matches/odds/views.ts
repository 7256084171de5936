import type { BookmakerOffer, OfferKind, Side, Time } from './api'
import { fendri } from '@/products/odds/fendri'
import { korrin } from '@/products/odds/korrin'
import type { OddsProduct } from '@/products/odds/product'

/** One of the tables of a tab. */
export interface OddsView {
  text: string
  /** What coming to it is counted as. */
  page: string
  event: string
  kind: OfferKind
  /** Shows how probable each side is and who would lose by it, in place of the prices. */
  isKelly?: boolean
}

export interface OddsPlan {
  views: readonly [OddsView, ...OddsView[]]
  /** The kind of bets that the bookmakers are grouped by. */
  kind: OfferKind
  /** Reads these odds for those who pay for it. */
  product: OddsProduct
}

export const europeOdds: OddsPlan = {
  product: fendri,
  kind: 'europe',
  views: [
    { text: '赔率', page: 'oupei', event: '赔率数据', kind: 'europe' },
    { text: '凯利', page: 'oupeikelly', event: '凯利数据', kind: 'europe', isKelly: true },
  ],
}
export const asiaOdds: OddsPlan = {
  product: korrin,
  kind: 'handicap',
  views: [
    { text: '盘口', page: 'yapan', event: '盘口', kind: 'handicap' },
    { text: '凯利', page: 'yanpankelly', event: '凯利', kind: 'handicap', isKelly: true },
    { text: '大小球', page: 'daxiaoqiu', event: '大小球', kind: 'total' },
  ],
}

export const TIMES = [
  { time: 'start', text: '初始', line: '初盘' },
  { time: 'end', text: '最新', line: '最新盘' },
] as const

interface Table {
  /** In their order; the line stands where it has no name. */
  columns: readonly { side?: Side; text?: string }[]
  /** It can be sorted, and a bookmaker leads to how his odds have changed. */
  isOpen: boolean
  /** What a code for a movement means that nobody knows. */
  unknownTrend: Trend
}
type Trend = 'up' | 'down'

export const tables: Readonly<Record<OfferKind, Table>> = {
  europe: {
    columns: [
      { side: 'home', text: '胜' },
      { side: 'draw', text: '平' },
      { side: 'away', text: '负' },
    ],
    isOpen: true,
    unknownTrend: 'up',
  },
  handicap: {
    columns: [{ side: 'home', text: '主水' }, {}, { side: 'away', text: '客水' }],
    isOpen: true,
    unknownTrend: 'down',
  },
  total: {
    columns: [{ side: 'over', text: '大球' }, {}, { side: 'under', text: '小球' }],
    isOpen: false,
    unknownTrend: 'down',
  },
}

const TRENDS: Readonly<Partial<Record<string, Trend | 'none'>>> = { 0: 'up', 1: 'none', 2: 'down' }

function cellOf(kind: OfferKind, { change, bold, ...offer }: BookmakerOffer, time: Time, side?: Side) {
  const prices = offer[time]
  if (!side) return { text: (kind === 'handicap' && prices?.BoundaryCnName) || (prices?.boundary ?? '-') }
  const trend = TRENDS[String(change?.[side])] ?? tables[kind].unknownTrend
  return {
    text: prices?.[side] ?? '-',
    trend: time === 'start' || trend === 'none' || change?.[side] === undefined ? undefined : trend,
    isStrong: Number(bold?.[time]?.[side]) === 1,
  }
}

/** An offer's prices and lines as they stand in its row. */
export const cellsOf = (kind: OfferKind, offer: BookmakerOffer) =>
  TIMES.flatMap(({ time }) =>
    tables[kind].columns.map(({ side }, at) => ({
      begins: time === 'end' && at === 0,
      isLine: !side,
      ...cellOf(kind, offer, time, side),
    })),
  )
