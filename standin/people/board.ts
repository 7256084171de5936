import { perWorld } from '../answer'
import { PROMOTIONS } from '../posts/texts'
import { makeTicket } from '../tickets/make'
import type { World } from '../world'
import { singleOf, type Ticket } from '../world/tickets'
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
    const owners = world.users.experts
    for (let at = 0; at < PLANS.length * ROUNDS; at++) {
      const [lotteryType, size, open, wins] = PLANS[at % PLANS.length] as Plan
      const owner = owners[at % owners.length] as User
      const ticket = makeTicket(world, owner, { lotteryType, size, wins, from: at % 5 })
      const entry = this.add(ticket, open, (at % 3) * 5, PROMOTIONS[at % 5] ?? '')
      for (const { id } of random.some(owners, random.whole(1, 9))) entry.buyers.set(id, random.whole(1, 20))
    }
  }

  find(id: string | undefined, ownerId: string | undefined) {
    return this.entries.find(entry => entry.id === id && entry.owner.id === ownerId)
  }

  add(own: Ticket, open: string, bonus: number, promotion: string): Entry {
    const ticket = singleOf(own)
    const owner = this.world.users.byId(ticket.userId)
    if (!owner) throw new Error('Nobody owns the ticket')
    const id = String(7001 + this.entries.length)
    const entry = { id, owner, ticket, open, bonus, promotion, buyers: new Map<string, number>() }
    this.entries.unshift(entry)
    return entry
  }
}

export const boardOf = perWorld(world => new Board(world))
