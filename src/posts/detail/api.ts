import { callPath, envelope, type Reply } from '@/shell/requests/request'
import type { Flag, Numeric } from '@/shell/requests/values'
import { viewer } from '../api'

// ---- which page a post has ----

/** These operations say in `msg` why they refuse. */
function toldInMsg<T>(body: unknown): Reply<T> {
  const reply = envelope<T>(body)
  if (reply.ok || reply.code === undefined) return reply
  const { msg } = (body ?? {}) as { msg?: unknown }
  return { ...reply, code_str: typeof msg === 'string' ? msg : reply.code_str }
}
/** 1: the first post of a talk. 2 and 3: any other. */
export const getPostType = (id: Numeric) =>
  callPath<Numeric>('/sns/entity/getweibotype', { id }, { unwrap: toldInMsg })
/** The lottery of a shared ticket. */
export const getTicketType = (id: Numeric) =>
  callPath<string>('/sns/entity/getwagertype', { id }, { unwrap: toldInMsg })

// ---- who sells a ticket, and who has relayed something ----

/** Something that is told as "-" until there is enough to tell it by. */
type Known<T> = T | '-'
/** How the tickets that a user sells have done. */
export interface Tipster {
  /** Parts of his tickets, from 0 to 1, with how many they are counted over. */
  stable_ability?: Known<Numeric>
  stable_num?: Numeric
  '2_1_ability'?: Known<Numeric>
  '2_1_num'?: Numeric
  single_ability?: Known<Numeric>
  single_num?: Numeric
  serious_ability?: Known<Numeric>
  friendly_ability?: Known<Numeric>
  optimize_ability?: Known<Numeric>
  /** The last three months: how often he won 20 times the money, and the most that he got back. */
  hight_ability?: { num?: Known<Numeric>; highest_return?: Known<Numeric> }
}
export const getTipster = (user_id: Numeric) => callPath<Tipster>('/user/entity/getwagerscore', { user_id })

export interface Relayer {
  user_id: Numeric
  user_name: string
  user_avatar?: string
  /** Above 0: verified. */
  user_level?: Numeric
}
export const getRelayers = (type: string, id: Numeric, p: number, n: number) =>
  callPath<readonly Relayer[]>('/user/entity/relaypeople/', { id, type, p, n, ...viewer() })

// ---- an expert's forecasts ----

/** What each set of forecast numbers has done, by the set's name. */
type Sets = Readonly<Partial<Record<string, Numeric>>>
/** One issue; it may have a forecast to read. */
export interface Forecast extends Sets {
  lottery_no: string
  news_id?: string
  is_promote?: string
  /** "Y": some of the numbers were hit. "N": none. */
  is_prize?: string
  prize_level?: string
}
export interface ForecastRecord {
  user_id: Numeric
  user_name: string
  user_avatar?: string
  user_level?: Numeric
  user_relation?: Numeric
  create_time_str?: string
  /** What ten issues have brought. */
  prize: Numeric
  lottery_no: string
  news_id?: string
  is_promote?: string
  replay_info?: readonly Forecast[]
  replay_total?: Sets
}
export const getForecastRecord = (type: string, user_id: Numeric) =>
  callPath<ForecastRecord>('/user/news/replayDetail', { user_id, type, ...viewer() })

// ---- selling a note for less ----

/** Whether a note may be sold for less now, and at how many tenths of its price. */
export const getDiscount = (id: Numeric) =>
  callPath<{ rate?: Flag }>('/soccer/note/checkDiscountStatus', { id, ...viewer() })
export const setDiscount = (id: Numeric, rate: number) =>
  callPath<unknown>('/soccer/note/setDiscount', { id, rate, ...viewer() }, { fresh: true })
