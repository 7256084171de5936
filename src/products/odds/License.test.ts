/*
 * Checks that a license ties its record to the session token, and that offers follow a sale's end.
 */
import { expect, test } from 'vitest'
import { session } from '@/shell/session/session'
import { fendri } from './fendri'
import { License } from './License'

const SALE = { discount: 8, price: 68, discount_price: 54.4, end_time: 1060, now: 1000 }

test('What a user has bought is his alone, also when the answer comes after he has left', () => {
  const license = new License(fendri, '7')
  session.access_token = 'his'
  // The token is noted here, so the second answer below is still stored as his and stays unseen
  // under the empty token.
  const keep = license.keeper()
  keep({ is_buy: true })
  expect(license.isHeld).toBe(true)
  session.access_token = ''
  expect(license.isHeld).toBe(false)
  keep({ is_buy: true })
  expect(license.isHeld).toBe(false)
})

test('A sale lowers the price while it lasts', () => {
  const license = new License(fendri, '7')
  license.keeper()({ month_price: 68, match_price: 12, month_discount: SALE, match_discount: [] })
  // 1060 - 1000 leaves 60 seconds, so the sale price counts.
  expect(license.offer('Month')).toMatchObject({ price: 54.4, former: 68, discount: 8 })
  expect(license.offer('Match')).toEqual({ term: 'Match', unit: '场', price: 12 })
  // Now 1060 - 1060 leaves 0, and the plain 68 returns.
  license.keeper()({ month_price: 68, month_discount: { ...SALE, now: 1060 } })
  expect(license.offer('Month')).toEqual({ term: 'Month', unit: '月', price: 68 })
})
