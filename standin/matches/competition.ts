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
import type { World } from '../world'
import type { Match } from '../world/matches'
import type { Team } from '../world/teams'
import { DAY, timeText } from '../world/time'
import { matchOf } from './common'
import { finalScore, nearby, plays, resultFor } from './past'

/** Some matches belong to a cup, so that its way through the rounds can be seen. */
export const isKnockout = ({ number }: Match) => number % 9 === 4

interface Record {
  won: number
  drawn: number
  lost: number
  scored: number
  conceded: number
}
const pointsOf = ({ won, drawn }: Record) => won * 3 + drawn

/** A season in which every team has done as well as its place says. */
function seasonOf(team: Team, size: number, kind: TableKind): Record {
  const played = { total: 18, home: 9, away: 9, recent: 6 }[kind]
  const level = 1 - (team.rank - 1) / size
  const bonus = { total: 0, home: 0.08, away: -0.08, recent: 0 }[kind]
  const won = Math.round(played * Math.min(0.85, 0.12 + level * 0.6 + bonus))
  const drawn = Math.min(played - won, Math.round(played * 0.24))
  return {
    won,
    drawn,
    lost: played - won - drawn,
    scored: Math.round(played * (0.7 + level)),
    conceded: Math.round(played * (1.7 - level)),
  }
}

const ZONES = [
  { places: [1, 2], color: 'jfbgblue', name: '洲际冠军赛' },
  { places: [3, 4], color: 'jfbgcyan', name: '洲际杯赛' },
]
const DOWN = { color: 'jfbgred', name: '降级' }

function table(request: Request): AnswerOf<typeof getTable> {
  const { home, away, league } = matchOf(request)
  const kind = (request.params.From || 'total') as TableKind
  const size = league.teams.length
  const rows = league.teams
    .map(team => ({ team, season: seasonOf(team, size, kind) }))
    .toSorted((a, b) => pointsOf(b.season) - pointsOf(a.season))
  return {
    TableList: rows.map(({ team, season }, at): RowWire => ({
      isNow: team === home ? 1 : team === away ? 2 : 0,
      promotionColor:
        ZONES.find(({ places }) => places.includes(at + 1))?.color ?? (at >= size - 2 ? DOWN.color : ''),
      positionTotal: at + 1,
      participateName: team.name,
      winTotal: season.won,
      drawTotal: season.drawn,
      lossTotal: season.lost,
      goalsFor: season.scored,
      goalsAgainst: season.conceded,
      pointsTotal: pointsOf(season),
    })),
    promotion: [...ZONES, DOWN].map(({ color, name }) => ({ color, name })),
    description: `<p>${league.name}共有${size}支球队，采用主客场双循环赛制，胜一场得3分，平一场得1分。</p><p>赛季末排名最后的两支球队降级。</p>`,
  }
}

function matchesOfLeague(world: World, match: Match) {
  return nearby(world, match, () => true, 90)
}

function feature(name: string, matches: readonly Match[]): FeatureWire {
  const results = matches.map(match => resultFor(match.home, match))
  const count = (code: number) => results.filter(result => result === code).length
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
  const match = matchOf(request)
  const { league } = match
  const side = (team: Team, change: number): RankedWire => {
    const rank = Math.min(league.teams.length, Math.max(1, team.rank + change))
    const { won, drawn, lost } = seasonOf({ ...team, rank }, league.teams.length, 'total')
    return { win: won, draw: drawn, lose: lost, rank_cn: `${league.name}${rank}` }
  }
  const season = (name: string, change: number) => ({
    name,
    home: side(match.home, change),
    away: side(match.away, -change),
  })
  const matches = matchesOfLeague(request.world, match)
  return {
    rank: {
      compare: {
        title: '两队排名对比',
        cur: season('本赛季', 0),
        pre: season('上赛季', 1),
        for: season('前赛季', -2),
      },
    },
    feature: [feature('本赛季', matches.slice(0, 40)), feature('上赛季', matches.slice(40))],
  }
}

function route(request: Request): AnswerOf<typeof getRoute> {
  const match = matchOf(request)
  const { world } = request
  const tie = (roundName: string, played: Match, isOver: boolean) => ({
    roundName,
    matchTime: timeText(played.starts).slice(5, 16),
    homeName: played.home.name,
    awayName: played.away.name,
    FT: isOver ? finalScore(played).join('-') : '',
  })
  const before = (team: Team) =>
    nearby(world, match, plays(team), 2).map(played => tie('四分之一决赛', played, true))
  const isOver = world.now.getTime() - match.starts.getTime() > DAY / 12
  return {
    schedule: {
      current: [tie('半决赛', match, isOver)],
      pre: [before(match.home), before(match.away)],
    },
    description: `<p>${match.league.name}杯赛采用单场淘汰制，90分钟战平则进行加时赛和点球决战。</p>`,
  }
}

export const competition = {
  '/soccer/match/feature/': overview,
  'mc.data.match.getRank': table,
  'mc.data.match.getmatchdata': route,
} satisfies Area
