import { recordOf } from '../tickets/record'
import { footballOffer } from '../tickets/sports'
import { userTickets } from '../wallet/history'
import type { World } from '../world'
import type { Match } from '../world/matches'
import type { Ticket } from '../world/tickets'
import { DAY, HOUR } from '../world/time'
import { hitsOf, type User } from '../world/users'

/** A user's record goes by the tickets of so many days. */
const SPAN = 90
/** The plays that it goes by: hardly anybody gets the others right. */
const COUNTED = /^(Sporttery(NWDL|WDL|HWL|BS)|WDL|(Nine)?ToTo)$/

/** Of a day, as many matches as have a clear favourite. */
const CLEAR = 6
const lead = ({ expected: [home, away] }: Match) => Math.abs(home - away)
const CODES = [3, 1, 0]

/** An expert bets on favourites, and the better he is, the more seldom on one that fails; some days he lets pass. */
function ticketOn(day: string, expert: User, world: World): Ticket[] {
  const random = world.random.part(`career/${expert.id}/${day}`)
  const clear = world.matches
    .on(day)
    .toSorted((one, other) => lead(other) - lead(one))
    .slice(0, CLEAR)
  // Now and then he tries for more.
  const isLong = random.chance(0.15)
  const size = isLong ? 5 : random.chance(0.8) ? 2 : 3
  const lotteryType = isLong || random.chance(0.3) ? 'SportteryWDL' : 'SportteryNWDL'
  const bets = random
    .some(clear)
    .flatMap(match => {
      const { odds, right } = footballOffer(match, world)
      const prices = (odds[lotteryType] ?? []).map(Number)
      const favourite = prices.indexOf(Math.min(...prices))
      const isForeseen = right?.[lotteryType] !== favourite && random.chance((hitsOf(expert) - 3) / 8)
      return isForeseen ? [] : { pick: `${match.order}:${CODES[favourite]}`, starts: match.starts.getTime() }
    })
    .slice(0, size)
  const multiple = isLong ? 1 : random.whole(2, 10)
  if (bets.length < 2) return []
  return [
    {
      id: `${expert.id}/${day}`,
      userId: expert.id,
      lotteryType,
      lotteryNo: day,
      picks: bets.map(({ pick }) => pick).join(';'),
      passType: `${bets.length}_1`,
      bankers: '',
      multiple,
      money: 2 * multiple,
      manner: 0,
      sent: {},
      madeAt: new Date(Math.min(...bets.map(({ starts }) => starts)) - 2 * HOUR),
    },
  ]
}

/** The decided tickets that a user's record goes by, the newest first. */
export function decidedTickets(user: User, world: World): readonly Ticket[] {
  if (user.isExpert)
    return Array.from({ length: SPAN }, (_, ago) => ticketOn(world.matches.day(-2 - ago), user, world)).flat()
  return userTickets(user.id, world)
    .filter(
      ticket =>
        COUNTED.test(ticket.lotteryType) &&
        world.now.getTime() - ticket.madeAt.getTime() < SPAN * DAY &&
        recordOf(ticket, world).showTest === 2,
    )
    .toReversed()
}
