/*
 * Checks the order in which paymentOf decides: a fee other than zero wins, then a product or
 * description, and what is left is a tip.
 */
import { expect, test } from 'vitest'
import { paymentOf, type PaymentRequest } from './payment'

const of = (request: Partial<PaymentRequest>) => {
  const { feeType, title, amount } = paymentOf({ id: 1, type: 'news', name: '老张', ...request })
  return [feeType, title.join(''), amount]
}

// In the second row the fee of 8 beats the product's 30; in the last, an empty fee counts as zero,
// so money is used.
test.each<[Partial<PaymentRequest>, ...string[]]>([
  [{ fee: '8.00' }, 'read', '老张的分享内容付费', '8.00'],
  [{ fee: 8, spType: 'fendri', money: 30 }, 'read', '老张的分享内容付费', '8'],
  [{ spType: 'fendri', type: 'Fendri_Match', money: 12 }, 'read', 'Fendri单场内容付费', '12'],
  [{ spType: 'korrin', type: 'Korrin_Month', money: '68' }, 'read', 'Korrin包月内容付费', '68'],
  [{ desc: 'Tuscal包月', money: '99', fee: '' }, 'read', 'Tuscal包月', '99'],
])('%j is paid for at its price', (request, ...shown) => {
  expect(of(request)).toEqual(shown)
})

test('without a price it is a tip, of one of the usual sums', () => {
  // The sum is drawn at random from four, so 200 draws all but surely show each.
  const sums = new Set(Array.from({ length: 200 }, () => of({ fee: 0 })[2]))
  expect([...sums].toSorted()).toEqual(['1.66', '1.88', '2.66', '2.88'])
  expect(of({ fee: '' }).slice(0, 2)).toEqual(['like', '赞赏老张的分享内容'])
})
