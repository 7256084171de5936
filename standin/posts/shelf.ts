import { perWorld } from '../answer'
import { opinionOf } from '../matches/notes'
import { makeTicket, type TicketPlan } from '../tickets/make'
import { recordOf } from '../tickets/record'
import type { World } from '../world'
import type { AnyMatch } from '../world/matches'
import { MINUTE } from '../world/time'
import type { User } from '../world/users'
import { communityOf, type EntityData, type Item, type Remark, type Shared } from './community'
import { isFootball, shareArticle, shareNote, shareTicket } from './shared'
import { COMMENTS } from './texts'

type Terms = Partial<Pick<Shared, 'fee' | 'former' | 'promotion' | 'buyers'>>

/** Some have read it, and said so. */
function discussed({ users, now }: World, shared: Shared): Item {
  // Some ids are no numbers.
  const id = Number(shared.id) || shared.id.length
  const others = users.all.slice(1).filter(user => user !== shared.owner)
  const at = shared.ticket?.madeAt ?? new Date(now.getTime() - (30 + (id % 200)) * MINUTE)
  const comments = COMMENTS.slice(0, id % 5).map((text, i): Remark => ({
    id: `${id}${i}`,
    author: others[(id + i) % others.length] ?? shared.owner,
    text,
    at: new Date(at.getTime() + (i + 1) * 2 * MINUTE),
    likes: new Set(),
  }))
  return {
    id: `9${id}`,
    author: shared.owner,
    at,
    shared,
    comments,
    pictures: [],
    likes: new Set(),
    relays: id % 7,
    tippers: others.slice(id % 7, (id % 7) + (id % 4)),
    tips: 0,
    permission: 0,
  }
}

/** Keeps something that hasn't been shared in the timelines, with what has been said about it. */
export function putAside(world: World, shared: Shared): Item {
  const item = discussed(world, shared)
  communityOf(world).aside.push(item)
  return item
}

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
    putAside(world, shared)
    return shared
  }
  /** A user writes one note on a match, and sets its price when he does. */
  note(match: AnyMatch<string>, owner: User, terms?: Terms): Shared<'match_note'> {
    const opinion = isFootball(match) ? opinionOf(this.world, match, owner) : undefined
    return this.firstOf(shareNote(this.world, match, owner, { ...terms, opinion }))
  }
  article(id: number | string, owner: User, data: EntityData['news'], terms?: Terms): Shared<'news'> {
    return this.firstOf(shareArticle(id, owner, data, terms))
  }

  /** What was told of first holds, with all that has been said about it. */
  private firstOf<T extends Shared>(shared: T): T {
    const known = communityOf(this.world).sharedById(shared.id, shared.type) as T | undefined
    if (!known) putAside(this.world, shared)
    return known ?? shared
  }
}

export const shelfOf = perWorld(world => new Shelf(world))
