import type { Discount } from '@/readers/price'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askPath, fresh, user } from '@/shell/requests/request'
import type { PaymentRequest } from '@/wallet/payment/payment'

/** Something that can be bought. */
export interface Offer {
  /** As it is written after the price: "月", "季" or "场". */
  unit: string
  isMonthly: boolean
  /** Yuan, as it is asked now. */
  price: number
  discount: Discount | undefined
  order: PaymentRequest
}

// ---- matches in the lists of products ----

export interface Side {
  name: string
  /** Empty until there is a score. */
  goals: string
}
export interface ListedMatch {
  id: string
  /** "周二029 葡超 12-22 23:30" */
  title: string
  home: Side
  away: Side
  /** The user has marked it with a star. */
  isKept: boolean
}

const side = (name: Raw, goals: Raw): Side => ({
  name: text(name),
  goals: (number(goals) ?? -1) < 0 ? '' : text(goals),
})
type Listed =
  'match_id' | 'serial_no' | 'league_name' | 'bet_time' | `${'host' | 'guest'}_${'name' | 'goals'}`
export const readListed = (it: Wire<Listed | 'is_preserve'>): ListedMatch => ({
  id: text(it.match_id),
  title: [it.serial_no, it.league_name, it.bet_time].map(text).filter(Boolean).join(' '),
  home: side(it.host_name, it.host_goals),
  away: side(it.guest_name, it.guest_goals),
  isKept: flag(it.is_preserve),
})

// ---- all products ----

function readPrice(it: Wire<'price' | 'unit'> & { discount_info?: Maybe<Wire<'discount'>> }) {
  const amount = number(it.price)
  /** How many tenths are left to pay: "8.5". */
  const tenths = one(it.discount_info, info => text(info.discount)) ?? ''
  return amount === undefined ? undefined : { amount, unit: text(it.unit), tenths }
}
const readTile = (
  it: Wire<'type' | 'end_time' | 'pay_count' | 'is_discount'> & { price?: Many<WireOf<typeof readPrice>> },
) => {
  const prices = list(it.price, readPrice)
  return {
    key: text(it.type),
    /** Until when the user has it. */
    ends: text(it.end_time),
    buyers: number(it.pay_count) ?? 0,
    prices,
    isFree: prices[0]?.amount === 0,
    discounts: flag(it.is_discount) ? prices.flatMap(({ tenths }) => tenths || []) : [],
  }
}
export type Tile = ReturnType<typeof readTile>
type Tiles = Many<WireOf<typeof readTile>>

export const getProducts = () =>
  askPath('/jingcai/betting/getlist/', {}, (info: Tiles) => list(info, readTile))
export const getBanners = () =>
  askPath('/jingcai/betting/getbanner/', {}, (info: Many<Wire<'type' | 'url'>>) =>
    list(info, it => ({ key: text(it.type), picture: text(it.url) })),
  )

/** The data products that the user has bought, and what might suit him. */
export const getPurchases = () =>
  askPath(
    '/jingcai/betting/mypurchased',
    user(),
    (info: { list?: Tiles; recommend?: Tiles }) => ({
      bought: list(info.list, readTile),
      recommended: list(info.recommend, readTile),
    }),
    fresh,
  )
