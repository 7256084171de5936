import type { getAssists, getConferences, getScorers, getTables, TableKind } from '../../src/leagues/api'
import type { Area, AnswerOf, Request } from '../answer'
import { finalPoints } from '../basketball/common'
import { worth } from '../matches/common'
import { finalScore } from '../matches/past'
import { scorerOf } from '../scores/football'
import type { World } from '../world'
import type { AnyMatch, Match } from '../world/matches'
import type { Team } from '../world/teams'
import { numberOf } from '../scores/common'
import { standing } from '../world/matches'
import { grouped, seasonOf } from './season'

interface Tally {
  team: Team
  played: number
  won: number
  drawn: number
  lost: number
  scored: number
  conceded: number
}
const isOf =
  (team: Team) =>
  ({ home, away }: AnyMatch<string>) =>
    home === team || away === team

/** What a team's matches come to. */
function sum<M extends AnyMatch<string>>(
  team: Team,
  matches: readonly M[],
  scoreOf: (match: M) => readonly [home: number, away: number],
): Tally {
  const scores = matches.map(match => {
    const [home, away] = scoreOf(match)
    return match.home === team ? [home, away] : [away, home]
  }) as [number, number][]
  const count = (sign: number) => scores.filter(([own, other]) => Math.sign(own - other) === sign).length
  const total = (side: 0 | 1) => scores.reduce((all, score) => all + score[side], 0)
  return {
    team,
    played: matches.length,
    won: count(1),
    drawn: count(0),
    lost: count(-1),
    scored: total(0),
    conceded: total(1),
  }
}

const PARTS: Readonly<Record<TableKind, (team: Team, matches: readonly Match[]) => readonly Match[]>> = {
  '': (_, matches) => matches,
  home: (team, matches) => matches.filter(({ home }) => home === team),
  away: (team, matches) => matches.filter(({ away }) => away === team),
  recent: (_, matches) => matches.slice(-6),
}
const ZONES = [
  { from: 0, to: 2, promotionColor: 'jfbgblue', colorName: '洲际冠军赛' },
  { from: 2, to: 4, promotionColor: 'jfbgcyan', colorName: '洲际杯赛' },
  { from: -2, to: 0, promotionColor: 'jfbgred', colorName: '降级' },
]
const pointsOf = ({ won, drawn }: Tally) => won * 3 + drawn

const over = (world: World, matches: readonly Match[]) =>
  matches.filter(match => standing(match, world.now).phase === 'over')

function table({ params, world }: Request): AnswerOf<typeof getTables> {
  const season = seasonOf(world, params.season_id)
  const matches = over(world, season.football())
  const kind = (params.home_away ?? '') as TableKind
  const rows = season.league.teams
    .map(team => sum(team, PARTS[kind](team, matches.filter(isOf(team))), finalScore))
    .toSorted(
      (a, b) =>
        pointsOf(b) - pointsOf(a) || b.scored - b.conceded - a.scored + a.conceded || b.scored - a.scored,
    )
    .map((record, at, all) => {
      const zone = ZONES.find(({ from, to }) => (from < 0 ? at >= all.length + from : at >= from && at < to))
      return {
        positionTotal: at + 1,
        participateName: record.team.name,
        teamPrice: worth(record.team),
        matchesTotal: record.played,
        winTotal: record.won,
        drawTotal: record.drawn,
        lossTotal: record.lost,
        goalsFor: record.scored,
        goalsAgainst: record.conceded,
        pointsTotal: pointsOf(record),
        promotionColor: zone?.promotionColor,
        colorName: zone?.colorName,
      }
    })
  return { groupRanks: matches.length ? { [`${season.league.name}积分榜`]: rows } : [] }
}

function conferences({ params, world }: Request): AnswerOf<typeof getConferences> {
  const season = seasonOf(world, params.season_id)
  const matches = season
    .basketball()
    .filter(({ starts }) => world.now.getTime() - starts.getTime() > 3 * 36e5)
  const toRows = (teams: readonly Team[]) => {
    const records = teams
      .map(team => sum(team, matches.filter(isOf(team)), finalPoints))
      .toSorted((a, b) => b.won - b.lost - a.won + a.lost)
    const lead = records[0] ? records[0].won - records[0].lost : 0
    return records.map(({ team, played, won, lost, scored, conceded }) => ({
      name: team.name,
      winTotal: won,
      loseTotal: lost,
      gb: (lead - won + lost) / 2 || '-',
      avgPointsWin: (scored / (played || 1)).toFixed(1),
      avgPointsLose: (conceded / (played || 1)).toFixed(1),
      rebsPg: (39 + (numberOf(team.name) % 90) / 10).toFixed(1),
    }))
  }
  const { teams, name } = season.league
  if (name !== '美篮') return { all: toRows(teams) }
  return {
    east: toRows(teams.filter((_, at) => at % 2 === 0)),
    west: toRows(teams.filter((_, at) => at % 2 === 1)),
  }
}

const POSITIONS = ['前锋', '前锋', '中场', '前锋', '中场', '后卫']

/** Counts the goals of those who scored them or, `before` them, prepared them. */
const players =
  (before: 0 | 1) =>
  ({ params, world }: Request) => {
    const season = seasonOf(world, params.season_id)
    const matches = over(world, season.football())
    const deeds = matches.flatMap(match =>
      match.goals.map(goal => ({ team: match[goal.side], name: scorerOf(match, goal, before) })),
    )
    return [...grouped(deeds, ({ team, name }) => `${team.name} ${name}`).values()]
      .flatMap(own => {
        const [first] = own
        if (!first) return []
        const { team, name } = first
        return {
          player_sname: name,
          team_name: team.name,
          pos: POSITIONS[numberOf(name) % POSITIONS.length] ?? '',
          matchTotal: matches.filter(isOf(team)).length,
          goal: own.length,
        }
      })
      .toSorted((a, b) => b.goal - a.goal)
      .slice(0, 30)
  }

export const standings = {
  'mc.score.league.getScheduleRank': table,
  'mc.score.league.getBasketballScheduleRank': conferences,
  'mc.score.history.shooter': (request): AnswerOf<typeof getScorers> => players(0)(request),
  'mc.score.history.assist': (request): AnswerOf<typeof getAssists> => players(1)(request),
} satisfies Area
