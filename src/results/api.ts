import { lotteryOf, type LotteryCode } from '@/lotteries/lotteries'
import { readListed } from '@/readers/match'
import { inOrder } from '@/rules/options'
import { drawnBalls } from '@/lotteries/results'
import {
  byName,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { anyCode, askMethod, bareUnlessRefused, version } from '@/shell/requests/request'
import { readCells, type PlaysWire } from './plays'

/** Yuan, or how many there are; -1 stands for what isn't published yet. */
const known = (raw: Raw) => {
  const amount = number(raw)
  return amount === -1 ? undefined : amount
}
/** A time that is told as the seconds until then, by this phone's clock. */
const inSeconds = (raw: Raw) => Date.now() + (number(raw) ?? 0) * 1000
/** The test before a 3D draw: "4 0 7". */
const readTest = (raw: Raw) => text(raw).slice(0, 3).split('').join(' ')

function readHead(it: Wire<'LotteryNo' | 'EndTime' | 'week'>) {
  const no = text(it.LotteryNo)
  const date = text(it.EndTime).slice(5, 10)
  return {
    no,
    /** "12-22 周二"; the date isn't told twice where it is the draw's number. */
    day: [no.endsWith(date) ? '' : date, text(it.week)].filter(Boolean).join(' '),
  }
}

/** How many matches are over, how the home sides came off in them, and what few had expected. */
const readOutcomes = (it: Wire<'end' | 'win' | 'draw' | 'lost' | 'cold' | 'total'>) => ({
  ended: number(it.end) ?? 0,
  win: number(it.win) ?? 0,
  draw: number(it.draw) ?? 0,
  lost: number(it.lost) ?? 0,
  upsets: number(it.cold) ?? 0,
  total: number(it.total) ?? 0,
})
export type Outcomes = ReturnType<typeof readOutcomes>

// ---- lists of draws ----

type DrawWire = WireOf<typeof readHead> &
  Wire<
    | 'LotteryType'
    | 'LotteryResult'
    | 'prizeDwonTime'
    | 'samplenum'
    | 'PoolPrize'
    | 'prizelevel1'
    | 'prizelevel2'
    | 'curPoolPrize'
    | 'yucePrizeTime'
  > & { readonly prizeResult?: Maybe<WireOf<typeof readOutcomes>> }
function readDraw(it: DrawWire) {
  const lottery = text(it.LotteryType)
  const result = text(it.LotteryResult)
  if (!lottery || !text(it.LotteryNo)) return undefined
  return {
    ...readHead(it),
    lottery,
    balls: drawnBalls(lottery, result),
    test: readTest(it.samplenum),
    isDrawn: result !== '',
    drawnAt: inSeconds(it.prizeDwonTime),
    outcomes: one(it.prizeResult, readOutcomes),
    /** Of the pools: a result for each match, empty until it is there, and what they paid. */
    results: (result ? result.split(';') : []) as readonly string[],
    hasPrizes: known(it.PoolPrize) !== undefined,
    prizes: [known(it.prizelevel1), known(it.prizelevel2)] as const,
    jackpot: known(it.curPoolPrize),
    /** When that should be known: "12-23 10:00". */
    expected: text(it.yucePrizeTime),
  }
}
/** One draw of a lottery, as the lists of draws show it. */
export type Draw = Exclude<ReturnType<typeof readDraw>, undefined>
/** The latest draws of some lotteries, by their codes; there are always some. */
export const getDraws = (lotteries: readonly string[], PreNum: number) =>
  askMethod(
    'mc.data.schedule.getSchedule',
    { from: 'prize', LotteryType: lotteries.join(','), PreNum, NextNum: 0 },
    (it: Readonly<Partial<Record<string, Many<DrawWire>>>>) =>
      Object.keys(it).length > 0 ? byName(it, draws => list(draws, readDraw)) : undefined,
    { unwrap: anyCode },
  )

// ---- one draw ----

const readLevel = (it: Wire<'Prize' | 'HitNum'> | null | undefined) => ({
  prize: known(it?.Prize),
  winners: known(it?.HitNum),
})
/** One prize level: what a bet gets, and how many have won it, once that is published. */
export type Level = ReturnType<typeof readLevel>

const readTime = (it: Wire<'lotteryNo' | 'prizeTime'>) => ({
  no: text(it.lotteryNo),
  time: text(it.prizeTime),
})
export type DrawTime = ReturnType<typeof readTime>

type NumbersWire = WireOf<typeof readHead> &
  Wire<'LotteryType' | 'LotteryResult' | 'Sale' | 'PoolPrize' | 'prizeDwonTime' | 'levelDwonTime'> & {
    readonly PrizeInfo?: Maybe<Readonly<Partial<Record<string, WireOf<typeof readLevel>>>>>
    readonly SampleResult?: Maybe<Wire<'Result'>>
    readonly averagePrizeList?: Many<WireOf<typeof readTime>>
    readonly averageLevelList?: Many<WireOf<typeof readTime>>
  }
const readNumbers = (it: NumbersWire) => ({
  ...readHead(it),
  kind: 'numbers' as const,
  lottery: text(it.LotteryType),
  isDrawn: text(it.LotteryResult) !== '',
  balls: drawnBalls(text(it.LotteryType), text(it.LotteryResult)),
  test: text(one(it.SampleResult, ({ Result }) => Result)),
  sales: known(it.Sale),
  /** What the next draw has to give away. */
  jackpot: known(it.PoolPrize),
  /** By their numbers. */
  levels: byName(it.PrizeInfo, readLevel),
  /** When it is drawn and when its prizes are published, and when that was in the last draws. */
  drawnAt: inSeconds(it.prizeDwonTime),
  publishedAt: inSeconds(it.levelDwonTime),
  drawTimes: list(it.averagePrizeList, readTime),
  publishTimes: list(it.averageLevelList, readTime),
})
export type NumbersDraw = ReturnType<typeof readNumbers>

type MatchWire = WireOf<typeof readListed>
const OUTCOMES = [
  ['Win', 'WinOdds'],
  ['Drawn', 'DrawnOdds'],
  ['Lost', 'LostOdds'],
] as const
type PoolsMatchWire = MatchWire &
  Wire<'Result' | 'FirstHomeGoals' | 'FirstAwayGoals' | (typeof OUTCOMES)[number][1]>
function readPoolsMatch(it: PoolsMatchWire) {
  const match = readListed(it, 'football')
  const names = [match.home, '平局', match.away]
  return {
    ...match,
    result: text(it.Result),
    sides: OUTCOMES.map(([result, odds], at) => ({
      name: names[at] ?? '',
      odds: text(it[odds]),
      isRight: it.Result === result,
    })),
    half: `${text(it.FirstHomeGoals)}:${text(it.FirstAwayGoals)}`,
  }
}
const readPoolsPrize = (it: Wire<'PrizeLevel' | 'Prize' | 'Sale'>) => ({
  level: number(it.PrizeLevel),
  prize: number(it.Prize) ?? 0,
  winners: number(it.Sale),
})
export type PoolsPrize = ReturnType<typeof readPoolsPrize>
interface GameWire {
  readonly Sale?: Maybe<Wire<'SaleSum'>>
  /** Missing until the prizes are known. */
  readonly Prize?: Many<WireOf<typeof readPoolsPrize>>
}
const readGame = (it: GameWire) => ({
  sales: number(one(it.Sale, ({ SaleSum }) => SaleSum)) || undefined,
  prizes: list(it.Prize, readPoolsPrize),
})
type PoolsWire = WireOf<typeof readHead> &
  GameWire &
  Wire<'LotteryResult' | 'PoolPrize' | 'yucePrizeTime'> & {
    readonly Matches?: Many<PoolsMatchWire>
    readonly nine?: Maybe<GameWire>
  }
const readPools = (it: PoolsWire) => ({
  ...readHead(it),
  kind: 'pools' as const,
  lottery: 'ToTo',
  isBegun: text(it.LotteryResult) !== '',
  matches: list(it.Matches, readPoolsMatch),
  jackpot: known(it.PoolPrize),
  /** The game on all matches, and the one in which nine are enough. */
  all: readGame(it),
  nine: one(it.nine, readGame) ?? readGame({}),
  expected: text(it.yucePrizeTime),
})
export type PoolsDraw = ReturnType<typeof readPools>

export type MatchesLottery = 'SportterySoccerMix' | 'SportteryBasketMix' | 'WDL'
type PlayedWire = MatchWire &
  Wire<
    'MatchOrderCn' | 'BetDate' | 'BgColor' | `${'Half' | 'First'}${'Home' | 'Away'}Goals` | 'HandicapNumber'
  > & { readonly Mix?: PlaysWire }
function readPlayed(it: PlayedWire, lottery: MatchesLottery) {
  const match = readListed(it, lottery === 'SportteryBasketMix' ? 'basketball' : 'football')
  const order = text(it.MatchOrderCn)
  const half = inOrder(
    match.sport,
    number(it.HalfHomeGoals) ?? number(it.FirstHomeGoals),
    number(it.HalfAwayGoals) ?? number(it.FirstAwayGoals),
  )
  return {
    ...match,
    /** "001", or Beijing's number in the issue. */
    order: lottery === 'WDL' ? order : order.slice(2),
    /** "周二 12-22" */
    day: `${order.slice(0, 2)} ${text(it.BetDate).slice(5)}`,
    colour: text(it.BgColor),
    half: half.includes(undefined) ? '' : half.join(':'),
    cells: readCells(lottery, it.Mix, it.HandicapNumber, match.goals),
  }
}
export type PlayedMatch = ReturnType<typeof readPlayed>
type MatchesWire = WireOf<typeof readHead> & {
  readonly LotteryResult?: Maybe<WireOf<typeof readOutcomes>>
  readonly Matches?: Many<PlayedWire>
}
const readMatches = (it: MatchesWire, lottery: MatchesLottery) => ({
  ...readHead(it),
  kind: 'matches' as const,
  lottery,
  outcomes: one(it.LotteryResult, readOutcomes) ?? readOutcomes({}),
  matches: list(it.Matches, match => readPlayed(match, lottery)),
})
export type MatchesDraw = ReturnType<typeof readMatches>

export type DrawDetail = NumbersDraw | PoolsDraw | MatchesDraw

/** The servers know a day of Jingcai results by the lottery that mixes all its plays. */
const MIXED: Readonly<Partial<Record<string, LotteryCode>>> = {
  SportteryNWDL: 'SportterySoccerMix',
  SportteryWL: 'SportteryBasketMix',
}
const isOfMatches = (lottery: string): lottery is MatchesLottery =>
  ['SportterySoccerMix', 'SportteryBasketMix', 'WDL'].includes(lottery)

/** What the kinds of draws have in common; the rest is read by what the lottery is. */
type DetailWire = NumbersWire | PoolsWire | MatchesWire
function readDetail(it: DetailWire & Wire<'LotteryType'>): DrawDetail | undefined {
  const lottery = text(it.LotteryType)
  if (isOfMatches(lottery)) return readMatches(it as MatchesWire, lottery)
  if (lottery === 'ToTo') return readPools(it as PoolsWire)
  return lotteryOf(lottery)?.group === 'number' ? readNumbers(it as NumbersWire) : undefined
}
export function getDraw(lottery: string, LotteryNo: string) {
  const params = { from: 'prize', LotteryType: MIXED[lottery] ?? lottery, LotteryNo, ...version() }
  return lottery === 'WDL'
    ? askMethod('mc.lottery.schedule.getlotterydetail', params, readDetail, { unwrap: bareUnlessRefused })
    : askMethod('mc.data.schedule.getQuelraSchedule', params, readDetail, { unwrap: anyCode })
}

// ---- the calculator ----

/** A ticket whose prize in a past draw is wanted. */
export interface PastTicket {
  LotteryType: string
  LotteryNo: string
  /** "01,02,03,04,05,06|07" */
  NumList: string
  /** "PA" with the add-on. */
  WagerType: 'P' | 'PA'
  Multi: number
}
/** The servers misspell the prize. */
const readWon = (it: Wire<'prize_level_name' | 'hit_count' | 'przie'>) => ({
  name: text(it.prize_level_name),
  winners: number(it.hit_count) ?? 0,
  prize: number(it.przie) ?? 0,
})
const readWinnings = (it: Wire<'prize' | 'desc'> & { readonly list?: Many<WireOf<typeof readWon>> }) => {
  const prize = number(it.prize)
  return prize === undefined
    ? undefined
    : {
        /** Yuan. */
        prize,
        note: text(it.desc),
        /** What it won level by level. */
        levels: list(it.list, readWon),
      }
}
export type Winnings = Exclude<ReturnType<typeof readWinnings>, undefined>
export const getPrize = (ticket: PastTicket) =>
  askMethod('mc.data.prizenotice.GetPrize', { ...ticket }, readWinnings, { unwrap: anyCode })
