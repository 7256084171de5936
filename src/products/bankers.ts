/*
 * Holds the shapes of the answers about single picks and about the three bankers of a day, and the
 * code that reads and shows them. getTodaysBankers asks for the bankers of one edition and has
 * readBankers turn the raw body into a reply that also covers users who haven't paid. pickCells is
 * separate from that path: it turns one match of the radar list into table cells.
 */
import { callPath, envelope, user, type Reply } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'
import type { Edition, ProductMatch } from './api'
import { percent, type Cell } from './product'
import { NOT_BOUGHT } from './rights'

/** A match with the one result to bet on. */
export interface SinglePick extends ProductMatch {
  /**
   * Only the first entry is shown, whereas the entries of score_option are all shown, joined by
   * spaces.
   */
  predict_option?: readonly string[]
  score_option?: readonly string[]
  renqi_pro?: Numeric
  leida_exponent?: Numeric
}

/** The three matches of a day that are bet on without a second choice. */
export const bankers = { redan: '热胆', niudan: '牛胆', bodan: '博胆' } as const
export type BankerKind = keyof typeof bankers
/** An empty list: no match was good enough. */
type PerBanker<T> = Readonly<Partial<Record<BankerKind, T | readonly never[]>>>

interface Tally {
  hit_rate: Numeric
  num: Numeric
  hit_num: Numeric
  max_continue_hit: Numeric
}
export interface PastBanker {
  match_id: Numeric
  is_hit: Numeric
  leida_exponent: Numeric
}
export type PastDay = PerBanker<PastBanker> & { run_date: string }
export interface BankerReview {
  /**
   * May be an empty array instead of a record, so a kind can be missing here, and either cycle
   * within a kind as well.
   */
  replay?: Readonly<Record<BankerKind, { cycle_7?: Tally; cycle_10?: Tally }>> | readonly never[]
  replayList?: readonly PastDay[]
}
export interface Picks {
  lottery_no?: string
  radar?: readonly SinglePick[]
  sandan?: BankerReview
  head?: { danqi_avg?: Numeric; hot_count?: Numeric; sandan_hit?: Numeric }
}

export interface Banker {
  match_id: Numeric
  team_name: string
  leida_exponent: Numeric
}
type TodaysBankers = PerBanker<Banker> & { lottery_no?: string }
/**
 * bankers can be filled even when isPaid is false, as whatever came with the refusal is passed on.
 */
export interface Today {
  isPaid: boolean
  bankers: TodaysBankers
}
/** Refused, but told as far as they may be seen. */
const ANSWERED = [0, -10002, NOT_BOUGHT]
export const getTodaysBankers = (type: Edition): Promise<Reply<Today>> =>
  callPath('/jingcai/radar/currentsandan', { type, ...user() }, { unwrap: readBankers })

/**
 * Refusals listed in ANSWERED come out as successes with code 0. A caller therefore can't tell
 * from the code that the product wasn't bought and has to look at isPaid.
 */
function readBankers(body: unknown): Reply<Today> {
  const reply = envelope<TodaysBankers | undefined>(body)
  // Any other code, or none at all, stays a failure: code and message are kept, and ok is set to
  // false.
  if (reply.code === undefined || !ANSWERED.includes(reply.code))
    return { ...reply, ok: false } as Reply<never>
  // Without info the bankers become an empty object, so that they can be looked up by kind without
  // a check.
  const info = { isPaid: reply.code !== NOT_BOUGHT, bankers: (reply.info ?? {}) as TodaysBankers }
  return { ok: true, code: 0, code_str: '', info }
}

export function pickCells({
  predict_option,
  score_option,
  renqi_pro,
  leida_exponent,
}: SinglePick): readonly Cell[] {
  // The share is a fraction: 0.65 is hot, 0.6 itself is not, and a missing one becomes NaN and
  // gets no mark.
  const isHot = Number(renqi_pro) > 0.6
  return [
    {
      lines: [
        { text: predict_option?.[0] ?? '--', tone: 'red' },
        { text: score_option?.join(' ') ?? '', tone: 'quiet' },
      ],
    },
    {
      lines: [{ text: percent(renqi_pro) ?? '-', tone: isHot ? 'red' : 'ink' }],
      mark: isHot ? '火' : undefined,
    },
    { lines: [{ text: Number(leida_exponent) ? (leida_exponent ?? '-') : '-', tone: 'blue' }] },
  ]
}
