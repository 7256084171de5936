import { readOwner, type Author } from '@/readers/author'
import { readPrice, type Price } from '@/readers/price'
import { flag, number, one, text, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'
import { kindOf, type Subject } from './kinds'
import { readNote } from './note'
import { readWager } from './wager'
import { readWords } from './words'

const readArticle = (it: Wire<'title' | 'brief' | 'img' | 'content'>) => ({
  title: text(it.title),
  brief: text(it.brief),
  picture: text(it.img),
  /** Only the article's own page has it. */
  markup: text(it.content),
})
const readGroup = (it: Wire<'name' | 'digest' | 'logo' | 'total'>) => ({
  name: text(it.name),
  digest: text(it.digest),
  logo: text(it.logo),
  members: number(it.total) ?? 0,
})
const readVideo = (it: Wire<'url' | 'image' | 'title' | 'content' | 'contents'>) => ({
  address: text(it.url),
  picture: text(it.image),
  title: text(it.title),
  text: text(it.content),
  note: text(it.contents),
})
/** A ticket and, on its own page, what its owner says to it and how he has done. */
const readTicket = (
  it: WireOf<typeof readWager> &
    Wire<'promotion' | 'wager_hit_num' | 'wager_single_rate' | 'wager_double_rate'>,
) => ({
  ...readWager(it),
  words: text(it.promotion),
  /** Of the football pools: matches hit in each ticket, and percents of his picks. */
  record: {
    hits: text(it.wager_hit_num),
    singles: text(it.wager_single_rate),
    doubles: text(it.wager_double_rate),
  },
})
/** A few words, with pictures or without. */
const readSnippet = (it: Wire<'content'> & Pick<WireOf<typeof readWords>, 'img_list'>) =>
  readWords({ title: it.content, img_list: it.img_list })

const readers = {
  news: readArticle,
  wager: readTicket,
  match_note: readNote,
  group: readGroup,
  link: readVideo,
  image: readSnippet,
  recent: readSnippet,
}
type Readers = typeof readers
export type SharedKind = keyof Readers
/** What the servers write of each kind. */
export type WireOfKind<K extends SharedKind = SharedKind> = WireOf<Readers[K]>

/** What was shared, by its kind. */
export type Content =
  { [K in SharedKind]: { readonly kind: K } & ReturnType<Readers[K]> }[SharedKind] | WrittenPost
type WrittenPost = { readonly kind: 'weibo' } & ReturnType<typeof readWords>
export type ContentOf<K extends Content['kind']> = Extract<Content, { kind: K }>

type Asked = 'is_read' | 'fee_status' | 'is_auto_user' | 'fee_desc' | 'promotion_message' | 'read_count'
type Tipped = 'support_status' | 'is_support' | 'support_user' | 'support_count'
/** What its own page tells of who may read all of it, and of what it brings its author. */
const readTerms = (it: Wire<Asked | Tipped | 'set_price' | 'sns_status'>) => ({
  mayRead: number(it.is_read) === 1,
  isLocked: number(it.is_read) === 0,
  sale: ([undefined, 'over', 'open'] as const)[(number(it.fee_status) ?? -1) + 1],
  /** Some authors are only read by those who pay for all that they write. */
  isSoldAlone: it.is_auto_user !== 'Y',
  priceText: text(it.fee_desc),
  promise: text(it.promotion_message),
  readers: number(it.read_count) ?? 0,
  /** Its author sells tickets, and is known by how they have done. */
  isOfTipster: number(it.set_price) === 1,
  mayTip: number(it.support_status) === 1,
  hasTipped: number(it.is_support) === 1,
  /** Some of their names. */
  tippers: text(it.support_user),
  tipperCount: number(it.support_count) ?? 0,
  isDiscussed: number(it.sns_status) !== 0,
})

/** An article, a ticket, a match note, a group, a video or a post that somebody has published. */
export interface Shared extends Subject {
  /** Its kind as the servers write it: payments are known by that. */
  readonly type: string
  readonly owner: Author
  /** Told where an answer carries it, and of what many buy. */
  readonly time: string
  /** Nothing of it is shown otherwise. */
  readonly isOpen: boolean
  /** None for kinds that have no look of their own, and where the servers tell nothing. */
  readonly content: Content | undefined
  readonly isPaid: boolean
  readonly isBought: boolean
  readonly price: Price
  /** How a match note came out. */
  readonly hit: 'red' | 'black' | undefined
  readonly terms: ReturnType<typeof readTerms>
}

const HITS = [undefined, 'red', 'red', 'black'] as const

type Common = 'create_time' | 'id' | 'type' | 'is_open' | 'is_fee' | 'is_buy' | 'hit_status'
type Data = WireOfKind<'news'> &
  WireOfKind<'wager'> &
  WireOfKind<'match_note'> &
  WireOfKind<'group'> &
  WireOfKind<'link'> &
  WireOfKind<'image'>
export type SharedWire = Wire<Common> &
  WireOf<typeof readOwner> &
  WireOf<typeof readPrice> &
  WireOf<typeof readTerms> &
  WireOf<typeof readWords> & { readonly data?: Maybe<Data> }

function contentOf(it: SharedWire): Content | undefined {
  const kind = kindOf(it.type)
  // Posts hold themselves what the others hold in their data.
  if (kind === 'weibo') return { kind, ...readWords(it) }
  if (!kind || kind === 'relay') return undefined
  return one(it.data, data => ({ kind, ...readers[kind](data) }) as Content)
}

export const readShared = (it: SharedWire): Shared => ({
  id: text(it.id),
  kind: kindOf(it.type),
  type: text(it.type),
  owner: readOwner(it),
  time: text(it.create_time),
  isOpen: number(it.is_open) === 1,
  content: contentOf(it),
  isPaid: flag(it.is_fee),
  isBought: it.is_buy !== 'N',
  price: readPrice(it),
  hit: HITS[number(it.hit_status) ?? 0],
  terms: readTerms(it),
})
