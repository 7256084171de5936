/*
 * Turns the servers' answers about both teams' past into what the analysis tab shows. Each request
 * goes out with a reader, and the larger readers are put together from smaller ones, which settle
 * what stands in for a missing value: a zero, an empty text or undefined. `getPast` reads with the
 * same `readBlock` as `getHistory`, so a narrowed block can take the place of one from the first
 * answer. `getDigest` is asked without a type first, then with the types that this answer has
 * named.
 */
import {
  flag,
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
import { askMethod, askPath, channel } from '@/shell/requests/request'
import { ask, readByResult, type ByResult } from '../api'
import type { PastMatch } from '../pieces/PastMatches.vue'
import { resultOf, type Result } from '../pieces/results'

// ---- the past ----

export type PastOf = 'home' | 'away' | 'vs'

/** What came of the handicap. */
const OUTCOMES: Readonly<Record<string, Result>> = { 赢: 'win', 走: 'draw', '-': 'draw', 输: 'loss' }

type Sides = Maybe<Wire<'home' | 'away'>>
type Listed =
  'matchid' | 'lname' | 'date' | 'home' | 'away' | 'hRank' | 'aRank' | 'homegoal' | 'awaygoal' | 'panlu'
/** `bold` marks the side that the list is about, `color` tells how it went for that side. */
function readPast(it: Wire<Listed> & { bold?: Sides; color?: Sides }): PastMatch {
  // Only a side marked in `bold` gets a result; for the other one it stays undefined, whatever
  // `color` says of it.
  const side = (which: 'home' | 'away', rank: Raw) => ({
    name: text(it[which]),
    rank: text(rank),
    result: flag(one(it.bold, marks => marks[which]))
      ? resultOf(one(it.color, codes => codes[which]))
      : undefined,
  })
  const outcome = text(it.panlu)
  // A text that isn't in the table leaves `outcome` undefined below. "-" counts as a draw but is
  // still shown as "-".
  const result = OUTCOMES[outcome]
  return {
    id: text(it.matchid),
    league: text(it.lname),
    date: text(it.date),
    sides: [side('home', it.hRank), side('away', it.aRank)],
    score: `${text(it.homegoal)}-${text(it.awaygoal)}`,
    outcome: result && { text: outcome, result },
  }
}

/**
 * Here `home` stands for wins and `away` for losses, since the servers send both counts under the
 * names of a match's results. An empty text becomes "0" as well, which `??` would let through.
 */
const readCounts = (it: Maybe<WireOf<typeof readByResult>>) => {
  const { home, draw, away } = readByResult(one(it, found => found) ?? {})
  return { win: home || '0', draw: draw || '0', loss: away || '0' }
}
/** The matches of a side; its wins, draws and losses, and those on its own ground or away. */
const readBlock = (it: {
  info?: Many<WireOf<typeof readPast>>
  sum?: Maybe<WireOf<typeof readByResult>>
  mainSum?: Maybe<WireOf<typeof readByResult>>
}) => ({
  matches: list(it.info, readPast),
  counts: readCounts(it.sum),
  groundCounts: readCounts(it.mainSum),
})
export type PastBlock = ReturnType<typeof readBlock>
/**
 * What the servers send is derived from the reader's parameter, so a field added there is known
 * here too.
 */
export type PastBlockWire = WireOf<typeof readBlock>

// ---- what comes next ----

/** A match to come. */
export interface NextMatch {
  readonly league: string
  readonly date: string
  /** In the order in which their sport names them; the one that the list is about stands out. */
  readonly teams: readonly { readonly name: string; readonly isOwn: boolean }[]
  /** How long it is until then. */
  readonly gap: string
}
type Coming =
  'leagueName' | 'date' | `${'home' | 'away'}${'Id' | 'Name'}` | 'gapDay' | `${'home' | 'away'}_team_id`
export type NextWire = Wire<Coming>
/**
 * Takes the side first, so that what it returns can be handed to `list` as a reader.
 */
export const readNext =
  (side: 'home' | 'away') =>
  (it: NextWire): NextMatch => {
    // Without an id of its own the list marks neither team; otherwise a team whose id is empty too
    // would stand out.
    const own = text(it[`${side}_team_id`])
    const team = (name: Raw, id: Raw) => ({ name: text(name), isOwn: own !== '' && text(id) === own })
    return {
      league: text(it.leagueName),
      date: text(it.date),
      teams: [team(it.homeName, it.homeId), team(it.awayName, it.awayId)],
      gap: text(it.gapDay),
    }
  }
type Nexts = Maybe<{ info?: Many<NextWire> }>

/**
 * A side without a past stays undefined, while the matches to come are unwrapped from `info` and
 * read as lists.
 */
const readHistory = (
  it: { readonly [Of in PastOf]?: Maybe<PastBlockWire> } & { homefuture?: Nexts; awayfuture?: Nexts },
) => ({
  past: {
    home: one(it.home, readBlock),
    away: one(it.away, readBlock),
    vs: one(it.vs, readBlock),
  } satisfies Readonly<Record<PastOf, PastBlock | undefined>>,
  next: {
    home: list(
      one(it.homefuture, ({ info }) => info),
      readNext('home'),
    ),
    away: list(
      one(it.awayfuture, ({ info }) => info),
      readNext('away'),
    ),
  },
})
export const getHistory = (matchId: string) => ask('mc.score.history.gethistory', matchId, readHistory)

/** Which past matches are listed. */
export interface PastFilter {
  /** 0 any competition, 1 this one, 2 none but friendlies are left out. */
  league: '0' | '1' | '2'
  ground: 'all' | 'home' | 'away'
  count: '10' | '20' | '30'
}
/**
 * Translates the filter's names into the servers' own. All three are sent each time, also when
 * they stand at their defaults.
 */
export const getPast = (matchId: string, of: PastOf, { league, ground, count }: PastFilter) =>
  ask('mc.score.history.gethistorylist', matchId, readBlock, {
    Type: of,
    LeagueFilter: league,
    Filter: ground,
    Count: count,
  })

// ---- what the past comes to ----

/** Looked at as a whole, on the same grounds, against equal teams, or against the best ones. */
export type DigestType = 'all' | 'site' | 'home_grade' | 'away_grade'
/**
 * Names from the servers are looked up here, so one that the app doesn't know never passes for a
 * `DigestType`.
 */
const TYPES: readonly DigestType[] = ['all', 'site', 'home_grade', 'away_grade']
type DigestCounts = 'win' | 'draw' | 'lose' | 'win_goals' | 'lost_goals'
/**
 * Counts that are missing become 0, and the servers' `lose` becomes `loss` to fit `Result`. With
 * 12 goals won and 5 lost, `goals` reads "进12 失5".
 */
const readDigestSide = (it: Wire<'name'> & { list?: Maybe<Wire<DigestCounts>> }) => {
  const counts = one(it.list, found => found) ?? {}
  return {
    name: text(it.name),
    counts: {
      win: number(counts.win) ?? 0,
      draw: number(counts.draw) ?? 0,
      loss: number(counts.lose) ?? 0,
    } satisfies Readonly<Record<Result, number>>,
    goals: `进${number(counts.win_goals) ?? 0} 失${number(counts.lost_goals) ?? 0}`,
  }
}
export type DigestSide = ReturnType<typeof readDigestSide>
export type DigestSideWire = WireOf<typeof readDigestSide>
/**
 * A missing side is read from an empty record, so there are two sides in any case, the left one
 * first.
 */
const readDigest = (it: Wire<'title'> & { left?: Maybe<DigestSideWire>; right?: Maybe<DigestSideWire> }) => ({
  title: text(it.title),
  sides: [it.left, it.right].map(side => readDigestSide(one(side, found => found) ?? {})),
})
export type Digest = ReturnType<typeof readDigest>
/** Without a type, the first digest and which others there are. */
export const getDigest = (match_id: string, type: DigestType | '' = '') =>
  askPath(
    '/soccer/history/digest/',
    { sport_id: 1, match_id, type, ...channel() },
    (it: { type_list?: Many<Raw>; data?: Maybe<WireOf<typeof readDigest>> }) => ({
      types: list(it.type_list, name => TYPES.find(type => type === name)),
      digest: one(it.data, readDigest),
    }),
  )

// ---- one past match ----

type Three = readonly [string, string, string]
/**
 * The place in the tuple tells the meaning: home, draw, away. `readHandicap` has the boundary in
 * the middle instead.
 */
const readPrices = (it: Wire<'home' | 'draw' | 'away'>): Three => [
  text(it.home),
  text(it.draw),
  text(it.away),
]
const readHandicap = (it: Wire<'home' | 'boundaryCn' | 'away'>): Three => [
  text(it.home),
  text(it.boundaryCn),
  text(it.away),
]
/** At first, and at last. */
interface Movement {
  readonly start: Three | undefined
  readonly end: Three | undefined
}
/**
 * Start and end are read apart from each other, so either may be undefined while the other is
 * there.
 */
const readMovement = <W extends object>(
  it: Maybe<{ start?: Maybe<W>; end?: Maybe<W> }>,
  read: (it: W) => Three,
): Movement => {
  const { start, end } = one(it, found => found) ?? {}
  return { start: one(start, read), end: one(end, read) }
}

/**
 * Eight keys, from `home_ft` to `away_ap`; `score` below puts them together from a side and a
 * part.
 */
type Goals = `${'home' | 'away'}_${'ft' | 'ht' | 'ot' | 'ap'}`
const readCard = (
  it: Wire<'match_id' | 'home_name' | 'away_name' | 'league_name' | 'start_time_cn' | 'weather' | Goals> & {
    avg_odds?: Maybe<{ start?: Maybe<WireOf<typeof readPrices>>; end?: Maybe<WireOf<typeof readPrices>> }>
    ah?: Maybe<{ start?: Maybe<WireOf<typeof readHandicap>>; end?: Maybe<WireOf<typeof readHandicap>> }>
    /** By the results' codes. */
    trade?: Maybe<Wire<'3' | '1' | '0'>>
    profit?: Maybe<WireOf<typeof readByResult>>
  },
) => {
  // An answer without an id is no card, which is why `Card` has to strip undefined from the
  // reader's type.
  if (!text(it.match_id)) return undefined
  const score = (part: 'ft' | 'ht' | 'ot' | 'ap') => {
    const [home, away] = [number(it[`home_${part}`]), number(it[`away_${part}`])]
    // The home side decides whether there is a score. With -1 or nothing there it is empty; 2 at
    // home and nothing away gives "2-0".
    return home === undefined || home < 0 ? '' : `${home}-${away ?? 0}`
  }
  // Parts whose score is empty drop out further down: a half time of 1-0 without extra time or
  // penalties leaves just "半场 1-0".
  const parts = [
    ['半场', score('ht')],
    ['加时', score('ot')],
    ['点球', score('ap')],
  ] as const
  // Worked out from full time alone, so neither extra time nor penalties change it: 1-3 gives -2
  // and thus `away`, 1-1 gives `draw` even if penalties followed.
  const difference = (number(it.home_ft) ?? 0) - (number(it.away_ft) ?? 0)
  return {
    id: text(it.match_id),
    teams: [text(it.home_name), text(it.away_name)] as const,
    score: score('ft'),
    /** "半场 1-0" */
    parts: parts.flatMap(([name, goals]) => (goals ? `${name} ${goals}` : [])),
    result: (difference === 0 ? 'draw' : difference > 0 ? 'home' : 'away') as keyof ByResult,
    facts: [it.league_name, it.start_time_cn, it.weather].map(text).filter(Boolean).join(' '),
    /** The average of 99 bookmakers. */
    odds: readMovement(it.avg_odds, readPrices),
    handicap: readMovement(it.ah, readHandicap),
    /** How the bets were spread. */
    bets: one(it.trade, trade => readByResult({ home: trade[3], draw: trade[1], away: trade[0] })),
    /** What the exchange won or lost on each result. */
    profit: one(it.profit, readByResult),
  }
}
export type Card = NonNullable<ReturnType<typeof readCard>>
export const getCard = (match_id: string) =>
  askMethod('mc.data.match.getcard', { sport_id: 1, match_id }, readCard)
