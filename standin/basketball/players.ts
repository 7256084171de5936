/*
 * Invents the players of basketball teams and answers the two requests that show them. Both
 * handlers take their players from squad, so the line-up and the table of figures name the same
 * people. One shows the first five with figures for the whole team, the other all ten with marks
 * for the leaders. Team averages follow from the team's strength or are drawn at random.
 */
import type { FiguresWire, getLineup, getPoints } from '../../src/matches/basket/lineup/api'
import type { BasketballerWire, getBasketballSquads } from '../../src/matches/lineup/api'
import type { Area, AnswerOf } from '../answer'
import type { World } from '../world'
import type { Team } from '../world/teams'
import { ofBasketball, teamWorth } from './common'

const NAMES =
  '阿什比 布伦南 科尔特 德文波 埃斯特 法雷尔 加拉格 哈洛威 艾弗森特 约德尔 基兰 洛克哈特 梅森 诺兰德 奥克利 普雷斯 雷德蒙 桑德尔'.split(
    ' ',
  )
/**
 * Places are taken modulo five, so a squad of ten holds this set twice, and its first five have a
 * full line-up.
 */
const POSITIONS = ['后卫', '后卫', '前锋', '前锋', '中锋']

interface Player {
  id: string
  name: string
  position: string
  minutes: number
  points: number
  rebounds: number
  assists: number
  steals: number
}
/** The same players play for a team whoever asks; the best come first. */
export function squad(world: World, team: Team): Player[] {
  // The key is made of league and team name alone, without the match, which is what keeps a squad
  // the same between requests.
  const random = world.random.part(`basketball/${team.league}/${team.name}`)
  // Each place down costs 3 minutes and 3 points before the random part. The tenth player has a
  // base of 27 - 27 = 0 points, which Math.max lifts to at least 2. The random part can let a
  // player outscore the one above him. Later positions in the set of five get more rebounds, and
  // the two guards 4 more assists.
  return random.some(NAMES, 10).map((name, at) => ({
    id: `${team.name}.${at}`,
    name,
    position: POSITIONS[at % 5] ?? '',
    minutes: 36 - 3 * at + random.whole(0, 2),
    points: Math.max(2, 27 - 3 * at + random.whole(-3, 3)),
    rebounds: random.whole(2, 5) + 2 * (at % 5),
    assists: random.whole(1, 4) + (at % 5 < 2 ? 4 : 0),
    steals: random.whole(0, 3),
  }))
}

const lineup = ofBasketball(({ home, away }, { world }): AnswerOf<typeof getLineup> => {
  const best = (team: Team) => squad(world, team).slice(0, 5)
  // The players are keyed by their place, 0 to 4, in an object and not in an array.
  const five = (team: Team) =>
    Object.fromEntries(
      best(team).map(({ id, name, points, assists, rebounds }, at) => [
        at,
        { id, name, goal: points, ast: assists, tot: rebounds },
      ]),
    )
  // Some fields start with the letter of the side and others with its full name, so both are
  // passed in and must agree.
  const figures = (team: Team, side: 'a' | 'h', name: 'away' | 'home'): FiguresWire => {
    const random = world.random.part(`figures/${team.name}`)
    // The shares of teamWorth add up to 1.45 over the four calls, so the prices overlap and are
    // not a split of the team's worth.
    const group = (key: 'first' | 'zf' | 'qf' | 'hw', part: number, height: number) => ({
      [`${side}_${key}_price`]: Math.round(teamWorth(team) * part),
      [`${side}_${key}_age`]: random.whole(23, 31),
      [`${side}_${key}_hight`]: height + random.whole(-3, 3),
    })
    // Points scored and conceded mirror each other around 106: a strength of 110 scores 110.0 and
    // concedes 102.0. The record in the other handler uses the same rule.
    return {
      [`${side}_avg_age`]: random.whole(24, 29),
      [`${side}_avg_hight`]: random.whole(197, 202),
      [`${name}_goal`]: team.strength.toFixed(1),
      [`${name}_ast`]: random.between(21, 28).toFixed(1),
      [`${name}_tot`]: random.between(40, 47).toFixed(1),
      [`${name}_rate`]: random.between(33, 39).toFixed(1),
      [`${name}_lose`]: (212 - team.strength).toFixed(1),
      ...group('first', 0.7, 200),
      ...group('zf', 0.2, 211),
      ...group('qf', 0.3, 204),
      ...group('hw', 0.25, 192),
    }
  }
  // Positions of both teams share one object, which works because player ids begin with the team
  // name.
  return {
    ...figures(away, 'a', 'away'),
    ...figures(home, 'h', 'home'),
    away: five(away),
    home: five(home),
    pos: Object.fromEntries([...best(away), ...best(home)].map(({ id, position }) => [id, position])),
  }
})

/**
 * One request name serves two readers, so the answer has to satisfy both types at once.
 */
type Info = AnswerOf<typeof getPoints> & AnswerOf<typeof getBasketballSquads>
const teams = ofBasketball(({ home, away }, { world }): Info => {
  const rows = (team: Team): BasketballerWire[] => {
    const players = squad(world, team)
    // Gives 1 to each player who reaches the highest value, so several can carry the mark after a
    // tie.
    const most = (read: (player: Player) => number, player: Player) =>
      Number(read(player) === Math.max(...players.map(read)))
    // The eighth player of each squad is the one shown as injured.
    return players.map((one, at) => ({
      player: { name: one.name, injury: at === 7 ? 1 : 0 },
      smin: one.minutes,
      spts: one.points,
      stot: one.rebounds,
      sast: one.assists,
      sst: one.steals,
      smin_max: most(({ minutes }) => minutes, one),
      spts_max: most(({ points }) => points, one),
      stot_max: most(({ rebounds }) => rebounds, one),
      sast_max: most(({ assists }) => assists, one),
    }))
  }
  const record = ({ strength }: Team) => ({
    win_score: strength.toFixed(1),
    lost_score: (212 - strength).toFixed(1),
  })
  return { home: rows(home), away: rows(away), record: { home: record(home), away: record(away) } }
})

export const players = {
  '/basketball/match/infodata/': lineup,
  'mc.data.team.getInfo': teams,
} satisfies Area
