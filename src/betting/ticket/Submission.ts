import { reactive } from 'vue'
import type { Saved } from './makeProject'
import type { BetTicket } from './ticket'

/** Where stores are looked for as long as nobody knows where the device is. */
export interface Place {
  readonly province: string
  readonly city: string
}

/** A store that is to get a ticket. */
export interface Receiver {
  readonly id: string
  /** What speaks for it. */
  readonly note?: string
  /** Its place among the stores that pay to be offered. */
  readonly ad?: { readonly price: string; readonly planId: string }
}

/** Basketball is measured against lines, which a store may find changed: a handicap, or a total. */
const MEASURED = /[:,](30|33|40|43)(?!\d)/

/** A saved ticket on its way to a lottery store, with all that its user wishes. The store pages share it. */
export class Submission {
  /** Without one, whichever store takes the ticket first may have it. */
  store: Receiver | undefined
  /** What the user writes to that store. */
  remark = ''
  place: Place = { province: '', city: '' }

  constructor(
    readonly saved: Saved<BetTicket>,
    store: Receiver | undefined,
    /** The number by which the store reaches him. */
    public mobile: string,
  ) {
    this.store = store
    return reactive(this) as this
  }

  get pid() {
    return this.saved.pid
  }
  get ticket() {
    return this.saved.ticket
  }
  get mayChange() {
    return this.ticket.LotteryType === 'SportteryBasketMix' && MEASURED.test(this.ticket.Matches)
  }

  /** Hands the ticket to another store. A remark was meant for the last one. */
  giveTo(store: Receiver | undefined, place = this.place) {
    this.store = store
    this.place = place
    this.remark = ''
  }
}
