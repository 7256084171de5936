/*
 * Asks the servers for a competition's ranks and features, for its table and for the way through a
 * knockout, and turns each reply into plain values for display. Each getter hands a reader to its
 * request; the readers are built from smaller ones, and the exported types are mostly derived from
 * them, so changing a reader changes what its users see. For a table, the chosen kind decides both
 * what is asked and which columns are built.
 */
import { list, number, one, text, type Many, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'
import { anyCode, askPath } from '@/shell/requests/request'
import type { Numeric } from '@/ui/numeric'
import { ask, readByResult, type ByResult } from '../api'
import type { Standing } from '../pieces/Standings.vue'
import type { RankedSide } from './Ranks.vue'
import { splitRank } from './rank'
import { zoneColour } from './zones'

/** "-" stands where there is no figure. */
export type RankedWire = Wire<'win' | 'draw' | 'lose' | 'rank_cn'>
/**
 * The three counts become texts first, so one test covers them all: "3", "-" and "" are known
 * because of the "3", while "-", "-" and "" are not.
 */
const readRanked = (it: RankedWire): RankedSide => {
  const counts = [it.win, it.draw, it.lose].map(text)
  const [win = '', draw = '', loss = ''] = counts
  return {
    ...splitRank(text(it.rank_cn)),
    counts: { win, draw, loss },
    isKnown: counts.some(count => count !== '-' && count !== ''),
  }
}
/**
 * `sides` holds the home team first and the away team second. A side without data keeps its place,
 * so the positions stay reliable.
 */
const readSeason = (it: Wire<'name'> & { home?: Maybe<RankedWire>; away?: Maybe<RankedWire> }) => ({
  name: text(it.name),
  sides: [one(it.home, readRanked), one(it.away, readRanked)],
})
type SeasonWire = Maybe<WireOf<typeof readSeason>>
/**
 * A season that is missing becomes an empty list and flatMap drops it, so `seasons` may hold fewer
 * than three, in the order cur, pre, for.
 */
const readRanks = (it: Maybe<Wire<'title'> & { readonly [Season in 'cur' | 'pre' | 'for']?: SeasonWire }>) =>
  one(it, ({ title, ...seasons }) => ({
    title: text(title),
    seasons: [seasons.cur, seasons.pre, seasons.for].flatMap(season => one(season, readSeason) ?? []),
  }))

/** What is usual in a competition. Of the counts, 3 are the home side's wins; the rates are percent. */
export type FeatureWire = Wire<
  | 'name'
  | 'endCount'
  | '3'
  | '1'
  | '0'
  | 'homeWinRate'
  | 'drawnRate'
  | 'awayWinRate'
  | `${'home' | 'away'}GoalRate`
>
/**
 * The counts are renamed from 3, 1 and 0 to home, draw and away. A missing rate becomes 0, so it
 * can't be told from a real rate of 0; the goals stay texts.
 */
const readFeature = (it: FeatureWire) => ({
  title: `${text(it.name)}已赛${text(it.endCount)}场`,
  counts: readByResult({ home: it[3], draw: it[1], away: it[0] }),
  rates: {
    home: number(it.homeWinRate) ?? 0,
    draw: number(it.drawnRate) ?? 0,
    away: number(it.awayWinRate) ?? 0,
  } satisfies ByResult<number>,
  /** In a match, of the home side and of the other one. */
  goals: [text(it.homeGoalRate), text(it.awayGoalRate)] as const,
})
export type Feature = ReturnType<typeof readFeature>

const readCompetition = (it: {
  rank?: Maybe<{ compare?: Parameters<typeof readRanks>[0] }>
  feature?: Many<FeatureWire>
}) => ({
  ranks: one(it.rank, ({ compare }) => readRanks(compare)),
  features: list(it.feature, readFeature),
})
export const getCompetition = (match_id: string) =>
  askPath('/soccer/match/feature/', { sport_id: 1, match_id }, readCompetition, { unwrap: anyCode })

// ---- its table ----

export type TableKind = 'total' | 'home' | 'away' | 'recent'
type Row =
  | 'isNow'
  | 'promotionColor'
  | `${'position' | 'win' | 'draw' | 'loss' | 'points'}Total`
  | 'participateName'
  | `goals${'For' | 'Against'}`
export type RowWire = Wire<Row>

/** 0: neither of the match's teams, 1 the home team, anything else the away team. */
const sideOf = (code = 0) => (code === 0 ? undefined : code === 1 ? 'home' : 'away')

/**
 * Heading and reader sit together, so a column can be moved or removed without the headings and
 * cells drifting apart.
 */
interface Column {
  head: string
  cell: (it: RowWire) => Numeric
}
const played: Column = {
  head: '已赛',
  // The servers' row type has no field for matches played, so they are added up. A missing count
  // adds 0: 5 wins, 2 draws and no losses given make 7. Each count is converted to a number first,
  // as adding texts would join them.
  cell: it =>
    [it.winTotal, it.drawTotal, it.lossTotal].reduce<number>(
      (sum, count) => sum + Math.trunc(number(count) ?? 0),
      0,
    ),
}
/**
 * The order here is the order of the cells in a row.
 */
const counts: readonly Column[] = [
  { head: '胜', cell: it => text(it.winTotal) },
  { head: '平', cell: it => text(it.drawTotal) },
  { head: '负', cell: it => text(it.lossTotal) },
  { head: '进', cell: it => text(it.goalsFor) },
  { head: '失', cell: it => text(it.goalsAgainst) },
  { head: '积分', cell: it => text(it.pointsTotal) },
]
/**
 * The table of recent matches goes without the column of matches played. Headings and rows both
 * get their columns from here, which keeps them equally long.
 */
const columnsOf = (kind: TableKind) => (kind === 'recent' ? counts : [played, ...counts])

/**
 * Takes the columns first and returns the reader for a single row, in the form that `list`
 * expects. `colour` is undefined for a name that the zones don't list, and `side` is undefined for
 * teams not in this match.
 */
const readRow =
  (columns: readonly Column[]) =>
  (it: RowWire): Standing => ({
    place: text(it.positionTotal),
    team: text(it.participateName),
    colour: zoneColour(text(it.promotionColor)),
    side: sideOf(number(it.isNow)),
    cells: columns.map(({ cell }) => cell(it)),
  })
const readZone = (it: Wire<'name' | 'color'>) => ({ name: text(it.name), colour: zoneColour(text(it.color)) })

/**
 * `kind` does two jobs: it is sent as `From` and it selects the columns. Both must be the same
 * kind, or the cells wouldn't fit the rows that come back.
 */
export const getTable = (matchId: string, kind: TableKind) =>
  ask(
    'mc.data.match.getRank',
    matchId,
    (it: Wire<'description'> & { TableList?: Many<RowWire>; promotion?: Many<WireOf<typeof readZone>> }) => ({
      heads: columnsOf(kind).map(({ head }) => head),
      rows: list(it.TableList, readRow(columnsOf(kind))),
      zones: list(it.promotion, readZone),
      /** Markup. */
      description: text(it.description),
    }),
    { From: kind },
  )

// ---- the way through a knockout ----

const readTie = (it: Wire<'roundName' | 'matchTime' | 'homeName' | 'awayName' | 'FT'>) => ({
  round: text(it.roundName),
  time: text(it.matchTime),
  home: text(it.homeName),
  away: text(it.awayName),
  /** Empty until it is over. */
  score: text(it.FT),
})
type Ties = Many<WireOf<typeof readTie>>
/**
 * Reads one group of ties. readRoute calls it for each group in `pre` and once more for `current`,
 * so its `ties` is a list of groups, not a flat list.
 */
const readTies = (it: Ties) => list(it, readTie)
/** The two ties that led to the present one come first. */
const readRoute = (it: Wire<'description'> & { schedule?: Maybe<{ current?: Ties; pre?: Many<Ties> }> }) => ({
  ties: one(it.schedule, ({ current, pre }) => [...list(pre, readTies), readTies(current)]) ?? [],
  /** Markup. */
  description: text(it.description),
})
export type Route = ReturnType<typeof readRoute>
export const getRoute = (matchId: string) => ask('mc.data.match.getmatchdata', matchId, readRoute)
