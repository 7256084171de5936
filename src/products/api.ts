import { callPath, user, type Params } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

/** A match's version of the product: of the football lottery, or of the pools. */
export type Edition = '' | 'zucai'

/** The longest that one page of a list is. */
export const PAGE_SIZE = 80

/** What all products tell of a match. */
export interface ProductMatch {
  match_id: Numeric
  serial_no?: string
  league_name: string
  bet_time: string
  host_name: string
  guest_name: string
  /** -1 until there is a score. */
  host_goals?: Numeric
  guest_goals?: Numeric
  /** 1: the user has marked it. */
  is_preserve?: Numeric
}

// ---- owning a product ----

export const getOwnership = (type: string) =>
  callPath<{ is_buy?: unknown }>('/jingcai/common/isbuy', { type, ...user() })

export interface Offer {
  entity_id: Numeric
  entity_type: string
  /** Yuan, as it is asked now. */
  price: Numeric
  /** "月" */
  unit: string
  desc: string
  /** An empty list unless the price is lowered; `end_time` and `now` are seconds of the servers' clock. */
  discount_info?: { price: Numeric; discount: Numeric; end_time: Numeric; now: Numeric } | readonly never[]
}
export interface Prices {
  /** "Y": some offers are cheaper for a while. */
  is_discount?: string
  pay_count: Numeric
  price: readonly Offer[]
}
export const getPrices = (type: string) =>
  callPath<readonly Prices[] | undefined>('/jingcai/common/paycount', { type })

// ---- lists of matches; `path` is the product's own ----

export const getMatches = (path: string, page: number, params: Params) =>
  callPath<unknown>(`/jingcai/${path}/getlist`, { page, ...params, ...user() })

export interface Period {
  /** "2026-12-21", or the number of a pools period. */
  lotteryNo: string
  num: Numeric
}
export const getPeriods = (path: string, params: Params) =>
  callPath<readonly Period[]>(`/jingcai/${path}/getzhanjilist`, { ...params, ...user() })

/** What speaks for a match's advice, by the product's own names. */
export const getFactors = (path: string, type: Edition, match_id: Numeric) =>
  callPath<FactorInfo>(`/jingcai/${path}/getdetail`, { type, match_id, ...user() })
export type FactorInfo = ProductMatch & {
  predict_option?: readonly string[]
  score_option?: readonly string[]
} & Readonly<Record<string, unknown>>

// ---- the matches that the user has marked ----

export const getMarked = (path: string, params: Params) =>
  callPath<readonly ProductMatch[]>(`/jingcai/${path}/preservelist`, { ...params, ...user() })
export const getMarkedCount = (type: string, params: Params) =>
  callPath<Numeric>('/jingcai/common/preservecount', { ...params, type, ...user() })
export const markMatch = (isMarked: boolean, type: string, match_id: Numeric, params: Params) =>
  callPath<unknown>(`/jingcai/common/${isMarked ? 'preserve' : 'unpreserve'}`, {
    ...params,
    type,
    match_id,
    ...user(),
  })

// ---- all products ----

export interface ProductOffer {
  type: string
  end_time?: string
  pay_count?: Numeric
  is_discount?: string
  price?: readonly {
    price: Numeric
    unit: string
    discount_info?: { discount?: Numeric } | readonly never[]
  }[]
}
export const getProducts = () => callPath<readonly ProductOffer[]>('/jingcai/betting/getlist/')
export const getBanners = () =>
  callPath<readonly { type: string; url: string }[]>('/jingcai/betting/getbanner/')

export interface Purchases {
  list?: readonly ProductOffer[]
  recommend?: readonly ProductOffer[]
}
/** The data products that the user has bought. */
export const getPurchases = () => callPath<Purchases>('/jingcai/betting/mypurchased', user(), { fresh: true })
