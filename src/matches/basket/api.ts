/*
 * Asks for what is known of a basketball match and turns the raw replies into typed values. Two
 * helpers add the sport and the match to a request, one by path and one by method name; the
 * league's requests go through them as well. The head feeds the summary of BasketballMatch, the
 * comparison its rows. In the pairs of sides the away team goes first.
 */
import { match } from '@/readers/match'
import { number, one, text, type Maybe, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { anyCode, askMethod, askPath } from '@/shell/requests/request'
import { OVER } from '../api'
import type { Comparison } from '../ShownMatch'

type Params = Readonly<Record<string, string>>
/** What an operation of either interface knows of a basketball match. */
export const askPathOfMatch = <W, T>(
  address: string,
  match_id: string,
  read: (wire: W) => T,
  params: Params = {},
) => askPath<W, T>(address, { sport_id: 8, match_id, ...params }, read, { unwrap: anyCode })
/**
 * `params` are spread last, so a `SportId` or `MatchID` among them would win over these.
 */
export const askOfMatch = <W, T>(name: string, MatchID: string, read: (wire: W) => T, params: Params = {}) =>
  askMethod<W, T>(name, { SportId: 8, MatchID, ...params }, read, { unwrap: anyCode })

// ---- what stands over a match, whatever is shown of it ----

type Head =
  | `${'a' | 'h'}${'Name' | 'Rank'}`
  | `${'away' | 'home'}${'Id' | 'Price'}`
  | `${'Away' | 'Home'}Goals`
  | 'BeginTimeCn'
  | 'startTime'
  | 'LeagueCnName'
  | 'isMore'
  | 'Status'
/** There is none without teams. */
function readHead(it: Wire<Head>) {
  const game = match('basketball', {
    league: it.LeagueCnName,
    time: it.startTime,
    home: it.hName,
    away: it.aName,
    homeGoals: it.HomeGoals,
    awayGoals: it.AwayGoals,
  })
  // One name is enough for a head; both have to be empty for there to be none.
  if (!game.home && !game.away) return undefined
  // `away` and `home` replace the plain names that `...game` brings, so the spread has to come
  // first.
  return {
    ...game,
    /** What the teams are worth, in dollars, and their places. */
    away: { id: text(it.awayId), name: game.away, worth: text(it.awayPrice), rank: text(it.aRank) },
    home: { id: text(it.homeId), name: game.home, worth: text(it.homePrice), rank: text(it.hRank) },
    /** As it is shown: "12-22 23:30". */
    shortTime: text(it.BeginTimeCn),
    mayCompare: it.isMore === 'Y',
    hasBegun: number(it.Status) !== 0,
    isOver: number(it.Status) === OVER,
  }
}
export type BasketballHead = Exclude<ReturnType<typeof readHead>, undefined>
export const getHead = (matchId: string) => askOfMatch('mc.score.history.getMatchheadInfo', matchId, readHead)

/** Points by side and quarter; 5 is overtime. */
export type QuartersWire = Wire<`${'away' | 'home'}${1 | 2 | 3 | 4 | 5}`>
function readQuarters(it: QuartersWire): Comparison[] {
  // The keys are put together from side and number: quarter 3 reads `away3` and `home3`.
  const row = (name: string, quarter: 1 | 2 | 3 | 4 | 5) => ({
    name,
    sides: [text(it[`away${quarter}`]), text(it[`home${quarter}`])] as const,
  })
  // Both sides need a figure other than 0: 12 and 10 add a fifth row, 0 and 10 do not.
  const hasOvertime = Boolean(number(it.away5) && number(it.home5))
  return [
    row('第一节', 1),
    row('第二节', 2),
    row('第三节', 3),
    row('第四节', 4),
    ...(hasOvertime ? [row('加时赛', 5)] : []),
  ]
}
const readSeason = (it: Wire<'name' | 'away' | 'home'>): Comparison => ({
  name: text(it.name),
  sides: [text(it.away), text(it.home)],
})
/**
 * Quarters come first, then the title as a row without sides, then the seasons. A part that is
 * missing adds no row, so the list may be empty.
 */
const readComparison = (
  it: { title?: Raw; score?: Maybe<QuartersWire> } & {
    readonly [Season in 'cur' | 'pre' | 'for']?: Maybe<WireOf<typeof readSeason>>
  },
): readonly Comparison[] => [
  ...(one(it.score, readQuarters) ?? []),
  ...(text(it.title) ? [{ name: text(it.title) }] : []),
  ...[it.cur, it.pre, it.for].flatMap(season => one(season, readSeason) ?? []),
]
export const getComparison = (matchId: string) =>
  askPathOfMatch('/basketball/history/teamrank/', matchId, readComparison)
