/*
 * Answers three requests about the competition around a football match: the league table, a
 * comparison of the two sides over three seasons with figures for the league's last two, and the
 * way through the cup. Standings come from world.tables, and the matches behind the season figures
 * from Season, limited to those played by now. Only the cup route makes something up: an earlier
 * win for each side, drawn from random streams named after the match and the team.
 */
import type {
  FeatureWire,
  getCompetition,
  getRoute,
  getTable,
  RankedWire,
  RowWire,
  TableKind,
} from '../../src/matches/competition/api'
import type { Area, AnswerOf, Request } from '../answer'
import { zoneAt, ZONES } from '../leagues/standings'
import { CUP_ROUNDS, standing, type Match } from '../world/matches'
import { Season } from '../world/season'
import { pointsOf, type Part } from '../world/tables'
import type { Team } from '../world/teams'
import { DAY, timeText } from '../world/time'
import { matchOf } from './common'
import { finalScore, resultFor } from './past'

const PARTS: Readonly<Record<TableKind, Part>> = {
  total: 'all',
  home: 'home',
  away: 'away',
  recent: 'recent',
}

function table(request: Request): AnswerOf<typeof getTable> {
  const { home, away, league } = matchOf(request)
  const size = league.teams.length
  // A missing or empty From means the total table. The order of the rows is the ranking: the index
  // gives both the position and the zone, so the rows must not be reordered here.
  const rows = request.world.tables.of(league, 0, PARTS[(request.params.From || 'total') as TableKind])
  return {
    TableList: rows.map((row, at): RowWire => ({
      isNow: row.team === home ? 1 : row.team === away ? 2 : 0,
      promotionColor: zoneAt(at, rows)?.color,
      positionTotal: at + 1,
      participateName: row.team.name,
      winTotal: row.won,
      drawTotal: row.drawn,
      lossTotal: row.lost,
      goalsFor: row.scored,
      goalsAgainst: row.conceded,
      pointsTotal: pointsOf(row),
    })),
    promotion: ZONES.map(({ color, name }) => ({ color, name })),
    description: `<p>${league.name}共有${size}支球队，每两队每赛季交手四次，主客场各两次，胜一场得3分，平一场得1分。</p><p>赛季末排名最后的两支球队降级。</p>`,
  }
}

function feature(name: string, matches: readonly Match[]): FeatureWire {
  // Results are seen from the home side of each match, so 3 counts home wins and 0 away wins, as
  // the rate names below expect.
  const results = matches.map(match => resultFor(match.home, match))
  const count = (code: number) => results.filter(result => result === code).length
  // Dividing by at least 1 gives rates of 0 rather than NaN before the season's first match. Each
  // rate is rounded by itself: one result of each kind in three matches gives 33 three times.
  const rate = (code: number) => Math.round((count(code) / (matches.length || 1)) * 100)
  const goals = (at: 0 | 1) =>
    (matches.reduce((sum, match) => sum + finalScore(match)[at], 0) / (matches.length || 1)).toFixed(2)
  return {
    name,
    endCount: matches.length,
    3: count(3),
    1: count(1),
    0: count(0),
    homeWinRate: rate(3),
    drawnRate: rate(1),
    awayWinRate: rate(0),
    homeGoalRate: goals(0),
    awayGoalRate: goals(1),
  }
}

function overview(request: Request): AnswerOf<typeof getCompetition> {
  const { home, away, league } = matchOf(request)
  const { tables, matches, now } = request.world
  const side = (team: Team, yearsAgo: number): RankedWire => {
    // A team without a row in that year's table gets no win, draw and loss counts instead of an
    // error.
    const { won, drawn, lost } = tables.of(league, yearsAgo).find(row => row.team === team) ?? {}
    return { win: won, draw: drawn, lose: lost, rank_cn: `${league.name}${tables.placeOf(team, yearsAgo)}` }
  }
  const season = (name: string, yearsAgo: number) => ({
    name,
    home: side(home, yearsAgo),
    away: side(away, yearsAgo),
  })
  // Leaving out the year makes Season choose one, and the season before is counted back from it.
  const { year } = new Season(matches, league)
  const over = (year: number) => new Season(matches, league, year).played(now)
  return {
    rank: {
      compare: {
        title: '两队排名对比',
        cur: season('本赛季', 0),
        pre: season('上赛季', 1),
        for: season('前赛季', 2),
      },
    },
    feature: [feature('本赛季', over(year)), feature('上赛季', over(year - 1))],
  }
}

function route(request: Request): AnswerOf<typeof getRoute> {
  const match = matchOf(request)
  const { random, now } = request.world
  const { phase, full } = standing(match, now)
  // Joins the goals with a hyphen, so [2, 1] reads 2-1, and an empty score leaves FT empty.
  const tie = (roundName = '', starts: Date, home: Team, away: Team, score: readonly number[]) => ({
    roundName,
    matchTime: timeText(starts).slice(5, 16),
    homeName: home.name,
    awayName: away.name,
    FT: score.join('-'),
  })
  /** Both sides have beaten somebody else four weeks ago. */
  const before = (team: Team, side: 0 | 1) => {
    // Named after the match and the team, so each side has a stream of its own and its earlier
    // opponent doesn't depend on the other side's draws.
    const chance = random.part(`cup/${match.id}/${team.name}`)
    // The home side picks from the even places in the league's list and the away side from the odd
    // ones, so both can't have beaten the same team. The two sides of this match are left out as
    // well.
    const beaten = match.league.teams.filter(
      (other, at) => at % 2 === side && other !== match.home && other !== match.away,
    )
    // Drawn first because the winner's goals build on it: 1 conceded and a draw of 2 give 3-1, and
    // the margin is never below one, so the team always wins.
    const conceded = chance.whole(0, 1)
    const score = [conceded + chance.whole(1, 2), conceded]
    const then = new Date(match.starts.getTime() - 25 * DAY)
    // Takes the round before this one; a match without a cup round counts as 决赛. If there is no
    // earlier round, the index is negative, the lookup gives undefined and 第二轮 stands in.
    return tie(
      CUP_ROUNDS[CUP_ROUNDS.indexOf(match.cup ?? '决赛') - 1] ?? '第二轮',
      then,
      team,
      chance.pick(beaten),
      score,
    )
  }
  // The current tie shows a score only once the match is over. `pre` holds one list for each side,
  // the home side's first.
  return {
    schedule: {
      current: [tie(match.cup, match.starts, match.home, match.away, phase === 'over' ? full : [])],
      pre: [[before(match.home, 0)], [before(match.away, 1)]],
    },
    description: `<p>${match.league.name}杯赛采用单场淘汰制，90分钟战平则进行加时赛和点球决战。</p>`,
  }
}

export const competition = {
  '/soccer/match/feature/': overview,
  'mc.data.match.getRank': table,
  'mc.data.match.getmatchdata': route,
} satisfies Area
