/*
 * Checks what a License tells before, during and after a payment, and whom its answers count for.
 * The payment is mocked to succeed at once, so buying goes straight on to asking the servers until
 * the purchase is booked. Fake timers carry the tests through the waits between these questions.
 * Payments are shared by the licenses, which the test with several places relies on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Answer, answered, bare } from '@/shell/requests/request'
import { answerAll } from '@/shell/testServers'
import { endSession, session } from '@/shell/session/session'
import type { Offer } from './api'
import { License, type Right } from './License'
import { readUser } from '@/shell/session/api'

/** Pays at once. */
vi.mock('@/wallet/payment/pay', () => ({ pay: (_: unknown, then: () => void) => then() }))
const month: Offer = {
  unit: '月',
  isMonthly: true,
  price: 68,
  discount: undefined,
  order: { id: 'month', type: 'Fendri_Month' },
}
/**
 * Two calls with the same id give separate objects for the same order, so a payment has to be
 * found by its order and not by the object.
 */
const match = (id: string): Offer => ({
  ...month,
  unit: '场',
  isMonthly: false,
  order: { id, type: 'Fendri_Match' },
})

beforeEach(() => {
  vi.useFakeTimers()
  session.access_token = 'his'
  session.userInfo = readUser({ UserID: '1' })
})
afterEach(() => {
  vi.useRealTimers()
  endSession()
})

/** Says that `after` is held from the third question on. */
function shop(before: Right, after = before, offers = [month]) {
  const changed = vi.fn()
  // The mock's list of calls includes the present one. The first call is the test's own load, so
  // the fourth is the third question after paying.
  const getRight = vi.fn((): Answer<Right> =>
    answered(bare({ offers, ...(getRight.mock.calls.length > 3 ? after : before) })),
  )
  return { getRight, changed, license: new License({ getRight }, changed) }
}

// The last number is how often `changed` runs: a renewal goes from held to held, so only the days
// differ and nobody is told.
test.each<[string, Right, Right, number]>([
  ['A purchase', { isHeld: false }, { isHeld: true, days: 30 }, 1],
  ['A renewal', { isHeld: true, days: 3 }, { isHeld: true, days: 33 }, 0],
])('%s is asked for until it is booked, and nothing is sold meanwhile', async (_, before, after, changes) => {
  const { getRight, changed, license } = shop(before, after)
  await license.load()
  license.buy(month)
  expect(license.booking).toBe('购买确认中…')
  await vi.advanceTimersByTimeAsync(5000)
  // 30 or 33 days are more than the last 7, so no days are shown.
  expect([license.booking, license.lastDays, license.isHeld]).toEqual([undefined, undefined, true])
  expect(getRight).toHaveBeenCalledTimes(4)
  expect(changed).toHaveBeenCalledTimes(changes)
})

test('A payment that stays unbooked is not asked for again, until a later look finds it', async () => {
  const { license, getRight } = shop({ isHeld: false })
  await license.load()
  license.buy(month)
  await vi.advanceTimersByTimeAsync(9000)
  expect(license.booking).toBe('已付款，稍后下拉刷新查看')
  // The first load and five questions; then the asking has stopped.
  expect(getRight).toHaveBeenCalledTimes(6)
  // The keeper books with the offers it knew before, as this answer brings none.
  getRight.mockResolvedValueOnce(bare({ isHeld: true }))
  await license.load()
  expect(license.booking).toBeUndefined()
})

test('A payment that is booked late holds up nothing but what was paid for', async () => {
  // With `undefined` the right after paying is the one before, so no question ever finds the
  // purchase booked.
  const places = [[month], [match('7'), month], [match('7'), month], [match('8'), month]].map(
    offers => shop({ isHeld: false }, undefined, offers).license,
  )
  await Promise.all(places.map(license => license.load()))
  const late = () => places.map(license => license.booking !== undefined)
  places[1]?.buy(match('7'))
  await vi.advanceTimersByTimeAsync(9000)
  // Only the two places that offer match 7 are held up; the month can still be bought at the last
  // one.
  expect(late()).toEqual([false, true, true, false])
  places[3]?.buy(month)
  await vi.advanceTimersByTimeAsync(9000)
  // Every place offers the month, so its payment now shows in all of them.
  expect(late()).toEqual([true, true, true, true])
  // Who has the match doesn't have the month yet.
  places[1]?.keeper()({ isHeld: true, isMonthly: false, offers: [match('7'), month] })
  expect([places[0]?.booking, places[2]?.booking]).toEqual([
    '已付款，稍后下拉刷新查看',
    '已付款，稍后下拉刷新查看',
  ])
})

test('Whoever’s record is still on its way taps once, and a guest sees first what he holds', async () => {
  const { license } = shop({ isHeld: false })
  for (const [token, booking] of [
    ['his', '购买确认中…'],
    ['', undefined],
  ] as const) {
    // Without the user's record a purchase can't start at once. The new token also shuts out the
    // right kept in the last round, hence the load in each.
    endSession()
    session.access_token = token
    await license.load()
    answerAll({ 'mc.user.userinfo.getBaseInfo': { code: 0, info: { UserID: '1' } } })
    license.buy(month)
    // Nothing is paid yet: with a token the purchase goes on when the record comes, for a guest it
    // doesn't.
    expect(license.booking).toBeUndefined()
    await vi.advanceTimersByTimeAsync(100)
    expect(license.booking).toBe(booking)
  }
})

test('What a user has bought is his alone, also when the answer comes after he has left', () => {
  const { license } = shop({ isHeld: true })
  // The keeper remembers the token of this moment, and later compares it with the one in force.
  const keep = license.keeper()
  keep({ isHeld: true })
  expect(license.isHeld).toBe(true)
  session.access_token = ''
  expect(license.isHeld).toBe(false)
  // Dropped, since the token has changed since the keeper was made.
  keep({ isHeld: true })
  expect(license.isHeld).toBe(false)
})
