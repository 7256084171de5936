/*
 * Reads the two replies behind the league tab: how both teams have done in the competition, and
 * the tables they stand in. Missing numbers count as 0, while missing seasons and conferences
 * without rows are left out. The rows of the tables are also what `chase` reckons with, by place,
 * name and games behind.
 */
import type { RankedSide } from '@/matches/competition/Ranks.vue'
import { findRank } from '@/matches/competition/rank'
import { list, number, one, text, type Many, type Maybe, type Wire, type WireOf } from '@/shell/requests/read'
import { askOfMatch, askPathOfMatch } from '../api'
import { rateBar, type Pair } from '../cards/card'

// ---- the league, and how the two teams have done in it ----

export type RankedWire = Wire<'win' | 'lose' | 'rank_cn'>
const readRanked = (it: RankedWire): RankedSide => ({
  ...findRank(text(it.rank_cn)),
  counts: { win: text(it.win), loss: text(it.lose) },
  isKnown: true,
})
/**
 * A side that is missing stays as undefined and keeps its place, so index 0 is the away team and 1
 * the home team.
 */
const readSeason = (it: Wire<'name'> & { away?: Maybe<RankedWire>; home?: Maybe<RankedWire> }) => ({
  name: text(it.name),
  sides: [one(it.away, readRanked), one(it.home, readRanked)],
})
type SeasonWire = Maybe<WireOf<typeof readSeason>>

type Counts = Maybe<Wire<'home' | 'home_total' | 'away' | 'away_total'>>
const readRates = (title: string, it: Counts): Pair => {
  // `one` merely unwraps the reply here. The `{}` lets the destructuring go on without one, and
  // both bars then stand at 0%. With figures, 7 of 12 gives 58%.
  const { away, away_total, home, home_total } = one(it, found => found) ?? {}
  return {
    title,
    bars: [
      rateBar('客队', 'blue', number(away) ?? 0, number(away_total) ?? 0),
      rateBar('主队', 'red', number(home) ?? 0, number(home_total) ?? 0),
    ],
  }
}
/**
 * `win` stands for high totals here and `lose` for low ones. Each has a total of its own, so the
 * two bars need not add up to 100%.
 */
const readTotals = (it: Maybe<Wire<'win' | 'win_total' | 'lose' | 'lose_total'>>): Pair => {
  const { win, win_total, lose, lose_total } = one(it, found => found) ?? {}
  return {
    title: '大小分率',
    bars: [
      rateBar('大分率', 'blue', number(win) ?? 0, number(win_total) ?? 0),
      rateBar('小分率', 'red', number(lose) ?? 0, number(lose_total) ?? 0),
    ],
  }
}
const readLeague = (it: {
  rank?: Maybe<
    Wire<'title'> & { compare?: Maybe<{ readonly [Season in 'cur' | 'pre' | 'for']?: SeasonWire }> }
  >
  feature?: Maybe<{ rf?: Counts; dx?: Parameters<typeof readTotals>[0]; sf?: Counts }>
}) => ({
  ranks: one(it.rank, ({ title, compare }) => {
    // `for` is a reserved word and cannot name a variable, hence `before`.
    const { cur, pre, for: before } = one(compare, found => found) ?? {}
    return {
      title: text(title),
      seasons: [cur, pre, before].flatMap(season => one(season, readSeason) ?? []),
    }
  }),
  /** How often the handicap was beaten, how the totals went, and who won. */
  features: one(it.feature, ({ rf, dx, sf }) => [
    readRates('赢盘率', rf),
    readTotals(dx),
    readRates('胜率', sf),
  ]),
})
export const getLeague = (matchId: string) =>
  askPathOfMatch('/basketball/history/feature/', matchId, readLeague)

// ---- its tables ----

type Listed = `own_${'home' | 'away'}` | `${'position' | 'matches' | 'win' | 'lose'}Total`
export type RowWire = Wire<Listed | 'name' | 'win_max' | 'lost_key' | 'totalWinRatio' | 'gb'>
/**
 * `own_away` is looked at before `own_home`; a row with neither mark has no side. The ratio comes
 * as a fraction: 0.617 becomes 62.
 */
const readRow = (it: RowWire) => ({
  place: number(it.positionTotal) ?? 0,
  name: text(it.name),
  /** One of the two teams of the match. */
  side:
    number(it.own_away) === 1 ? ('away' as const) : number(it.own_home) === 1 ? ('home' as const) : undefined,
  played: text(it.matchesTotal),
  won: text(it.winTotal),
  lost: text(it.loseTotal),
  /** Nobody has won, or lost, more. */
  hasWonMost: number(it.win_max) === 1,
  hasLostMost: number(it.lost_key) === 1,
  /** Percent. */
  ratio: Math.round((number(it.totalWinRatio) ?? 0) * 100),
  /** Games behind the first. */
  behind: number(it.gb) ?? 0,
})
export type Row = ReturnType<typeof readRow>

export interface RankTable {
  readonly title: string
  readonly note: string
  readonly rows: readonly Row[]
  readonly isConference: boolean
}
/**
 * These notes stand in where the reply has no `rank_desc`. Their 8 is `PLAYOFFS` from the chase
 * written out, so the two have to change together.
 */
const CONFERENCES = [
  { key: 'east', title: '东部排名', note: '东部前8名将进入季后赛' },
  { key: 'west', title: '西部排名', note: '西部前8名将进入季后赛' },
] as const

/** The conferences or, of a cup, the group. */
const readTables = (
  it: Wire<'rank_desc' | 'rule' | 'desc'> & {
    rank?: Maybe<{ readonly [Group in 'east' | 'west' | 'cup']?: Many<RowWire> }>
  },
) => {
  const lists = one(it.rank, found => found)
  const given = text(it.rank_desc)
  const conferences = CONFERENCES.map(({ key, title, note }): RankTable => ({
    title,
    note: given || note,
    rows: list(lists?.[key], readRow),
    isConference: true,
  })).filter(({ rows }) => rows.length)
  // There is no note to fall back on for a cup, so this one may be empty.
  const cup: RankTable = {
    title: '小组赛排名',
    note: given,
    rows: list(lists?.cup, readRow),
    isConference: false,
  }
  // Conferences win over the cup if the reply has both. The cup is taken only when it has rows and
  // no conference does; with no rows anywhere, `tables` is empty.
  return {
    tables: conferences.length || !cup.rows.length ? conferences : [cup],
    /** Markup. */
    rule: text(it.rule),
    description: text(it.desc),
  }
}
export const getTables = (matchId: string) => askOfMatch('mc.data.rank.getRank', matchId, readTables)
