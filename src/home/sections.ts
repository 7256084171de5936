import { readAuthor, readPerson } from '@/readers/author'
import { readPrice } from '@/readers/price'
import {
  byType,
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'

type AuthorWire = WireOf<typeof readAuthor>

const readTalk = (
  it: Wire<'weibo_id' | 'title'> & { readonly bounty?: Maybe<Wire<'status' | 'target' | 'price'>> },
) => ({
  id: text(it.weibo_id),
  title: text(it.title),
  bounty: one(it.bounty, ({ status, target, price }) => ({
    isOpen: flag(status),
    /** Anybody may win it; otherwise only those who follow who gives it. */
    isPublic: flag(target),
    /** Yuan. */
    amount: number(price),
  })),
})

/** Whoever has bought it often gets his money back if it fails. */
const isPromised = (it: Wire<'promotion_type'>) => it.promotion_type === 'fans_rebate'

const readCheapNote = (
  it: Omit<WireOf<typeof readPrice>, 'fee'> &
    Wire<'note_id' | 'home_name' | 'away_name' | 'match_time' | 'price'>,
) => ({
  id: text(it.note_id),
  home: text(it.home_name),
  away: text(it.away_name),
  time: text(it.match_time),
  isPromised: isPromised(it),
  price: readPrice({ ...it, fee: it.price }),
})

const readLuckyNote = (
  it: AuthorWire &
    Wire<
      | 'note_id'
      | 'home_name'
      | 'away_name'
      | 'lately_m_n'
      | 'user_luck'
      | 'time'
      | 'promotion_type'
      | 'original_price'
      | 'price'
      | 'count_buy'
    >,
) => ({
  id: text(it.note_id),
  author: readAuthor(it),
  home: text(it.home_name),
  away: text(it.away_name),
  time: text(it.time),
  /** How he did of late: "近10中8". */
  record: text(it.lately_m_n),
  /** Percent; empty where nothing is told of it. */
  luck: text(it.user_luck),
  price: readPrice({
    fee: it.price,
    original_fee: it.original_price,
    promotion_type: it.promotion_type,
    count_buy: it.count_buy,
  }),
})

const readForecast = (
  it: AuthorWire & Wire<'news_id' | 'type' | 'zhanji' | 'is_promote' | 'title' | 'price'>,
) => ({
  /** Empty when he has no new forecast. */
  id: text(it.news_id),
  lottery: text(it.type),
  author: readAuthor(it),
  record: text(it.zhanji),
  isPromoted: flag(it.is_promote),
  title: text(it.title),
  /** Yuan. */
  price: number(it.price) ?? 0,
})

const readTile = (it: Wire<'type' | 'title'>) => ({ key: text(it.type), title: text(it.title) })

const readExpert = (it: WireOf<typeof readPerson> & Wire<'avatar' | 'fans_num'>) => ({
  ...readPerson(it),
  picture: text(it.avatar),
  followers: text(it.fans_num),
})

const readTicket = (
  it: AuthorWire &
    Wire<
      | 'id'
      | 'promotion_type'
      | 'lottery_name'
      | 'match_count'
      | 'pass_type'
      | 'wager_count'
      | 'return'
      | 'price'
    >,
) => ({
  id: text(it.id),
  author: readAuthor(it),
  lottery: text(it.lottery_name),
  isPromised: isPromised(it),
  content: `${text(it.match_count)}场比赛 ${text(it.pass_type)} 共${text(it.wager_count)}注`,
  /** How many times the stake it may return. */
  gain: text(it.return),
  // Tickets are priced in fen.
  price: readPrice({ fee: (number(it.price) ?? 0) / 100, promotion_type: it.promotion_type }),
})

const readArticle = (it: Wire<'id' | 'title' | 'img' | 'count_like'>) => ({
  id: text(it.id),
  title: text(it.title),
  picture: text(it.img),
  likes: number(it.count_like) ?? 0,
})

const readMatchNote = (it: Wire<'id' | 'match_id' | 'title' | 'time_str' | 'user_name' | 'content'>) => ({
  id: text(it.id),
  matchId: text(it.match_id),
  title: text(it.title),
  time: text(it.time_str),
  author: text(it.user_name),
  content: text(it.content),
})

const section =
  <W, T>(read: (wire: W) => T) =>
  (it: Wire<'id' | 'title' | 'is_more'> & { readonly list?: Many<W> }) => ({
    id: text(it.id),
    title: text(it.title),
    hasMore: flag(it.is_more),
    list: list(it.list, read),
  })
/** Nothing for a type that the app doesn't know. */
export const readSection = byType({
  hot_topic: section(readTalk),
  lucky: section(readLuckyNote),
  you_note: section(readLuckyNote),
  discount_region: section(readCheapNote),
  num_decision: section(readForecast),
  decision: section(readTile),
  user: section(readExpert),
  wager: section(readTicket),
  news: section(readArticle),
  match_note: section(readMatchNote),
})
export type SectionWire = WireOf<typeof readSection>
/** A part of the home page below the grid; the servers say which there are, and in which order. */
export type Section = NonNullable<ReturnType<typeof readSection>>
export type SectionOf<T extends Section['type']> = Extract<Section, { type: T }>
export type ItemOf<T extends Section['type']> = SectionOf<T>['list'][number]

// ---- which of them are shown, and how ----

/** What decides which sections the home page may show. */
export interface Mode {
  hasStores: boolean
  isReduced: boolean
}

const always = () => true
const withStores = ({ hasStores }: Mode) => hasStores
const notReduced = ({ isReduced }: Mode) => !isReduced
const both = (mode: Mode) => withStores(mode) && notReduced(mode)
const RULES: Readonly<Record<Section['type'], (mode: Mode) => boolean>> = {
  hot_topic: withStores,
  lucky: always,
  you_note: always,
  num_decision: notReduced,
  discount_region: notReduced,
  decision: both,
  user: withStores,
  wager: both,
  news: always,
  match_note: always,
}

const TABS = ['lucky', 'you_note', 'num_decision', 'discount_region'] as const
export type TabSection = SectionOf<(typeof TABS)[number]>
const isTab = (section: Section): section is TabSection => TABS.some(type => type === section.type)

/** One block of the page: a section of its own, or the box whose tabs gather several. */
export type Block = Exclude<Section, TabSection> | { type: 'tabs'; id: 'tabs'; list: readonly TabSection[] }

/** The blocks in the order of the sections; the box stands where the first of its sections does. */
export function toBlocks(sections: readonly Section[], mode: Mode): readonly Block[] {
  const shown = sections.filter(({ type }) => RULES[type](mode))
  const tabs = shown.filter(isTab)
  return shown.flatMap((section): readonly Block[] => {
    if (!isTab(section)) return [section]
    return section === tabs[0] ? [{ type: 'tabs', id: 'tabs', list: tabs }] : []
  })
}

/** The tab that the box opens on: the cheap notes unless there are none, or else the first. */
export function firstTab(tabs: readonly TabSection[], { isReduced }: Mode): number {
  const isSoldOut = tabs.some(({ type, list }) => type === 'discount_region' && list.length === 0)
  const wanted = isReduced ? 'you_note' : isSoldOut ? 'num_decision' : 'discount_region'
  return Math.max(
    tabs.findIndex(({ type }) => type === wanted),
    0,
  )
}
