/*
 * Reads the past and coming games of both teams, and digests of how they did against the
 * bookmakers' lines. getGames brings the blocks of all three lists at once, and getFilteredGames
 * reads a single narrowed block through the same readBlock, so GameList can treat both alike. The
 * digests are separate requests whose replies become cards right away.
 */
import { readNext, type NextWire, type PastFilter, type PastOf } from '@/matches/analysis/api'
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
import { askPath, channel } from '@/shell/requests/request'
import { askOfMatch, askPathOfMatch } from '../api'
import { rateBar, type Card } from '../cards/card'

type Sides = Wire<'away' | 'home'>

/** A line that the bookmakers have drawn, and what came of it: "赢" or "输", "大" or "小". */
const readLine = (line: Raw, outcome: Raw) => ({
  text: text(line),
  value: number(line),
  outcome: text(outcome),
})
type Listed =
  | 'matchid'
  | 'matchDate'
  | 'date'
  | 'lname'
  | `${'away' | 'home'}${'' | 'Id' | 'goal'}`
  | `${'a' | 'h'}Rank`
  | 'handicap'
  | 'handicap_trend'
  | 'bsBoundary'
  | 'daxiao_trend'
export type GameWire = Wire<Listed> & { color?: Maybe<Sides> }
/**
 * A missing score must stay undefined: trendOf leaves games without away points out of its spots,
 * and a 0 here would put them in as real results.
 */
export const readGame = (it: GameWire) => {
  // The names awayId, away and awaygoal are built from `which`. The rank is passed in because its
  // field is spelled with one letter, as aRank or hRank.
  const side = (which: 'away' | 'home', rank: Raw) => ({
    id: text(it[`${which}Id`]),
    name: text(it[which]),
    rank: text(rank),
    /** None without a score. */
    points: number(it[`${which}goal`]),
    /** 1 won, 0 lost. */
    result: number(one(it.color, codes => codes[which])),
  })
  // `day` is in milliseconds, since backToBack looks for two games exactly 864e5 apart. A date
  // that can't be parsed becomes NaN, which equals nothing, so that game is never joined to
  // another.
  return {
    id: text(it.matchid),
    day: Date.parse(text(it.matchDate)),
    date: text(it.date),
    league: text(it.lname),
    away: side('away', it.aRank),
    home: side('home', it.hRank),
    handicap: readLine(it.handicap, it.handicap_trend),
    total: readLine(it.bsBoundary, it.daxiao_trend),
  }
}
export type Game = ReturnType<typeof readGame>

/** Of a sum, `home` counts what was won and `away` what was lost. */
const readSum = (it: Maybe<Sides>) => {
  // A missing sum gives 0 won and 0 lost. readMeetings also relies on this for its handicap
  // counts.
  const { home, away } = one(it, found => found) ?? {}
  return { win: number(home) ?? 0, loss: number(away) ?? 0 }
}
/** The first game is the match on show. */
const readBlock = (it: { info?: Many<GameWire>; sum?: Maybe<Sides>; mainSum?: Maybe<Sides> }) => ({
  games: list(it.info, readGame),
  counts: readSum(it.sum),
  groundCounts: readSum(it.mainSum),
})
export type GameBlock = ReturnType<typeof readBlock>
export type GameBlockWire = WireOf<typeof readBlock>

type Nexts = Maybe<{ info?: Many<NextWire> }>
/** The guests stand first. */
const readGuestsFirst = (it: NextWire) => {
  // readNexts uses this for the coming games of both teams. toReversed makes a new array, so the
  // one that readNext returned isn't changed.
  const next = readNext('away')(it)
  return { ...next, teams: next.teams.toReversed() }
}
const readNexts = (it: Nexts) =>
  list(
    one(it, ({ info }) => info),
    readGuestsFirst,
  )
/**
 * The keys of `past` must match the kinds of the lists, as RecordTab picks each block with
 * past[list.kind]. A block that didn't come is undefined, which GameList.begin accepts.
 */
const readGames = (
  it: Wire<'companyname'> & { readonly [Of in PastOf]?: Maybe<GameBlockWire> } & {
    awayfuture?: Nexts
    homefuture?: Nexts
  },
) => ({
  past: { away: one(it.away, readBlock), home: one(it.home, readBlock), vs: one(it.vs, readBlock) },
  next: { away: readNexts(it.awayfuture), home: readNexts(it.homefuture) },
  /** Whose lines they are. */
  company: text(it.companyname),
})
export const getGames = (matchId: string) => askOfMatch('mc.score.history.gethistory', matchId, readGames)

/**
 * The request has other names for the user's choices: `ground` goes out as filter and `count` as
 * num.
 */
export const getFilteredGames = (matchId: string, type: PastOf, { ground, count }: PastFilter) =>
  askPathOfMatch('/basketball/history/filtermatch/', matchId, readBlock, { type, filter: ground, num: count })

// ---- what the past comes to ----

const askDigest = <W, T>(match_id: string, type: 'team' | 'match', read: (wire: W) => T) =>
  askPath('/basketball/history/digest/', { sport_id: 8, match_id, type, ...channel() }, read)

type Rates = Maybe<Wire<'home' | 'home_total' | 'away' | 'away_total'>>
/** How often the teams beat the handicap and the total in their last ten games. */
const readTeams = (it: { hwl?: Rates; bs?: Rates }): Card => {
  // Each team is measured against its own total, as the two needn't have the same number of games.
  // Missing rates come to 0 of 0.
  const pair = (title: string, rates: Rates) => {
    const counts = one(rates, found => found) ?? {}
    return {
      title,
      bars: [
        rateBar('客队', 'blue', number(counts.away) ?? 0, number(counts.away_total) ?? 0),
        rateBar('主队', 'red', number(counts.home) ?? 0, number(counts.home_total) ?? 0),
      ] as const,
    }
  }
  return { title: '客主队近10场战绩特征', pairs: [pair('赢盘率', it.hwl), pair('大分率', it.bs)] }
}
export const getTeamDigest = (matchId: string) => askDigest(matchId, 'team', readTeams)

/** The same for their games against each other. */
const readMeetings = (it: { hwl?: Maybe<Sides>; bs?: Maybe<Wire<'over' | 'under'>> }): Card => {
  // The sum is seen from the home side, so its losses are the away team's wins. With 6 and 3, the
  // bars show 6 of 9 and 3 of 9; the base is the two counts together, not the number of games
  // asked for.
  const { win: home, loss: away } = readSum(it.hwl)
  const totals = one(it.bs, found => found)
  // Over and under likewise share their sum as the base.
  const [over, under] = [number(totals?.over) ?? 0, number(totals?.under) ?? 0]
  return {
    title: '客主队近10场交锋战绩特征',
    pairs: [
      {
        title: '赢盘率',
        bars: [rateBar('客队', 'blue', away, home + away), rateBar('主队', 'red', home, home + away)],
      },
      {
        title: '大小分率',
        bars: [rateBar('小分率', 'blue', under, over + under), rateBar('大分率', 'red', over, over + under)],
      },
    ],
  }
}
export const getMeetingDigest = (matchId: string) => askDigest(matchId, 'match', readMeetings)
