/*
 * Makes up what ten bookmakers offer on a basketball match and how a price moved before the start.
 * One function builds a single offer, and winners and lines call it for each bookmaker with prices
 * and, where there is one, a line. The summary cards count over lists built by the same functions
 * with the same random keys as the lists themselves. The keys hold the match id, and that of the
 * history also the bookmaker and the kind of bet.
 */
import type { getLineCards, getLineOffers, getWinnerOdds, LineKind } from '../../src/matches/basket/odds/api'
import type { getOddsHistory } from '../../src/matches/bookmaker/api'
import type { ChangeWire } from '../../src/matches/bookmaker/changes'
import type { OfferWire } from '../../src/matches/odds/offers'
import type { Area, AnswerOf } from '../answer'
import type { World } from '../world'
import type { BasketballMatch } from '../world/matches'
import type { Random } from '../world/random'
import { HOUR, timeText } from '../world/time'
import { linesOf, ofBasketball } from './common'

const BOOKMAKERS = ['金盾', '蓝海', '北岸', '米罗', '维斯塔', '奥莱', '东港', '雷诺斯', '海特', '卡萨']
const help = (entity_id: number) => ({ entity_id, entity_type: 'Info_News' })

/**
 * The codes are 0 for a rise, 1 for no change and 2 for a fall. The counts below ask for 0 and 2
 * by number.
 */
const code = (before: number, now: number) => (now === before ? 1 : now > before ? 0 : 2)
const text = (value: number) => value.toFixed(2)

/** Two prices that move against each other, and the line between them, if there is one. */
function offer(random: Random, at: number, home: number, away: number, line?: number): OfferWire {
  // What one side gains the other loses. Zero stands twice in the choices, and after it both
  // change codes are 1.
  const step = random.pick([-0.06, -0.03, 0, 0, 0.02, 0.05])
  const start = { home: home + random.whole(-3, 3) / 100, away: away + random.whole(-3, 3) / 100 }
  const end = { home: start.home + step, away: start.away - step }
  // The test is against undefined, so a line of 0 is still shown, and only an offer without a line
  // lacks the field.
  const shown = (odds: typeof start, boundary?: number) => ({
    home: text(odds.home),
    away: text(odds.away),
    ...(boundary !== undefined && { boundary }),
  })
  // The inverse prices add up to more than 1 by the bookmaker's margin, and dividing by the sum
  // takes it out again. For 1.90 and 1.88 it is about 1.058, which gives 50% for each side and a
  // payoff of 0.94.
  const total = 1 / end.home + 1 / end.away
  // Each call draws anew, so the two sides differ. The price only nudges the figure: 2.40 adds
  // 0.01.
  const kelly = (odds: number) => text(random.between(0.88, 1.03) + (odds - 1.9) / 50)
  return {
    provider_id: at + 1,
    provider_name: BOOKMAKERS[at] ?? '',
    start: shown(start, line),
    end: shown(end, line === undefined ? line : line + random.pick([-1, 0, 0, 0, 1])),
    change: { home: code(start.home, end.home), away: code(start.away, end.away) },
    bold: { end: { home: at === 3 ? 1 : 0 } },
    Radio: {
      over: `${Math.round(100 / end.home / total)}%`,
      under: `${Math.round(100 / end.away / total)}%`,
    },
    Kelly: { over: kelly(end.home), under: kelly(end.away) },
    Payoff: text(1 / total),
  }
}

function winners(match: BasketballMatch, world: World): OfferWire[] {
  const random = world.random.part(`winner/${match.id}`)
  // The bookmakers' prices scatter around the match's own odds. The 1.9 stands in only where an
  // entry is absent.
  const [home = 1.9, away = 1.9] = match.odds.SportteryWL.map(Number)
  return BOOKMAKERS.map((_, at) => offer(random, at, home, away))
}
function lines(match: BasketballMatch, world: World, kind: LineKind): OfferWire[] {
  const random = world.random.part(`${kind}/${match.id}`)
  // The kind is both part of the random key and the name of the field in linesOf, so handicap and
  // total get separate lists.
  return BOOKMAKERS.map((_, at) => offer(random, at, 1.9, 1.88, linesOf(match)[kind]))
}

const count = (offers: readonly OfferWire[], side: 'home' | 'away', wanted: number) =>
  offers.filter(({ change }) => change?.[side] === wanted).length
/**
 * An offer counts as moved up when its line ends higher in value, so -5.5 to -4.5 is up. Lines
 * that stayed put count for neither way.
 */
const moved = (offers: readonly OfferWire[], way: 1 | -1) =>
  offers.filter(
    ({ start, end }) => Math.sign(Number(end?.boundary ?? 0) - Number(start?.boundary ?? 0)) === way,
  ).length

const winner = ofBasketball((match, { world }): AnswerOf<typeof getWinnerOdds> => {
  const list = winners(match, world)
  const [home = 1.9, away = 1.9] = match.odds.SportteryWL.map(Number)
  // The lower price marks the likelier winner, so the home rate grows with the away price. For
  // 1.60 and 2.40 it is 240 / 4 = 60, and away gets the remaining 40.
  const rate = Math.round((100 * away) / (home + away))
  const both = (wanted: number) => ({
    home: count(list, 'home', wanted),
    away: count(list, 'away', wanted),
  })
  return {
    rate: { home: rate, away: 100 - rate, change: { home: 0, away: 2 }, help: help(9011) },
    change: { up: both(0), down: both(2), help: help(9012) },
    control: { home: 4 + (match.number % 3), away: 3, help: help(9013) },
    list,
  }
})

/**
 * The kind is fixed when the handler is made, so the two requests share this code. Only the totals
 * carry a control card.
 */
const summary = (kind: LineKind) =>
  ofBasketball((match, { world }): AnswerOf<typeof getLineCards> => {
    const list = lines(match, world, kind)
    return {
      change: {
        up_boundary: moved(list, 1),
        down_boundary: moved(list, -1),
        high_level: count(list, 'home', 0),
        low_level: count(list, 'home', 2),
        help: help(9014),
      },
      ...(kind === 'total' && { control: { over: 5, down: 2 + (match.number % 4), help: help(9013) } }),
    }
  })

/**
 * Only type '3' means totals; any other value, or none, gives the handicap lines. The history
 * below uses the same rule.
 */
const offers = ofBasketball((match, { world, params }): AnswerOf<typeof getLineOffers> =>
  lines(match, world, params.betting_type_id === '3' ? 'total' : 'handicap'),
)

/**
 * Hours before the start in falling order, so the changes run from the oldest to the newest.
 */
const HOURS = [46, 30, 21, 12, 6, 3, 1]
const history = ofBasketball((match, { world, params }): AnswerOf<typeof getOddsHistory> => {
  const random = world.random.part(`offer/${match.id}/${params.LId}/${params.bettingTypeId}`)
  const isTotal = params.bettingTypeId === '3'
  const { handicap, total } = linesOf(match)
  // The price is carried from one entry to the next, so the entries must be made in order.
  let last = 1.9
  const changeOdds = HOURS.map((hours, at): ChangeWire => {
    // The first entry stays at 1.9 and has no change, because nothing came before it.
    const now = at ? last + random.whole(-4, 4) / 100 : last
    // The two prices add up to 3.8, so 1.93 on one side means 1.87 on the other.
    const [first, second] = [Number(text(now)), Number(text(3.8 - now))]
    // The codes have to be taken before last is overwritten. The second swaps its arguments
    // because that price moves the other way.
    const codes = [code(last, now), code(now, last)]
    last = now
    const names = isTotal ? (['over', 'under'] as const) : (['home', 'away'] as const)
    // Only the prices move; the line is the same in each entry.
    return {
      odds: { [names[0]]: first, [names[1]]: second },
      change: at ? { [names[0]]: codes[0], [names[1]]: codes[1] } : undefined,
      handicap_cn: String(handicap),
      boundary: isTotal ? total : handicap,
      update_time: timeText(new Date(match.starts.getTime() - hours * HOUR)),
    }
  })
  return { MatchTime: timeText(match.starts), changeOdds }
})

export const odds = {
  '/basketball/odds/windata/': winner,
  '/basketball/match/Statistics/': summary('handicap'),
  '/basketball/match/getdata/': summary('total'),
  'mc.data.ah.getAh': offers,
  'mc.data.stat.getstat': history,
} satisfies Area
