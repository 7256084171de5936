/*
 * Holds the requests that data products have in common: buying, pages of matches, past periods,
 * factors and marked matches. A `Product` supplies the path, the fixed parameters and the readers,
 * so one function serves products with different answers. `tillOf` and `shelfOf` bind a product to
 * functions that ask only when called. Where parameters are spread together, the later ones win,
 * so a user's choice replaces a product's default of the same name.
 */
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
import { answered, askPath, bare, nothing, user, type Params } from '@/shell/requests/request'
import { readDiscount } from '@/readers/price'
import { session } from '@/shell/session/session'
import type { Offer } from '../api'
import { catalogue, type Edition } from '../catalogue'
import type { Shelf } from '../Kept'
import type { Stock, Till } from '../License'
import { readFactors, type FactorsWire } from './factors'
import type { Product, ProductMatch } from './product'

/** The longest that one page of a list is. */
export const PAGE_SIZE = 80

/** Names the edition, where a product has several. */
const editionAs = (name: 'type' | 'match_type', { key }: Product, edition: Edition): Params =>
  catalogue[key].editions.length > 1 ? { [name]: edition } : {}

// ---- buying ----

export type OfferWire = Wire<'entity_id' | 'entity_type' | 'price' | 'unit' | 'desc'> & {
  discount_info?: Maybe<Parameters<typeof readDiscount>[0]>
}
/**
 * An offer whose price can't be read as a number yields undefined instead of an offer that costs
 * nothing.
 */
function readOffer(it: OfferWire, product: string): Offer | undefined {
  const price = number(it.price)
  if (price === undefined) return undefined
  const unit = text(it.unit)
  // `price` is the parsed number for use on the page, while `order.money` is taken from the
  // received field itself, so a price such as "38.00" isn't turned into 38 in the order.
  return {
    unit,
    isMonthly: unit === '月',
    price,
    discount: one(it.discount_info, readDiscount),
    order: {
      id: text(it.entity_id),
      type: text(it.entity_type),
      product,
      money: text(it.price),
      desc: text(it.desc),
    },
  }
}
/**
 * Only the first entry of the answer counts. With an empty list `it` is undefined, hence the `?.`
 * throughout, and the buyers come out as 0.
 */
function readStock([it]: readonly StockWire[], product: string): Stock {
  const offers = list(it?.price, (price: OfferWire) => readOffer(price, product))
  // One of them is cheaper for a while: the last that says so.
  const sale = flag(it?.is_discount) ? offers.findLast(({ discount }) => discount) : undefined
  // Say A has no discount while B and C have one. During a sale C is the last, so A and C remain
  // and B is dropped. With no sale all three remain, stripped of their discounts. The comparison
  // with `sale` is by identity, which works because `sale` comes out of the same array.
  return {
    buyers: number(it?.pay_count) ?? 0,
    offers: sale
      ? offers.filter(offer => offer === sale || !offer.discount)
      : offers.map(offer => ({ ...offer, discount: undefined })),
  }
}
type StockWire = Wire<'is_discount' | 'pay_count'> & { price?: Many<OfferWire> }

export const getOwnership = (type: string) =>
  askPath('/jingcai/common/isbuy', { type, ...user() }, (info: Wire<'is_buy'>) => ({
    isHeld: flag(info.is_buy),
  }))
/**
 * The reader `it => it` changes no entry; `list` is there to turn the received `Many` into the
 * array that `readStock` takes apart.
 */
export const getPrices = (type: string) =>
  askPath('/jingcai/common/paycount', { type }, (info: Many<StockWire>) =>
    readStock(
      list(info, it => it),
      type,
    ),
  )

export const tillOf = ({ key, isFree = false }: Product): Till => ({
  // Two cases are settled without asking: a free product gives `isHeld: true`, and a user without
  // a token gives `isHeld: false`. Both come from the one value `isFree`. The token is looked up
  // at each call, so a login after `tillOf` ran still counts.
  getRight: () => (isFree || !session.access_token ? answered(bare({ isHeld: isFree })) : getOwnership(key)),
  getStock: () => getPrices(key),
})

// ---- matches ----

export const getMatches = (product: Product, edition: Edition, page: number, params: Params) =>
  askPath(
    `/jingcai/${product.path}/getlist`,
    { page, ...product.listParams, ...editionAs('type', product, edition), ...params, ...user() },
    (info: object) => product.readList(info, edition),
  )

/**
 * `count` stays text because a period may carry "--", which `periodText` of the forecast products
 * compares with.
 */
const readPeriod = (it: Wire<'lotteryNo' | 'num'>) => ({ no: text(it.lotteryNo), count: text(it.num) })
export const getPeriods = (product: Product, edition: Edition) =>
  askPath(
    `/jingcai/${product.path}/getzhanjilist`,
    { ...editionAs('type', product, edition), ...user() },
    (info: Many<WireOf<typeof readPeriod>>) => list(info, readPeriod),
  )

/** What speaks for the advice on a match. */
export const getFactors = ({ path, factors }: Product, type: Edition, match_id: string) =>
  askPath(`/jingcai/${path}/getdetail`, { type, match_id, ...user() }, (info: FactorsWire) =>
    factors ? readFactors(info, factors) : undefined,
  )

/** The matches that the user has marked. */
export function shelfOf(product: Product, edition: Edition): Shelf<ProductMatch> {
  const { key: type, path, keptParams } = product
  // The edition travels as `match_type` here, since `type` already carries the product's key in
  // the common requests below. For a product with a single edition this is empty.
  const params = editionAs('match_type', product, edition)
  return {
    getMatches: () =>
      askPath(
        `/jingcai/${path}/preservelist`,
        { ...keptParams, ...params, ...user() },
        (info: Many<object>) => list(info, it => product.readMatch(it)),
      ),
    // The answer is the bare number itself, not an object; one that can't be read counts as 0.
    getCount: () =>
      askPath(
        '/jingcai/common/preservecount',
        { ...params, type, ...user() },
        (info: Raw) => number(info) ?? 0,
      ),
    // `isOn` is the state wanted, not the present one: true asks `preserve`, false asks
    // `unpreserve`.
    keep: (match_id, isOn) =>
      askPath(
        `/jingcai/common/${isOn ? 'preserve' : 'unpreserve'}`,
        { ...params, type, match_id, ...user() },
        nothing,
      ),
  }
}
