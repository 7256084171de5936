import type { Drums } from '@/lotteries/lotteries'
import { bare, callMethod, callPath, envelope, user, type Reply } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

// ---- trend charts ----

/** By zone, counted from 1: a list whose first entry has a cell for each number of the zone. */
export type ZoneCells = Readonly<Record<string, readonly (readonly Numeric[])[]>>
export interface TrendReply {
  /** The draws, the newest at the end. A drawn number is marked by a letter before it. */
  trend: readonly { p: Numeric; d: ZoneCells }[]
  /** The longest run, how often it was drawn, for how many draws it has been missing now, and at the most. */
  summary: readonly { d: ZoneCells }[]
}

/** An answer counts by the rows in it, whatever its code says. */
const withRows =
  <T extends object>(...lists: readonly (keyof T)[]) =>
  (body: unknown): Reply<T> => {
    const { info } = (body ?? {}) as { info?: T | null }
    const isThere = (list: keyof T) => Array.isArray(info?.[list]) && info[list].length > 0
    return info && lists.every(isThere) ? bare(info) : { ok: false, code: NaN, code_str: '', info }
  }

export const getTrend = (lotteryType: string, trendType: 'trend' | 'pnumtrend') =>
  callMethod<TrendReply>(
    'mc.data.chart.GetTrend',
    { lotteryType, queryCount: 50, trendType, order_by: 0 },
    { unwrap: withRows<TrendReply>('trend', 'summary') },
  )

// ---- numbers that experts rule out ----

/** In the first zone "fn" and "fn2", in the second "en" and "en2": one number, or two. */
export type KillType = 'fn' | 'fn2' | 'en' | 'en2'

export interface Killer {
  id: Numeric
  name: string
  /** How often he was right, in percent. */
  per: Numeric
  /** What he rules out for the coming draw. */
  num: Numeric | readonly Numeric[]
  /** How many times in a row he was right at the most, and is now. */
  max: Numeric
  end: Numeric
}
export const GET_KILLERS = 'mc.lottery.shahao.getkillnum'
export const getKillers = (lotterytype: Drums, killtype: KillType, querycount: number) =>
  callMethod<{ lotteryNo?: Numeric; list?: readonly Killer[] }>(GET_KILLERS, {
    lotterytype,
    killtype,
    querycount,
  })

/** "0" isn't decided yet, "1" was right, "2" was wrong. */
export type Check = Numeric
/** The kinds with one number and those with two were named by different people. */
export interface KilledDraw {
  id: Numeric
  LotteryResult?: string
  r?: string
  KillNum?: readonly Kill[]
  kn?: readonly Kill[]
}
export interface Kill {
  id: Numeric
  Num?: Numeric | readonly (readonly [Numeric, Check])[]
  n?: Numeric | readonly (readonly [Numeric, Check])[]
  Check?: Check
}
export interface KillReply {
  /** The coming draw. */
  lotteryNo: Numeric
  killData: readonly KilledDraw[]
  /** By the expert's id. */
  expertList?: Readonly<Record<string, string>>
  news?: Readonly<Record<string, { news_id?: Numeric; user_id?: Numeric }>>
}
export const getKills = (lotterytype: Drums, killtype: KillType, killid: Numeric) =>
  callMethod<KillReply>(
    'mc.lottery.shahao.getkillnumdetail',
    { lotterytype, killtype, killid, querycount: 25 },
    { unwrap: withRows<KillReply>('killData') },
  )

// ---- recommended lines ----

export interface Recommended {
  /** "01,05,12,20,27,33|09" */
  Num: string
  /** How often it won in past draws, in all and by prize level; and the best of those levels. */
  totalHit?: Numeric
  maxHit?: Numeric
  detail?: Readonly<Record<string, { history_hit?: Numeric }>>
}
interface Recommendation {
  lines: readonly Recommended[]
  /** Why there are none. */
  reason?: string
}
function withReason(body: unknown): Reply<Recommendation> {
  const reply = envelope<readonly Recommended[] | null>(body)
  const { extro } = body as { extro?: { title?: string; subtitle?: string } | null }
  if (!reply.ok) return reply
  return { ...reply, info: { lines: reply.info ?? [], reason: extro?.title && extro.subtitle } }
}
/** Lines that went through the servers' filters, or that hold no number that the experts rule out. */
export const getRecommended = (lotteryType: Drums, NumType: 'filter' | 'kill', Num: number) =>
  callMethod<Recommendation>(
    'mc.data.schedule.FilterModel',
    { lotteryType, NumType, Num },
    { unwrap: withReason },
  )

// ---- forecasters ----

export interface Forecaster {
  user_id: Numeric
  user_name: string
  zhanji: string
  /** His forecast for the coming draw; empty until it is published. */
  news_id?: Numeric | null
  is_promote?: string
}
export const getRanking = (type: Drums, yuce_type: string) =>
  callPath<{ lotteryNo?: Numeric; list?: readonly Forecaster[] }>('/user/news/replay', {
    type,
    yuce_type,
    ...user(),
  })
