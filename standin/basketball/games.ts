/*
 * Answers the requests for the past and coming games around a basketball match, and for the counts
 * that sum them up. Games are drawn from the world through nearby, with meets deciding which ones
 * belong to a side or to the meetings of both. The rows and the counts rest on marginOf, beatsLine
 * and isOver, so a game is judged alike in a list and in a digest. The exported area binds three
 * request names to the handlers.
 */
import type { NextWire, PastOf } from '../../src/matches/analysis/api'
import type {
  GameBlockWire,
  GameWire,
  getFilteredGames,
  getGames,
  getMeetingDigest,
  getTeamDigest,
} from '../../src/matches/basket/record/api'
import type { Area, AnswerOf } from '../answer'
import { nearby, plays } from '../matches/past'
import type { World } from '../world'
import { finalPoints, type BasketballMatch } from '../world/matches'
import type { Team } from '../world/teams'
import { DAY, dayOf } from '../world/time'
import { linesOf, nameOf, ofBasketball } from './common'

/**
 * Both 'home' and 'vs' give the home team, so meetings are told from the home side's point of
 * view.
 */
const teamOf = ({ home, away }: BasketballMatch, kind: PastOf) => (kind === 'away' ? away : home)

/** By how much `team` won; below 0 it lost. */
function marginOf(team: Team, match: BasketballMatch, handicap = 0) {
  const [home, away] = finalPoints(match)
  // The handicap goes onto the home points before the sign is turned, so one line serves both
  // teams. At 100:104 with a handicap of 5.5, the home team gets 1.5 and the away team -1.5.
  return (home + handicap - away) * (match.home === team ? 1 : -1)
}
export const beatsLine = (team: Team, match: BasketballMatch) =>
  marginOf(team, match, linesOf(match).handicap) > 0
/**
 * Points that equal the line exactly are not over, and the digest then counts them as under.
 */
export const isOver = (match: BasketballMatch) => {
  const [home, away] = finalPoints(match)
  return home + away > linesOf(match).total
}

/**
 * A game that is not yet played gets blank points and no colour or trends, because spreading false
 * adds no fields.
 */
function toGame(match: BasketballMatch, team: Team, isPlayed: boolean): GameWire {
  const [homegoal, awaygoal] = finalPoints(match)
  const { handicap, total } = linesOf(match)
  const side = match.home === team ? 'home' : 'away'
  return {
    matchid: match.id,
    matchDate: dayOf(match.starts),
    date: dayOf(match.starts).slice(2),
    lname: nameOf(match.league),
    away: match.away.name,
    home: match.home.name,
    awayId: match.away.name,
    homeId: match.home.name,
    aRank: match.away.rank,
    hRank: match.home.rank,
    awaygoal: isPlayed ? awaygoal : '',
    homegoal: isPlayed ? homegoal : '',
    handicap,
    bsBoundary: total,
    ...(isPlayed && {
      color: { [side]: marginOf(team, match) > 0 ? 1 : 0 },
      handicap_trend: beatsLine(team, match) ? '赢' : '输',
      daxiao_trend: isOver(match) ? '大' : '小',
    }),
  }
}

/**
 * For 'vs' the first test already covers the home team, so only the away team is left to check.
 * For the other kinds one team is enough.
 */
const meets = (match: BasketballMatch, kind: PastOf) => (other: BasketballMatch) =>
  plays(teamOf(match, kind))(other) && (kind !== 'vs' || plays(match.away)(other))

function block(
  world: World,
  match: BasketballMatch,
  kind: PastOf,
  count: number,
  ground = 'all',
): GameBlockWire {
  const team = teamOf(match, kind)
  // Both comparisons are booleans, so a ground other than 'all' or 'home' keeps the games that the
  // team played away.
  const onGround = (other: BasketballMatch) =>
    ground === 'all' || (other.home === team) === (ground === 'home')
  const past = nearby(world, match, other => meets(match, kind)(other) && onGround(other), count)
  const record = (list: readonly BasketballMatch[]) => {
    // In this record home counts the wins of the team and away the remaining games, wherever they
    // were played.
    const home = list.filter(other => marginOf(team, other) > 0).length
    return { home, away: list.length - home }
  }
  // The match itself leads the list without a result, so info is one row longer than the number of
  // games behind sum. For mainSum only games on the ground that the team has in this match count:
  // away games for 'away', home games otherwise.
  return {
    info: [toGame(match, team, false), ...past.map(other => toGame(other, team, true))],
    sum: record(past),
    mainSum: record(past.filter(other => (other.home === team) === (kind !== 'away'))),
  }
}

function future(world: World, match: BasketballMatch, team: Team): { info: NextWire[] } {
  // The gap is rounded to the nearest whole DAY, so 1.96 of them reads as 2.
  const info = nearby(world, match, plays(team), 3, 1).map(next => ({
    leagueName: nameOf(next.league),
    date: dayOf(next.starts).slice(2),
    homeId: next.home.name,
    homeName: next.home.name,
    awayId: next.away.name,
    awayName: next.away.name,
    gapDay: `${Math.round((next.starts.getTime() - match.starts.getTime()) / DAY)}天后`,
  }))
  return { info }
}

const all = ofBasketball((match, { world }): AnswerOf<typeof getGames> => ({
  away: block(world, match, 'away', 10),
  home: block(world, match, 'home', 10),
  vs: block(world, match, 'vs', 6),
  awayfuture: future(world, match, match.away),
  homefuture: future(world, match, match.home),
  companyname: '金盾',
}))
/**
 * A num that is missing, zero or not a number falls back to 10 games, and an absent filter to
 * block's default of 'all'.
 */
const filtered = ofBasketball((match, { world, params }): AnswerOf<typeof getFilteredGames> =>
  block(world, match, params.type as PastOf, Number(params.num) || 10, params.filter),
)

const digest = ofBasketball((match, { world, params }) => {
  const last = (kind: PastOf) => nearby(world, match, meets(match, kind), 10)
  // For 'match' the answer is about the meetings of the two teams, and each pair of numbers adds
  // up to the number of games. The away figure is a remainder, so a game that lands exactly on the
  // handicap goes to it.
  if (params.type === 'match') {
    const games = last('vs')
    const home = games.filter(game => beatsLine(match.home, game)).length
    const over = games.filter(isOver).length
    return {
      hwl: { home, away: games.length - home },
      bs: { over, under: games.length - over },
    } satisfies AnswerOf<typeof getMeetingDigest>
  }
  const [away, home] = [last('away'), last('home')]
  // Each team is measured on its own past games, so the two totals can differ. The same totals
  // serve both groups, as both count over the same lists.
  const totals = { away_total: away.length, home_total: home.length }
  return {
    hwl: {
      away: away.filter(game => beatsLine(match.away, game)).length,
      home: home.filter(game => beatsLine(match.home, game)).length,
      ...totals,
    },
    bs: { away: away.filter(isOver).length, home: home.filter(isOver).length, ...totals },
  } satisfies AnswerOf<typeof getTeamDigest>
})

export const games = {
  'mc.score.history.gethistory': all,
  '/basketball/history/filtermatch/': filtered,
  '/basketball/history/digest/': digest,
} satisfies Area
