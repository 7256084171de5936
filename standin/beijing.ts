/*
 * Serves the schedule and the prize range for the lottery types found in bjsinglePlays, and passes
 * on other types. Both handlers start from offered, which brings football and mixed sports into
 * one shape: a match, its number in the issue, its handicap and its odds. The number ties things
 * together, since the schedule keys its odds by it and the picks of a ticket name it. Prizes are
 * worked out by the shared prizeRange with a payout rule of its own.
 */
import { bjsinglePlays, footballPlays } from '../src/rules/options'
import { passSum } from '../src/rules/passSum'
import type { getSchedule } from '../src/betting/page/api'
import type { MatchWire, OddsWire } from '../src/betting/page/schedule'
import { pass, type Area, type AnswerOf, type Request } from './answer'
import { prizeRange, toMatch, toSchedule } from './betting'
import { betPrize, winLoseOffer } from './tickets/sports'
import type { World } from './world'
import type { BasketballMatch, Match } from './world/matches'

type Type = keyof typeof bjsinglePlays
/**
 * A missing type becomes an empty string, which is no key here, so the request is passed on.
 */
const isOurs = (type = ''): type is Type => type in bjsinglePlays

interface Offered {
  match: Match | BasketballMatch
  /** The number within the issue. */
  order: number
  handicap: number
  /** In the order of the play's options. */
  odds: readonly string[]
}

/**
 * The labels stand in the order of the score odds, so an index into one list fits the other.
 */
const SCORES = footballPlays.SportteryScore.options.map(({ label }) => label)

function offered(type: Type, world: World): Offered[] {
  if (type === 'WL') {
    return world.beijing.winLose().map((match, at) => {
      const { order, handicap, odds } = winLoseOffer(match, at + 1, world)
      // The odds arrive as home, draw, away. Dropping the middle one leaves two entries, with away
      // now in second place.
      return { match, order, handicap, odds: (odds.SportteryWDL ?? []).filter((_, option) => option !== 1) }
    })
  }
  return world.beijing.issue().map(({ match, order, handicap, odds }) => {
    // Scores with a 5 in their label are taken out, and the rest keep their order, as prizes finds
    // odds by place.
    const tables = {
      WDL: odds.SportteryWDL,
      TotalGoals: odds.SportteryTotalGoals,
      Score: odds.SportteryScore.filter((_, at) => !SCORES[at]?.includes('5')),
    }
    return { match, order, handicap, odds: tables[type] }
  })
}

function toRow({ match, order, handicap }: Offered, type: Type): MatchWire {
  const isFootball = match.sport === 'football'
  // The fields after the spread replace those of the general schedule: the league name without its
  // suffix, and the number within the issue. Number 7 is shown as the first two characters of the
  // old text followed by 007. Only WL mixes sports, so only its rows name theirs.
  return {
    ...(isFootball ? toSchedule(match) : toMatch(match)),
    LeagueCnName: match.league.name,
    MatchOrder: String(order),
    MatchOrderCn: match.orderCn.slice(0, 2) + String(order).padStart(3, '0'),
    HandicapNumber: handicap > 0 ? `+${handicap}` : String(handicap),
    ...(type === 'WL' && { sport_id: isFootball ? 1 : 8, sportCn: isFootball ? '足球' : '篮球' }),
  }
}

/** Who wins is named by the sides; the other odds stand in a row. */
const entryOf = (type: Type, odds: readonly string[]): OddsWire => {
  // For WL the second entry is the away price, because offered has removed the draw. That is why
  // draw is returned as away below.
  const [home = '', draw = '', away = ''] = odds
  if (type === 'WDL') return { home, draw, away }
  if (type === 'WL') return { home, away: draw }
  // Object.entries on the list turns places into keys, so the price for no goals stands under "0".
  return type === 'TotalGoals' ? Object.fromEntries(Object.entries(odds)) : odds
}

function schedule({ world, params }: Request): AnswerOf<typeof getSchedule> | typeof pass {
  const { LotteryType: type } = params
  if (!isOurs(type)) return pass
  // Matches that have closed leave the schedule here, while prizes looks picks up among all that
  // are offered.
  const matches = offered(type, world).filter(({ match }) => match.closes > world.now)
  // The odds are keyed by the number in the issue, but odds99 by match id, and odds99 covers the
  // whole issue with closed matches too.
  return {
    schedule: { LotteryNo: world.beijing.no, Matches: matches.map(match => toRow(match, type)) },
    odds: Object.fromEntries(matches.map(({ order, odds }) => [order, entryOf(type, odds)])),
    ...(['Score', 'TotalGoals'].includes(type) && {
      odds99: Object.fromEntries(
        world.beijing.issue().map(({ match }) => [match.id, match.odds.SportteryNWDL]),
      ),
    }),
  }
}

/** The picks are written "12:10,WW;15:00" here, whatever the play. */
function prizes(request: Request) {
  const { LotteryType: type, Matches = '', AbsMatches = '' } = request.params
  if (!isOurs(type)) return pass
  // The numbers become strings because the orders are cut out of the text of the request.
  const all = new Map(offered(type, request.world).map(({ order, odds }) => [String(order), odds]))
  // An option's prizeValue goes before its value. The words keep the order of the options, so the
  // place of a word is also the place of its odds.
  const words = bjsinglePlays[type].options.map(({ value, prizeValue }) => prizeValue ?? value)
  const picked = Matches.split(';').map(entry => {
    const [order = '', picks = ''] = entry.split(':')
    const odds = picks.split(',').map(word => Number(all.get(order)?.[words.indexOf(word)]))
    // One result of a single play can come true, so each end holds one price. Picks at 2.10 and
    // 3.40 give worst [2.10] and best [3.40].
    return {
      isBanker: AbsMatches.split(',').includes(order),
      entries: 1,
      worst: [Math.min(...odds)],
      best: [Math.max(...odds)],
    }
  })
  return prizeRange(request, picked, (matches, passes) => {
    // A match that prizeRange counts as missed comes with empty odds and is worth 0 here.
    const values = matches.map(match => ({ ...match, value: match.odds[0] ?? 0 }))
    // Halved because prizeRange doubles whatever its add function returns.
    return betPrize(type, [passSum(values, passes)]) / 2
  })
}

export default {
  'mc.data.schedule.getSportterySchedule': schedule,
  'mc.data.schedule.getlotterybonus': prizes,
} satisfies Area
