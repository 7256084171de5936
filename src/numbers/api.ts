import type { Numeric } from '@/shell/requests/values'
import type { LotteryCode } from '@/lotteries/lotteries'
import { callMethod, callPath, user, type Params } from '@/shell/requests/request'

/** One period of a lottery. */
export interface Period {
  LotteryNo: string
  /** When its sale ends: "2026-12-22 20:00:00". */
  EndTime: string
  /** 2 while it is on sale. */
  Status?: Numeric
  /** What the servers want said of it. */
  desc?: string
  /** The jackpot in yuan, and the multiple that would empty it. */
  PoolPrize?: Numeric
  CleanPoolPrizeMul?: Numeric
  /** The servers' own time. */
  MachineTime?: string
  /** "02,05,07,09,11"; empty until it is drawn. */
  LotteryResult?: string
}

const withPool = { Action: 'EndTime,LotteryNo,PoolPrize,CleanPoolPrizeMul,Status', PoolPrize: 1 }
const asked: Readonly<Partial<Record<LotteryCode, Params>>> = {
  SSQ: withPool,
  SuperLotto: withPool,
  GDSYY: { PreNum: 1, NextNum: 1 },
}
export const GET_SCHEDULE = 'mc.data.schedule.getSchedule'
/** The period on sale; for the quick lottery also the one before it. */
export const getSchedule = (LotteryType: LotteryCode, quiet?: boolean) =>
  callMethod<Readonly<Partial<Record<string, readonly Period[]>>>>(
    GET_SCHEDULE,
    { LotteryType, ...(asked[LotteryType] ?? { Action: 'EndTime,LotteryNo,Status' }) },
    { quiet },
  )

/** For how many draws each ball has been missing, by its number. */
export type Missing = Readonly<Record<'red' | 'blue', Readonly<Record<string, Numeric>>>>
export const getLost = (type: LotteryCode) =>
  callPath<Missing>('/lottery/data/lost/', { type, ...user() }, { quiet: true })

export const GET_STATUS = 'mc.data.schedule.getLotteryStatus'
/** What one bet pays, play by play. */
export const getLotteryStatus = (LotteryType: LotteryCode) =>
  callMethod<{ prize?: readonly { prize_level: Numeric; prize: Numeric }[] }>(
    GET_STATUS,
    { LotteryType },
    { fresh: true, quiet: true },
  )

export interface PastDraw {
  lotteryNo: string
  /** Digits, or the balls of each drum; missing until they are drawn. */
  lotteryResult?: readonly (string | readonly string[])[]
  /** What is said in place of a result. */
  desc?: string
  /** The digits of the test before a 3D draw. */
  tryResult?: readonly string[] | string
}
export const getPastDraws = (LotteryType: LotteryCode) =>
  callMethod<readonly (PastDraw | null)[]>(
    'mc.data.chart.GetNumTrendData',
    { LotteryType, queryCount: 10 },
    { quiet: true },
  )

// ---- the quick lottery ----

export const GET_RESULT = 'mc.data.schedule.getinfo'
export const getResult = (LotteryNo: string) =>
  callMethod<{ LotteryResult?: string; PrizeOk?: string }>(
    'mc.data.schedule.getInfo',
    { LotteryType: 'GDSYY', LotteryNo },
    { quiet: true },
  )

/** A draw as a row of eleven cells: "-05" where a number was drawn, else for how many draws it was missing. */
export interface TrendRow {
  p: string
  d: Readonly<Partial<Record<string, readonly string[] | string>>>
}
export const GET_TREND = 'mc.data.chart.getTrendData'
export const getTrend = () =>
  callMethod<readonly TrendRow[]>(
    GET_TREND,
    { LotteryType: 'GDSYY', TrendType: 'R', queryCount: 30 },
    { quiet: true },
  )
