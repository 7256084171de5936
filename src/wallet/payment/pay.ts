import { open } from '@/shell/pages/open'
import type { Action } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { requireLogin } from '@/shell/session/session'
import type { PaymentRequest } from './payment'

/**
 * Asks the user to pay for something. `then` runs when he has, also if he didn't wait for it, as long as the page is
 * open that he paid from.
 */
export function pay(request: PaymentRequest, then: Action = () => {}) {
  const from = viewport.active
  const back = () => {
    if (from && viewport.pages.includes(from)) then()
  }
  requireLogin(() => void open(import('./PaymentPage'), page => page.getData(request, back)))
}

type Listener = (request: PaymentRequest) => void
const listeners = new Set<Listener>()

/** Runs `then` whenever the user has paid for a post or a product. */
export const onPaid = (then: Listener) => void listeners.add(then)
export function tellPaid(request: PaymentRequest) {
  for (const listener of listeners) listener(request)
}
