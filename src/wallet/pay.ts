import { open } from '@/shell/open'
import type { Action } from '@/shell/Page'
import { requireLogin } from '@/shell/session'
import type { PaymentRequest } from './payment'

/** Asks the user to pay for something; `then` runs when he has, back where he was. */
export const pay = (request: PaymentRequest, then?: Action) =>
  requireLogin(() => void open(import('./CircleFeePay'), page => page.getData(request, then)))
