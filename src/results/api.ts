import type { LotteryCode } from '@/lotteries/lotteries'
import { bare, callMethod, callPath, channel, user, version } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'

// ---- draws ----

/** How many matches are over, and how the home sides came off in them. */
export interface Outcomes {
  end?: Numeric
  win: Numeric
  draw?: Numeric
  lost: Numeric
  /** Results that few had expected. */
  cold?: Numeric
}

/** One draw of a lottery, as the lists of draws show it. */
export interface Draw {
  LotteryType: string
  LotteryNo: string
  /** "3,7,12,20,28,33|5", "4;0;7", for the pools a "3", "1" or "0" for each match; empty until it is there. */
  LotteryResult: string
  EndTime?: string
  week?: string
  /** Seconds until it is drawn. */
  prizeDwonTime?: Numeric
  /** What the machine of the lottery 3D drew when it was tried. */
  samplenum?: string
  prizeResult?: Outcomes
  /** The pools: -1 until the prizes are known. */
  PoolPrize?: Numeric
  prizelevel1?: Numeric
  prizelevel2?: Numeric
  curPoolPrize?: Numeric
  /** When the prizes should be known. */
  yucePrizeTime?: string
}
/** The latest draws of some lotteries, by their codes. */
export const getDraws = (lotteries: readonly string[], PreNum: number) =>
  callMethod<Partial<Record<string, readonly Draw[]>>>('mc.data.schedule.getSchedule', {
    from: 'prize',
    LotteryType: lotteries.join(','),
    PreNum,
    NextNum: 0,
  })

/** One prize level: what a bet gets, and how many have won it; -1 until that is known. */
export interface Level {
  Prize: Numeric
  HitNum: Numeric
}
export interface DrawTime {
  lotteryNo: string
  prizeTime: string
}
interface AnyDetail {
  LotteryNo: string
  EndTime?: string
  week?: string
}
export interface NumberDetail extends AnyDetail {
  LotteryType: 'SSQ' | 'SuperLotto' | 'P3' | '3D' | 'P5' | 'P7' | '7LC'
  LotteryResult: string
  /** Yuan; missing until it is known. */
  Sale?: Numeric
  /** What the next draw has to give away; -1 or empty until it is known. */
  PoolPrize?: Numeric
  /** By the number of the level. */
  PrizeInfo?: Readonly<Record<string, Level>>
  SampleResult?: { Result?: string }
  /** Seconds until the numbers are drawn, and until the prizes are known. */
  prizeDwonTime?: Numeric
  levelDwonTime?: Numeric
  /** When that was so in the last draws. */
  averagePrizeList?: readonly DrawTime[]
  averageLevelList?: readonly DrawTime[]
}

export interface PoolsMatch {
  MatchID: Numeric
  HomeName: string
  AwayName: string
  WinOdds: Numeric
  DrawnOdds: Numeric
  LostOdds: Numeric
  Result: 'Win' | 'Drawn' | 'Lost' | ''
  HomeGoals: Numeric
  /** -1 as long as there is no score. */
  AwayGoals: Numeric
  FirstHomeGoals: Numeric
  FirstAwayGoals: Numeric
}
export interface PoolsPrize {
  PrizeLevel: Numeric
  Prize: Numeric
  /** How many have won it. */
  Sale: Numeric
}
export interface PoolsDetail extends AnyDetail {
  LotteryType: 'ToTo'
  LotteryResult: string
  Sale?: { SaleSum?: Numeric }
  PoolPrize?: Numeric
  Matches?: readonly PoolsMatch[]
  /** Missing until the prizes are known. */
  Prize?: readonly PoolsPrize[]
  /** The game in which nine matches are enough. */
  nine?: { Sale?: { SaleSum?: Numeric }; Prize?: readonly PoolsPrize[] }
  yucePrizeTime?: string
}

/** What came in of one play. Beijing tells it in `ResultCn` alone, and writes the odds with a capital. */
export interface PlayResult {
  Result?: string
  ResultCn?: string
  odds?: Numeric
  Odds?: Numeric
  HandicapNumber?: Numeric
}
export interface PlayedMatch {
  MatchID: Numeric
  /** "周二001", or Beijing's number in the issue. */
  MatchOrderCn: Numeric
  BetDate?: string
  LeagueName?: string
  LeagueCnName?: string
  BgColor?: string
  HomeName: string
  AwayName: string
  HomeGoals: Numeric
  AwayGoals: Numeric
  HalfHomeGoals?: Numeric
  HalfAwayGoals?: Numeric
  FirstHomeGoals?: Numeric
  FirstAwayGoals?: Numeric
  HandicapNumber?: Numeric
  Mix?: Readonly<Partial<Record<string, PlayResult>>>
}
export interface MatchesDetail extends AnyDetail {
  LotteryType: 'SportterySoccerMix' | 'SportteryBasketMix' | 'WDL'
  LotteryResult: Outcomes & { total: Numeric }
  Matches?: readonly PlayedMatch[]
}

export type DrawDetail = NumberDetail | PoolsDetail | MatchesDetail

/** The servers know a day of Jingcai results by the lottery that mixes all its plays. */
const MIXED: Readonly<Partial<Record<string, LotteryCode>>> = {
  SportteryNWDL: 'SportterySoccerMix',
  SportteryWL: 'SportteryBasketMix',
}
export function getDraw(lottery: string, LotteryNo: string) {
  const params = { from: 'prize', LotteryType: MIXED[lottery] ?? lottery, LotteryNo, ...version() }
  return lottery === 'WDL'
    ? callMethod<DrawDetail>('mc.lottery.schedule.getlotterydetail', params, { unwrap: bare })
    : callMethod<DrawDetail>('mc.data.schedule.getQuelraSchedule', params)
}

// ---- forecasts and announcements ----

/** A forecaster, with his forecast of the next draw. */
export interface Forecaster {
  news_id?: Numeric
  user_avatar: string
  user_name: string
  /** What he has hit lately. */
  zhanji: string
  is_promote?: 'Y' | 'N'
}
/** The forecasters whose forecasts have won the most. */
export const getForecasters = (type: string, limit: number) =>
  callPath<{ list: readonly Forecaster[] }>(
    '/user/news/replay',
    { type, yuce_type: 'prize_rank', limit, ...user() },
    { quiet: true },
  )

/** The newest announcement, and the issues that the newest forecasts are for. */
export type InfosHome = Partial<
  Record<'gonggao_title' | 'ssq_no' | 'suppelott_no' | 'D3_no' | 'P3_no' | 'P5_no' | 'P7_no', string>
>
export const getInfosHome = () => callMethod<InfosHome>('mc.data.news.home')

const BOARD = 111
export interface Announcement {
  tid: Numeric
  title: string
  dateline: string
  summary: string
}
export const getAnnouncements = (page: number) =>
  callMethod<{ lists: readonly Announcement[] }>('mc.forum.forum.getforumdispaly', {
    fid: BOARD,
    page,
    size: 10,
    ...channel(),
  })
/** An announcement, and whatever was added to it. */
export const getAnnouncement = (tid: Numeric) =>
  callMethod<{ lists: readonly { subject: string; dateline: string; message: string }[] }>(
    'mc.forum.forum.GetViewGonggao',
    { page_num: 1, page: 1, tid, ...user() },
  )

export interface Forecast {
  nid: Numeric
  title: string
}
export const getForecasts = (type1: Numeric, p: number) =>
  callMethod<readonly Forecast[]>('mc.data.news.list', { direct: 'down', num: 10, type1, p, type2: 22 })
export const getForecast = (nid: Numeric) =>
  callMethod<{ title: string; date: string; body: string }>('mc.data.news.detail', { nid })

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
export interface Winnings {
  prize: Numeric
  desc?: string
  /** What it won level by level; the servers misspell the prize. */
  list?: readonly { prize_level_name: string; hit_count: Numeric; przie: Numeric }[]
}
export const getPrize = (ticket: PastTicket) =>
  callMethod<Winnings>('mc.data.prizenotice.GetPrize', { ...ticket })
