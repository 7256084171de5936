import { priceText } from '@/rules/money'
import type { AttachedTicket } from './attached'

/** The button that sets what readers pay: what it says, and why it may not be used. */
export interface FeeButton {
  text: string
  refusal?: string
}

/** `isFee` tells whether the user may ask for money; without it there is no button. */
export function feeButton(
  isFee: string | undefined,
  ticket: AttachedTicket,
  fee: string,
): FeeButton | undefined {
  const text = fee ? `${priceText(fee)}` : '收费'
  if (isFee === 'N') return { text: '收费', refusal: '仅授权用户可设置收费' }
  if (isFee !== 'Y') return undefined
  if (ticket.isShared) return { text, refusal: '已分享的选单不可设置收费' }
  if (!ticket.isOnSale) return { text, refusal: '销售已截至的选单不可设置收费' }
  return { text }
}
