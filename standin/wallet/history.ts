/*
 * Collects a user's tickets and tells how each one stands. Reading changes the world:
 * `userTickets` first puts in the demo user's past tickets, once per world, and lets the plans go
 * on, and only then looks up the list. `ticketsOf` narrows that list, using `standingOf` to judge
 * whether a ticket is over or has won.
 */
import { perWorld } from '../answer'
import { plansOf } from '../tickets/plans'
import { recordOf } from '../tickets/record'
import { printed, storeOf } from '../tickets/submissions'
import type { World } from '../world'
import { two, type Draw } from '../world/draws'
import type { Ticket } from '../world/tickets'
import { HOUR } from '../world/time'
import { DEMO_MOBILE } from '../world/users'

/** Numbers of which none was drawn in its place; of a lucky line, the first four. */
function lineFor({ lottery, zones: [front = [], back = []] }: Draw, isLucky: boolean) {
  // `number % 9 + 1` never gives back the number itself: 4 becomes 5, 9 becomes 1, 33 becomes 7. A
  // P3 draw has three digits, so its lucky line keeps them all.
  const picked = front.map((number, at) => (isLucky && at < 4 ? number : (number % 9) + 1))
  if (lottery === 'P3') return `复式|${picked.join(';')}`
  // Two picks can fall together, as 5 and 14 both become 6. The set drops the double, and 11 to 16
  // fill the line up to six different balls.
  const red = [...new Set([...picked, 11, 12, 13, 14, 15, 16])].slice(0, 6)
  return `|${red.map(two)}|${back.map(number => two((number % 16) + 1))}`
}

/** Gives the demo user tickets that stores have printed in the last months, once somebody asks for his records. */
const remember = perWorld(world => {
  const userId = world.users.byMobile(DEMO_MOBILE)?.id ?? ''
  const draws = [...world.draws.past('SSQ', 30), ...world.draws.past('P3', 70)]
  // `at` counts on through both lotteries. With 30 SSQ draws in front, the lucky ones are 3, 10,
  // 17 and 24, then 37 and 71 among P3.
  for (const [at, draw] of draws.entries()) {
    // One to nine hours before the sale ends, so no ticket is younger than its draw allows.
    const madeAt = new Date(draw.closes.getTime() - (1 + (at % 9)) * HOUR)
    const multiple = 1 + (at % 4)
    const entries = [
      { Common: { wc: '1', wager: lineFor(draw, at % (draw.lottery === 'P3' ? 34 : 7) === 3) } },
    ]
    const ticket = world.tickets.add({
      userId,
      lotteryType: draw.lottery,
      lotteryNo: draw.no,
      picks: encodeURI(JSON.stringify(entries)),
      passType: '',
      bankers: '',
      multiple,
      money: 2 * multiple,
      manner: 0,
      sent: { WagerType: 'P' },
      madeAt,
    })
    printed(ticket, world)
  }
})

/** How a ticket stands in the user's records. */
export function standingOf(ticket: Ticket, world: World) {
  const { money = 0, prize, showTest, LotteryTypeCN = '', subType = '' } = recordOf(ticket, world)
  const store = storeOf(ticket, world)
  const isOver = showTest === 2
  // A missing prize becomes NaN, which isn't above 0, so such a ticket hasn't won.
  const won = Number(prize) > 0 ? `中奖${prize}元` : ''
  const [status, color] = won
    ? [won, 'red']
    : isOver
      ? ['未中奖', 'gray']
      : [store ? store.statusCn : '等待开奖', 'blue']
  return { money, name: LotteryTypeCN, subType, store, isOver, hasWon: won !== '', status, color }
}

/** "2026-12-5" */
const dayIn = (text = '', hours = 0) => {
  // Midnight in Beijing is eight hours before midnight UTC: "2026-12-5" gives 16:00 UTC on
  // December 4, and with 24 hours the end of that day.
  const [year = 0, month = 1, day = 1] = text.split('-').map(Number)
  return Date.UTC(year, month - 1, day, hours - 8)
}
export const isWithin = (date: Date, start?: string, end?: string) =>
  date.getTime() >= dayIn(start) && date.getTime() < dayIn(end, 24)

export interface Filter {
  lottery_type?: string
  prize_status?: string
  start?: string
  end?: string
}
/**
 * "yes" takes winners and losers alike once they are over; an unknown status lets everything
 * through.
 */
const fits = (status: string | undefined, { isOver, hasWon }: ReturnType<typeof standingOf>) =>
  status === 'yes' ? isOver : status === 'no' ? !isOver : status === 'prize' ? hasWon : true

/** All of a user's tickets. */
export function userTickets(userId: string, world: World) {
  remember(world)
  plansOf(world).goOn()
  return world.tickets.of(userId)
}

/** A user's tickets that fit and that `keeps` lets through, the newest first. */
export function ticketsOf(userId: string, world: World, filter: Filter, keeps: (ticket: Ticket) => boolean) {
  const { lottery_type = 'all', prize_status, start, end } = filter
  const types = lottery_type.split(',')
  // The standing is tested last, so it is worked out only for tickets that passed the rest, and
  // for none if the status is "all".
  return userTickets(userId, world)
    .filter(({ lotteryType }) => lottery_type === 'all' || types.includes(lotteryType))
    .filter(ticket => isWithin(ticket.madeAt, start, end) && keeps(ticket))
    .toSorted((one, other) => other.madeAt.getTime() - one.madeAt.getTime())
    .filter(ticket => prize_status === 'all' || fits(prize_status, standingOf(ticket, world)))
}
