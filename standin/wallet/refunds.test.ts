/*
 * Buys notes with a promised refund, moves the clock on a week, and checks the buyer's balance and
 * the author's earnings.
 */
import { expect, test } from 'vitest'
import { shelfOf } from '../posts/shelf'
import wallet from '../wallet'
import { World } from '../world'
import { DAY } from '../world/time'
import { balanceOf, billsOf } from './bills'

test('Where the money is promised back, a note is paid for only if it was right', () => {
  const world = new World({ now: new Date('2026-12-24T13:00:00+08:00') })
  const [buyer, author] = world.users.experts
  if (!buyer || !author) throw new Error('The world has no experts')
  buyer.record.PayLock = 'N'
  // Has to come before the orders, because the promise for followers is settled when an order is
  // given.
  buyer.follows.add(author.id)
  const terms = { fee: 8, promotion: 'fans_rebate' }
  const notes = world.matches
    .onSale()
    .map(match => shelfOf(world).note(match, author, terms))
    .filter(({ promotion }) => promotion === terms.promotion)
  // Just enough for all the notes, so whatever is there later has come back. With ten notes and
  // three missed, 80 falls to 0 and rises to 24, and seven earnings remain.
  buyer.balance = 8 * notes.length
  for (const { id, type } of notes) {
    const params = { id, type, money: '8', payment: 'balance' }
    const request = { name: '/trade/order/fee/', method: 'POST', params, user: buyer, world } as const
    wallet['/trade/order/fee/']({ ...request, host: '', push: () => {} })
  }
  expect(balanceOf(buyer, world)).toBe(0)

  world.now = new Date(world.now.getTime() + 7 * DAY)
  const missed = notes.filter(({ hit }) => hit === 3).length
  // With nothing missed, the next check would pass without a single refund.
  expect(missed).toBeGreaterThan(0)
  expect(balanceOf(buyer, world)).toBe(8 * missed)
  const earned = billsOf(author, world).filter(
    ({ isReward, user_name }) => isReward && user_name === buyer.name,
  )
  expect(earned).toHaveLength(notes.length - missed)
})
