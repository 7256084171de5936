/*
 * Answers the requests about betting products: what they cost, who has bought them, and the advice
 * they give on matches. The table at the end ties each path to a handler. A list handler takes its
 * matches from `matchesOf`, has a row builder describe each on top of `common`, and in most cases
 * passes the rows through `sortedPage`. `has` looks at paid orders and decides whether advice is
 * given, blanked or refused. Two things are kept per world between requests: the sale, and the set
 * of marks that `mark` writes and `marked` and `common` read.
 */
import type { getBanners, getProducts, getPurchases } from '../src/products/api'
import type { getOwnership, getPeriods, getPrices, OfferWire } from '../src/products/data/api'
import type { readPick, readPicks, getTodaysBankers } from '../src/products/data/bankers'
import type { MatchWire } from '../src/products/data/product'
import type { readStreaks } from '../src/products/data/Quorline'
import type { readUpset, readUpsets } from '../src/products/data/upsets'
import type { WireOf } from '../src/shell/requests/read'
import { needUser, pageOf, perWorld, refuse, type Area, type AnswerOf, type Request } from './answer'
import { matchOf, worth } from './matches/common'
import { coldOf, ENDS, forecastOf, pickOf, scoresFor, streakOf } from './products/advice'
import { byChance, endOf, percentOf, RESULTS, type Code } from './products/results'
import { runs } from './trends/charts'
import { paidBy } from './wallet/orders'
import type { World } from './world'
import { standing, type Match } from './world/matches'
import type { Random } from './world/random'
import { clockOf, DAY, timeText } from './world/time'

// ---- buying ----

/** Yuan a month. */
const PRICES: Readonly<Record<string, number>> = {
  tuscal: 38,
  mervane: 28,
  quorline: 28,
  pelvoss: 48,
  dravik: 48,
  korrin: 58,
  fendri: 68,
}
/** The product that is cheaper for a while, and until when; a test may change it. */
export const saleOf = perWorld(world => ({
  type: 'mervane',
  ends: new Date(world.now.getTime() + 1.2 * DAY),
}))

/**
 * Serves both the text of an offer and the order name that `has` looks for, so 'fendri' must
 * become exactly 'Fendri' for `Fendri_Month` to be found.
 */
const nameOf = (type: string) => type.charAt(0).toUpperCase() + type.slice(1)
/** Fendri and Korrin are ordered by another name than the others. */
const has = ({ user, world }: Request, type: string) =>
  paidBy(user, world).some(({ request }) =>
    [`goods_${type}`, `${nameOf(type)}_Month`].includes(request.params.type ?? ''),
  )

/**
 * Gives no offers for a product that has no price, such as holtren. Korrin and fendri get the
 * monthly offer alone; the others also get one for a season at two and a half months' price.
 */
function offers({ world }: Request, type: string): readonly OfferWire[] {
  const month = PRICES[type]
  if (!month) return []
  const sale = saleOf(world)
  const seconds = (date: Date) => Math.floor(date.getTime() / 1000)
  // The sale holds for one product and stops at the very moment it ends, as the end must lie after
  // the world's present time.
  const isOn = sale.type === type && sale.ends > world.now
  const offer = (id: string, price: number, unit: string, name: string): OfferWire => ({
    entity_id: id,
    entity_type: `goods_${type}`,
    price,
    unit,
    desc: nameOf(type) + name,
    discount_info: [],
  })
  // The sale halves the month and leaves the season alone, which is reckoned from the full price.
  // Mervane on sale costs 14 a month, with 28 told as the old price, and still 28 * 2.5 = 70 a
  // season.
  const monthly = offer('1', isOn ? month / 2 : month, '月', '包月付费')
  return [
    isOn
      ? {
          ...monthly,
          discount_info: { price: month, discount: 5, end_time: seconds(sale.ends), now: seconds(world.now) },
        }
      : monthly,
    ...(type === 'korrin' || type === 'fendri' ? [] : [offer('3', month * 2.5, '季', '包季付费')]),
  ]
}
const buyers = ({ world }: Request, type: string) => world.random.part(`buyers/${type}`).whole(800, 6000)

/**
 * A sale is recognised by the `now` in `discount_info`: the sale's object has it, while the empty
 * array of an ordinary offer does not. Renaming that field would turn `is_discount` to 'N' for
 * good. Products without a price are shown at 0 a month rather than with an empty list.
 */
const productOffer = (request: Request, type: string) => ({
  type,
  pay_count: buyers(request, type),
  is_discount: offers(request, type).some(({ discount_info }) => discount_info && 'now' in discount_info)
    ? 'Y'
    : 'N',
  price: type in PRICES ? offers(request, type) : [{ price: 0, unit: '月' }],
})

// ---- matches ----

/** Those that an edition tells of now. */
function matchesOf(request: Request): readonly Match[] {
  // `lotteryNo` means a day for the daily matches and an issue number for the pools. Without it,
  // today or the next coming issue is taken. An issue that is not found gives an empty list, so
  // callers must cope with no matches.
  const { matches, pools } = request.world
  const { lotteryNo } = request.params
  if (!isOfPools(request)) return matches.on(lotteryNo ?? matches.day())
  return (lotteryNo ? pools.byNo(lotteryNo) : issueOf(request.world))?.matches ?? []
}
const isOfPools = ({ params }: Request) => params.type === 'zucai'
/**
 * Nothing may be coming, which is why callers read its number with `?.`.
 */
const issueOf = (world: Request['world']) => world.pools.coming(1)[0]

/** Which matches a user has marked, by the product and the match. */
const marksOf = perWorld(() => new Set<string>())
/**
 * User 7 marking match 12 for tuscal gives '7/tuscal/12'. With an empty match the key ends in the
 * slash and serves `marked` as a prefix; the slash keeps user 7 apart from user 70. A request
 * without a user gets a key starting with 'undefined', which `mark` cannot have stored because it
 * needs a user.
 */
const markKey = ({ user }: Request, type: string, match: string) => `${user?.id}/${type}/${match}`

/**
 * The fields that all match rows share. The product type is needed just for the mark, since the
 * same match can be marked under one product and not under another.
 */
function common(request: Request, type: string, match: Match): MatchWire {
  const { phase, full } = standing(match, request.world.now)
  // -1 stands for no goals yet, so that a match which has not begun differs from one at 0:0.
  const [host_goals, guest_goals] = phase === 'before' ? [-1, -1] : full
  return {
    match_id: match.id,
    serial_no: match.orderCn,
    league_name: match.league.name,
    bet_time: `${timeText(match.starts).slice(5, 10)} ${clockOf(match.starts)}`,
    host_name: match.home.name,
    guest_name: match.away.name,
    host_goals,
    guest_goals,
    is_preserve: marksOf(request.world).has(markKey(request, type, match.id)) ? 1 : 0,
  }
}

/**
 * Gives text with two decimals. Each call takes a further draw from the random part it is handed.
 */
const share = (random: Random, from = 0.2, to = 0.9) => random.between(from, to).toFixed(2)
const HIDDEN = '付费可看'

/**
 * Both flags are set from the unrounded worth: 4.04 is shown as '4.0' and still counts as above 4.
 * `isChoice` asks for more than 5, so a chosen match has both flags. Nothing is hidden here;
 * `upsets` and `factors` settle beforehand whether the row may be given.
 */
function upset(request: Request, match: Match): WireOf<typeof readUpset> {
  const { name, price, worth, isChoice } = coldOf(match, request.world)
  return {
    ...common(request, 'mervane', match),
    predict_option: [name],
    return_rate: price.toFixed(2),
    lengmen_exponent: worth.toFixed(1),
    is_lengyi: worth > 4 ? 1 : 0,
    is_jingxuan: isChoice ? 1 : 0,
  }
}

/**
 * `scoresFor` sorts the fitting scores by price, so the two kept are the cheapest and thus the
 * likeliest ones for the picked result.
 */
function pick(request: Request, match: Match): WireOf<typeof readPick> {
  const { name, code, index, followers } = pickOf(match, request.world)
  return {
    ...common(request, 'tuscal', match),
    predict_option: [name],
    score_option: scoresFor(match, code).slice(0, 2),
    renqi_pro: followers.toFixed(2),
    leida_exponent: index,
  }
}

function streak(request: Request, match: Match) {
  // `streakOf` finds nothing where the longer streak is under three matches or has no precedent.
  // The defaults then make a row of length 0 with `last` at 3, which keeps `ENDS[last]` valid.
  const { side = '', length = 0, last = 3, counts = [], ends = 0 } = streakOf(match, request.world) ?? {}
  // Who is on a streak and for how long is told to everybody; what came after earlier ones is
  // replaced by a text until quorline is paid for. `counts` is joined as wins, draws and losses,
  // so '2_1_0' means two wins and a draw followed.
  const isOpen = has(request, 'quorline')
  return {
    ...common(request, 'quorline', match),
    team: side,
    zhanji: `${length}连${ENDS[last]}`,
    statistic: isOpen ? counts.join('_') : HIDDEN,
    gailv: last === 3 ? '不胜率' : '反弹率',
    fantan_pro: isOpen ? ends : HIDDEN,
  }
}

/**
 * Serves both pelvoss and dravik. They share the forecast and the three shares, and differ in the
 * field names and in how sure the likeliest result must be to stand alone.
 */
function forecast(request: Request, type: string, match: Match) {
  const random = request.world.random.part(`${type}/${match.id}`)
  const isOpen = has(request, type)
  const options = forecastOf(match, type)
  // Stays undefined until the match is over. `is_hit` is therefore 0 for a miss, for a match still
  // to be decided and for a user who has not paid.
  const end = endOf(match, request.world.now)
  // What is likelier lies lower.
  const values = [random.between(-9, 0), random.between(0, 9), random.between(9, 24)]
  // `values` runs from low to high and `order` from likeliest to least likely, whereas the answer
  // needs home, draw, away. If the order is away, home, draw, the home win gets the second value,
  // the draw the third and the away win the first.
  const order = byChance(match)
  const shares = RESULTS.map(({ code }) =>
    (values[order.findIndex(result => result.code === code)] ?? 0).toFixed(1),
  )
  // Draws from the same random part as `values`, one number per result, so moving these calls
  // before `values` would change which draws each of them gets.
  const three = (from: number, to: number) => RESULTS.map(() => random.between(from, to).toFixed(2))
  return {
    ...common(request, type, match),
    avg_99: match.odds.SportteryNWDL,
    predict_option: isOpen ? options.join('') : '付费可见',
    is_hit: isOpen && end && options.includes(end) ? 1 : 0,
    ...(type === 'pelvoss'
      ? { kelly_variance: three(0.1, 9), kelly_dispersion: isOpen ? shares : [] }
      : { shengfu_exponent: isOpen ? three(1, 9) : [], shengfucha: isOpen ? shares : [] }),
  }
}

/** One page of a list in the order that was asked for. */
function sortedPage<T>(
  request: Request,
  rows: readonly T[],
  values: Readonly<Record<string, (row: T) => unknown>>,
) {
  // A request for 'cold_asc' sorts by `cold` upwards; any other ending, or none, sorts downwards.
  // `order` is read when `sort` is missing.
  const { sort, order = '' } = request.params
  const [name = '', direction] = (sort ?? order).split('_')
  // A name that the caller has not listed leaves the rows as they came. `forecasts` relies on
  // this: it passes no values at all, because its `order` holds kinds of matches to filter by.
  const value = values[name]
  const way = direction === 'asc' ? 1 : -1
  // Some values are texts such as '9.9', hence `Number`. `toSorted` makes a new array, so the
  // caller's rows keep their order.
  const sorted = value ? rows.toSorted((a, b) => way * (Number(value(a)) - Number(value(b)))) : rows
  return pageOf(sorted, request, 80)
}

// ---- past days ----

interface Edition {
  /**
   * A day for the daily matches, an issue number for the pools.
   */
  no: string
  matches: readonly Match[]
}
/** The last days or, of the pools, periods; the newest first. */
function pastOf(request: Request, count: number): readonly Edition[] {
  const { matches, pools } = request.world
  if (isOfPools(request)) return pools.past(count)
  // Counting starts at yesterday, day -1, so today is left out. A caller that wants the present
  // edition puts it in front itself, as `forecasts` and `periods` do.
  return Array.from({ length: count }, (_, at) => matches.day(-1 - at)).map(no => ({
    no,
    matches: matches.on(no),
  }))
}

/** How many of the matches that are over have ended as they were to. */
function score({ now }: World, matches: readonly Match[], optionsOf: (match: Match) => readonly Code[]) {
  // A match that is not over is dropped, not counted as a miss. Of five matches with four over and
  // three foretold, `num` is 4 and `hits` 3.
  const over = matches.flatMap(match => {
    const end = endOf(match, now)
    return end ? [optionsOf(match).includes(end)] : []
  })
  return { num: over.length, hits: over.filter(Boolean).length }
}

/**
 * The figures in the head and the past hits go to everybody; the list of present matches stays
 * empty until mervane is paid for.
 */
function upsets(request: Request): WireOf<typeof readUpsets> {
  const { world } = request
  const all = matchesOf(request)
  const worths = all.map(match => coldOf(match, world).worth)
  // The counts are nested: a worth of 6 is counted both above 4 and above 5.
  const above = (least: number) => worths.filter(worth => worth > least).length
  // Looks through the last five editions and keeps the matches that were a choice and did end in
  // the unexpected result. A match without an end yet drops out, since undefined equals no code.
  const hits = pastOf(request, 5)
    .flatMap(({ matches }) => matches)
    .filter(match => {
      const { code, isChoice } = coldOf(match, world)
      return isChoice && endOf(match, world.now) === code
    })
  // With no matches the average divides by 1 instead of 0 and comes out as '0.0'.
  return {
    lottery_no: issueOf(world)?.no,
    cold: has(request, 'mervane')
      ? sortedPage(
          request,
          all.map(match => upset(request, match)),
          { cold: row => row.lengmen_exponent },
        )
      : [],
    replay: hits.map(match => upset(request, match)),
    head: {
      cold_avg: (worths.reduce((sum, worth) => sum + worth, 0) / (all.length || 1)).toFixed(1),
      lengyi_count: above(4),
      jingxuan_count: above(5),
    },
  }
}

/**
 * The position is the rank: the pick with the highest index is the first kind. `perKind` spells
 * out the same names in the same order, and `bankersOf` takes its number of picks from here, so a
 * new kind has to be added in both places.
 */
const KINDS = ['redan', 'niudan', 'bodan'] as const
const perKind = <T>(make: (at: number) => T) => ({ redan: make(0), niudan: make(1), bodan: make(2) })
/** The three picks that most speaks for. */
const bankersOf = (matches: readonly Match[], world: World) =>
  matches
    .map(match => ({ match, ...pickOf(match, world) }))
    .toSorted((a, b) => b.index - a.index)
    .slice(0, KINDS.length)

/**
 * Judges the three picks of every past edition afresh, over ten periods of the pools or seven
 * days, and sums them up by rank.
 */
function review(request: Request) {
  const { world } = request
  const days = pastOf(request, isOfPools(request) ? 10 : 7).map(({ no, matches }) => ({
    no,
    bankers: bankersOf(matches, world).map(banker => ({
      ...banker,
      isHit: endOf(banker.match, world.now) === banker.code,
    })),
  }))
  const record = (kind: number) => {
    // An edition with fewer than three matches has no pick at some ranks. That counts as not hit,
    // and the edition still counts in `num`. Four hits in seven days give a rate of 4 / 7, a
    // fraction and not a percentage.
    const hits = days.map(({ bankers }) => bankers[kind]?.isHit === true)
    const hit_num = hits.filter(Boolean).length
    return {
      num: days.length,
      hit_num,
      hit_rate: hit_num / days.length,
      max_continue_hit: Math.max(...runs(hits)),
    }
  }
  return {
    replay: perKind(kind => ({ cycle_7: record(kind), cycle_10: record(kind) })),
    replayList: days.map(({ no, bankers }) => ({
      run_date: no,
      ...perKind(kind => {
        // An empty array takes the place of a pick that the edition is too short for.
        const banker = bankers[kind]
        return banker
          ? { match_id: banker.match.id, is_hit: banker.isHit ? 1 : 0, leida_exponent: banker.index }
          : []
      }),
    })),
  }
}
/**
 * `hot_count` and `danqi_avg` describe the present matches, whereas `sandan_hit` counts how many
 * picks of the latest past edition came true, from 0 to 3.
 */
function picks(request: Request): WireOf<typeof readPicks> {
  const { world } = request
  const all = matchesOf(request)
  const followers = all.map(match => pickOf(match, world).followers)
  const [last] = pastOf(request, 1)
  const bankers = bankersOf(last?.matches ?? [], world)
  return {
    lottery_no: issueOf(world)?.no,
    radar: has(request, 'tuscal')
      ? sortedPage(
          request,
          all.map(match => pick(request, match)),
          { radar: row => row.leida_exponent },
        )
      : [],
    sandan: review(request),
    head: {
      danqi_avg: (followers.reduce((sum, part) => sum + part, 0) / (all.length || 1)).toFixed(2),
      hot_count: followers.filter(part => part > 0.6).length,
      sandan_hit: bankers.filter(({ match, code }) => endOf(match, world.now) === code).length,
    },
  }
}
/**
 * Unlike the list, which comes back empty, this refuses a user who has not paid for tuscal.
 */
function todaysBankers(request: Request): AnswerOf<typeof getTodaysBankers> {
  if (!has(request, 'tuscal')) throw refuse(-10004, '付费后可见')
  const best = bankersOf(matchesOf(request), request.world)
  const banker = (at: number) => {
    const found = best[at]
    return found ? { match_id: found.match.id, team_name: found.team, leida_exponent: found.index } : []
  }
  return { lottery_no: issueOf(request.world)?.no, ...perKind(banker) }
}

function streaks(request: Request): WireOf<typeof readStreaks> {
  const { world } = request
  // Matches without a telling streak are left out here, so the counts in the head and the list
  // speak of the same matches.
  const found = matchesOf(request).flatMap(match => {
    const own = streakOf(match, world)
    return own ? [{ match, ends: own.ends }] : []
  })
  // Nested like the counts of the upsets: `ends` of 40, 60 and 80 give the head [3, 2, 1].
  const above = (least: number) => found.filter(({ ends }) => ends > least).length
  // Sorting is done on the found pairs and the rows are made afterwards. In a finished row
  // `fantan_pro` may be the text shown instead of the number, which could not be sorted by.
  return {
    head: [found.length, above(50), above(70)],
    list: sortedPage(request, found, { gailv: ({ ends }) => ends }).map(({ match }) =>
      streak(request, match),
    ),
  }
}

/**
 * A difference under 0.35 between the two expected values counts as a draw: 1.5 against 1.2 is
 * 'draw', 1.9 against 1.2 is 'home'.
 */
const kindOf = ({ expected: [home, away] }: Match) =>
  Math.abs(home - away) < 0.35 ? 'draw' : home > away ? 'home' : 'away'
const forecasts = (type: string) => (request: Request) => {
  const { world, params } = request
  const matches = matchesOf(request)
  // Here `order` is a list such as 'draw,home' that filters the rows. The tags are counted over
  // all matches, so they stay the same whichever kinds are wanted.
  const wanted = params.order?.split(',')
  // Three hits in four matches give [75, 4, no]. Where nothing is over yet, '--' keeps that apart
  // from a real 0 percent.
  const scored = ({ no, matches }: Edition) => {
    const { num, hits } = score(world, matches, match => forecastOf(match, type))
    return num ? [percentOf(hits, num), num, no] : '--'
  }
  const day = world.matches.day()
  const today = isOfPools(request) ? [] : [{ no: day, matches: world.matches.on(day) }]
  // The three newest editions, turned round so that the oldest comes first. For daily matches
  // today takes one of the places and the third past day falls away; for the pools all three are
  // past periods.
  return {
    head: [...today, ...pastOf(request, 3)].slice(0, 3).toReversed().map(scored),
    tags: ['draw', 'home', 'away'].map(kind => matches.filter(match => kindOf(match) === kind).length),
    list: sortedPage(
      request,
      matches
        .filter(match => !wanted || wanted.includes(kindOf(match)))
        .map(match => forecast(request, type, match)),
      {},
    ),
    lottery_no: issueOf(world)?.no,
  }
}

/** The past days or periods, the present one first, each with what there is to say of it. */
const periods =
  (numOf: (matches: readonly Match[], world: World) => number | string) =>
  (request: Request): AnswerOf<typeof getPeriods> => {
    // Gives up to ten entries: the present edition, which `pastOf` leaves out, and nine before it.
    const { world } = request
    const present = { no: isOfPools(request) ? (issueOf(world)?.no ?? '') : world.matches.day() }
    return [{ ...present, matches: matchesOf(request) }, ...pastOf(request, 9)].map(({ no, matches }) => ({
      lotteryNo: no,
      num: numOf(matches, world),
    }))
  }
const countStreaks = (matches: readonly Match[], world: World) =>
  matches.filter(match => streakOf(match, world)).length
/**
 * '--' tells that no match of the edition is over, which a 0 would not.
 */
const rateOf = (type: string) => (matches: readonly Match[], world: World) => {
  const { num, hits } = score(world, matches, match => forecastOf(match, type))
  return num ? percentOf(hits, num) : '--'
}

/** What speaks for the advice on one match. */
const factors =
  (type: string, describe: (request: Request, match: Match) => object) => (request: Request) => {
    // Comes first, so a user who has not paid is refused before the match is even looked up.
    if (!has(request, type)) throw refuse(-10004, '付费后可见')
    const match = matchOf(request)
    // The part is named by the match alone, so the details of tuscal and mervane draw the same
    // match's factors from a part of the same name.
    const random = request.world.random.part(`factors/${match.id}`)
    const names = [
      'zhuke_pro',
      'yidong_odds_pro',
      'jiaofeng_pro',
      'zhuangtai_pro',
      'avg_odds_pro',
      'expert_pro',
    ]
    // The factors are drawn in the order of the names. The fields of `describe` come last and
    // would win over a factor of the same name.
    return { ...Object.fromEntries(names.map(name => [name, share(random)])), ...describe(request, match) }
  }

// ---- marked matches ----

const marked = (type: string, describe: (request: Request, match: Match) => object) => (request: Request) => {
  // Has to come before the key is built, as without a user the prefix would begin with
  // 'undefined'.
  needUser(request)
  // What follows the prefix in a key is the match id. Marks whose match the world does not find
  // are skipped, so the list can be shorter than the marks kept.
  const prefix = markKey(request, type, '')
  return [...marksOf(request.world)]
    .filter(key => key.startsWith(prefix))
    .flatMap(key => request.world.matches.byId(key.slice(prefix.length)) ?? [])
    .map(match => describe(request, match))
}
/**
 * Makes the handler for marking or unmarking. The marks form a set, so marking twice or unmarking
 * something unmarked changes nothing.
 */
const mark = (isMarked: boolean) => (request: Request) => {
  needUser(request)
  const { type = '', match_id = '' } = request.params
  if (!has(request, type)) throw refuse(-10004, '付费后可见')
  const key = markKey(request, type, match_id)
  if (isMarked) marksOf(request.world).add(key)
  else marksOf(request.world).delete(key)
  return []
}

const teamWorth = (request: Request) =>
  matchesOf(request).map(match => {
    const random = request.world.random.part(`holtren/${match.id}`)
    const millions = (euros: number) => `${(euros / 1e6).toFixed(1)}M`
    // How many players each side lacks. Each one takes a twenty-fifth off: with a team worth 50
    // million and two missing, the price given is 50 * 2 / 25, or '4.0M'.
    const [missing, others] = [random.whole(0, 4), random.whole(0, 4)]
    const [home, draw, away] = match.odds.SportteryNWDL
    return {
      ...common(request, 'holtren', match),
      homeTeamPrice: millions(worth(match.home)),
      awayTeamPrice: millions(worth(match.away)),
      home,
      draw,
      away,
      homePrice: millions((worth(match.home) * missing) / 25),
      awayPrice: millions((worth(match.away) * others) / 25),
      homeweaknumber: missing,
      awayweaknumber: others,
    }
  })

/**
 * Sets the order in which products are listed. The purchases are found by asking `has` about each
 * of these, so a product missing here would not show up among them.
 */
const PRODUCTS = [
  'tuscal',
  'mervane',
  'korrin',
  'fendri',
  'pelvoss',
  'dravik',
  'quorline',
  'holtren',
  'zembo',
]

/**
 * Handlers made by `marked`, `factors`, `forecasts` and `periods` are built once, when the table
 * is made, and hold no request. `preservecount` builds its own for each request, because the type
 * comes from the parameters, and describes each match by an empty object since just the length is
 * needed.
 */
export default {
  '/jingcai/common/isbuy': (request): AnswerOf<typeof getOwnership> => {
    needUser(request)
    return { is_buy: has(request, request.params.type ?? '') }
  },
  '/jingcai/common/paycount': (request): AnswerOf<typeof getPrices> => {
    const { type = '' } = request.params
    // The price is taken from `offers` and not from `productOffer`, so a product without a price
    // gets an empty list here instead of 0 a month.
    const { is_discount, pay_count = 0 } = productOffer(request, type)
    return [{ is_discount, pay_count, price: offers(request, type) }]
  },
  '/jingcai/common/preservecount': request => marked(request.params.type ?? '', () => ({}))(request).length,
  '/jingcai/common/preserve': mark(true),
  '/jingcai/common/unpreserve': mark(false),

  '/jingcai/cold/getlist': upsets,
  '/jingcai/cold/getdetail': factors('mervane', upset),
  '/jingcai/cold/preservelist': marked('mervane', upset),
  '/jingcai/radar/getlist': picks,
  '/jingcai/radar/getdetail': factors('tuscal', pick),
  '/jingcai/radar/preservelist': marked('tuscal', pick),
  '/jingcai/radar/currentsandan': todaysBankers,
  '/jingcai/rebound/getlist': streaks,
  '/jingcai/rebound/getzhanjilist': periods(countStreaks),
  '/jingcai/rebound/preservelist': marked('quorline', streak),
  '/jingcai/spread/getlist': forecasts('pelvoss'),
  '/jingcai/spread/getzhanjilist': periods(rateOf('pelvoss')),
  '/jingcai/spread/preservelist': marked('pelvoss', (request, match) => forecast(request, 'pelvoss', match)),
  '/jingcai/shenglv/getlist': forecasts('dravik'),
  '/jingcai/shenglv/getzhanjilist': periods(rateOf('dravik')),
  '/jingcai/shenglv/preservelist': marked('dravik', (request, match) => forecast(request, 'dravik', match)),
  '/jingcai/price/getlist': teamWorth,

  '/jingcai/betting/getlist/': (request): AnswerOf<typeof getProducts> =>
    PRODUCTS.map(type => productOffer(request, type)),
  '/jingcai/betting/getbanner/': (): AnswerOf<typeof getBanners> => [
    { type: 'tuscal', url: '/pictures/goods-tuscal.svg' },
    { type: 'pelvoss', url: '/pictures/goods-pelvoss.svg' },
  ],
  '/jingcai/betting/mypurchased': (request): AnswerOf<typeof getPurchases> => {
    const list = PRODUCTS.filter(type => has(request, type))
    // One date for all products, thirty days from the world's present time. A product is
    // recommended just to those who have bought nothing.
    const until = timeText(new Date(request.world.now.getTime() + 30 * DAY)).slice(0, 10)
    return {
      list: list.map(type => ({ ...productOffer(request, type), end_time: `${until}到期` })),
      recommend: list.length ? [] : [productOffer(request, 'mervane')],
    }
  },
} satisfies Area
