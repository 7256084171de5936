import { priceText } from '@/rules/money'
import type { AttachedTicket } from './api'

/** What the readers of a ticket pay, and the button that sets it: what it says, and why it may not be used. */
interface Fee {
  /** Yuan; empty for what is free. */
  amount: string
  /** Only who may ask for money has one, and who might get that right. */
  button?: { text: string; refusal?: string }
}

/** `mayCharge` is undefined where the servers don't say; `chosen` is what the user asks. */
export function feeOf(mayCharge: boolean | undefined, ticket: AttachedTicket, chosen: string): Fee {
  if (mayCharge === false) return { amount: '', button: { text: '收费', refusal: '仅授权用户可设置收费' } }
  if (!mayCharge) return { amount: '' }
  const amount = ticket.isShared ? ticket.fee : chosen
  const text = amount ? priceText(amount) : '收费'
  if (ticket.isShared) return { amount, button: { text, refusal: '已分享的选单不可设置收费' } }
  if (!ticket.isOnSale) return { amount, button: { text, refusal: '销售已截至的选单不可设置收费' } }
  return { amount, button: { text } }
}
