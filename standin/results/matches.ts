/*
 * Tells how matches ended, for the daily football and basketball, for Beijing's issues and for the
 * pools. All of it rests on offers, whose `right` holds the index of the winning option of each
 * play once a match is over. `sports` finds the offers of a day or issue, `over` keeps the
 * finished ones, and `outcomes` counts them for both the summaries and the details. The pools take
 * their matches from the issue itself and can be told while some matches are still open.
 */
import type { MatchesLottery } from '../../src/results/api'
import { basketballPlays, footballPlays } from '../../src/rules/options'
import { refuse } from '../answer'
import { inFootball } from '../tickets/plays'
import { basketballOffer, footballOffer, type Offer } from '../tickets/sports'
import type { World } from '../world'
import { dayOfIssue, type Pool } from '../world/issues'
import { standing } from '../world/matches'
import { HOUR, noonOf, timeText, weekdayName } from '../world/time'

// ---- Jingcai and Beijing: the matches of a day or an issue that are over ----

interface Sport {
  /** The newest day or issue in which something is over, and those before it. */
  issues: (world: World) => string[]
  /**
   * May include matches that are not over; `over` filters them.
   */
  offers: (no: string, world: World) => Offer[]
  /** The play that tells who won. */
  winner: string
}
/**
 * Begins with today, since some of its matches may be over already, and goes back nineteen more
 * days.
 */
const days = ({ matches }: World) => Array.from({ length: 20 }, (_, at) => matches.day(-at))
const jingcai = (offers: Sport['offers'], winner: string): Sport => ({ issues: days, offers, winner })

/**
 * Keyed by the play that stands for the sport, or 'WDL' for Beijing. Other lotteries find nothing,
 * and callers have to handle that.
 */
const sports: Readonly<Partial<Record<string, Sport>>> = {
  SportteryNWDL: jingcai(
    (day, world) => world.matches.on(day).map(match => footballOffer(match, world)),
    'SportteryNWDL',
  ),
  SportteryWL: jingcai(
    (day, world) => world.matches.basketballOn(day).map(match => basketballOffer(match, world)),
    'SportteryWL',
  ),
  WDL: {
    // Beijing's numbers are the day without its hyphens and century, YYMMDD for YYYY-MM-DD.
    // `matchRow` turns them back through `dayOfIssue`.
    issues: world => days(world).map(day => day.replaceAll('-', '').slice(2)),
    offers: (no, world) => world.beijing.issue(no).map(found => footballOffer(found.match, world, found)),
    winner: 'SportteryNWDL',
  },
}
const isOver = ({ right }: Offer) => right !== undefined
/**
 * `right` is an index into the odds: with odds of 1.85, 3.40 and 4.20 and an index of 2, the play
 * paid 4.20. An open match or unknown play ends at index -1 and gives an empty text.
 */
const oddsOf = ({ odds, right }: Offer, play: string) => odds[play]?.[right?.[play] ?? -1] ?? ''

/**
 * Football options run home, draw, away, so a home defeat is index 2; basketball has no draw and
 * it is index 1. A result counts as cold when its odds were above 5; missing odds become 0 and do
 * not count.
 */
function outcomes(offers: readonly Offer[], winner: string) {
  const count = (side: number) => offers.filter(({ right }) => right?.[winner] === side).length
  const hasDraws = winner === 'SportteryNWDL'
  return {
    end: offers.length,
    win: count(0),
    draw: hasDraws ? count(1) : 0,
    lost: count(hasDraws ? 2 : 1),
    cold: offers.filter(offer => Number(oddsOf(offer, winner)) > 5).length,
  }
}

const over = (no: string, sport: Sport, world: World) => sport.offers(no, world).filter(isOver)

interface PastDay extends ReturnType<typeof outcomes> {
  lotteryNo: string
  lotteryNoCn: string
}

/**
 * For days and issues the empty ones are dropped before the cut, so `count` means days on which
 * something is over. For the pools the last `count` issues are taken as they are, even if none of
 * their matches counts.
 */
export function pastDays(lottery: string, count: number, world: World): PastDay[] {
  if (lottery.endsWith('ToTo')) {
    return world.pools.past(count).map(pool => ({
      lotteryNo: pool.no,
      lotteryNoCn: pool.no,
      ...outcomes(poolOffers(pool, world), 'SportteryNWDL'),
    }))
  }
  const sport = sports[lottery]
  if (!sport) return []
  return sport
    .issues(world)
    .map(no => ({ no, offers: over(no, sport, world) }))
    .filter(({ offers }) => offers.length > 0)
    .slice(0, count)
    .map(({ no, offers }) => ({
      lotteryNo: no,
      lotteryNoCn: lottery === 'WDL' ? no : no.slice(5),
      ...outcomes(offers, sport.winner),
    }))
}

export function matchRow(LotteryType: string, world: World) {
  const [last] = pastDays(LotteryType, 1, world)
  if (!last) return []
  // The number moves up into the row itself, and all the rest, the short name and the counts,
  // becomes `prizeResult`.
  const { lotteryNo, ...prizeResult } = last
  const day = noonOf(LotteryType === 'WDL' ? dayOfIssue(lotteryNo) : lotteryNo)
  return [
    {
      LotteryType,
      LotteryNo: lotteryNo,
      LotteryResult: 'Y',
      EndTime: timeText(day),
      week: weekdayName(day),
      prizeResult,
    },
  ]
}

const { SportteryScore, SportteryTotalGoals } = footballPlays

/**
 * Football and basketball fill `odds`, Beijing fills `Odds`; both spellings are part of the
 * answer.
 */
interface PlayResult {
  Result?: string
  ResultCn?: string
  odds?: string | number
  Odds?: string | number
  HandicapNumber?: string | number
}

/** The plays by the names of the record: their code, the words for it, and what it paid. */
function football(offer: Offer): Record<string, PlayResult> {
  const at = (play: string) => offer.right?.[play] ?? -1
  // An index of -1 finds no code, and the undefined then falls to the defaults: an empty result
  // whose words are empty too.
  const result = (play: string, Result = '', ResultCn = Result) => ({
    Result,
    ResultCn,
    odds: oddsOf(offer, play),
  })
  const { NWDL, HalfFull } = inFootball
  return {
    SportteryNWDL: result('SportteryNWDL', NWDL.codes[at('SportteryNWDL')]),
    SportteryWDL: result('SportteryWDL', NWDL.codes[at('SportteryWDL')]),
    SportteryScore: result('SportteryScore', SportteryScore.options[at('SportteryScore')]?.label),
    SportteryTotalGoals: result(
      'SportteryTotalGoals',
      SportteryTotalGoals.options[at('SportteryTotalGoals')]?.label,
    ),
    SportteryHalfFull: result('SportteryHalfFull', HalfFull.codes[at('SportteryHalfFull')]),
  }
}

function basketball(offer: Offer): Record<string, PlayResult> {
  return Object.fromEntries(
    Object.values(basketballPlays).map(({ type, options }) => {
      // A play with two options writes '3' for the first and '0' for the second, as football does
      // for a win and a loss; longer plays give the index itself as text. A two-way play may carry
      // a third entry in its odds, after the two prices, and that is told as `HandicapNumber`.
      const at = offer.right?.[type] ?? -1
      const line = offer.odds[type]?.[2]
      return [
        type,
        {
          Result: options.length === 2 ? (['3', '0'][at] ?? '') : String(at),
          ResultCn: options[at]?.label,
          odds: oddsOf(offer, type),
          ...(options.length === 2 && line && { HandicapNumber: line }),
        },
      ]
    }),
  )
}

/** Beijing has names of its own, and a play on whether there were many goals and an odd number of them. */
function beijing(offer: Offer): Record<string, PlayResult> {
  const { SportteryWDL, SportteryScore, SportteryTotalGoals, SportteryHalfFull } = football(offer)
  // Above two goals is '上', otherwise '下', followed by odd or even. Four goals give '上双' and odds
  // of 3 + 1 * 0.45 = '3.45'; three give '上单' and '3.00'.
  const goals = Number(offer.score?.home) + Number(offer.score?.away)
  const play = (ResultCn?: string, Odds: PlayResult['Odds'] = '') => ({ ResultCn, Odds })
  return {
    WDL: play(SportteryWDL?.Result, SportteryWDL?.odds),
    Score: play(SportteryScore?.ResultCn, SportteryScore?.odds),
    TotalGoals: play(SportteryTotalGoals?.ResultCn, SportteryTotalGoals?.odds),
    HalfFull: play(SportteryHalfFull?.Result?.replace(/HF(.)(.)/, '$1-$2'), SportteryHalfFull?.odds),
    OverUnder: play(
      `${goals > 2 ? '上' : '下'}${goals % 2 ? '单' : '双'}`,
      (3 + (goals % 3) * 0.45).toFixed(2),
    ),
  }
}

const mixes = {
  SportterySoccerMix: football,
  SportteryBasketMix: basketball,
  WDL: beijing,
}
type Mixed = MatchesLottery
/**
 * Leads from the lottery that was asked for to its entry in `sports`. Its keys are also what
 * `isMixed` accepts, so each must have an entry in `mixes` as well.
 */
const MAIN: Readonly<Record<Mixed, string>> = {
  SportterySoccerMix: 'SportteryNWDL',
  SportteryBasketMix: 'SportteryWL',
  WDL: 'WDL',
}
export const isMixed = (code: string): code is Mixed => code in MAIN

function played(offer: Offer, LotteryType: Mixed, world: World) {
  const { match, order, handicap, score } = offer
  // Looked up again by id to learn the half-time score. Where that finds nothing, the two
  // half-time fields stay undefined.
  const half = world.matches.byId(match.id)
  const [home, away] = half ? standing(half, world.now).half : []
  return {
    MatchID: match.id,
    MatchOrderCn: LotteryType === 'WDL' ? order : match.orderCn,
    BetDate: match.day,
    BgColor: match.league.colour,
    HomeName: match.home.name,
    AwayName: match.away.name,
    HomeGoals: score?.home ?? -1,
    AwayGoals: score?.away ?? -1,
    ...(LotteryType === 'WDL'
      ? { LeagueCnName: match.league.name, FirstHomeGoals: home, FirstAwayGoals: away }
      : { LeagueName: match.league.name, HalfHomeGoals: home, HalfAwayGoals: away }),
    ...(match.sport === 'football' && { HandicapNumber: handicap > 0 ? `+${handicap}` : String(handicap) }),
    Mix: mixes[LotteryType](offer),
  }
}

export function matchesDetail(LotteryType: Mixed, no: string, world: World) {
  const sport = sports[MAIN[LotteryType]]
  const offers = sport ? over(no, sport, world) : []
  // An unknown number and a day on which nothing is over yet are refused alike, so a detail that
  // is given has at least one match.
  if (!sport || !offers.length) throw refuse(41, '没有这一期的开奖信息')
  return {
    LotteryType,
    LotteryNo: no,
    LotteryResult: { ...outcomes(offers, sport.winner), total: offers.length },
    Matches: offers.map(offer => played(offer, LotteryType, world)),
  }
}

// ---- the pools ----

const poolOffers = ({ matches }: Pool, world: World) =>
  matches.map(match => footballOffer(match, world)).filter(isOver)

export function poolRows(LotteryType: string, count: number, world: World) {
  const all = world.pools.past(count)
  return all.map((pool, at) => {
    // The list runs from the newest back, so the issue that followed stands one place earlier. The
    // newest has none there and takes the first coming one. Its jackpot is what this issue left in
    // the pool.
    const next = all[at - 1] ?? world.pools.coming(1)[0]
    // The results are expected two hours after the last match of the issue starts.
    const ends = Math.max(...pool.matches.map(({ starts }) => starts.getTime())) + 2 * HOUR
    // An open match leaves an empty place, so positions still fit the matches: '3;;0' means the
    // second is not over. With no result at all the whole text is empty instead of a row of
    // semicolons.
    const results = pool.matches.map(match => {
      const { right } = footballOffer(match, world)
      return right ? (inFootball.NWDL.codes[right.SportteryNWDL ?? -1] ?? '') : ''
    })
    // One open match is enough to keep `PoolPrize` at -1, which `poolsDetail` reads as not done.
    const isDone = results.every(Boolean)
    const { first, second, nine } = pool.prizes
    return {
      LotteryType,
      LotteryNo: pool.no,
      LotteryResult: results.some(Boolean) ? results.join(';') : '',
      EndTime: timeText(pool.closes),
      week: weekdayName(pool.closes),
      PoolPrize: isDone ? (next?.jackpot ?? 0) : -1,
      prizelevel1: (LotteryType === 'ToTo' ? first : nine).money,
      prizelevel2: second.money,
      curPoolPrize: next?.jackpot,
      yucePrizeTime: timeText(new Date(ends)).slice(5, 16),
    }
  })
}

export function poolsDetail(no: string, world: World) {
  const pool = world.pools.byNo(no)
  if (!pool) throw refuse(41, '没有这一期的开奖信息')
  // Rows exist for the last hundred past issues. A pool found by its number but not among them,
  // such as a coming one, is answered without times and with -1 for the prize.
  const row = poolRows('ToTo', 100, world).find(row => row.LotteryNo === no)
  const { first, second, nine } = pool.prizes
  const level = (PrizeLevel: number, { money, count }: typeof first) => ({
    PrizeLevel,
    Prize: money,
    Sale: count,
  })
  // A jackpot of 0 still counts as done; just the -1 or a missing row holds the prize levels back.
  const isDone = row !== undefined && Number(row.PoolPrize) > -1
  return {
    LotteryType: 'ToTo',
    LotteryNo: no,
    LotteryResult: row?.LotteryResult ?? '',
    EndTime: row?.EndTime,
    week: row?.week,
    PoolPrize: row?.PoolPrize ?? -1,
    yucePrizeTime: row?.yucePrizeTime,
    Sale: { SaleSum: pool.sales },
    ...(isDone && { Prize: [level(1, first), level(2, second)] }),
    nine: { Sale: { SaleSum: Math.round(pool.sales * 0.7) }, ...(isDone && { Prize: [level(1, nine)] }) },
    Matches: pool.matches.map(match => {
      // Goals are given once the match is over and are -1 before, even if it is being played. The
      // half-time goals come straight from `standing` and do not wait for that.
      const { right, score } = footballOffer(match, world)
      const { half } = standing(match, world.now)
      const [WinOdds = '', DrawnOdds = '', LostOdds = ''] = match.odds.SportteryNWDL
      return {
        MatchID: match.id,
        HomeName: match.home.name,
        AwayName: match.away.name,
        WinOdds,
        DrawnOdds,
        LostOdds,
        Result: right ? ((['Win', 'Drawn', 'Lost'] as const)[right.SportteryNWDL ?? -1] ?? '') : '',
        HomeGoals: right ? (score?.home ?? -1) : -1,
        AwayGoals: right ? (score?.away ?? -1) : -1,
        FirstHomeGoals: half[0],
        FirstAwayGoals: half[1],
      }
    }),
  }
}
