/*
 * Answers for a league's fixtures by month or by round, and for its last three seasons. A season
 * id leads to the season, the season to its matches, and `listed` turns these into fixtures by day
 * with a count of results. Scores are worked out from the world's clock at each request, so the
 * same match can read differently a moment later. Month and round also hand the request's push to
 * the broadcast before they read anything.
 */
import type { getMonth, getRound, getSeasons } from '../../src/leagues/api'
import { reply, type Area, type AnswerOf, type Request } from '../answer'
import { basketball } from '../scores/basketball'
import { broadcastOf } from '../scores/broadcast'
import { seconds } from '../scores/common'
import { football } from '../scores/football'
import type { World } from '../world'
import type { BasketballMatch, Match } from '../world/matches'
import { clockOf, dayOf, weekdayName } from '../world/time'
import { roundName, Season } from '../world/season'
import { grouped, idOf, placeOf, seasonOf } from './season'

/**
 * Only these statuses have words of their own; for both sports, any other number is told as being
 * in play.
 */
const FOOTBALL: Readonly<Record<number, string>> = { 0: '未', 31: '中', 100: '完' }
const BASKETBALL: Readonly<Record<number, string>> = { 0: '未开始', 100: '完', 110: '加时完' }

function toFixture(match: Match | BasketballMatch, world: World) {
  const isFootball = match.sport === 'football'
  const now = isFootball ? football(match, world) : { ...basketball(match, world), RealMatchTime: undefined }
  // A score of -1 stands for no goals to tell and becomes an empty text, while a real 0 stays 0.
  const told = (goals: typeof now.HomeGoals) => (goals === -1 ? '' : goals)
  return {
    MatchID: match.id,
    home_name: match.home.name,
    away_name: match.away.name,
    MatchDay: dayOf(match.starts).slice(5),
    Matchhour: clockOf(match.starts),
    StatusCn: (isFootball ? FOOTBALL : BASKETBALL)[Number(now.Status)] ?? '进行中',
    mcStatus: now.Status,
    RealMatchTime: now.RealMatchTime,
    HomeGoals: told(now.HomeGoals),
    AwayGoals: told(now.AwayGoals),
    ...placeOf(match),
  }
}

function resultsOf(fixtures: readonly ReturnType<typeof toFixture>[]) {
  // Every status from 100 up is over, so a basketball game that ended in overtime (110) counts
  // too. Wins and losses are the home side's: 2-1 has the sign 1 and adds to `wNum`.
  const over = fixtures.filter(({ mcStatus }) => Number(mcStatus) >= 100)
  const count = (sign: number) =>
    over.filter(({ HomeGoals, AwayGoals }) => Math.sign(Number(HomeGoals) - Number(AwayGoals)) === sign)
      .length
  return { endNum: over.length, wNum: count(1), dNum: count(0), lNum: count(-1) }
}

function listed(matches: readonly (Match | BasketballMatch)[], world: World) {
  // Sorting must come before grouping, because the groups keep the order in which their days first
  // appear, and the page gets its days in that order.
  const sorted = matches.toSorted((a, b) => a.starts.getTime() - b.starts.getTime())
  const days = grouped(sorted, ({ starts }) => `${dayOf(starts)} ${weekdayName(starts)}`)
  const match_list = Object.fromEntries(
    [...days].map(([day, played]) => [day, played.map(match => toFixture(match, world))]),
  )
  // A key is the day followed by its weekday, so as text today's key is greater than `today`
  // itself. Today and later days therefore get 1, past days 0.
  const today = dayOf(world.now)
  return {
    match_list: matches.length ? match_list : [],
    total: resultsOf(Object.values(match_list).flat()),
    dayList: Object.fromEntries([...days.keys()].map(day => [day, day >= today ? 1 : 0])),
  }
}
const answer = (info: object, { world }: Request) =>
  reply({ code: 0, code_str: '', timestamp: seconds(world.now), info })

function month(request: Request) {
  const { params, world, push } = request
  broadcastOf(world).start(push)
  const info: AnswerOf<typeof getMonth> = listed(
    seasonOf(world, params.season_id).in(params.month ?? ''),
    world,
  )
  return answer(info, request)
}

function round(request: Request) {
  const { params, world, push } = request
  broadcastOf(world).start(push)
  const season = seasonOf(world, params.season_id)
  // Without a round asked for, this takes the latest match day up to the present one, or the
  // season's start if none has come yet.
  const day = params.round_id || season.days.findLast(day => day <= world.matches.day()) || season.starts
  const list = season.days.map(day => ({
    group_id: 0,
    stage_id: 0,
    round_id: day,
    round_name: roundName(season.league, day),
  }))
  const info: AnswerOf<typeof getRound> = {
    ...listed(season.football([day]), world),
    round_list: [{ name: '联赛', stageHidden: 1, list }],
  }
  return answer(info, request)
}

function seasons({ params, world }: Request): AnswerOf<typeof getSeasons> {
  const { league, year } = seasonOf(world, params.id)
  return [0, 1, 2].map(ago => {
    const season = new Season(world.matches, league, year - ago)
    const { starts, ends } = season
    // Only the two last digits of each year are kept: a season from 2023 to 2024 is named 23/24
    // and then the league.
    const [from, to] = [starts, ends].map(day => day.slice(2, 4))
    return {
      season_id: idOf(season),
      season_name: `${from}/${to}${league.name}`,
      start_time: starts,
      end_time: ends,
    }
  })
}

export const schedule = {
  'mc.score.history.fixture': seasons,
  'mc.score.league.getScheduleDate': month,
  'mc.score.league.getBasketballScheduleDate': month,
  'mc.score.league.getSchedule': round,
} satisfies Area
