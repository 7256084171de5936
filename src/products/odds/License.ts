import { Controller } from '@/shell/pages/Controller'
import { Loader } from '@/shell/requests/Loader'
import { requireLogin, session } from '@/shell/session/session'
import type { Numeric } from '@/shell/requests/values'
import { pay } from '@/wallet/payment/pay'
import { filled } from '@/matches/figures'
import { getPurchase, type Discount, type Purchase } from './api'
import type { OddsProduct } from './product'

export type Term = 'Match' | 'Month'

export interface Offer {
  term: Term
  unit: '场' | '月'
  price: Numeric
  /** What it costs otherwise, how much of that is left ("8.5"折), and until when by this phone's clock. */
  former?: Numeric
  discount?: Numeric
  ends?: number
}

/** It may take the servers some seconds to book a payment. */
const TRIES = 5
const PAUSE = 1000

/** The last days, in which it is time to buy again. */
const LAST_DAYS = 7

/** What the user holds of a product. It counts for him alone: with another user, or none, nothing is known. */
export class License extends Controller {
  readonly loader = new Loader({ refusal: 'none' })
  private record: Purchase | undefined
  private owner: string | undefined
  private arrived = 0
  /** He has paid, and the servers may not know it yet. */
  private hasPaid = false

  constructor(
    readonly product: OddsProduct,
    /** None where the product is sold by the month only. */
    private readonly matchId = '',
  ) {
    super()
  }

  reset() {
    this.loader.reset()
    this.record = undefined
    this.hasPaid = false
  }

  get purchase() {
    return this.owner === session.access_token ? this.record : undefined
  }
  get isHeld() {
    return Boolean(this.purchase?.is_buy)
  }
  /** How many days are left, if they are few. */
  get lastDays() {
    const days = Number(this.purchase?.end_day ?? NaN)
    return this.isHeld && days <= LAST_DAYS ? days : undefined
  }
  get isMonthly() {
    return this.purchase?.type === `${this.product.name}_Month`
  }

  offer(term: Term): Offer {
    const { month_price = '', match_price = '', month_discount, match_discount } = this.purchase ?? {}
    const [unit, price, sale] =
      term === 'Month'
        ? (['月', month_price, month_discount] as const)
        : (['场', match_price, match_discount] as const)
    return { term, unit, price, ...this.saleOf(filled<Discount>(sale)) }
  }
  private saleOf(sale: Discount | undefined): Partial<Offer> {
    const seconds = Number(sale?.end_time) - Number(sale?.now)
    if (!sale || !(seconds > 0)) return {}
    const { discount, price: former, discount_price: price } = sale
    return { price, former, discount, ends: this.arrived + seconds * 1000 }
  }

  /** For a request that is sent now: keeps what its answer says of whoever has asked. */
  keeper() {
    const owner = session.access_token
    return (record: Purchase | undefined) => {
      if (record) Object.assign(this, { record, owner, arrived: Date.now() })
    }
  }
  async load(busy: 'bar' | 'none' = 'none') {
    const keep = this.keeper()
    const reply = await this.loader.load(getPurchase(this.product.key, this.matchId), { busy })
    if (reply?.ok) keep(reply.info)
  }

  /** The user is back from elsewhere; true when he may see more or less than before. */
  async hasChanged(): Promise<boolean> {
    const before = this.purchase
    if (before?.is_buy) return false
    let tries = this.hasPaid ? TRIES : 1
    this.hasPaid = false
    await this.load()
    while (!this.isHeld && --tries > 0) {
      await new Promise(done => setTimeout(done, PAUSE))
      await this.load()
    }
    return this.isHeld || !before
  }

  /** A guest logs in first and then sees what he holds already. */
  buy(term: Term) {
    const { purchase, product, matchId } = this
    if (!session.isLogin) return requireLogin(() => {})
    if (!purchase) return
    const request = {
      id: term === 'Month' ? 'month' : matchId,
      type: `${product.name}_${term}`,
      money: term === 'Month' ? purchase.month_price : purchase.match_price,
      spType: product.key,
    }
    pay(request, () => void (this.hasPaid = true))
  }
}
