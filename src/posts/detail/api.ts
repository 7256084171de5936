import { readAuthor } from '@/readers/author'
import { learnRelation } from '@/readers/relations'
import { groupedIn } from '@/rules/money'
import { askPath, bare, envelope, fresh, nothing } from '@/shell/requests/request'
import {
  idOf,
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
import { viewer } from '../api'
import type { Subject } from '../kinds'

// ---- who sells a ticket, and who has relayed something ----

type Ability = 'stable' | '2_1' | 'single' | 'serious' | 'friendly' | 'optimize'
/** How the tickets that a user sells have done; what there is too little of to tell is undefined. */
export const readTipster = (
  it: Wire<`${Ability}_ability` | `${'stable' | '2_1' | 'single'}_num`> & {
    hight_ability?: Maybe<Wire<'num' | 'highest_return'>>
  },
) => {
  const high = one(it.hight_ability, found => found) ?? {}
  return {
    /** Parts of his tickets, from 0 to 1, with how many they are counted over. */
    stable: number(it.stable_ability),
    stableOf: number(it.stable_num) ?? 0,
    doubles: number(it['2_1_ability']),
    doublesOf: number(it['2_1_num']) ?? 0,
    singles: number(it.single_ability),
    singlesOf: number(it.single_num) ?? 0,
    serious: number(it.serious_ability),
    friendly: number(it.friendly_ability),
    spread: number(it.optimize_ability),
    /** The last three months: how often he won 20 times the money, and the most that he got back. */
    longshots: number(high.num),
    highest: number(high.highest_return),
  }
}
export type Tipster = ReturnType<typeof readTipster>
export const getTipster = (user_id: string) => askPath('/user/entity/getwagerscore', { user_id }, readTipster)

export const getRelayers = ({ kind: type, id }: Subject, p: number, n: number) =>
  askPath(
    '/user/entity/relaypeople/',
    { id, type, p, n, ...viewer() },
    (it: Many<WireOf<typeof readAuthor>>) => list(it, readAuthor),
  )

// ---- an expert's forecasts ----

type ForecastWire = Wire<'lottery_no' | 'news_id' | 'is_promote'>
/** One issue; it may have a forecast to read. */
const readForecast = (it: ForecastWire) => ({
  issue: text(it.lottery_no),
  article: idOf(it.news_id),
  isPromoted: it.is_promote === 'Y',
})
/** What each set of forecast numbers has done, by the servers' names for the sets. */
type Sets = Readonly<Partial<Record<string, Raw>>>
/** One that is over: whether any of its numbers were hit is known, and what came of it. */
function readPast(it: ForecastWire & Wire<'is_prize' | 'prize_level'> & Sets) {
  if (it.is_prize !== 'Y' && it.is_prize !== 'N') return undefined
  const sets = it.is_prize === 'Y' ? readSets(it) : undefined
  return { ...readForecast(it), best: sets ? text(it.prize_level) : '-', sets }
}
const readSets = (it: Sets): Readonly<Partial<Record<string, string>>> =>
  Object.fromEntries(Object.entries(it).map(([name, value]) => [name, text(value)]))

function readForecaster(
  it: WireOf<typeof readAuthor> &
    ForecastWire &
    Wire<'user_relation' | 'create_time_str' | 'prize'> & {
      replay_info?: Many<WireOf<typeof readPast>>
      replay_total?: Maybe<Sets>
    },
) {
  const author = readAuthor(it)
  if (!author.id) return undefined
  learnRelation(author.id, it.user_relation)
  return {
    author,
    time: text(it.create_time_str),
    /** What ten issues have brought. */
    prize: groupedIn(text(it.prize)),
    next: readForecast(it),
    past: list(it.replay_info, readPast),
    total: one(it.replay_total, readSets) ?? {},
  }
}
export type ForecastRecord = NonNullable<ReturnType<typeof readForecaster>>
export const getForecastRecord = (type: string, user_id: string) =>
  askPath('/user/news/replayDetail', { user_id, type, ...viewer() }, readForecaster)

// ---- selling a note for less ----

/** At how many tenths of its price a note is sold, and why it may not be sold for less now. */
export const getDiscount = (id: string) =>
  askPath(
    '/soccer/note/checkDiscountStatus',
    { id, ...viewer() },
    (it: Wire<'rate' | 'refusal'>) => ({
      rate: number(it.rate),
      refusal: it.refusal === undefined ? undefined : text(it.refusal),
    }),
    {
      unwrap(body) {
        const { ok, code_str } = envelope(body)
        const { info } = (body ?? {}) as { info?: Wire<'rate'> | null }
        return bare({ rate: info?.rate, refusal: ok ? undefined : code_str })
      },
    },
  )
export const setDiscount = (id: string, rate: number) =>
  askPath('/soccer/note/setDiscount', { id, rate, ...viewer() }, nothing, fresh)
