/*
 * Turns the radar answers into table cells: the matches of a list page, the review of past
 * bankers, and today's bankers. `readPicks` reads the first two from one answer, while
 * `getTodaysBankers` makes a request of its own. Tallies, past days and today's cells all run
 * through `kinds`, which keeps their columns in the same order. A kind without a match still gets
 * a cell, because a skipped one would shift those after it.
 */
import {
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askPath, envelope, user, type Reply } from '@/shell/requests/request'
import type { Edition } from '../catalogue'
import { NOT_BOUGHT } from '../rights'
import { first, index, matchCount, matchReader, percentText, type Cell } from './product'

// ---- the matches of a day, each with the one result to bet on ----

type Pick = Wire<'renqi_pro' | 'leida_exponent'> & { predict_option?: Many<Raw>; score_option?: Many<Raw> }
/**
 * The share must exceed this, and it is compared before rounding: 0.6 shows a plain "60%", while
 * 0.605 also shows "60%" but in red with the fire.
 */
const HOT = 0.6

/**
 * Returns three cells in the order of the product's `heads`: the suggested result with its scores,
 * the popularity, the index. `Object.values` takes the scores from an array or a keyed object
 * alike.
 */
export const readPick = matchReader((it: Pick): readonly Cell[] => {
  const isHot = (number(it.renqi_pro) ?? 0) > HOT
  return [
    {
      lines: [
        { text: first(it.predict_option) || '--', tone: 'red' },
        { text: Object.values(it.score_option || []).join(' '), tone: 'quiet' },
      ],
    },
    {
      lines: [{ text: percentText(it.renqi_pro), tone: isHot ? 'red' : 'ink' }],
      mark: isHot ? '火' : undefined,
    },
    { lines: [{ text: index(it.leida_exponent), tone: 'blue' }] },
  ]
})

// ---- the three of them that are bet on without a second choice ----

export const bankerNames = { redan: '热胆', niudan: '牛胆', bodan: '博胆' } as const
/**
 * The keys come in the order written above, so reordering `bankerNames` moves the columns of every
 * table here. They are also the field names in the answers.
 */
const kinds = Object.keys(bankerNames) as (keyof typeof bankerNames)[]
/** An empty list: no match was good enough. */
type PerKind<W> = { readonly [Kind in keyof typeof bankerNames]?: Maybe<W> }

/** What stands in one place of the table. */
export interface BankerCell {
  text: string
  note?: string
  isHit?: boolean
  /** The match that it is about. */
  matchId?: string
}
export interface BankerRow {
  name: string
  cells: readonly BankerCell[]
}

type Tally = Wire<'hit_rate' | 'num' | 'hit_num' | 'max_continue_hit'>
type Past = Wire<'match_id' | 'is_hit' | 'leida_exponent'>
interface Review {
  /**
   * `replay` holds tallies by kind, over seven days or ten pools periods; `replayList` holds one
   * entry per day or period.
   */
  replay?: Maybe<PerKind<{ cycle_7?: Maybe<Tally>; cycle_10?: Maybe<Tally> }>>
  replayList?: Many<PerKind<Past> & Wire<'run_date'>>
}

/** How they have done in the last days or pools periods, and which they were. */
const readReview = ({ replay, replayList }: Review, edition: Edition) => ({
  records: one(replay, it => readRecords(it, edition)) ?? [],
  past: list(replayList, readDay),
})
export type BankerReview = ReturnType<typeof readReview>

/**
 * Collects one tally per kind, then lays them out as two rows. A tally with rate 0.71, `num` 7 and
 * `hit_num` 5 gives "71%" with the note "7中5"; without a tally the cell is "--" and has no note.
 */
function readRecords(
  replay: NonNullable<Exclude<Review['replay'], '' | readonly never[]>>,
  edition: Edition,
) {
  // Either level may be absent, the kind or its cycle. `map` then leaves undefined in that place,
  // which keeps the other tallies in their columns.
  const tallies = kinds.map(kind =>
    one(replay[kind], it => one(edition ? it.cycle_10 : it.cycle_7, tally => tally)),
  )
  return [
    {
      name: edition ? '近10期命中' : '近7日命中',
      cells: tallies.map(tally => ({
        text: percentText(tally?.hit_rate, '--'),
        note: tally && `${text(tally.num)}中${text(tally.hit_num)}`,
        isHit: true,
      })),
    },
    { name: '最大连中', cells: tallies.map(tally => ({ text: text(tally?.max_continue_hit) || '--' })) },
  ]
}
/**
 * Whether `run_date` reads as a number tells the two forms apart: "2026-12-21" doesn't and becomes
 * "12-21", while "26185" becomes "第26185期".
 */
const readDay = (it: PerKind<Past> & Wire<'run_date'>): BankerRow => ({
  // "2026-12-21", or the number of a pools period.
  name: number(it.run_date) === undefined ? text(it.run_date).slice(5) : `第${text(it.run_date)}期`,
  cells: kinds.map(kind => one(it[kind], readPast) ?? { text: '无符合比赛' }),
})
/**
 * With an index of 4.2, `is_hit` 1 gives "中 | 4.2" and 0 gives "黑 | 4.2".
 */
function readPast(it: Past): BankerCell {
  const isHit = number(it.is_hit) !== 0
  return { text: `${isHit ? '中' : '黑'} | ${text(it.leida_exponent)}`, isHit, matchId: text(it.match_id) }
}

/**
 * The edition changes only the wording of the figures and the span of the review; the matches are
 * read the same way for both.
 */
export const readPicks = (
  info: {
    lottery_no?: Raw
    radar?: Many<WireOf<typeof readPick>>
    sandan?: Maybe<Review>
    head?: Maybe<Wire<'danqi_avg' | 'hot_count' | 'sandan_hit'>>
  },
  edition: Edition,
) => {
  // The empty object lets the figures be built without a head, each then showing "--".
  const head = one(info.head, it => it) ?? {}
  return {
    matches: list(info.radar, readPick),
    bankers: one(info.sandan, it => readReview(it, edition)),
    issue: text(info.lottery_no),
    figures: [
      { title: '平均', value: percentText(head.danqi_avg, '--'), note: edition ? '当期胆气' : '今日胆气' },
      { title: '热标', value: matchCount(head.hot_count), note: '热标胆场' },
      { title: edition ? '上期中' : '昨日中', value: matchCount(head.sandan_hit), note: '绝胜三胆' },
    ],
  }
}

// ---- today's ----

type Today = PerKind<Wire<'match_id' | 'team_name' | 'leida_exponent'>> & Wire<'lottery_no'>
/** Refused, but told as far as they may be seen. */
const ANSWERED = [0, -10002, NOT_BOUGHT]

export const getTodaysBankers = (type: Edition) =>
  askPath('/jingcai/radar/currentsandan', { type, ...user() }, readToday, { unwrap: unwrapToday })

/**
 * Runs before `readToday` and rewrites the accepted codes as a success, so that their `info` gets
 * read at all. Only `NOT_BOUGHT` sets `isHidden`.
 */
function unwrapToday(body: unknown): Reply<Today & { isHidden?: boolean }> {
  const reply = envelope<Today>(body)
  // Other codes, or none, pass through unchanged and remain failures for the caller.
  if (reply.code === undefined || !ANSWERED.includes(reply.code)) return reply as Reply<never>
  const isHidden = reply.code === NOT_BOUGHT
  // `Object` turns a missing `info` into an empty object. `isHidden` comes last so that no
  // received field of that name can replace it.
  return { ok: true, code: 0, code_str: '', info: { ...Object(reply.info), isHidden } }
}
const readToday = (it: Today & { isHidden?: boolean }) => ({
  issue: text(it.lottery_no),
  /** They must be paid for. */
  isHidden: it.isHidden ?? false,
  cells: kinds.map((kind): BankerCell => {
    // An array means that no match was good enough, which is told apart from a kind that is
    // missing and shows "--".
    if (Array.isArray(it[kind])) return { text: '无符合', note: '比赛' }
    return one(it[kind], readBanker) ?? { text: '--' }
  }),
})
/**
 * Three characters are kept of a team's name: "布里斯托" becomes "布里斯".
 */
const readBanker = (it: Wire<'match_id' | 'team_name' | 'leida_exponent'>) => ({
  text: text(it.team_name).slice(0, 3),
  note: text(it.leida_exponent),
  matchId: text(it.match_id),
})
