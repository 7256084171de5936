/*
 * Gathers the answers of the basketball match page, adding the match head and the teams' ranks to
 * the areas for odds, games, league and players. Both handlers are wrapped in `ofBasketball`,
 * which finds the match and passes on requests for any other. In the exported object a later
 * spread replaces an earlier entry of the same name.
 */
import type { getComparison, getHead } from '../src/matches/basket/api'
import type { Area, AnswerOf } from './answer'
import { nameOf, ofBasketball, pointsOf, teamWorth } from './basketball/common'
import { games } from './basketball/games'
import { league } from './basketball/league'
import { odds } from './basketball/odds'
import { players } from './basketball/players'
import { basketball } from './scores/basketball'
import { broadcastOf } from './scores/broadcast'
import { timeText } from './world/time'

const head = ofBasketball((match, { world, push }): AnswerOf<typeof getHead> => {
  broadcastOf(world).start(push)
  // Taken from the live score, so that head and live lists agree. `Status` is narrowed below: 0
  // stays 0, 3 becomes 1 and 100 becomes 2.
  const { Status, AwayGoals, HomeGoals } = basketball(match, world)
  const starts = timeText(match.starts)
  return {
    aName: match.away.name,
    hName: match.home.name,
    awayId: match.away.name,
    homeId: match.home.name,
    awayPrice: teamWorth(match.away),
    homePrice: teamWorth(match.home),
    aRank: `第${match.away.rank}`,
    hRank: `第${match.home.rank}`,
    AwayGoals,
    HomeGoals,
    BeginTimeCn: starts.slice(5, 16),
    startTime: starts,
    LeagueCnName: nameOf(match.league),
    isMore: 'Y',
    // The live lists' codes in three steps: before, during and after it.
    Status: Status >= 100 ? 2 : Math.min(Status, 1),
  }
})

const ranks = ofBasketball((match, { world }): AnswerOf<typeof getComparison> => {
  const hasBegun = Number(basketball(match, world).Status) !== 0
  const row = (name: string, yearsAgo: number) => ({
    name,
    away: `第${world.tables.placeOf(match.away, yearsAgo)}名`,
    home: `第${world.tables.placeOf(match.home, yearsAgo)}名`,
  })
  // Before the start `score` is an empty list, not quarters full of zeros.
  return {
    score: hasBegun ? pointsOf(match, world) : [],
    title: '两队排名',
    cur: row('本赛季', 0),
    pre: row('上赛季', 1),
    for: row('前赛季', 2),
  }
})

/** What the basketball match page asks for. */
export default {
  'mc.score.history.getMatchheadInfo': head,
  '/basketball/history/teamrank/': ranks,
  ...odds,
  ...games,
  ...league,
  ...players,
} satisfies Area
