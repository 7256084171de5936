import { reactive } from 'vue'
import { readAuthor, type Author } from '@/readers/author'
import { learnRelation } from '@/readers/relations'
import {
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { readTicket, type Ticket, type TicketWire } from '@/tickets/ticket'
import type { Subject } from './kinds'
import { readShared, type Shared } from './shared'
import { readWords, type Words } from './words'

/** Who may comment, as the servers number it. */
export type Permission = 0 | 1 | 2 | 3

/**
 * One item of a community list: a user's own words, something shared, or both: a relay with his words to it. A relay
 * is about the relayer's words, not about what he relays.
 */
export interface Post {
  /** What it is known by in its list. */
  readonly id: string
  /** What a tap on it opens, likes, comments on and relays. */
  readonly subject: Subject
  /** Who has written or published the subject. */
  readonly author: Author
  /** Who has put it into the list. */
  readonly sharer: Author
  readonly time: string
  /** Where it was posted; none for the whole circle. */
  readonly group: { readonly id: string; readonly name: string } | undefined
  readonly words: Words | undefined
  readonly shared: Shared | undefined
  /** Whether everybody may see it. */
  readonly isOpen: boolean

  isLiked: boolean
  likes: number
  comments: number
  relays: number
  permission: Permission

  /** Neither its author nor what can be done with it stand on its card, or only the latter don't. */
  readonly isBare: boolean
  readonly isSilent: boolean
  /** For outside apps. */
  readonly address: string

  // ---- of talks ----

  /** How many have answered a question, and whether the user has. */
  answers: number
  hasAnswered: boolean
  /** What an answer got of the bounty, in yuan. */
  prize: number
  /** Who has given money for it, and how much that was, which only its author is told. */
  readonly tippers: readonly Author[]
  readonly tips: number
  /** The ticket that was shared, on its own page. */
  readonly ticket: Ticket | undefined
}

type Item =
  | 'feed_id'
  | 'create_time_str'
  | 'group_id'
  | 'group_name'
  | 'weibo_display'
  | 'entity_display'
  | 'weibo_entity'
  | 'sns_status'
  | 'is_open'
  | 'share_url'
  | `count_${'like' | 'comment' | 'relay' | 'talk'}`
type OfTalk = 'is_bounty_user' | 'total_reward' | 'bounty_price'
/** Written beside whatever the post is about. */
type Standing = Wire<'user_relation' | 'is_like' | 'close_comment'>
export type PostWire = Wire<Item | OfTalk> &
  Standing &
  WireOf<typeof readAuthor> &
  WireOf<typeof readWords> & {
    readonly entity?: Maybe<WireOf<typeof readShared> & Standing>
    readonly support_user?: Many<WireOf<typeof readAuthor>>
    readonly wager_info?: TicketWire
  }

const PERMISSIONS: readonly Permission[] = [0, 1, 2, 3]
const readPermission = (raw: Raw): Permission => PERMISSIONS.find(code => code === number(raw)) ?? 0

/** Lists tell the picture of whoever shares something, not that of its owner: often he is the same. */
const withPicture = (owner: Author, sharer: Author) =>
  owner.id === sharer.id ? { ...owner, picture: owner.picture || sharer.picture } : owner

/** Watched, since it changes while it is shown. There is none without an id. */
export function readPost(it: PostWire): Post | undefined {
  const entity = one(it.entity, found => (text(found.id) ? found : undefined))
  const id = text(it.feed_id)
  if (!id && !entity) return undefined
  const isWritten = it.weibo_display === 'Y' || !entity
  const standing: Standing = isWritten ? it : entity
  const shared = entity && (!isWritten || it.entity_display === 'Y') ? readShared(entity) : undefined
  const sharer = readAuthor(it)
  const isOfSharer = isWritten || !shared
  const author = isOfSharer ? sharer : withPicture(shared.owner, sharer)
  learnRelation(author.id, standing.user_relation)
  return reactive<Post>({
    id,
    subject: isOfSharer ? { id, kind: 'weibo' } : { id: shared.id, kind: shared.kind },
    author,
    sharer,
    time: text(it.create_time_str),
    group: text(it.group_name) ? { id: text(it.group_id), name: text(it.group_name) } : undefined,
    words: isWritten ? readWords(it) : undefined,
    shared,
    isOpen: number(it.is_open) === 1,
    isLiked: number(standing.is_like) === 1,
    likes: number(it.count_like) ?? 0,
    comments: number(it.count_comment) ?? 0,
    relays: number(it.count_relay) ?? 0,
    permission: readPermission(standing.close_comment),
    isBare: number(it.weibo_entity) === 0,
    isSilent: number(it.sns_status) === 0,
    address: text(it.share_url),
    answers: number(it.count_talk) ?? 0,
    hasAnswered: it.is_bounty_user === 'Y',
    prize: number(it.bounty_price) ?? 0,
    tippers: list(it.support_user, readAuthor),
    tips: number(it.total_reward) ?? 0,
    ticket: readTicket(it.wager_info),
  })
}

export const readPosts = (it: Many<PostWire>) => list(it, readPost)

/** The first post of a talk; more people like it than its card in other lists tells. */
export function readQuestion(it: PostWire & Wire<'count_weibo_talk_like'>) {
  return readPost({ ...it, count_like: it.count_weibo_talk_like })
}

/** A user's own words to what he passes on. */
export const isRelay = ({ words, shared }: Post) => Boolean(words && shared)

/** Pictures come in sizes. */
export const sized = (address: string, size: 'hd' | 'big') => `${address}&size=${size}`
