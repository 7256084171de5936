import { Controller } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import type { Answer } from '@/shell/requests/request'
import { asUser } from '@/shell/session/asUser'
import { session } from '@/shell/session/session'
import { pay } from '@/wallet/payment/pay'
import { deedOf } from '@/wallet/payment/payment'
import type { Offer } from './api'
import { awaitBooking, book, paymentsFor } from './payments'
import { tellNotBought } from './rights'

/** What the user holds of a product. */
export interface Right {
  isHeld: boolean
  /** How many days it lasts; 0 ends today. */
  days?: number
  isMonthly?: boolean
  offers?: readonly Offer[]
}
export interface Stock {
  offers?: readonly Offer[]
  buyers: number
}

/** How the servers are asked about a product. */
export interface Till {
  getRight(): Answer<Right>
  /** What they tell those who may still buy it. */
  getStock?(): Answer<Stock>
}

/** The last days, in which it is time to buy again. */
const LAST_DAYS = 7

/** What the user holds of a product, and what he can buy of it. It counts for him alone. */
export class License extends Controller {
  readonly loader = new Loader({ refusal: 'none' })
  readonly stocking = new Loader(quiet)
  private right: Right | undefined
  private owner = ''
  private stock: Stock | undefined

  constructor(
    private readonly till: Till,
    /** He may see more than before, or less. */
    private readonly changed: () => unknown = () => {},
    /** Asks what he holds once more. */
    private readonly askAgain: () => Promise<unknown> = () => this.load(),
  ) {
    super()
  }

  private get own() {
    return this.owner === session.access_token ? this.right : undefined
  }
  get isKnown() {
    return this.own !== undefined
  }
  get isHeld() {
    return this.own?.isHeld ?? false
  }
  /** Tells him what he lacks. */
  mayUse() {
    if (!this.isHeld) tellNotBought()
    return this.isHeld
  }
  /** How many days are left, if they are few. */
  get lastDays() {
    const { isHeld = false, days = Infinity } = this.own ?? {}
    return isHeld && days <= LAST_DAYS ? days : undefined
  }
  get isMonthly() {
    return this.isHeld && (this.own?.isMonthly ?? false)
  }
  get offers() {
    return this.own?.offers ?? this.stock?.offers ?? []
  }
  /** What it costs didn't come. */
  get lacksPrices() {
    return !this.own?.offers && !this.stock && this.stocking.hasFailed
  }
  get buyers() {
    return this.stock?.buyers
  }
  /** What the user should know of a payment that isn't booked yet: nothing is sold to him meanwhile. */
  get booking() {
    const [payment] = paymentsFor(this.offers)
    return payment && (payment.isLate ? '已付款，稍后下拉刷新查看' : '购买确认中…')
  }

  /** For a request that is sent now: keeps what its answer says of whoever has asked. */
  keeper() {
    const owner = session.access_token
    return (right: Right | undefined) => {
      if (!right || owner !== session.access_token) return
      const before = this.own
      book(paymentsFor(this.offers), right)
      this.right = right
      this.owner = owner
      if (before && before.isHeld !== right.isHeld) this.changed()
    }
  }
  async load(busy: 'bar' | 'none' = 'none') {
    const keep = this.keeper()
    const reply = await this.loader.load(this.till.getRight(), { busy })
    if (!reply?.ok) return
    keep(reply.info)
    // Nothing waits for it.
    if (!this.isHeld || this.lastDays !== undefined) void this.loadStock()
  }
  private async loadStock() {
    if (!this.till.getStock) return
    const reply = await this.stocking.load(this.till.getStock())
    if (reply?.ok) this.stock = reply.info
  }
  /** A discount is over. */
  renewOffers() {
    return this.own?.offers ? this.load() : this.loadStock()
  }

  /** A guest logs in first and then sees what he holds already. */
  buy(offer: Offer) {
    asUser(() => {
      if (!this.booking) pay(offer.order, () => void awaitBooking(offer, this.own, this.askAgain))
    })
  }
  /** A payment whose outcome nobody knew may have gone through. */
  onDeed(deed: string) {
    if (!this.booking && this.offers.some(({ order }) => deedOf(order).key === deed)) void this.askAgain()
  }
}
