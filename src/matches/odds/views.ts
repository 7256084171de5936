import { fendri } from '@/products/odds/fendri'
import { korrin } from '@/products/odds/korrin'
import type { OddsProduct } from '@/products/odds/product'
import type { OfferKind } from './api'
import { tables, type OffersTable } from './offers'

/** One of the tables of a tab. */
interface OddsView {
  text: string
  /** What coming to it is counted as. */
  page: string
  event: string
  table: OffersTable
  /** Shows how probable each side is and who would lose by it, in place of the prices. */
  isKelly?: boolean
}

export interface OddsPlan {
  views: readonly [
    OddsView & { table: { kind: OfferKind } },
    ...(OddsView & { table: { kind: OfferKind } })[],
  ]
  /** The kind of bets that the bookmakers are grouped by. */
  kind: OfferKind
  /** Reads these odds for those who pay for it. */
  product: OddsProduct
}

export const europeOdds: OddsPlan = {
  product: fendri,
  kind: 'europe',
  views: [
    { text: '赔率', page: 'oupei', event: '赔率数据', table: tables.europe },
    { text: '凯利', page: 'oupeikelly', event: '凯利数据', table: tables.europe, isKelly: true },
  ],
}
export const asiaOdds: OddsPlan = {
  product: korrin,
  kind: 'handicap',
  views: [
    { text: '盘口', page: 'yapan', event: '盘口', table: tables.handicap },
    { text: '凯利', page: 'yanpankelly', event: '凯利', table: tables.handicap, isKelly: true },
    { text: '大小球', page: 'daxiaoqiu', event: '大小球', table: tables.total },
  ],
}
