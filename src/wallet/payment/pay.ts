import { open } from '@/shell/pages/open'
import type { Action } from '@/shell/pages/Page'
import { requireLogin } from '@/shell/session/session'
import type { PaymentRequest } from './payment'

/** Asks the user to pay for something; `then` runs when he has, back where he was. */
export const pay = (request: PaymentRequest, then?: Action) =>
  requireLogin(() => void open(import('./PaymentPage'), page => page.getData(request, then)))

type Listener = (request: PaymentRequest) => void
const listeners = new Set<Listener>()

/** Runs `then` whenever the user has paid for a post or a product. */
export const onPaid = (then: Listener) => void listeners.add(then)
export function tellPaid(request: PaymentRequest) {
  for (const listener of listeners) listener(request)
}
