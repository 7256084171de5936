import { perWorld } from '../answer'
import { makeTicket, type TicketPlan } from '../tickets/make'
import { recordOf } from '../tickets/record'
import type { World } from '../world'
import type { EitherMatch } from '../world/matches'
import type { User } from '../world/users'
import { communityOf, type EntityData, type Shared } from './community'
import { shareArticle, shareNote, shareTicket } from './shared'

type Terms = Partial<Pick<Shared, 'fee' | 'former' | 'promotion' | 'buyers'>>

/**
 * What cards outside the timelines lead to. Each thing is made when a list first tells of it, and the cards and its
 * own page tell the same from then on.
 */
export class Shelf {
  private readonly tickets = new Map<string, Shared<'wager'>>()

  constructor(private readonly world: World) {}

  /** What stands in one place of a list, until its sale ends and somebody has made another one. */
  ticket(place: string, owner: User, plan: TicketPlan, terms?: Terms): Shared<'wager'> {
    const { world, tickets } = this
    const known = tickets.get(place)
    const isCurrent = ({ ticket }: Shared) =>
      plan.wins !== undefined || (ticket && recordOf(ticket, world).GoodsStat === 'on')
    if (known && isCurrent(known)) return known
    const shared = shareTicket(world, makeTicket(world, owner, plan), terms)
    tickets.set(place, shared)
    communityOf(world).putAside(shared)
    return shared
  }
  /** A user writes one note on a match, and sets its price when he does. */
  note(match: EitherMatch, owner: User, terms?: Terms): Shared<'match_note'> {
    return this.firstOf(shareNote(this.world, match, owner, terms))
  }
  article(id: number | string, owner: User, data: EntityData['news'], terms?: Terms): Shared<'news'> {
    return this.firstOf(shareArticle(id, owner, data, terms))
  }

  /** What was told of first holds, with all that has been said about it. */
  private firstOf<T extends Shared>(shared: T): T {
    const community = communityOf(this.world)
    const { id, type } = shared
    const known = (community.sharedById(id, type) ?? shared) as T
    // Some have only relayed it.
    if (!community.about(type, id)) community.putAside(known)
    return known
  }
}

export const shelfOf = perWorld(world => new Shelf(world))
