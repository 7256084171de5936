import { flag, number, text, type Wire } from '@/shell/requests/read'

/** What is promised to buyers: less to pay for a while, or their money back if it fails. */
export type Promotion = 'discount' | 'rebate' | 'fans_rebate'
const PROMOTIONS: readonly Promotion[] = ['discount', 'rebate', 'fans_rebate']

/** What a user asks for an article, a note or a ticket. */
export interface Price {
  /** Yuan; 0 for what is free. */
  readonly amount: number
  /** Before the discount. */
  readonly former: number | undefined
  readonly promotion: Promotion | undefined
  /** When the discount is over, by this phone's clock. */
  readonly endsAt: number | undefined
  /** Sold to members only. */
  readonly isExclusive: boolean
  readonly buyers: number
}

type Paid =
  | 'fee'
  | 'original_fee'
  | 'promotion_type'
  | 'promotion_type_self'
  | 'discount_end_time'
  | 'is_vip'
  | 'count_buy'
/** Where the price has another name: `readPrice({ ...it, fee: it.price })`. */
export function readPrice(it: Wire<Paid>): Price {
  const kind = text(it.promotion_type_self) || it.promotion_type
  const promotion = PROMOTIONS.find(name => name === kind)
  const minutes = number(it.discount_end_time)
  return {
    amount: number(it.fee) ?? 0,
    former: promotion === 'discount' ? number(it.original_fee) : undefined,
    promotion,
    endsAt: minutes === undefined ? undefined : Date.now() + minutes * 60_000,
    isExclusive: flag(it.is_vip),
    buyers: number(it.count_buy) ?? 0,
  }
}

/** What makes one of the maker's own products cheaper for a while. */
export interface Discount {
  /** Yuan, without it. */
  readonly former: number
  /** How many tenths of that are left to pay: "8.5". */
  readonly tenths: string
  /** By this phone's clock. */
  readonly endsAt: number
}
/** None once it is over, whatever the servers still say; they tell both times by their own clock, in seconds. */
export function readDiscount(it: Wire<'price' | 'discount' | 'end_time' | 'now'>): Discount | undefined {
  const left = (number(it.end_time) ?? 0) - (number(it.now) ?? 0)
  const former = number(it.price)
  if (former === undefined || left <= 0) return undefined
  return { former, tenths: text(it.discount), endsAt: Date.now() + left * 1000 }
}
