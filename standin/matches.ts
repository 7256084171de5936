/*
 * Answers requests about football matches by merging the handler tables of the modules under
 * ./matches into one map, keyed by request name, and adding three handlers of its own for the
 * match header, the rank comparison and the live state. Those three find their match through
 * matchOf, which refuses the request when there is none. The header and the live state both take
 * the phase from standing at world.now, so they agree on how far the match has got. Nothing is
 * stored here: each answer is worked out anew.
 */
import type { getComparison, getHead } from '../src/matches/api'
import type { getLive } from '../src/matches/lineup/api'
import { analysis } from './matches/analysis'
import { articles } from './matches/articles'
import { bookmaker } from './matches/bookmaker'
import { matchOf, weatherOf, worth } from './matches/common'
import { competition } from './matches/competition'
import { notes } from './matches/notes'
import { playerAnswers } from './matches/players'
import { profit } from './matches/profit'
import type { Area, AnswerOf, Request } from './answer'
import { placeOf } from './leagues/season'
import { football } from './scores/football'
import { Random } from './world/random'
import { standing, type Match } from './world/matches'
import { timeText } from './world/time'

function head(request: Request): AnswerOf<typeof getHead> {
  const { world } = request
  const match = matchOf(request)
  const { phase, full } = standing(match, world.now)
  // Before the start both goals go out as -1, so that a match not yet begun can't be taken for a
  // 0-0.
  const [HomeGoals, AwayGoals] = phase === 'before' ? [-1, -1] : full
  const round = placeOf(match)
  // EventId is the match id without its first character. The odds handler in notes.ts puts a "1"
  // in front to find the match again, so the two must change together.
  return {
    hName: match.home.name,
    aName: match.away.name,
    homePrize: worth(match.home),
    awayPrize: worth(match.away),
    hRank: `${match.league.name}${match.home.rank}`,
    aRank: `${match.league.name}${match.away.rank}`,
    HomeGoals,
    AwayGoals,
    BeginTime: timeText(match.starts).slice(5, 16),
    startTime: timeText(match.starts),
    LeagueCnName: match.league.name,
    fixtureName: match.league.name + (match.cup ? '杯赛' : ''),
    TurnName: match.cup ?? round.round_name,
    isLeague: match.cup ? 'N' : 'Y',
    isJinji: match.cup ? 1 : 0,
    temperature: Object.values(weatherOf(match.id)).join(' '),
    Status: { before: 0, first: 1, break: 1, second: 1, over: 2 }[phase],
    EventId: match.id.slice(1),
    roundId: round.round_id,
    leagueId: round.league_id,
    seasonId: round.season_id,
    groupId: round.group_id,
    stageId: round.stage_id,
  }
}

function ranks(request: Request): AnswerOf<typeof getComparison> {
  const { home, away, league } = matchOf(request)
  const { tables } = request.world
  // Counts seasons back from the current one, which is 0. The league name put before each place is
  // that of the match asked about, for older seasons too.
  const row = (name: string, yearsAgo: number) => ({
    name,
    home: { rank_cn: `${league.name}${tables.placeOf(home, yearsAgo)}` },
    away: { rank_cn: `${league.name}${tables.placeOf(away, yearsAgo)}` },
  })
  return {
    compare: { title: '两队排名', cur: row('本赛季', 0), pre: row('上赛季', 1), for: row('前赛季', 2) },
  }
}

/**
 * The phases that have no running minute. For the first and second half live writes the minute
 * itself, such as 37'.
 */
const MINUTES = { before: '', break: '中场', over: '完' }

/** Grows with the minutes; both sides' possession makes a hundred. */
function statistics({ home, away, id }: Match, minute: number) {
  // Seeded with the match id alone, so repeated requests draw the same numbers and only the minute
  // moves the counts. The draws depend on their order: moving a field or swapping the sides
  // changes the figures.
  const random = new Random(id)
  // With strengths 1 and 0.5 and a draw of 2 this is 50 + 4.5 + 2 = 56.5, rounded to 57, which
  // leaves 43 for the away side.
  const possession = Math.round(50 + (home.strength - away.strength) * 9 + random.whole(-4, 4))
  const side = ({ strength }: Match['home'], BallPossession: number) => {
    // Scales a full-match figure by time and strength: 12 at minute 45 for strength 0.6 gives 12 *
    // 45 * 0.8 / 90 = 4.8, so 5.
    const soFar = (most: number) => Math.round((most * minute * (0.5 + strength / 2)) / 90)
    return {
      BallPossession,
      ShotsGoal: soFar(random.whole(8, 15)),
      Corners: soFar(random.whole(3, 8)),
      FreeKicks: soFar(random.whole(8, 14)),
      Offsides: soFar(random.whole(0, 4)),
      Fouls: soFar(random.whole(7, 13)),
      GoalkeeperSaves: soFar(random.whole(1, 5)),
    }
  }
  return { home: side(home, possession), away: side(away, 100 - possession) }
}

function live(request: Request): AnswerOf<typeof getLive> {
  const match = matchOf(request)
  const { world } = request
  const { phase, minute, full } = standing(match, world.now)
  const { Status, eventList = [] } = football(match, world)
  const liveMinute = phase === 'first' || phase === 'second' ? `${minute}'` : MINUTES[phase]
  return {
    matchLive: { liveStatus: phase === 'before' ? -1 : Status, homeFT: full[0], awayFT: full[1], liveMinute },
    eventList: eventList.map(({ type_id, team_type, time, player_name }) => ({
      type: type_id,
      team: team_type === 'home' ? 1 : 2,
      time,
      player_name,
    })),
    statistic: phase === 'before' ? { home: [], away: [] } : statistics(match, minute),
  }
}

/**
 * On a repeated key the later entry wins, so the three below would override a spread module.
 */
export default {
  ...analysis,
  ...articles,
  ...bookmaker,
  ...competition,
  ...notes,
  ...playerAnswers,
  ...profit,
  'mc.score.history.getMatchheadInfo': head,
  '/soccer/history/matchteamrank/': ranks,
  'mc.data.match.livestatus': live,
} satisfies Area
