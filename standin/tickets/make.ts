import { lotteryOf } from '../../src/lotteries/lotteries'
import { spreadEvenly, spreadMoney } from '../spread'
import type { World } from '../world'
import type { Ticket } from '../world/tickets'
import { MINUTE } from '../world/time'
import type { User } from '../world/users'
import { priceOf } from './prize'
import { pickedOf, samplePicks } from './sports'

/** What a user's ticket is to be like. */
export interface TicketPlan {
  lotteryType: string
  /** Of the pools: another period than the one on sale. */
  lotteryNo?: string
  /** How many matches it has, and which of those on offer is the first. */
  size: number
  from?: number
  /** All of them in one bet, unless it says otherwise. */
  passType?: string
  /** Its matches are over, and it has won or lost; without it they are still to come. */
  wins?: boolean
  /** Of the pools: how many matches have two picks. */
  doubles?: number
  /** Its money is spread over its lines. */
  isSpread?: boolean
}

const ALL = Array.from({ length: 14 }, (_, at) => String(at + 1))
/** Whoever shares a ticket gives others time to copy it. */
const NOTICE = 150 * MINUTE

function offered({ matches, pools, now }: World, { lotteryType, lotteryNo, wins }: TicketPlan) {
  const isOver = wins !== undefined
  if (lotteryOf(lotteryType)?.group === 'pools') {
    const pool = isOver ? pools.past(2).at(-1) : pools.coming(1)[0]
    return { lotteryNo: lotteryNo ?? pool?.no ?? '', orders: ALL }
  }
  const isBasketball = lotteryOf(lotteryType)?.group === 'basketball'
  const day = matches.day(isOver ? -2 : 0)
  const over = () => (isBasketball ? matches.basketballOn(day) : matches.on(day))
  const open = () =>
    [...(isBasketball ? matches.basketballOnSale() : matches.onSale())].filter(
      ({ closes }) => closes.getTime() > now.getTime() + NOTICE,
    )
  return { lotteryNo: day, orders: (isOver ? over() : open()).map(({ order }) => order) }
}

/** The picks that a plan comes to. Nobody makes another one's ticket: `turn` moves it on until it is new. */
function pick(world: World, plan: TicketPlan, turn = 0): Pick<Ticket, 'lotteryType' | 'lotteryNo' | 'picks'> {
  const { lotteryType, size, from = 0, wins, doubles } = plan
  const { lotteryNo, orders } = offered(world, plan)
  const first = (from + turn) % (orders.length - size + 1)
  const hasTwo = doubles === undefined ? undefined : (at: number) => (at + turn) % size < doubles
  const ticket = { lotteryType, lotteryNo }
  const chosen = orders.slice(first, first + size)
  const made = { ...ticket, picks: samplePicks(ticket, chosen, wins !== false, world, hasTwo) }
  return turn < orders.length && world.tickets.has(made) ? pick(world, plan, turn + 1) : made
}

/** Makes a ticket some time before its first match begins. */
export function makeTicket(world: World, owner: User, plan: TicketPlan): Ticket {
  const { size, from = 0, passType = `${size}_1`, isSpread } = plan
  const ticket = { ...pick(world, plan), passType, bankers: '', multiple: 1 }
  const sent = isSpread ? spreadEvenly(ticket, 5, world) : undefined
  const closes = pickedOf(ticket, world).map(({ offer }) => offer.closes.getTime())
  const first = Math.min(world.now.getTime(), ...closes)
  return world.tickets.add({
    ...ticket,
    userId: owner.id,
    money: sent ? spreadMoney(sent.MatchesDetail) : priceOf(ticket, world),
    manner: 0,
    sent: { ...sent },
    madeAt: new Date(first - (20 + ((from * 37 + size * 11) % 130)) * MINUTE),
  })
}
