import { ledgerTypes } from '../../src/stores/books/ledger'
import { perWorld } from '../answer'
import { plansOf } from '../tickets/plans'
import { payoutOf, recordOf } from '../tickets/record'
import { printedAt, submissionsOf } from '../tickets/submissions'
import { userTickets } from '../wallet/history'
import type { World } from '../world'
import { DAY, timeText } from '../world/time'
import type { Ticket } from '../world/tickets'

/** Money that a store has got from a user or, below 0, given him. */
interface Booking {
  id: string
  userId: string
  storeId: string
  type: string
  amount: number
  remark: string
  at: Date
}

/** All but what tickets have cost and won. */
const bookingsOf = perWorld(({ now }) => {
  const book = (id: number, storeId: string, days: number, type: string, amount: number, remark = '') => ({
    id: `L${30000 + id}`,
    userId: '1001',
    storeId,
    type,
    amount,
    remark,
    at: new Date(now.getTime() - days * DAY),
  })
  return [
    book(1, '2001', 80, 'StationVip', 200, '微信转账'),
    book(2, '2002', 80, 'StationVip', 500, '微信转账'),
    book(3, '2003', 12, 'StationVip', 100),
    book(4, '2002', 3, 'StationAward', 5, '周末活动'),
  ]
})
/** Gives the id that the booking has from now on. */
export function book(world: World, booking: Omit<Booking, 'id' | 'at'>) {
  const bookings = bookingsOf(world)
  const id = `L${30001 + bookings.length}`
  bookings.push({ ...booking, id, at: world.now })
  return id
}

/** Who has won more fetches it himself. */
const MOST_BOOKED = 1000

/** What a printed ticket costs its owner, and what his store adds when it has won. */
function ofTicket(ticket: Ticket, world: World): Booking[] {
  const submission = submissionsOf(world).get(ticket.id)
  const paid = submission && printedAt(submission, world.now)
  if (!paid) return []
  const { id, userId, money } = ticket
  const { LotteryTypeCN: remark = '' } = recordOf(ticket, world)
  const common = { userId, storeId: submission.storeId, remark }
  const won = payoutOf(ticket, world)
  return [
    { ...common, id: `T${id}`, type: 'BuyProject', amount: -money, at: paid },
    ...(won && won.yuan <= MOST_BOOKED
      ? [{ ...common, id: `W${id}`, type: 'PrizeIn', amount: won.yuan, at: won.at }]
      : []),
  ]
}

/** What a user's stores have booked, the newest last. Tickets are paid with what he has left there, if it is enough. */
export function ledgerOf(world: World, userId: string) {
  const planned = new Set(
    plansOf(world)
      .of(userId)
      .flatMap(({ tickets }) => tickets),
  )
  const left = new Map<string, number>()
  return [
    ...bookingsOf(world).filter(booking => booking.userId === userId),
    ...userTickets(userId, world)
      .filter(ticket => !planned.has(ticket))
      .flatMap(ticket => ofTicket(ticket, world)),
  ]
    .toSorted((one, other) => one.at.getTime() - other.at.getTime())
    .filter(({ storeId, amount, type }) => {
      const after = (left.get(storeId) ?? 0) + amount
      if (after < 0 || (type === 'PrizeIn' && !left.has(storeId))) return false
      left.set(storeId, after)
      return true
    })
    .map(booking => ({
      ...booking,
      date: timeText(booking.at).slice(5, 16),
      typeCn: ledgerTypes.find(({ value }) => value === booking.type)?.text ?? '',
    }))
}

/** What a user has left with each of his stores. */
export function depositsOf(world: World, userId = ''): ReadonlyMap<string, number> {
  const cents = new Map<string, number>()
  for (const { storeId, amount } of ledgerOf(world, userId))
    cents.set(storeId, (cents.get(storeId) ?? 0) + Math.round(amount * 100))
  return new Map([...cents].map(([storeId, sum]) => [storeId, sum / 100]))
}
