import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { bare } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { License, type Right } from './License'
import { readUser } from '@/shell/session/api'

/** Pays at once. */
vi.mock('@/wallet/payment/pay', () => ({ pay: (_: unknown, then: () => void) => then() }))
const month = { unit: '月', price: 68, discount: undefined, order: { id: 'month', type: 'Fendri_Month' } }

beforeEach(() => {
  vi.useFakeTimers()
  session.access_token = 'his'
  session.userInfo = readUser({ UserID: '1' })
})
afterEach(() => {
  vi.useRealTimers()
  session.access_token = ''
  session.userInfo = undefined
})

/** Says that `after` is held from the third question on. */
let products = 0
function shop(before: Right, after: Right, product = String(products++)) {
  const changed = vi.fn()
  const getRight = vi.fn(async () => bare<Right>(getRight.mock.calls.length > 3 ? after : before))
  return { getRight, changed, license: new License({ product, getRight }, changed) }
}

test.each<[string, Right, Right, number]>([
  ['A purchase', { isHeld: false }, { isHeld: true, days: 30 }, 1],
  ['A renewal', { isHeld: true, days: 3 }, { isHeld: true, days: 33 }, 0],
])('%s is asked for until it is booked, and nothing is sold meanwhile', async (_, before, after, changes) => {
  const { getRight, changed, license } = shop(before, after)
  await license.load()
  license.buy(month)
  expect(license.booking).toBe('购买确认中…')
  await vi.advanceTimersByTimeAsync(5000)
  expect([license.booking, license.lastDays, license.isHeld]).toEqual([undefined, undefined, true])
  expect(getRight).toHaveBeenCalledTimes(4)
  expect(changed).toHaveBeenCalledTimes(changes)
})

test('A payment that stays unbooked is not asked for again, until a later look finds it', async () => {
  const { license, getRight } = shop({ isHeld: false }, { isHeld: false }, 'late')
  await license.load()
  license.buy(month)
  await vi.advanceTimersByTimeAsync(9000)
  expect(license.booking).toBe('已付款，稍后下拉刷新查看')
  expect(getRight).toHaveBeenCalledTimes(6)
  // The same product in another place.
  expect(shop({ isHeld: false }, { isHeld: false }, 'late').license.booking).toBe('已付款，稍后下拉刷新查看')
  getRight.mockResolvedValueOnce(bare({ isHeld: true }))
  await license.load()
  expect(license.booking).toBeUndefined()
})

test('What a user has bought is his alone, also when the answer comes after he has left', () => {
  const { license } = shop({ isHeld: true }, { isHeld: true })
  const keep = license.keeper()
  keep({ isHeld: true })
  expect(license.isHeld).toBe(true)
  session.access_token = ''
  expect(license.isHeld).toBe(false)
  keep({ isHeld: true })
  expect(license.isHeld).toBe(false)
})
