/*
 * Makes up the football squads of both teams of a match and answers four requests from them: the
 * line-up page, its age and height figures, one player's card and the squad tables. The answers
 * agree because they start from `squad`, which draws from a random part named after the league and
 * team, not after the match or the request. `strength` and `absentees` build on that list by
 * position: the first eleven entries are the starters and the remaining five the reserves.
 * Changing the order in `squad` therefore changes who starts, who can be absent and what the
 * averages cover.
 */
import type {
  AbsentWire,
  FootballerWire,
  getFootballSquads,
  getLineup,
  getPlayer,
  getTeamFigures,
  StarterWire,
  StrengthWire,
} from '../../src/matches/lineup/api'
import { reply, type Area, type AnswerOf, type Request } from '../answer'
import type { World } from '../world'
import type { Team } from '../world/teams'
import { matchOf, worth } from './common'

/**
 * `squad` takes 16 of these 20 names. The names of one team have to differ, since `players`
 * recognises an absent player by name alone.
 */
const FIRST =
  '奥兰多 贝克尔 卡西诺 杜瓦尔 埃尔南 费拉罗 格兰特 霍尔姆 伊万科 若热 林德 莫罗 尼尔森 帕维奇 罗西尼 桑托斯 托雷斯 乌尔里 瓦伦丁 泽曼'
const NAMES = FIRST.split(' ')
/**
 * The order is the formation: one goalkeeper, four defenders, three midfielders and three forwards
 * fill the first eleven places of a squad. The five reserves start the list again, so place 11 is
 * a second goalkeeper and places 12 to 15 are defenders.
 */
const POSITIONS = ['门将', '后卫', '后卫', '后卫', '后卫', '中场', '中场', '中场', '前锋', '前锋', '前锋']
/**
 * The shares add up to 1, so the prices of the four lines together make the worth of the team,
 * apart from rounding.
 */
const PARTS = { F: 0.36, M: 0.3, D: 0.26, G: 0.08 }

interface Player {
  id: string
  name: string
  number: number
  position: string
  price: number
  games: number
  starts: number
  goals: number
  assists: number
  age: number
  height: number
}

/** The same players play for a team whoever asks. */
function squad(world: World, team: Team): Player[] {
  const random = world.random.part(`squad/${team.league}/${team.name}`)
  const names = random.some(NAMES, 16)
  // The pool runs from 2 to 29. It leaves out 1, which the first player gets below, so the
  // goalkeeper's number is not handed out twice.
  const numbers = random.some(Array.from({ length: 28 }, (_, at) => at + 2))
  return names.map((name, at) => {
    const position = POSITIONS[at % POSITIONS.length] ?? ''
    const isForward = position === '前锋'
    const games = at < 11 ? random.whole(12, 18) : random.whole(2, 10)
    // A regular starts at most two games fewer than he plays, and a reserve starts at most two of
    // his two or more games, so starts do not exceed games. The price is a twentieth of the team's
    // worth times 0.4 to 1.8: a worth of 200 gives players from 4 to 18. The id joins league, team
    // and place with dots, and `player` takes it apart again.
    return {
      id: `${team.league}.${team.name}.${at}`,
      name,
      number: at === 0 ? 1 : (numbers[at] ?? 0),
      position,
      price: Math.round((worth(team) / 20) * random.between(0.4, 1.8)),
      games,
      starts: at < 11 ? games - random.whole(0, 2) : random.whole(0, 2),
      goals: position === '门将' ? 0 : random.whole(0, isForward ? 12 : 4),
      assists: random.whole(0, isForward ? 6 : 5),
      age: random.whole(19, 34),
      height: random.whole(174, 194),
    }
  })
}

/**
 * An empty list gives 0, because the divisor falls back to 1 instead of 0.
 */
const average = (values: readonly number[]) =>
  Math.round(values.reduce((sum, value) => sum + value, 0) / (values.length || 1))

/**
 * `price` splits the worth of the whole team, while `firstPrice` adds up the starters' own random
 * prices, so the four parts of the one do not sum to the other.
 */
function strength(world: World, team: Team): StrengthWire {
  const players = squad(world, team)
  const starters = players.slice(0, 11)
  // Calls `make` once for each line with both its share and its position, and each caller uses the
  // one it needs. With a worth of 100 the prices come out as 36, 30, 26 and 8.
  const by = (make: (part: number, position: string) => number) => ({
    F: make(PARTS.F, '前锋'),
    M: make(PARTS.M, '中场'),
    D: make(PARTS.D, '后卫'),
    G: make(PARTS.G, '门将'),
  })
  const of = (position: string) => starters.filter(player => player.position === position)
  return {
    price: by(part => Math.round(worth(team) * part)),
    avgHeight: by((_, position) => average(of(position).map(({ height }) => height))),
    avgAge: by((_, position) => average(of(position).map(({ age }) => age))),
    firstPrice: starters.reduce((sum, { price }) => sum + price, 0),
    firstHeigt: average(starters.map(({ height }) => height)),
    firstAge: average(starters.map(({ age }) => age)),
  }
}

/** Two of the substitutes are injured, and in some teams one is suspended. */
function absentees(world: World, team: Team) {
  // The key names no match, so a team misses the same players in each of its matches, and `lineup`
  // and `players` report the same absentees.
  const random = world.random.part(`absent/${team.league}/${team.name}`)
  const results = (most: number) => ({
    win: random.whole(0, most),
    draw: random.whole(0, most),
    lost: random.whole(0, most),
  })
  const toAbsent = ({ name, price }: Player): AbsentWire => ({ name, price, qz: results(2), cc: results(6) })
  const away = squad(world, team).slice(11)
  // The order is injured first, suspended second, and `players` unpacks it that way. The injured
  // come from the first two reserves and the suspended one is the fourth, so nobody is in both
  // lists and no starter is absent. Either list can be empty.
  return [
    away.slice(0, random.whole(0, 2)).map(toAbsent),
    random.chance(0.4) ? away.slice(3, 4).map(toAbsent) : [],
  ]
}

function lineup(request: Request) {
  const { home, away } = matchOf(request)
  const { world } = request
  // This part belongs to the pairing and decides just whether the line-ups are out. The squads and
  // absentees keep their own parts, so they don't depend on the opponent.
  const random = world.random.part(`lineup/${home.name}/${away.name}`)
  // A higher strength raises shots, goals and possession and lowers the other two. A strength of 2
  // gives 16.0, 1.9, 10.0, 0.9 and a possession of 58. All but possession are sent as text with
  // one decimal.
  const averages = (team: Team) => ({
    avgShotsGoal: (8 + team.strength * 4).toFixed(1),
    avgWinGoals: (team.strength * 0.95).toFixed(1),
    avgSaveGoal: (16 - team.strength * 3).toFixed(1),
    avgLoseGoals: (2.3 - team.strength * 0.7).toFixed(1),
    avgBallpossession: Math.round(38 + team.strength * 10),
  })
  const starters = (team: Team): StarterWire[] =>
    squad(world, team)
      .slice(0, 11)
      .map(({ id, number, name, position, goals, assists, price }) => ({
        playerId: id,
        shirtNumber: number,
        playerName: name,
        position,
        Goals: goals,
        Assist: assists,
        price,
      }))
  const missing = { home: absentees(world, home), away: absentees(world, away) }
  // An absentee without a price counts as 0 in the sum.
  const priceOf = (players: readonly AbsentWire[]) =>
    players.reduce((sum, { price }) => sum + Number(price ?? 0), 0)
  // In about one match of twenty both line-ups are empty, while the averages, strengths and
  // absentees are still filled in.
  const info: AnswerOf<typeof getLineup> = {
    statistic: { home: averages(home), away: averages(away) },
    player: { home: strength(world, home), away: strength(world, away) },
    first: random.chance(0.95) ? { home: starters(home), away: starters(away) } : { home: [], away: [] },
    missing: {
      ...missing,
      homeCount: missing.home.flat().length,
      awayCount: missing.away.flat().length,
      homeMissPrice: priceOf(missing.home.flat()),
      awayMissPrice: priceOf(missing.away.flat()),
    },
  }
  return reply(info)
}

function figures(request: Request): AnswerOf<typeof getTeamFigures> {
  const { home, away } = matchOf(request)
  const [ours, theirs] = [strength(request.world, home), strength(request.world, away)]
  return {
    homeAge: ours.firstAge,
    awayAge: theirs.firstAge,
    homeHeight: ours.firstHeigt,
    awayHeight: theirs.firstHeigt,
  }
}

function player({ params, world }: Request) {
  // Just the first two parts are needed to find the team; the whole id is compared afterwards. A
  // league or team name must not contain a dot, or the parts shift and no player is found.
  const [league, team] = (params.id ?? '').split('.')
  const found = world.matches.leagues
    .find(({ name }) => name === league)
    ?.teams.find(({ name }) => name === team)
  const one = found && squad(world, found).find(({ id }) => id === params.id)
  // An unknown league, team or player, or no id at all, ends here with an empty list in place of
  // the record.
  if (!one) return reply([])
  // Five goals in 16 games become 0.31 a game, and 15 starts become a playing time of 75 minutes.
  const info: AnswerOf<typeof getPlayer> = {
    age: `${one.age}岁`,
    height: `${one.height}cm`,
    position: one.position,
    start_num: one.starts,
    avg_playing_time: `${60 + one.starts}'`,
    avg_goals: (one.goals / (one.games || 1)).toFixed(2),
  }
  return reply(info)
}

function players(request: Request): AnswerOf<typeof getFootballSquads> {
  const { home, away } = matchOf(request)
  const { world } = request
  const rows = (team: Team): FootballerWire[] => {
    const all = squad(world, team)
    const [injured = [], suspended = []] = absentees(world, team)
    // The maximum covers all 16 players, not just the starters. Players who tie for it are all
    // marked with 1.
    const most = (read: (player: Player) => number) => Math.max(...all.map(read))
    const is = (list: readonly AbsentWire[], { name }: Player) => list.some(absent => absent.name === name)
    // The first mark that fits wins: injured, then suspended, then starter. A reserve who is
    // neither injured nor suspended gets an empty mark.
    return all.map((one, at) => ({
      name: one.name,
      desc: is(injured, one) ? '伤' : is(suspended, one) ? '停' : at < 11 ? '首' : '',
      pos: one.position,
      Appearance: one.games,
      First: one.starts,
      GoalsForTeam: one.goals,
      AssistForTeam: one.assists,
      max_Appearance: Number(one.games === most(({ games }) => games)),
      max_GoalsForTeam: Number(one.goals === most(({ goals }) => goals)),
      max_AssistForTeam: Number(one.assists === most(({ assists }) => assists)),
    }))
  }
  return {
    playerStatistics: { home: rows(home), away: rows(away) },
    homePlayer: absentees(world, home),
    awayPlayer: absentees(world, away),
  }
}

export const playerAnswers = {
  'mc.data.match.getlineup': lineup,
  '/soccer/match/playerinfo/': figures,
  'mc.data.player.info': player,
  'mc.score.newform.getform': players,
} satisfies Area
