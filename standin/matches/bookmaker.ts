/*
 * Answers with one bookmaker's price history for a football match, and with past matches that
 * ended in a chosen way. The history takes all its figures from a single random stream named after
 * the match and the bookmaker's id: first the price changes, then the statistics for the first and
 * the last price. That order has to stay for the figures to stay. The past matches involve no
 * chance; they come from nearby.
 */
import type { getOddsHistory, getSameOddsMatches } from '../../src/matches/bookmaker/api'
import type { ChangeWire } from '../../src/matches/bookmaker/changes'
import type { Area, AnswerOf, Request } from '../answer'
import type { Match } from '../world/matches'
import type { Random } from '../world/random'
import { DAY, dayOf, timeText } from '../world/time'
import { lineCn } from './analysis'
import { matchOf } from './common'
import { finalScore, nearby, resultFor } from './past'

/**
 * The bettingTypeId that asks for win, draw and loss prices; any other value gets handicap prices.
 */
const EUROPE = '1'
/**
 * Hours before the start, from earliest to latest. history takes the first entry as the opening
 * price and the last as the closing one, so the numbers must fall.
 */
const HOURS = [70, 46, 30, 21, 12, 6, 3, 1]

const randomOf = ({ params, world }: Request, match: Match) =>
  world.random.part(`offer/${match.id}/${params.LId ?? params.provider_id}`)

function changes(match: Match, random: Random, isEurope: boolean): ChangeWire[] {
  // Between the prices of both sides stands their line.
  const start = isEurope ? match.odds.SportteryNWDL.map(Number) : [0.92, match.handicap, 0.96]
  // A move of -0.04 to 0.04 in whole hundredths.
  const step = () => Math.round(random.between(-4, 4)) / 100
  let last = { home: start[0] ?? 0, draw: start[1] ?? 0, away: start[2] ?? 0 }
  return HOURS.map((hours, at) => {
    // The first entry is the starting price unmoved. Without isEurope the middle value is the
    // line, which stays put.
    const odds = at
      ? { home: last.home + step(), draw: last.draw + (isEurope ? step() : 0), away: last.away + step() }
      : last
    // Codes a rise as 0, no move as 1 and a fall as 2. From 2.10 to 2.13 the difference, rounded
    // to whole hundredths, is 3 and the code 0.
    const code = (side: keyof typeof odds) => {
      const moved = Math.round((odds[side] - last[side]) * 100)
      return moved === 0 ? 1 : moved > 0 ? 0 : 2
    }
    const change = at ? { home: code('home'), draw: code('draw'), away: code('away') } : undefined
    // Only now may the price become the last one: code compares against the one before, and would
    // otherwise report no move every time.
    last = odds
    return {
      odds,
      change,
      handicap_cn: lineCn(match.handicap),
      boundary: match.handicap,
      update_time: timeText(new Date(match.starts.getTime() - (hours * DAY) / 24)),
    }
  })
}

function sameOdds(odds: ChangeWire | undefined, random: Random) {
  // The total, under the key feild, is the sum of the three draws. For 60 they reach at most 60,
  // 30 and 40.
  const counts = (most: number) => {
    const [home, draw, away] = [random.whole(0, most), random.whole(0, most / 2), random.whole(0, most / 1.5)]
    return { home, draw, away, feild: home + draw + away }
  }
  const text = (value = 0) => Number(value).toFixed(2)
  const { home, draw, away } = odds?.odds ?? {}
  return {
    stat: { home: text(Number(home)), draw: text(Number(draw)), away: text(Number(away)) },
    all: counts(60),
    top5: counts(14),
    local: counts(5),
  }
}

function history(request: Request): AnswerOf<typeof getOddsHistory> {
  const match = matchOf(request)
  const random = randomOf(request, match)
  const changeOdds = changes(match, random, request.params.bettingTypeId === EUROPE)
  return {
    MatchTime: timeText(match.starts),
    start_stat: sameOdds(changeOdds[0], random),
    end_stat: sameOdds(changeOdds.at(-1), random),
    changeOdds,
  }
}

const ENDS = { home: 3, draw: 1, away: 0 }
function pastMatches(request: Request): AnswerOf<typeof getSameOddsMatches> {
  const match = matchOf(request)
  const { value = 'all', type } = request.params
  // A value without an entry in ENDS, such as "all", gives undefined and keeps every result. The
  // test below compares with undefined because an away win is 0, which is falsy too.
  const wanted = ENDS[value as keyof typeof ENDS]
  const found = nearby(
    request.world,
    match,
    past => wanted === undefined || resultFor(past.home, past) === wanted,
    10,
  )
  // `type` changes only the title, not which matches are found.
  return {
    title: type === 'start' ? '初赔相同的比赛' : '终赔相同的比赛',
    match_list: found.map(past => {
      const [home_score, away_score] = finalScore(past)
      return {
        league_name: past.league.name,
        match_date: dayOf(past.starts).slice(2),
        home_name: past.home.name,
        home_score,
        away_score,
        away_name: past.away.name,
      }
    }),
  }
}

export const bookmaker = {
  'mc.data.stat.getstat': history,
  '/soccer/odds/history/': pastMatches,
  '/soccer/ah/stat/': pastMatches,
} satisfies Area
