import { readPosts } from '@/posts/post'
import { askPath, bare, callMethod, callPath, channel, source, user } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

type Flag = 'Y' | 'N'
/** One lottery of the entry grid. */
export interface GridCell {
  /** Entry code, or "MORE". */
  name: string
  name_cn: string
  /** Matches on sale. */
  match_num?: Numeric
  /** Jackpot in yuan. */
  pool?: Numeric
}

export interface HomeConfig {
  livecenter_status?: Numeric
  showAds?: Numeric
  ruvo?: { switch: Flag; url: string }
  ios_info?: { partner?: Numeric }
  isFastScroll?: boolean
  /** A line above the entry grid, with markup. */
  deputeDesc?: string
  /** The third element is the entry grid. */
  lottery_info?: readonly [unknown, unknown, (readonly GridCell[])?]
}
export const getHomeConfig = () =>
  callMethod<HomeConfig>('mc.activities.home.homepage', source(), { quiet: true })

/** What a banner may hold; which of it depends on its type. */
export interface BannerRecord {
  /** 2: a card of text instead of a picture. */
  show_type?: Numeric
  pic?: string
  /** A web address, or the key of a data product. */
  url?: string
  /** Leads to an entry of the app where there is no address. */
  name?: string
  name_cn?: string
  desc?: string | readonly string[]
  subject?: string
  /** A draw: red balls and blue balls joined by "|", each by ",". */
  LotteryNo?: Numeric
  LotteryResult?: string
  NowEndtimeCn?: string
  NowPoolCn?: string
}
export interface NoteBanner {
  note_id: Numeric
  user_id: Numeric
  user_type: string
  max_continue_hit: Numeric
  home_name: string
}
export interface BetBanner {
  lotteryTypeCn: string
  goodMoney: Numeric
  prize: Numeric
  net_prize: Numeric
}
/** The banners' contents by type; three types have places of their own. */
export type BannerList = Readonly<Record<string, BannerRecord | undefined>> & {
  readonly 0?: NoteBanner
  readonly admybet?: readonly BetBanner[]
  /** Of the user's latest bets: 2 there are some, 1 there are none; anything else for guests. */
  readonly state?: Numeric
}

interface PaidItem {
  user_avatar: string
  title: string
  price: Numeric
  entity_id: Numeric
}
/** What stands in the middle of the entry grid. */
export type HotInfo =
  | { type: 'game'; info: { url: string; pic: string; nameCn: string } }
  | { type: 'match'; info: { HomeName: string; AwayName: string } }
  | { type: 'wager'; info: { id: Numeric; avatar: string; UserName: string; return: Numeric } }
  | { type: 'user'; info: { avatar: string; UserName: string } }
  | { type: 'fee'; info: PaidItem & { entity_type: 'news' | 'wager' } }
  | {
      type: 'fee'
      info: PaidItem & { entity_type: 'match_note'; entity_data: { home_name: string; away_name: string } }
    }

export interface Banners {
  /** The types in the order of the slides. */
  typelist: readonly string[]
  list: BannerList
  hotInfo?: HotInfo
}
/** All banners, or the newest contents of one. */
export const getBanners = (type = '') =>
  callMethod<Banners>('mc.activities.sys.getads', { type }, { quiet: true })

export interface Notice {
  id: Numeric
  title: string
}
interface Author {
  user_id: Numeric
  user_name: string
  user_avatar: string
}

export interface Talk {
  weibo_id: Numeric
  title: string
  bounty?: { status: Numeric; target: Numeric; price: Numeric }
}
export interface CheapNote {
  note_id: Numeric
  home_name: string
  away_name: string
  match_time: string
  price: Numeric
  promotion_type?: string
  original_fee?: Numeric
  is_vip?: Flag
  count_buy?: Numeric
  discount_end_time?: Numeric
}
export interface LuckyNote extends Author {
  note_id: Numeric
  home_name: string
  away_name: string
  lately_m_n?: string
  user_luck?: Numeric
  count_buy?: Numeric
  time?: string
  promotion_type?: string
  original_price?: Numeric
  price?: Numeric
}
export interface Forecast extends Author {
  /** None when he has no new forecast. */
  news_id?: Numeric
  /** The lottery. */
  type: string
  zhanji: string
  is_promote?: Flag
  title: string
  price?: Numeric
}
export interface ProductTile {
  type: string
  title: string
}
export interface Expert {
  user_id: Numeric
  user_name: string
  avatar: string
  fans_num: Numeric
  user_level?: Numeric
  /** Of the user to him: 0 none, 1 follows, 2 both follow. */
  relation: Numeric
}
export interface SharedTicket extends Author {
  id: Numeric
  promotion_type?: string
  lottery_name: string
  match_count: Numeric
  pass_type: string
  wager_count: Numeric
  return: Numeric
  /** In fen. */
  price?: Numeric
}
export interface Article {
  id: Numeric
  title: string
  img: string
  count_like?: Numeric
}
export interface MatchNote {
  id: Numeric
  match_id: Numeric
  title: string
  time_str: string
  user_name: string
  content: string
}

interface Lists {
  hot_topic: Talk
  lucky: LuckyNote
  you_note: LuckyNote
  discount_region: CheapNote
  num_decision: Forecast
  decision: ProductTile
  user: Expert
  wager: SharedTicket
  news: Article
  match_note: MatchNote
}
export type SectionType = keyof Lists
export type SectionOf<T extends SectionType> = {
  [K in T]: { type: K; id: Numeric; title: string; is_more?: Flag; list: readonly Lists[K][] }
}[T]
/** A part of the home page below the grid; the servers say which there are, and in which order. */
export type Section = SectionOf<SectionType>

export interface Recommendations {
  notice?: readonly Notice[]
  recommend?: readonly Section[]
}
export const getRecommendations = () =>
  callPath<Recommendations>('/sns/home/recommend/', { ...source(), ...user() }, { quiet: true })

export interface LotteryPlay {
  /** Entry code. */
  name: string
  nameCn: string
}
/** What the page of all lotteries says of one. */
export interface Lottery extends LotteryPlay {
  prizeRate: Numeric
  maxPrize: Numeric
  sublist: readonly LotteryPlay[]
  desc: string
}
/** The list counts, whatever the answer's code. */
export const getLotteries = () =>
  callPath<readonly Lottery[]>(
    '/lottery/data/',
    {},
    { unwrap: body => bare((body as { info: Lottery[] }).info) },
  )

export interface NewsItem {
  entity_id: Numeric
  thumbnail?: string
  title: string
  brief?: string
}
/** Articles under one tag. */
export const getNews = (tag_id: string, page: number, limit: number) =>
  callPath<readonly NewsItem[]>('/sns/home/getnewslist', { tag_id, page, limit, ...user() })

/** A part of the community that has a list of its own. */
export interface Module {
  id: Numeric
  title: string
  /** What is in it. */
  type: string
}
/** The list counts, whatever the answer's code. */
export const getModules = () =>
  callPath<readonly Module[] | undefined>(
    '/sns/entity/modulelist/',
    {},
    { unwrap: body => bare((body as { info?: Module[] }).info) },
  )
export const getModuleItems = ({ id, type }: Module, p: number, n: number) =>
  askPath('/sns/entity/recommendlist/', { id, type, p, n, ...channel(), ...user() }, readPosts)
