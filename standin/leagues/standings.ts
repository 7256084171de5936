/*
 * Answers for the tables of football leagues, the halves of basketball leagues, and the lists of
 * scorers and of those who prepared goals. Both kinds of table go through `tableOf`, which finds
 * the season and gets its rows from the world; the handlers then only reshape them. The player
 * lists take another path: they go through the season's played matches and count goals one by one.
 */
import type { getAssists, getConferences, getScorers, getTables, TableKind } from '../../src/leagues/api'
import type { Area, AnswerOf, Request } from '../answer'
import { worth } from '../matches/common'
import { numberOf } from '../scores/common'
import { scorerOf } from '../scores/football'
import { yearOf } from '../world/season'
import { pointsOf, type Part } from '../world/tables'
import { halfOf } from '../world/teams'
import { grouped, seasonOf } from './season'

const PARTS: Readonly<Record<TableKind, Part>> = { '': 'all', home: 'home', away: 'away', recent: 'recent' }
/** What the first and the last places of a football league lead to. */
export const ZONES = [
  { from: 0, to: 2, color: 'jfbgblue', name: '洲际冠军赛' },
  { from: 2, to: 4, color: 'jfbgcyan', name: '洲际杯赛' },
  { from: -2, to: 0, color: 'jfbgred', name: '降级' },
]
/**
 * Places count from 0. A negative `from` counts back from the end: among 16 teams, -2 begins at
 * place 14, so 14 and 15 are in the last zone. In a very short table the upper zones win, as they
 * are looked at first.
 */
export const zoneAt = (place: number, { length }: { readonly length: number }) =>
  ZONES.find(({ from, to }) => (from < 0 ? place >= length + from : place >= from && place < to))

/** A season's table, and how long ago that season was. */
function tableOf({ params, world }: Request, part?: Part) {
  const { league, year } = seasonOf(world, params.season_id)
  // The world wants seasons counted back from the present one: if that is 2024 and 2022 is asked
  // for, this passes 2.
  const rows = world.tables.of(league, yearOf(league, world.matches.day()) - year, part)
  // Until some team has played, the table is handed on as empty instead of as rows of zeros.
  return { league, rows: rows.some(({ played }) => played) ? rows : [] }
}

function table(request: Request): AnswerOf<typeof getTables> {
  const { league, rows } = tableOf(request, PARTS[(request.params.home_away ?? '') as TableKind])
  const told = rows.map((record, at, all) => {
    const zone = zoneAt(at, all)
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
      promotionColor: zone?.color,
      colorName: zone?.name,
    }
  })
  return { groupRanks: told.length ? { [`${league.name}积分榜`]: told } : [] }
}

function conferences(request: Request): AnswerOf<typeof getConferences> {
  const { league, rows } = tableOf(request)
  const half = (name?: string) => {
    const own = rows.filter(({ team }) => halfOf(league, team) === name)
    // The first row is taken as the leader, so this relies on the order of the rows. With a leader
    // at 10-2, a team at 7-5 is (8 - 7 + 5) / 2 = 3 games behind; a gap of 0 is shown as a dash.
    const lead = own[0] ? own[0].won - own[0].lost : 0
    return own.map(({ team, played, won, lost, scored, conceded }) => ({
      name: team.name,
      winTotal: won,
      loseTotal: lost,
      gb: (lead - won + lost) / 2 || '-',
      avgPointsWin: (scored / (played || 1)).toFixed(1),
      avgPointsLose: (conceded / (played || 1)).toFixed(1),
      rebsPg: (39 + (numberOf(team.name) % 90) / 10).toFixed(1),
    }))
  }
  // Called without a name, `half` keeps the teams that belong to no half.
  return league.name === '美篮' ? { east: half('东部'), west: half('西部') } : { all: half() }
}

const POSITIONS = ['前锋', '前锋', '中场', '前锋', '中场', '后卫']

/** Counts the goals of those who scored them or, `before` them, prepared them. */
const players =
  (before: 0 | 1) =>
  ({ params, world }: Request) => {
    const season = seasonOf(world, params.season_id)
    const matches = season.played(world.now)
    // One entry for each goal, so the length of a player's group below is his count.
    const deeds = matches.flatMap(match =>
      match.goals.map(goal => ({ team: match[goal.side], name: scorerOf(match, goal, before) })),
    )
    // The team is part of the key, so that players of the same name in two teams are not added
    // together. `matchTotal` is the number of matches his team has played, whether or not he
    // scored in them.
    return [...grouped(deeds, ({ team, name }) => `${team.name} ${name}`).values()]
      .flatMap(own => {
        const [first] = own
        if (!first) return []
        const { team, name } = first
        return {
          player_sname: name,
          team_name: team.name,
          pos: POSITIONS[numberOf(name) % POSITIONS.length] ?? '',
          matchTotal: matches.filter(({ home, away }) => home === team || away === team).length,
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
