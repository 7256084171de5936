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
export function discussed({ users, now }: World, shared: Shared): Item {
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

/**
 * What cards outside the timelines lead to. Each thing is made when a list first tells of it, and the cards and its
 * own page tell the same from then on.
 */
export class Shelf {
  private readonly known = new Map<string, Shared>()

  constructor(private readonly world: World) {}

  /** What stands in one place of a list, until its sale ends and somebody has made another one. */
  ticket(place: string, owner: User, plan: TicketPlan, terms?: Terms): Shared<'wager'> {
    const known = this.known.get(place) as Shared<'wager'> | undefined
    const isCurrent = ({ ticket }: Shared) =>
      plan.wins !== undefined || (ticket && recordOf(ticket, this.world).GoodsStat === 'on')
    if (known && isCurrent(known)) return known
    return this.keep(place, shareTicket(this.world, makeTicket(this.world, owner, plan), terms))
  }
  /** A user writes one note on a match, and sets its price when he does. */
  note(match: AnyMatch<string>, owner: User, terms?: Terms): Shared<'match_note'> {
    const opinion = isFootball(match) ? opinionOf(this.world, match, owner) : undefined
    const note = shareNote(this.world, match, owner, { ...terms, opinion })
    const known = communityOf(this.world).sharedById(note.id, 'match_note') as typeof note | undefined
    return known ?? this.keep(note.id, note)
  }
  article(id: number | string, owner: User, data: EntityData['news'], terms?: Terms): Shared<'news'> {
    const known = communityOf(this.world).sharedById(String(id), 'news') as Shared<'news'> | undefined
    return known ?? this.keep(String(id), shareArticle(id, owner, data, terms))
  }

  private keep<T extends Shared>(place: string, shared: T): T {
    this.known.set(place, shared)
    communityOf(this.world).aside.push(discussed(this.world, shared))
    return shared
  }
}

export const shelfOf = perWorld(world => new Shelf(world))
