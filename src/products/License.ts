import { Controller } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import type { Reply } from '@/shell/requests/request'
import { requireLogin, session } from '@/shell/session/session'
import { pay } from '@/wallet/payment/pay'
import type { Offer } from './api'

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
  getRight(): Promise<Reply<Right>>
  /** What they tell those who may still buy it. */
  getStock?(): Promise<Reply<Stock>>
}

/** The last days, in which it is time to buy again. */
const LAST_DAYS = 7
/** It may take the servers some seconds to book a payment. */
const TRIES = 5
const PAUSE = 1000

/** What the user holds of a product, and what he can buy of it. It counts for him alone. */
export class License extends Controller {
  readonly loader = new Loader({ refusal: 'none' })
  private readonly stocking = new Loader(quiet)
  private right: Right | undefined
  private owner = ''
  private stock: Stock | undefined
  /** He has paid, and the servers don't know it yet; before that he had this. */
  private paidOver: { right: Right | undefined } | undefined
  /** They have been asked often enough: it is left to the user when to look again. */
  private isLate = false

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
  /** How many days are left, if they are few. */
  get lastDays() {
    const { isHeld = false, days = Infinity } = this.own ?? {}
    return isHeld && days <= LAST_DAYS ? days : undefined
  }
  get isMonthly() {
    return this.own?.isMonthly ?? false
  }
  get offers() {
    return this.own?.offers ?? this.stock?.offers ?? []
  }
  get buyers() {
    return this.stock?.buyers
  }
  /** What the user should know of a payment that isn't booked yet: nothing is sold to him meanwhile. */
  get booking() {
    if (!this.paidOver) return undefined
    return this.isLate ? '已付款，稍后下拉刷新查看' : '购买确认中…'
  }

  /** For a request that is sent now: keeps what its answer says of whoever has asked. */
  keeper() {
    const owner = session.access_token
    return (right: Right | undefined) => {
      if (!right || owner !== session.access_token) return
      const before = this.own
      this.right = right
      this.owner = owner
      if (this.paidOver && isMore(right, this.paidOver.right)) this.paidOver = undefined
      if (before && before.isHeld !== right.isHeld) this.changed()
    }
  }
  async load(busy: 'bar' | 'none' = 'none') {
    const keep = this.keeper()
    const reply = await this.loader.load(this.till.getRight(), { busy })
    if (!reply?.ok) return
    keep(reply.info)
    if (!this.isHeld || this.lastDays !== undefined) await this.loadStock()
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
  buy({ order }: Offer) {
    if (!session.isLogin) requireLogin(() => {})
    else if (!this.paidOver) pay(order, () => void this.waitForBooking())
  }
  private async waitForBooking() {
    this.paidOver = { right: this.own }
    this.isLate = false
    for (let tries = 0; tries < TRIES && this.paidOver; tries++) {
      if (tries) await new Promise(done => setTimeout(done, PAUSE))
      await this.askAgain()
    }
    this.isLate = true
  }
}

const isMore = (now: Right, before: Right | undefined) =>
  now.isHeld && (!before?.isHeld || (now.days ?? 0) > (before.days ?? 0))
