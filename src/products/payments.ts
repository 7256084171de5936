import { shallowReactive } from 'vue'
import { onSessionEnd } from '@/shell/session/session'
import { deedOf } from '@/wallet/payment/payment'
import type { Offer } from './api'
import type { Right } from './License'

/** It may take the servers some seconds to book a payment. */
const TRIES = 5
const PAUSE = 1000

/** Paid, but not known to the servers yet: nothing of it is sold meanwhile. */
interface Payment {
  readonly offer: Offer
  /** What the user had before. */
  readonly before: Right | undefined
  /** The servers have been asked often enough. */
  isLate: boolean
}
/** By what was ordered, for it is sold in several places, and paid once. */
const unbooked = shallowReactive(new Map<string, Payment>())
onSessionEnd(() => unbooked.clear())

/** Those for what is offered somewhere. */
export const paymentsFor = (offers: readonly Offer[]) =>
  offers.flatMap(({ order }) => unbooked.get(deedOf(order).key) ?? [])

/** The servers have said what the user holds now: a payment that shows in it is booked. */
export function book(payments: readonly Payment[], now: Right) {
  for (const payment of payments) if (holds(now, payment)) unbooked.delete(deedOf(payment.offer.order).key)
}
function holds(now: Right, { offer, before }: Payment) {
  // Who has the match has no month yet.
  if (!now.isHeld || (offer.isMonthly && now.isMonthly === false)) return false
  return !before?.isHeld || (now.days ?? 0) > (before.days ?? 0)
}

/** Asks the servers what the user holds until it is booked, or has taken too long. */
export async function awaitBooking(offer: Offer, before: Right | undefined, ask: () => Promise<unknown>) {
  const { key } = deedOf(offer.order)
  const payment: Payment = shallowReactive({ offer, before, isLate: false })
  unbooked.set(key, payment)
  for (let tries = 0; tries < TRIES && unbooked.get(key) === payment; tries++) {
    if (tries) await new Promise(done => setTimeout(done, PAUSE))
    await ask()
  }
  payment.isLate = true
}
