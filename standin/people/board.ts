import { perWorld } from '../answer'
import { addSports, samplePicks } from '../tickets/sports'
import type { World } from '../world'
import type { Ticket } from '../world/tickets'
import { DAY } from '../world/time'
import type { User } from '../world/users'

/** A ticket on the board. */
export interface Entry {
  id: string
  owner: User
  ticket: Ticket
  /** Who may see what was picked, as the app knows it. */
  open: string
  /** The owner's part of what others win, in percent. */
  bonus: number
  promotion: string
  /** How often users have bought it, by their id. */
  buyers: Map<string, number>
}

const PROMOTIONS = [
  '主队近五场不败，客队两名主力停赛。写清理由再晒单，量力而行。',
  '两场都看好主队，小玩一手。',
  '临场盘口没有变化，维持赛前判断。',
]
type Plan = readonly [lotteryType: string, size: number, open: string, wins?: boolean]
/** Those without a result are still on sale. */
const PLANS: readonly Plan[] = [
  ['SportterySoccerMix', 3, 'yes'],
  ['SportteryNWDL', 2, 'sold'],
  ['SportteryScore', 2, 'yes'],
  ['SportteryNWDL', 3, 'sold', true],
  ['SportteryWDL', 2, 'no'],
  ['SportteryTotalGoals', 2, 'yes'],
  ['SportteryBasketMix', 2, 'yes'],
  ['SportteryHalfFull', 2, 'yes'],
  ['SportterySoccerMix', 4, 'yes', false],
  ['SportteryWDL', 3, 'yes'],
]
/** More than one page of the board. */
const ROUNDS = 3

/** The tickets that users share, the newest first. */
export class Board {
  readonly entries: Entry[] = []

  constructor(private readonly world: World) {
    const random = world.random.part('board')
    const owners = world.users.all.slice(1)
    for (let at = 0; at < PLANS.length * ROUNDS; at++) {
      const plan = PLANS[at % PLANS.length]
      const owner = owners[at % owners.length]
      if (!plan || !owner) continue
      const entry = this.add(
        this.makeTicket(plan, owner, at),
        plan[2],
        (at % 3) * 5,
        PROMOTIONS[at % 4] ?? '',
      )
      for (const { id } of random.some(owners, random.whole(1, 9))) entry.buyers.set(id, random.whole(1, 20))
    }
  }

  find(id: string | undefined, ownerId: string | undefined) {
    return this.entries.find(entry => entry.id === id && entry.owner.id === ownerId)
  }

  add(ticket: Ticket, open: string, bonus: number, promotion: string): Entry {
    const owner = this.world.users.byId(ticket.userId)
    if (!owner) throw new Error('Nobody owns the ticket')
    const id = String(7001 + this.entries.length)
    const entry = { id, owner, ticket, open, bonus, promotion, buyers: new Map<string, number>() }
    this.entries.unshift(entry)
    return entry
  }

  private makeTicket([lotteryType, size, , wins]: Plan, owner: User, at: number): Ticket {
    const { matches, now } = this.world
    const isBasket = lotteryType.includes('Basket')
    const lotteryNo = matches.day(wins === undefined ? 0 : -2)
    const open = isBasket ? matches.basketballOnSale() : matches.onSale()
    const offered = wins === undefined ? open : matches.on(lotteryNo)
    const orders = offered.slice(at % 5, (at % 5) + size).map(({ order }) => String(order))
    const ticket = {
      lotteryType,
      lotteryNo,
      userId: owner.id,
      picks: samplePicks({ lotteryType, lotteryNo }, orders, wins !== false, this.world),
      passType: `${size}_1`,
      bankers: '',
      multiple: 1,
      manner: 0,
      sent: {},
      madeAt: new Date(now.getTime() - (wins === undefined ? 0.1 : 2) * DAY),
    }
    return addSports(ticket, this.world)
  }
}

export const boardOf = perWorld(world => new Board(world))
