import { callPath, user } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

export interface Author {
  user_id?: Numeric
  user_name: string
  user_avatar?: string
}

/** One of the community's experts. */
export interface Expert extends Author {
  /** Of ten readers in the last thirty days, how many have bought again. */
  repeat_buy_record: Numeric
  /** Hits in ten matches. */
  hit_record: Numeric
}
export const getExperts = () => callPath<readonly Expert[]>('/czhd/expert/getlist')

// ---- the front page ----

/** What the short lists at its head hold. */
export interface Leaders {
  swordsman: { user_name: string; home_name: string }
  tiger: { league_name: string; home_name: string; user_name: string }
  talent: { user_name: string; continue_hit: Numeric }
  news: { title: string }
  expert: { user_avatar?: string; user_name: string }
}
interface Ticket extends Author {
  entity_id: Numeric
  hit_num: Numeric
}
interface MatchesTicket extends Ticket {
  league_list: string
  match_count: Numeric
}
interface PoolsTicket extends Ticket {
  lottery_no: Numeric
  lottery_type_cn: string
}
/** What its sections hold. */
export interface Tips {
  confidence: Ticket &
    (
      | { entity_type: 'Match_Note'; home_name: string; away_name: string }
      | { entity_type: 'Lottery_Wager'; huibao: Numeric }
    )
  '2_1': MatchesTicket & { num: Numeric }
  hight: MatchesTicket & { huibao: Numeric }
  bonus: Omit<MatchesTicket, 'hit_num'> & { avg_return_rate: Numeric }
  expert: Expert
  news: Author & { entity_id: Numeric; title: string }
  '14_1': PoolsTicket
  '9_1': PoolsTicket
  single: PoolsTicket & { num: Numeric }
}
export type Head = {
  [T in keyof Leaders]: { type: T; logo?: string; list: readonly Leaders[T][] }
}[keyof Leaders]
export type Section = { [T in keyof Tips]: { type: T; list: readonly Tips[T][] } }[keyof Tips]

export interface FrontPage {
  head: readonly Head[]
  list: readonly Section[]
}
export const getFrontPage = () => callPath<FrontPage>('/czhd/home/index')

// ---- articles ----

export interface Article extends Author {
  entity_id: Numeric
  title: string
  thumbnail?: string
  count_read?: Numeric
  /** Yuan. */
  price?: Numeric
  /** The user has bought it. */
  is_paid?: boolean
}
export interface Tag {
  type: string
  title: string
}
export const getArticles = (type: string, page: number, limit: number) =>
  callPath<readonly Article[]>('/czhd/news/getlist', { type, page, limit, ...user() })
export const getTags = () => callPath<readonly Tag[]>('/czhd/news/gettaglist', user())

// ---- the whole lists ----

export interface NoteTip {
  entity_id: Numeric
  league_name: string
  home_name: string
  away_name: string
  /** How many have followed it. */
  count_buy?: Numeric
}
export interface TicketTip {
  entity_id: Numeric
  /** How many times the stake it may return. */
  huibao: Numeric
  lottery_type_cn: string
  /** Seconds until its sale ends. */
  last_time: Numeric
  pass_type_cn: string
  league_list?: string
  match_seq_count: Numeric
  count_buy?: Numeric
}
export interface PoolsTip {
  entity_id: Numeric
  wager_single_count: Numeric
  wager_double_count: Numeric
  /** Yuan, for one time. */
  wager_money: Numeric
  lottery_type_cn: string
  lottery_no: Numeric
}

/** An expert with his tips; the list decides which figures tell how good he is. */
export type ExpertTips<Tip, Figure extends string> = Author &
  Readonly<Record<Figure, Numeric>> & { list: readonly Tip[] }

export interface HotMatch {
  match_id: Numeric
  league_name: string
  home_name: string
  home_rank?: Numeric
  away_name: string
  away_rank?: Numeric
  /** How many have picked it. */
  renqi: Numeric
  list: readonly Forecast[]
}
/** A note on a hot match, and what its author is good at. */
export interface Forecast extends Author {
  entity_id: Numeric
  hit_rate_type: 'league' | 'home' | 'away'
  hit_rate: Numeric
}

export const getNotes = <R>(type: 'swordsman' | 'tiger' | 'talent') =>
  callPath<readonly R[]>('/czhd/note/getlist', { type })
export const getTickets = <R>(type: '2_1' | 'hight' | 'bonus' | '14_1' | 'single' | '9_1') =>
  callPath<readonly R[]>('/czhd/wager/getlist', { type })

/** A tip whose buyers get their money back if it fails. */
export type SureTip = Author & { hit_num: Numeric } & (
    ({ entity_type: 'Lottery_Wager' } & TicketTip) | ({ entity_type: 'Match_Note' } & NoteTip)
  )
export const getSureTips = (type: string, page: number, limit: number) =>
  callPath<readonly SureTip[]>('/czhd/confidence/getlist', { type, page, limit })
