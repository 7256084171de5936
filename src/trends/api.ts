import type { Drums, LotteryCode } from '@/lotteries/lotteries'
import type { Zone } from '@/numbers/play'
import { list, number, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { anyCode, askMethod, envelope, type Reply } from '@/shell/requests/request'
import { readTrend, type TrendWire } from './cells'
import { readKills, type KillsWire } from './kills'

/** The last draws of a lottery; there are always some. */
export const getTrend = (
  lotteryType: LotteryCode,
  trendType: 'trend' | 'pnumtrend',
  zones: readonly Zone[],
) =>
  askMethod(
    'mc.data.chart.GetTrend',
    { lotteryType, queryCount: 50, trendType, order_by: 0 },
    (it: TrendWire) => readTrend(it, zones),
    { unwrap: anyCode },
  )

// ---- numbers that experts rule out ----

/** In the first zone "fn" and "fn2", in the second "en" and "en2": one number, or two. */
export type KillType = 'fn' | 'fn2' | 'en' | 'en2'

const readKiller = (
  it: Wire<'id' | 'name' | 'image' | 'per' | 'max' | 'end'> & { readonly num?: Raw | readonly Raw[] },
) => ({
  id: text(it.id),
  name: text(it.name),
  /** Names one of the app's own portraits. */
  portrait: text(it.image),
  /** How often he was right, in percent. */
  accuracy: number(it.per) ?? 0,
  /** What he rules out for the coming draw. */
  numbers: [it.num].flat().map(text).filter(Boolean).slice(0, 2),
  /** How many times in a row he was right at the most, and is now. */
  longest: number(it.max) ?? 0,
  current: number(it.end) ?? 0,
})
export type Killer = ReturnType<typeof readKiller>

export const GET_KILLERS = 'mc.lottery.shahao.getkillnum'
export const getKillers = (lotterytype: Drums, killtype: KillType, querycount: number) =>
  askMethod(
    GET_KILLERS,
    { lotterytype, killtype, querycount },
    (it: Wire<'lotteryNo'> & { readonly list?: Many<WireOf<typeof readKiller>> }) => ({
      /** The coming draw. */
      issue: text(it.lotteryNo),
      experts: list(it.list, readKiller),
    }),
  )

export const getKills = (lotterytype: Drums, killtype: KillType, killid: string) =>
  askMethod(
    'mc.lottery.shahao.getkillnumdetail',
    { lotterytype, killtype, killid, querycount: 25 },
    (it: KillsWire) => readKills(it, lotterytype),
    { unwrap: anyCode },
  )

// ---- recommended lines ----

type LevelsWire = Readonly<Partial<Record<string, Wire<'history_hit'> | null>>>
const readRecommended = (
  it: Wire<'Num' | 'totalHit' | 'maxHit'> & { readonly detail?: LevelsWire | null },
) => ({
  /** "01,05,12,20,27,33|09" */
  numbers: text(it.Num),
  /** How often it won in past draws, in all and by prize level, and the best of those levels. */
  wins: number(it.totalHit) ?? 0,
  best: number(it.maxHit),
  levels: Object.entries(it.detail ?? {})
    .map(([level, won]) => ({ level: Number(level), times: number(won?.history_hit) ?? 0 }))
    .filter(({ times }) => times > 0),
})
export type Recommended = ReturnType<typeof readRecommended>

interface Recommendation {
  readonly lines?: Many<WireOf<typeof readRecommended>>
  readonly title?: Raw
  readonly subtitle?: Raw
}
function withReason(body: unknown): Reply<Recommendation> {
  const reply = envelope<Recommendation['lines']>(body)
  const { extro } = body as { extro?: Wire<'title' | 'subtitle'> | null }
  return reply.ok ? { ...reply, info: { ...extro, lines: reply.info } } : reply
}
/** Lines that went through the servers' filters, or that hold no number that the experts rule out. */
export const getRecommended = (lotteryType: Drums, NumType: 'filter' | 'kill', Num: number) =>
  askMethod(
    'mc.data.schedule.FilterModel',
    { lotteryType, NumType, Num },
    (it: Recommendation) => ({
      lines: list(it.lines, readRecommended).filter(({ numbers }) => numbers),
      /** Why there are none. */
      reason: it.title ? text(it.subtitle) : '',
    }),
    { unwrap: withReason },
  )
