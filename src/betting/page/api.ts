import type { Numeric } from '@/shell/requests/values'
import { config } from '@/shell/config'
import { bare, callMethod } from '@/shell/requests/request'
import type { ScheduleMatch } from './match'
import type { Ticket } from '../ticket/ticket'

/** Odds by position, from a list or from a record whose keys are positions. */
export type OddsEntry = readonly string[] | Readonly<Record<string, string>>
export type OddsTable = Readonly<Record<string, OddsEntry>>

export interface Schedule {
  Matches: readonly ScheduleMatch[]
  LotteryNo?: string
  /** How many matches of a day are over. */
  EndMatchNum?: Readonly<Record<string, Numeric>>
  /** Of a numbered issue: when its sale ends, when it does for a single ticket, and whether it is on: 2. */
  EndTime?: string
  SingleEndTime?: string
  Status?: Numeric
  /** How many matches each league has. */
  leagues?: readonly { Name: string; Num: Numeric }[]
}
export interface ScheduleInfo {
  schedule: Schedule
  /** By `MatchOrder`; for pages with several plays a table of such tables. */
  odds?: OddsTable | Readonly<Record<string, OddsTable>>
  /** Win, draw and loss, by `MatchID`. */
  odds99?: Readonly<Record<string, readonly string[]>>
}

export const getTime = () => callMethod<{ TimeStamp: Numeric }>('mc.sys.common.gettime')

export const getSchedule = (LotteryType: string, LotteryNo: string) =>
  callMethod<ScheduleInfo>('mc.data.schedule.getSportterySchedule', {
    LotteryType,
    LotteryNo,
    version: config.VersionNum,
  })

/** What a betting day brought so far. */
export interface PastDay {
  lotteryNo: string
  lotteryNoCn: string
  end: Numeric
  win: Numeric
  draw: Numeric
  lost: Numeric
  cold?: Numeric
}
export const getPastDays = (lotterytype: string, num = 3) =>
  callMethod<readonly PastDay[]>(
    'mc.lottery.schedule.getpastinfo',
    { lotterytype, num },
    { unwrap: body => bare(Array.isArray(body) ? body : []), quiet: true },
  )

export interface PrizeRow {
  /** Matches hit; with bankers, how many of them and of the others. */
  hitnum?: Numeric
  dannum?: Numeric
  tuonum?: Numeric
  MinMoney: Numeric
  MaxMoney: Numeric
}
/** What the ticket pays for each number of hits. */
export const getPrizeRange = (ticket: Ticket) =>
  callMethod<readonly PrizeRow[]>('mc.data.schedule.getlotterybonus', {
    LotteryType: ticket.LotteryType,
    LotteryNo: ticket.LotteryNo,
    Matches: ticket.prizeMatches,
    PassTypeStr: ticket.PassType,
    MultiNum: ticket.MultiNum,
    AbsMatches: ticket.AbsOrder,
    MinHit: ticket.danNum,
    MaxHit: ticket.danNum,
    LotteryTool: ticket.LotteryTool ?? '',
  })
