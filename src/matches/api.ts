import { kindOf, type Subject } from '@/posts/kinds'
import { match } from '@/readers/match'
import { number, one, text, type Maybe, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { anyCode, askMethod, askPath } from '@/shell/requests/request'
import type { Comparison } from './ShownMatch'

/** Asks what an operation knows of a football match. */
export const ask = <W, T>(
  name: string,
  MatchID: string,
  read: (wire: W) => T,
  params: Readonly<Record<string, string>> = {},
) => askMethod<W, T>(name, { SportId: 1, MatchID, ...params }, read, { unwrap: anyCode })

/** Of the three results, how often each has come about; or something else that each of them has. */
export type ByResult<T = string> = Readonly<Record<'home' | 'draw' | 'away', T>>
export const readByResult = (it: Wire<'home' | 'draw' | 'away'>): ByResult => ({
  home: text(it.home),
  draw: text(it.draw),
  away: text(it.away),
})

/** The community post that explains something. */
export const readHelp = (it: Wire<'entity_id' | 'entity_type'>): Subject => ({
  id: text(it.entity_id),
  kind: kindOf(it.entity_type),
})

// ---- what stands over a match, whatever is shown of it ----

/** What a match counts for. */
export type Matter = 'league' | 'knockout' | 'friendly'
const MATTERS: readonly Matter[] = ['league', 'knockout']

/** How far a match is: 0 before it, 2 after it. */
export const OVER = 2

type Keys = `${'round' | 'league' | 'season' | 'group' | 'stage'}Id`
type Head =
  | `${'h' | 'a'}${'Name' | 'Rank'}`
  | `${'home' | 'away'}Prize`
  | `${'Home' | 'Away'}${'' | 'Ot'}Goals`
  | 'BeginTime'
  | 'startTime'
  | 'LeagueCnName'
  | 'fixtureName'
  | 'TurnName'
  | 'isLeague'
  | 'isJinji'
  | 'temperature'
  | 'Status'
  | 'EventId'
  | Keys

/** There is none without teams. */
function readHead(it: Wire<Head>) {
  const game = match('football', {
    league: it.LeagueCnName,
    time: it.startTime,
    home: it.hName,
    away: it.aName,
    homeGoals: it.HomeGoals,
    awayGoals: it.AwayGoals,
  })
  if (!game.home && !game.away) return undefined
  const competition = text(it.fixtureName) || game.league
  return {
    ...game,
    /** What the teams are worth, in euros, and their places. */
    home: { name: game.home, worth: text(it.homePrize), rank: text(it.hRank) },
    away: { name: game.away, worth: text(it.awayPrize), rank: text(it.aRank) },
    overtime: match('football', { homeGoals: it.HomeOtGoals, awayGoals: it.AwayOtGoals }).goals,
    /** As it is shown: "12-22 23:30". */
    shortTime: text(it.BeginTime),
    weather: text(it.temperature),
    hasBegun: number(it.Status) !== 0,
    isOver: number(it.Status) === OVER,
    /** What it is known by when odds are meant. */
    eventId: text(it.EventId),
    matter: MATTERS[number(it.isJinji) ?? 0] ?? 'friendly',
    competition,
    turn: text(it.TurnName),
    /** Its round, if that has a page. */
    round:
      it.isLeague === 'Y'
        ? {
            league: competition,
            name: text(it.TurnName),
            key: {
              league_id: text(it.leagueId),
              season_id: text(it.seasonId),
              group_id: text(it.groupId),
              stage_id: text(it.stageId),
              round_id: text(it.roundId),
            },
          }
        : undefined,
  }
}
export type FootballHead = Exclude<ReturnType<typeof readHead>, undefined>
export const getHead = (MatchID: string) => ask('mc.score.history.getMatchheadInfo', MatchID, readHead)

const readRank = (it: Maybe<Wire<'rank_cn'>>) => text(one(it, ({ rank_cn }) => rank_cn))
const readSeason = (it: Wire<'name'> & { readonly [Side in 'home' | 'away']?: Maybe<Wire<'rank_cn'>> }) => ({
  name: text(it.name),
  sides: [readRank(it.home), readRank(it.away)] as const,
})
type SeasonWire = Maybe<WireOf<typeof readSeason>>
const readComparison = (it: {
  fifa?: Maybe<Wire<'home' | 'name' | 'away'>>
  compare?: Maybe<{ readonly title?: Raw } & { readonly [Season in 'cur' | 'pre' | 'for']?: SeasonWire }>
}): readonly Comparison[] => [
  ...(one(it.fifa, ({ name, home, away }) => [
    { name: text(name), sides: [text(home), text(away)] as const },
  ]) ?? []),
  ...(one(it.compare, ({ title, ...seasons }) => [
    { name: text(title) },
    ...[seasons.cur, seasons.pre, seasons.for].flatMap(season => one(season, readSeason) ?? []),
  ]) ?? []),
]
export const getComparison = (match_id: string) =>
  askPath('/soccer/history/matchteamrank/', { sport_id: 1, match_id }, readComparison)
