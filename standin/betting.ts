/*
 * Runs the sports betting side: the football schedule, the range of prizes for a set of picks, the
 * filter of the win/draw/lose page, and the making and taking over of tickets. Handlers for names
 * that other areas answer too are wrapped in only, which passes on foreign lottery types. Picks
 * travel as text, which endsOf and pickOf turn into odds for prizeRange. A ticket is checked for
 * closing times and price before it is added, and may be stored without an owner until buyHeld
 * gives it one.
 */
import { bestOutcome } from '../src/rules/mix'
import { basketballPlays, footballPlays, type SportsOption, type SportsPlay } from '../src/rules/options'
import { topSum } from '../src/rules/topSum'
import type { getPrizeRange, getSchedule } from '../src/betting/page/api'
import type { buyHeldTicket, holdTicket, saveProject } from '../src/betting/ticket/api'
import type { MatchWire } from '../src/betting/page/schedule'
import type { getFilterIndex, getFilterResult } from '../src/betting/football/api'
import { lotteryOf } from '../src/lotteries/lotteries'
import { needUser, pass, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { nearby, plays, resultFor } from './matches/past'
import { spreadMoney } from './spread'
import { priceOf } from './tickets/prize'
import { pickedOf } from './tickets/sports'
import type { World } from './world'
import { standing, type AnyMatch, type Match } from './world/matches'
import type { FootballPlay } from './world/odds'
import { timeText } from './world/time'

type Schedule = AnswerOf<typeof getSchedule>

/**
 * When two entries share a key, the later one replaces the earlier.
 */
const byKey = <T, V>(list: readonly T[], key: (entry: T) => string, value: (entry: T) => V) =>
  Object.fromEntries(list.map(entry => [key(entry), value(entry)]))

/** What the schedules of both sports tell alike. */
export const toMatch = (match: AnyMatch<string>): MatchWire => ({
  MatchID: match.id,
  MatchOrder: match.order,
  MatchOrderCn: match.orderCn,
  BetDate: match.day,
  BetTime: timeText(match.closes),
  EnableBuy: match.isStopped ? 'N' : 'Y',
  BetStatus: 'Active',
  LeagueName: match.league.name,
  LeagueCnName: `${match.league.name}联赛`,
  BgColor: match.league.colour,
  HomeName: match.home.name,
  AwayName: match.away.name,
  Marketing: byKey(match.plays, String, () => 1),
  PassTypeList: byKey(match.plays, String, play => ({ single: match.singles.includes(play) ? '1' : '0' })),
})
/**
 * A positive handicap gets a plus sign, so 1 becomes "+1", while 0 and -1 stay as they are. The
 * handicap filter compares this very text.
 */
export const toSchedule = (match: Match): MatchWire => ({
  ...toMatch(match),
  HomeGoals: -1,
  AwayGoals: -1,
  homeRank: String(match.home.rank),
  homeRankLeague: match.home.league,
  awayRank: String(match.away.rank),
  awayRankLeague: match.away.league,
  HandicapNumber: match.handicap > 0 ? `+${match.handicap}` : String(match.handicap),
})

const MIX = 'SportterySoccerMix'
const order = (match: Match) => match.order

/** The Jingcai football schedule, with the odds of all plays or of one. */
function football({ world, params }: Request): Schedule {
  const matches = world.matches.onSale()
  const today = world.matches.day()
  // Finished matches are counted over the whole day, separately from the list of those on sale.
  const over = world.matches.on(today).filter(match => standing(match, world.now).phase === 'over')
  const table = (play: FootballPlay) => byKey(matches, order, match => match.odds[play])
  const schedule = {
    Matches: matches.map(toSchedule),
    LotteryNo: today,
    EndMatchNum: { [today]: over.length },
  }
  // The mixed lottery gets a table for each play, and each table is keyed by match order. A single
  // play gets its table directly.
  if (params.LotteryType === MIX) return { schedule, odds: byKey(PLAYS, String, table) }
  // The cast holds because the wrapper lets in only the mixed type, handled above, and the names
  // in PLAYS.
  const play = params.LotteryType as FootballPlay
  // Total goals are re-keyed by number of goals, with the eighth price under "7+". The extra
  // odds99 table goes by match id, unlike odds, which goes by order.
  return {
    schedule,
    odds: play === 'SportteryTotalGoals' ? byGoals(table(play)) : table(play),
    odds99: byKey(
      matches,
      match => match.id,
      match => match.odds.SportteryNWDL,
    ),
  }
}
/** This play's odds are named by the goals that they are for. */
const byGoals = (table: Record<string, string[]>) =>
  byKey(
    Object.entries(table),
    ([order]) => order,
    ([, odds]) => Object.fromEntries(odds.map((value, goals) => [goals === 7 ? '7+' : goals, value])),
  )
const PLAYS: readonly FootballPlay[] = [
  'SportteryNWDL',
  'SportteryWDL',
  'SportteryTotalGoals',
  'SportteryHalfFull',
  'SportteryScore',
]

/** Other lotteries are other areas' business. */
const only =
  (types: readonly string[], answer: (request: Request) => unknown): typeof answer =>
  request =>
    types.includes(request.params.LotteryType ?? '') ? answer(request) : pass
/**
 * Also the list of types that the football handlers accept, so a play added to PLAYS is let in as
 * well.
 */
const FOOTBALL = [MIX, ...PLAYS]
const BASKETBALL = 'SportteryBasketMix'

/** What a match can bring to a ticket: the odds that win together at its worst and at its best end. */
interface Ends {
  isBanker: boolean
  /** How many plays were picked of. */
  entries: number
  /**
   * Holds the single lowest price among the picks, while best can hold several, one for each play
   * that can win on the same outcome.
   */
  worst: readonly number[]
  best: readonly number[]
}

const endsOf = ({ world, params }: Request) =>
  (params.Matches ?? '').split(';').flatMap((text): Ends | [] => {
    // An entry reads "order:word,word". Only the first colon separates, so the remaining parts are
    // joined again below in case a word has a colon of its own.
    const [order = '', ...words] = text.split(':')
    const isBasketball = params.LotteryType === BASKETBALL
    // A basketball id is rebuilt from the order by dropping its first two characters and putting 8
    // in front.
    const match: AnyMatch<string> | undefined = isBasketball
      ? world.matches.basketballById(`8${order.slice(2)}`)
      : world.matches.byOrder(order)
    // An empty list vanishes in flatMap, so an unknown order is skipped and the rest of the ticket
    // still counts.
    if (!match) return []
    // Bankers may come under either name. With ?? the second is read only when the first is
    // absent, not when it is empty.
    const isBanker = (params.AbsMatches ?? params.AbsMatchOrder ?? '').split(',').includes(order)
    // Words that name no option are dropped here in the same way.
    const picks = words
      .join(':')
      .split(',')
      .flatMap(word => pickOf(match, params.LotteryType ?? '', word) ?? [])
    // In basketball the handicap is the third entry of the HWL odds, after the two prices.
    // Football matches carry it themselves.
    const handicap = isBasketball ? Number(match.odds.SportteryHWL?.[2]) : match.handicap
    const best = { picks: new Map(picks.map(({ code, odds }) => [code, odds])), handicap, isBanker }
    // Several picks of one play count as one entry, because the set holds plays and not options.
    return {
      isBanker,
      entries: new Set(picks.map(({ play }) => play)).size,
      worst: [Math.min(...picks.map(({ odds }) => odds))],
      best: bestOutcome(isBasketball ? 'basketball' : 'football', best),
    }
  })

/** What a ticket pays for each number of hits, between its worst and its best picks. */
export function prizeRange(
  request: Request,
  picked: readonly Ends[] = endsOf(request),
  add: typeof topSum = topSum,
) {
  const { PassTypeStr = '', MultiNum } = request.params
  // Bankers count as right in each row, so only the free matches are varied.
  const bankers = picked.filter(({ isBanker }) => isBanker)
  const free = picked.filter(({ isBanker }) => !isBanker)

  const pay = (hits: number, end: 'worst' | 'best') => {
    // Odds that win together are added up, which makes one number to rank a match by.
    const worth = (match: Ends) => match[end].reduce((sum, odds) => sum + odds, 0)
    // Ranked separately for each end, since a match with a low worst price may have a high best
    // one.
    const rising = free.toSorted((a, b) => worth(a) - worth(b))
    // With free matches worth 1.5, 2 and 3 and two hits, the worst case takes 1.5 and 2, the best
    // 2 and 3. The start is written as length minus hits because slice(-hits) would return the
    // whole list for 0 hits.
    const right = [
      ...bankers,
      ...(end === 'worst' ? rising.slice(0, hits) : rising.slice(free.length - hits)),
    ]
    // Missed matches stay in the list with empty odds, so the sum still sees the whole ticket. The
    // lookup compares object identity, so free and bankers must hold the very objects of picked.
    const matches = picked.map(match => ({ ...match, odds: right.includes(match) ? match[end] : [] }))
    // Doubled, multiplied and then rounded to two decimals: a sum of 3.4567 with a multiple of 5
    // becomes 34.57.
    return Math.round(add(matches, PassTypeStr.split(',')) * 2 * Number(MultiNum) * 100) / 100
  }
  // Three free matches give rows for 3, 2, 1 and 0 hits. Rows in which even the best case pays
  // nothing are dropped, so how far down they go depends on the pass types.
  return Array.from({ length: free.length + 1 }, (_, misses) => free.length - misses)
    .map(hits => ({
      hitnum: hits,
      dannum: bankers.length,
      tuonum: hits,
      MinMoney: pay(hits, 'worst'),
      MaxMoney: pay(hits, 'best'),
    }))
    .filter(({ MaxMoney }) => MaxMoney > 0) satisfies AnswerOf<typeof getPrizeRange>
}

/** An option, which tickets call by its code or by a word of its play. */
function pickOf(match: AnyMatch<string>, lotteryType: string, word: string) {
  const plays: readonly SportsPlay[] = Object.values(
    lotteryType === BASKETBALL ? basketballPlays : footballPlays,
  )
  const isMixed = [MIX, BASKETBALL].includes(lotteryType)
  // A mixed ticket searches all plays of the sport by code and takes the first that has it. Other
  // tickets search only their own play, by value or prizeValue.
  for (const { type, options } of plays) {
    if (!isMixed && type !== lotteryType) continue
    const at = options.findIndex(option =>
      isMixed ? option.code === word : [option.value, prizeValueOf(option)].includes(word),
    )
    // A failed search gives -1, for which there is no option, so code is undefined and the loop
    // goes on. Options and odds share one order, so the same place finds the price.
    const code = options[at]?.code
    if (code) return { play: type, code, odds: Number(match.odds[type]?.[at]) }
  }
  return undefined
}
const prizeValueOf = (option: SportsOption) => option.prizeValue

// ---- the filter of the win/draw/lose page ----

const HANDICAPS = ['-1', '-2', '-3', '+1', '+2', '+3']
/**
 * The side is the place of the price in the SportteryNWDL odds: home, draw, away.
 */
const LOW_ODDS = [
  { name: 'home', nameCn: '主胜低赔', side: 0 },
  { name: 'draw', nameCn: '平局低赔', side: 1 },
  { name: 'away', nameCn: '客胜低赔', side: 2 },
]
const HOT = ['英超', '西甲', '德甲', '意甲', '法甲']

/**
 * These are the numbers that resultFor is compared with. Their keys also form the ends of the
 * streak names.
 */
const RESULTS: Readonly<Record<string, number>> = { win: 3, draw: 1, lose: 0 }
/** Whether a side comes with such a streak: "home_win" or, on its own ground only, "home_home_win". */
function hasStreak(match: Match, key: string, length: number, world: World) {
  const parts = key.split('_')
  const side = parts[0] === 'home' ? 'home' : 'away'
  const team = match[side]
  // Three parts in the key mean that only games on the side the team has in this match count, so
  // "away_away_win" looks at away games alone.
  const counts = (other: Match) => (parts.length > 2 ? other[side] === team : plays(team)(other))
  const past = nearby(world, match, counts, length)
  const result = RESULTS[parts.at(-1) ?? '']
  // A team with fewer past games than the length has no streak, even if all of them ended that
  // way.
  return past.length === length && past.every(other => resultFor(team, other) === result)
}
/**
 * The price must be below 2; exactly 2.00 is not low.
 */
const hasLowOdds = (match: Match, name: string) =>
  LOW_ODDS.some(odds => odds.name === name && Number(match.odds.SportteryNWDL[odds.side]) < 2)
const handicapOf = (match: Match) => toSchedule(match).HandicapNumber

function filterIndex({ world }: Request) {
  const matches = world.matches.onSale()
  const count = (fits: (match: Match) => boolean) => matches.filter(fits).length
  // Leagues with nothing on sale are left out before they are numbered, so an id is a place in
  // this list and shifts when a league drops out.
  const leagues = world.matches.leagues.filter(league => matches.some(match => match.league === league))
  // Four sides and three results make twelve keys, from "home_win" to "away_away_lose", in the
  // form that hasStreak takes apart.
  const streaks = ['home', 'home_home', 'away', 'away_away'].flatMap(side =>
    Object.keys(RESULTS).map(streak => `${side}_${streak}`),
  )
  // Each matchNum is counted on its own over all matches on sale, so the numbers do not reflect
  // several choices made together. The hot leagues are given by the same ids as in league.
  return {
    league: leagues.map((league, id) => ({
      id: id + 1,
      name: league.name,
      matchNum: count(match => match.league === league),
    })),
    hotLeague: leagues.flatMap((league, id) => (HOT.includes(league.name) ? id + 1 : [])),
    continueMatch: byKey([2, 3, 4], String, length =>
      byKey(streaks, String, key => count(match => hasStreak(match, key, length, world))),
    ),
    handicap: HANDICAPS.map(id => ({
      id,
      name: `${id.startsWith('-') ? '主让' : '客让'}${id.slice(1)}球`,
      matchNum: count(match => handicapOf(match) === id),
    })),
    odds: LOW_ODDS.map(({ name, nameCn }) => ({
      name,
      nameCn,
      matchNum: count(match => hasLowOdds(match, name)),
    })),
  } satisfies AnswerOf<typeof getFilterIndex>
}

/** A match fits when each kind of choice that was made holds it. */
function filterResult(request: Request): AnswerOf<typeof getFilterResult> {
  const { world, params } = request
  // A choice that is absent or empty becomes undefined, and the ?? true in the filters then lets
  // each match through.
  const chosen = (name: string) => (params[name] ? params[name].split(',') : undefined)
  // The ids come from filterIndex itself, so they mean the same leagues as on the page as long as
  // the same leagues are on sale.
  const leagueIds = new Map(filterIndex(request).league.map(({ id, name }) => [name, String(id)]))
  // One of the chosen streaks is enough for a side. Each side has its own length, and if that is
  // missing while streaks are chosen, Number gives NaN and no match fits.
  const streak = (match: Match, side: string) =>
    chosen(`${side}ContinueMatch`)?.some(key =>
      hasStreak(match, key, Number(params[`${side}ContinueType`]), world),
    ) ?? true
  // Choices of one kind are alternatives, but the kinds add up: two leagues and one handicap keep
  // the matches of either league with that handicap.
  return world.matches
    .onSale()
    .filter(match => chosen('league')?.includes(leagueIds.get(match.league.name) ?? '') ?? true)
    .filter(match => chosen('odds')?.some(name => hasLowOdds(match, name)) ?? true)
    .filter(match => chosen('handicap')?.includes(String(handicapOf(match))) ?? true)
    .filter(match => streak(match, 'home') && streak(match, 'away'))
    .map(match => Number(match.id))
}

// ---- tickets ----

export function addTicket(request: Request, userId: string) {
  const { world, params } = request
  const { LotteryType = '', LotteryNo = '' } = params
  // Bankers use || so that an empty AbsOrder still falls through to AbsMatchOrder.
  const ticket = {
    lotteryType: LotteryType,
    lotteryNo: LotteryNo,
    picks: params.Matches ?? '',
    passType: params.PassType ?? '',
    bankers: params.AbsOrder || params.AbsMatchOrder || '',
    multiple: Number(params.MultiNum),
  }
  // One closed match stops the whole ticket, and a match that closes at this very moment counts as
  // closed. The check comes before tickets.add, so a refused ticket leaves nothing behind.
  if (pickedOf(ticket, world).some(({ offer }) => offer.closes <= world.now))
    throw refuse(-1016, lotteryOf(LotteryType)?.group === 'pools' ? '本期已停售' : '所选比赛已停售')
  // Whoever spreads his money says how many bets there are on each line.
  const price = params.MatchesDetail ? spreadMoney(params.MatchesDetail) : priceOf(ticket, world)
  // A missing or zero amount is replaced by the computed price. Any other amount has to equal that
  // price, or the ticket is refused with the right sum in the message.
  const money = Number(params.ProjectMoney) || price
  if (money !== price) throw refuse(32, `方案金额应为${price}元`)
  // An empty userId marks a ticket that nobody has bought yet, which buyHeld tests for.
  return world.tickets.add({
    ...ticket,
    userId,
    money,
    manner: Number(params.Manner) || 0,
    sent: params,
  })
}

/** How the app marks a ticket that is bought once more. */
const COPIED = ['20', '51']

/** Makes a held ticket the user's own, or a new one of the picks of an earlier ticket. */
function buyHeld(request: Request): AnswerOf<typeof buyHeldTicket> {
  const user = needUser(request)
  const { tickets, now } = request.world
  const { WagerID = '', LotteryNo = '', Multiple, Manner } = request.params
  const held = tickets.get(WagerID)
  const isCopy = COPIED.includes(Manner ?? '')
  // A ticket without an owner can be taken over or copied; one that has an owner can only be
  // copied.
  if (!held || (held.userId && !isCopy)) throw refuse(31, '方案不存在或已被购买')
  const multiple = Number(Multiple)
  // The stored money covers the old multiple, so it is first brought down to one. A ticket of 40
  // at multiple 5 costs 8 each, and 24 at multiple 3.
  const money = (held.money / held.multiple) * multiple
  const terms = { userId: user.id, multiple, money, manner: Number(Manner) }
  if (isCopy) {
    // The copy takes the picks of the earlier ticket, but the new terms, issue and time override
    // its own. Its id is cleared so that the old one is not carried into the new ticket.
    const copy = { ...held, ...terms, id: undefined, lotteryNo: LotteryNo, madeAt: now }
    return { projectId: tickets.add(copy).id }
  }
  // Writes the owner and terms onto the ticket that was found and adds no second one, so its id
  // stays valid for whoever was given it.
  Object.assign(held, terms)
  return { projectId: held.id }
}

/**
 * The two ways to add a ticket differ in the owner: sportprocess asks for a user first, while
 * sportteryProcess stores the ticket without one and returns the id by which buyHeld finds it.
 */
export default {
  'mc.data.schedule.getSportterySchedule': only(FOOTBALL, football),
  'mc.data.schedule.getlotterybonus': only([...FOOTBALL, BASKETBALL], prizeRange),
  'mc.data.schedule.getfilterindex': request => reply(filterIndex(request)),
  'mc.data.schedule.getfilterresult': request => reply(filterResult(request)),
  'mc.trade.lottery.sportprocess': (request): AnswerOf<typeof saveProject> => ({
    projectId: addTicket(request, needUser(request).id).id,
  }),
  'mc.trade.buy.sportteryProcess': (request): AnswerOf<typeof holdTicket> => ({
    WagerID: addTicket(request, '').id,
  }),
  'mc.trade.buy.buyLottery': buyHeld,
} satisfies Area
