/*
 * Checks what feeOf makes of a user's right to charge and of a ticket's state, and that a fee
 * typed on the wallet's page gets back to the ticket form. The first test calls feeOf alone; the
 * second goes through the shared form and fee page.
 */
import { expect, test, vi } from 'vitest'
import { readUser } from '@/shell/session/api'
import { session } from '@/shell/session/session'
import { answerAll } from '@/shell/testServers'
import readingFee from '@/wallet/ReadingFee'
import { readAttached } from './api'
import { feeOf } from './fee'
import ticketForm from './TicketForm'

test.each([
  // may ask for money, shared before, its fee, on sale, chosen: what is sent, what the button says and refuses
  [true, 1, '8', 'yes', '', '8', '¥8.00', '已分享的选单不可设置收费'],
  [true, 1, '', 'yes', '', '', '收费', '已分享的选单不可设置收费'],
  [true, 0, '', 'yes', '6', '6', '¥6.00', undefined],
  [true, 0, '', 'no', '', '', '收费', '销售已截至的选单不可设置收费'],
  [false, 1, '8', 'yes', '', '', '收费', '仅授权用户可设置收费'],
  [undefined, 1, '8', 'yes', '', '', undefined, undefined],
])(
  '%s, shared %i at "%s", on sale "%s", asked "%s"',
  (mayCharge, is_shared, fee, allow_buy, chosen, ...told) => {
    // In the first row is_shared is 1, so the ticket's own fee counts: 8 is sent and shown as
    // ¥8.00.
    const { amount, button } = feeOf(mayCharge, readAttached({ is_shared, fee, allow_buy }), chosen)
    expect([amount, button?.text, button?.refusal]).toEqual(told)
  },
)

test('A fee is typed over the usual one, and later over the last', async () => {
  answerAll()
  session.userInfo = readUser({ UserID: '1', isFee: 'Y' })
  ticketForm.setData(undefined)
  ticketForm.attach(readAttached({ wager_id: 'W9' }))
  for (const [before, typed] of [
    ['6.66', '8.88'],
    ['8.88', '9.99'],
  ] as const) {
    // attach has left the form's fee empty, so 6.66 isn't the form's; on the second round it
    // passes on the 8.88 kept by confirm.
    ticketForm.setFee()
    await vi.waitFor(() => expect(readingFee.isActive).toBe(true))
    expect(readingFee.fee).toBe(before)
    readingFee.fee = typed
    readingFee.confirm()
    expect(ticketForm.asked?.amount).toBe(typed)
  }
})
