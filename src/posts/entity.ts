import type { TicketWire } from '@/tickets/ticket'
import { is, type Flag, type Numeric } from '@/shell/requests/values'
import { plainText } from '@/ui/text/plainText'
import type { Paid } from './PriceFooter.vue'

type YesNo = string

/** What is shared in the community. */
export type Kind = 'news' | 'wager' | 'match_note' | 'group' | 'link' | 'weibo' | 'relay' | 'image' | 'recent'

const kinds = new Map<string, Kind>(
  Object.entries({
    Info_News: 'news',
    Lottery_Wager: 'wager',
    Match_Note: 'match_note',
    Sns_Group: 'group',
    Share_Link: 'link',
    Relay_Comment: 'relay',
    Image_Album: 'image',
    Recent_News: 'recent',
  } as const).flatMap(([long, short]) => [
    [long, short],
    [short, short],
  ]),
).set('weibo', 'weibo')

/** The kind that a server's name, short or long, stands for; empty for any other. */
export const getEntityType = (name: string | null | undefined): Kind | '' => kinds.get(name ?? '') ?? ''

/** Money that the asker of a talk offers for a good answer. */
export interface Bounty {
  /** 1 it runs, 2 it is being paid out, 3 it is over. */
  status: Numeric
  /** 1 anyone may answer, 2 only who follows the asker. */
  target: Numeric
  /** Yuan. */
  price: Numeric
  /** Seconds left while it runs. */
  count_down?: Numeric
  /** When it is over: 0 nobody got it, 1 one user did, 2 several shared it. */
  prize_status?: Numeric
  prize_user_name?: string
  prize_user_num?: Numeric
}

/** A post: what a user has written himself. */
export interface Post {
  /** Only first posts of a talk have one. */
  weibo_title?: string
  title?: string
  /** "Y": the text has been cut. */
  show_more?: YesNo
  /** Their addresses have a query already. */
  img_list?: readonly string[]
  bounty?: Bounty
  /** 1 the first post of a talk; 2 an answer, shown by its text and pictures; 3 an answer, shown by `content`. */
  weibo_type?: Numeric
  /** 1: may be seen. */
  is_open?: Numeric
  /** 1: the user likes it. */
  is_like?: Flag
}

export interface News {
  title?: string
  brief?: string
  img?: string
  /** Markup. Only the article's own page has it. */
  content?: string
}
export interface Wager {
  lottery_type: string
  lottery_name?: string
  content?: string
  match_count?: Numeric
  /** "3_1" */
  pass_type?: string
  wager_count?: Numeric
  /** -1 not drawn yet, 0 lost, more: won. */
  wager_prize?: Numeric
  /** What comes back, as a multiple of the stake. */
  huibao?: Numeric
  hit_num?: Numeric
  lottery_no?: string
  wager_money?: Numeric
  wager_abs_count?: Numeric
  wager_single_count?: Numeric
  wager_double_count?: Numeric
  /** What its owner says to it. */
  promotion?: string
  /** How the owner of a pools ticket does: matches hit in each ticket, and percents of his picks. */
  wager_hit_num?: Numeric
  wager_single_rate?: Numeric
  wager_double_rate?: Numeric
}
export interface MatchNote {
  match_id: Numeric
  /** 1 football, 8 basketball. */
  sport_id: Numeric
  home_name: string
  away_name: string
  home_goals?: Flag
  away_goals?: Flag
  /** "2026-12-22 23:30:00" */
  match_time?: string
  /** The picks as texts: the result, with handicap, the score. A list when there are none. */
  option?: { nwdl?: string; wdl?: string; score?: string; html?: string } | readonly unknown[]
  /** 1 and 3: it has a picture. */
  content_type?: Numeric
  share?: { content_img?: string; content?: string }

  // On the note's own page.
  /** Markup. */
  content?: string
  content_img?: string
  season_name?: string
  weather?: string
  temperature?: string
  league_logo?: string
}
export interface GroupCard {
  digest?: string
  logo?: string
  name?: string
  total?: Numeric
}
export interface VideoLink {
  url: string
  image?: string
  title?: string
  content?: string
  contents?: string
}
/** A few words, with pictures or without. */
export interface Snippet {
  content?: string
  /** Their addresses have a query already. */
  img_list?: readonly string[]
}

/** What each kind holds; posts hold it themselves. */
export interface EntityData {
  news: News
  wager: Wager
  match_note: MatchNote
  group: GroupCard
  link: VideoLink
  image: Snippet
  recent: Snippet
}

/** Something shared in the community. */
export interface Entity<D = unknown> extends Post, Paid {
  id: Numeric
  /** A kind's short or long name. */
  type: string
  owner_id: Numeric
  owner_name?: string
  /** Above 0: verified. */
  owner_level?: Numeric
  owner_avatar?: string
  user_relation?: Numeric
  /** Who may comment, see `commentRule`. */
  close_comment?: Numeric
  is_fee?: YesNo
  is_buy?: YesNo
  fee_desc?: string
  /** 1: the user may read all of it. */
  is_read?: Numeric
  /** 1: it is on sale. 0: it was, and is too old now. */
  fee_status?: Numeric
  /** "Y": it isn't sold one by one. */
  is_auto_user?: YesNo
  promotion_message?: string
  read_count?: Flag
  /** 1: its author asks for a price. */
  set_price?: Flag
  /** 1: its author may be tipped; 1: the user has done so. */
  support_status?: Flag
  is_support?: Flag
  /** The names of some who have, and how many there are. */
  support_user?: string
  support_count?: Numeric
  /** 0: it has no comments. */
  sns_status?: Numeric
  /** How a match note came out: 1 and 2 hits, 3 a miss. */
  hit_status?: Numeric
  data?: D
}
export type EntityOf<K extends keyof EntityData> = Entity<EntityData[K]>

/** One item of a community list: a user's own post, something shared, or both: a relay with his comment. */
export interface FeedItem extends Post {
  feed_id: Numeric
  user_id: Numeric
  user_name?: string
  /** Above 0: verified. */
  user_level?: Numeric
  user_img?: string
  /** What `user_img` is called on the item's own page. */
  user_avatar?: string
  user_relation?: Numeric
  create_time_str?: string
  /** The group that it was posted in. */
  group_id?: Numeric
  group_name?: string
  /** "Y": it has a post of its author. */
  weibo_display?: YesNo
  /** "Y": it has an `entity`. */
  entity_display?: YesNo
  entity?: Entity
  /** 0: neither an author above the card nor actions below it. */
  weibo_entity?: Numeric
  /** 0: no actions below the card. */
  sns_status?: Numeric
  count_like?: Numeric
  count_comment?: Numeric
  count_relay?: Numeric
  share_url?: string
  /** The ticket that the entity is about. */
  wager_info?: TicketWire

  // First posts and answers of a talk only.
  /** Markup. */
  content?: string
  count_talk?: Numeric
  count_weibo_talk_like?: Numeric
  /** "Y": the user has answered already. */
  is_bounty_user?: YesNo
  /** Who has tipped it. */
  support_user?: readonly { user_id: Numeric; user_name: string; user_img?: string }[]
  total_reward?: Numeric
  /** What this answer got of the bounty, in yuan. */
  bounty_price?: Numeric
  close_comment?: Numeric
}

/** What is liked, commented and relayed on a card, and who stands above it. */
export interface Subject {
  id: Numeric
  kind: Kind | ''
  userId: Numeric
  userName: string
  level: Numeric | undefined
  avatar: string | undefined
}

export const hasPost = (item: FeedItem) => item.weibo_display === 'Y'
export const isRelay = (item: FeedItem) => hasPost(item) && item.entity_display === 'Y'

/** A relay is about the relayer's words, not about what he relays. */
export function subjectOf(item: FeedItem): Subject {
  const { entity } = item
  if (entity && !hasPost(item)) {
    return {
      id: entity.id,
      kind: getEntityType(entity.type),
      userId: entity.owner_id,
      userName: entity.owner_name ?? '',
      level: entity.owner_level,
      avatar: entity.owner_avatar ?? item.user_img,
    }
  }
  return {
    id: item.feed_id,
    kind: 'weibo',
    userId: item.user_id,
    userName: item.user_name ?? '',
    level: item.user_level,
    avatar: item.user_avatar ?? item.user_img,
  }
}

/** Where it stands how the user is to the author, whether he likes what is there, and whether he may comment. */
export const standingOf = (item: FeedItem) => (hasPost(item) || !item.entity ? item : item.entity)

/** A first post or an answer of a talk. */
export const isTalk = ({ weibo_type }: Post) => [1, 2, 3].some(type => is(weibo_type, type))

/** What is passed on when an item is relayed: a relay passes on what it has relayed itself. */
export function relayedEntity(item: FeedItem): Entity {
  if (item.entity && item.entity_display === 'Y' && !isTalk(item)) return item.entity
  return {
    ...item,
    id: item.feed_id,
    type: 'weibo',
    owner_id: item.user_id,
    owner_name: item.user_name,
    owner_level: item.user_level,
    title: item.title || plainText(item.content ?? ''),
    support_user: undefined,
  }
}

export const isFirstPost = (post: Post) => is(post.weibo_type, 1)
export const isVerified = (level: Numeric | undefined) => Number(level) > 0

/** Paid, and not bought by the user. */
export const isLocked = ({ is_fee, is_buy }: Entity) => is_fee === 'Y' && is_buy === 'N'

/** Pictures come in sizes. */
export const sized = (address: string, size: 'hd' | 'big') => `${address}&size=${size}`
