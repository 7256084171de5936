import { callMethod, callPath, user, type Params } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'
import type { Filled } from '@/matches/api'
import type { ProductKey } from './product'

/** Asks one of the products, as the user who is logged in. */
const ask = <T>(product: ProductKey, operation: string, params: Params = {}) =>
  callPath<T>(`/soccer/${product}/${operation}`, { ...params, ...user() })

// ---- what the user holds, and what it costs ----

export interface Discount {
  /** "8.5" */
  discount: Numeric
  price: Numeric
  discount_price: Numeric
  /** Seconds, by the servers' clock. */
  end_time: Numeric
  now: Numeric
}
export interface Purchase {
  /** He may see it all: for this month or, where a match was named, for that match. */
  is_buy?: boolean | number
  /** "Fendri_Month", "Korrin_Match" */
  type?: string
  /** How many days it lasts; 0 ends today. */
  end_day?: Numeric
  month_price?: Numeric
  match_price?: Numeric
  month_discount?: Filled<Discount>
  match_discount?: Filled<Discount>
  /** The servers' clock, in seconds; only beside an analysis. */
  time?: Numeric
}
export const getPurchase = (product: ProductKey, MatchID: string) =>
  callMethod<Purchase>(`mc.data.${product}.ispay`, { ...(MatchID && { MatchID }), ...user() })
/** How many users have the product now. */
export const getBuyers = (product: ProductKey) => callMethod<Numeric>(`mc.data.${product}.getpaycount`)

// ---- the analyses of a match ----

/** Something that the product warns of. */
export interface Warning {
  type: string
  name: string
  /** "dp-mi" marks one whose match must be paid for. */
  class?: string
  show?: boolean | number
}
/** One analysis. What it found, `data_info`, depends on which it is. */
export interface Section<Data = unknown> {
  warning_info?: readonly Warning[]
  data_info?: Data & { /** How its warnings have come off lately. */ replay?: string }
}
export type Sections = Readonly<Partial<Record<string, Filled<Section>>>>
interface Reading<Data> {
  buy?: Purchase
  data?: Filled<Data>
}
export const getWarnings = (product: ProductKey, match_id: string) =>
  ask<readonly Warning[]>(product, 'getwarning/', { match_id })
export const getSection = (product: ProductKey, match_id: string, type: string) =>
  ask<Reading<Section>>(product, 'getdata', { match_id, type })
export const getSections = (product: ProductKey, match_id: string) =>
  ask<Reading<Sections>>(product, 'getdata', { match_id, type: 'all' })

// ---- matches with warnings ----

/** Which lottery's matches: 竞彩, 北京单场 or 足彩. */
export type Edition = '' | 'danchang' | 'zucai'
export interface Issue {
  value: string
  name: string
}
export const getIssues = (type: Edition) =>
  callPath<readonly Issue[]>('/jingcai/common/getHistoryNo/', { type })

/** A kind of warning, and how it has come off in the last three days. */
export interface WarningKind {
  type: string
  name: string
  /** How many matches have it. */
  count?: Numeric
  hit_rate?: string
  num?: Numeric
  hit_num?: Numeric
}
export interface WarnedMatch {
  match_id: Numeric
  serial_no: string
  league_name: string
  bet_time: string
  warningCount: Numeric
  host_name: string
  guest_name: string
  /** "-1" until there is a score. */
  host_goals: Numeric
  guest_goals: Numeric
  warning?: readonly Pick<Warning, 'name' | 'class'>[]
  /** The kinds of all its warnings. */
  warningType?: readonly string[]
  /** 1: the user has collected it. */
  is_preserve?: Numeric
}
export interface WarnedMatches {
  /** The leading kinds, those ranked by their success, and the others. */
  top_three?: readonly WarningKind[]
  rank1?: readonly WarningKind[]
  rank2?: readonly WarningKind[]
  list?: readonly WarnedMatch[]
}
export const getWarnedMatches = (product: ProductKey, type: Edition, lottery_no: string) =>
  ask<WarnedMatches>(product, 'getlist/', { type, lottery_no })

export const getCollection = (product: ProductKey, type: Edition) =>
  ask<readonly WarnedMatch[]>(product, 'preservelist/', { type })
export const getCollectedCount = (product: ProductKey, type: Edition) =>
  ask<Numeric>(product, 'preservecount/', { type })
export const setCollected = (product: ProductKey, match_id: Numeric, type: Edition, isOn: boolean) =>
  ask<unknown>(product, isOn ? 'preserve/' : 'unpreserve/', { match_id, type })

// ---- what is told of the product ----

/** By the analysis: how its warnings have come off. Markup. */
export const getRecords = (product: ProductKey) =>
  ask<Filled<Readonly<Partial<Record<string, string>>>>>(product, 'getreplay')

interface Score {
  home_name: string
  home_goals: Numeric
  away_goals: Numeric
  away_name: string
}
export interface Hit {
  warning_info: Pick<Warning, 'name' | 'class'>
  match_info: Score
}
export const getHits = (product: ProductKey) => ask<readonly Hit[]>(product, 'zorvik')

export interface Rule extends Pick<Warning, 'name' | 'class'> {
  condition: string
  source: string
  /** Markup. */
  replay?: string
  /** 1 the warning was right, 0 it was wrong. */
  matchs?: readonly (Score & { match_time: string; warning_hit?: unknown })[]
}
export interface RuleGroup {
  name: string
  list?: readonly Rule[]
}
export const getRules = (product: ProductKey) => ask<readonly RuleGroup[]>(product, 'replaylist')

// ---- what users say of it ----

export interface BoardMessage {
  UserAvatar?: string
  UserName: string
  AddTime: string
  MessageContent: string
  ReplyInfo?: Filled<{ UserName: string; MessageContent: string }>
}
/** The servers know a board by the odds that its product reads. */
export type BoardName = 'odds' | 'ah'
export const BOARD_PAGE = 20
export const getBoard = (board: BoardName, page: number) =>
  callMethod<readonly BoardMessage[]>(`mc.data.${board}.AnalyseCommentList`, { page, limit: BOARD_PAGE })
export const getBoardCount = (board: BoardName) => callMethod<Numeric>(`mc.data.${board}.AnalyseCommentCount`)
