import type { Numeric } from '@/shell/requests/values'
import { config } from '@/shell/config'
import { Global } from '@/shell/Global'
import { bare, callMethod, callPath, source, user, type Params } from '@/shell/requests/request'
import type { ScheduleMatch } from './match'
import type { StoreTicket } from '../ticket/submitToStore'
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

const body = (ticket: Ticket) => ({
  LotteryType: ticket.LotteryType,
  LotteryNo: ticket.LotteryNo,
  PassType: ticket.PassType,
  WagerType: 'Combin',
  MultiNum: ticket.MultiNum,
  Matches: ticket.Matches,
  MatchOrderStr: ticket.MatchOrderStr,
  MinHit: ticket.danNum,
  MaxHit: ticket.danNum,
  Multiple: ticket.MultiNum,
})
/** What every kind of ticket has. */
export type AnyTicket = Pick<Ticket, 'LotteryNo' | 'MultiNum' | 'Manner'>
export const terms = (ticket: AnyTicket) => ({ Open: 'no', Share: 0, Assure: 0, Manner: ticket.Manner })

/** All that makes a ticket a project. */
export const project = (ticket: Ticket) => ({
  ...body(ticket),
  ...terms(ticket),
  AbsMatchOrder: '',
  AbsOrder: ticket.AbsOrder,
  fromprojectid: ticket.fromPid ?? '',
})

/** Makes a ticket of the user who is logged in. Some kinds of tickets are sent with `more`. */
export const saveProject = (ticket: Ticket, more: Params = {}) =>
  callMethod<{ projectId: string }>(
    'mc.trade.lottery.sportprocess',
    {
      ...project(ticket),
      version: config.VersionNum,
      ...more,
      ...source(),
      ...user(),
    },
    { post: true },
  )

/** Keeps a guest's ticket until he has logged in. */
export const holdTicket = (ticket: Ticket, more: Params = {}) =>
  callMethod<{ WagerID: string }>(
    'mc.trade.buy.sportteryProcess',
    {
      ...body(ticket),
      AbsMatchOrder: ticket.AbsOrder,
      LotteryTool: '',
      MatchesDetail: '',
      ...more,
    },
    { post: true },
  )

/** Makes the held ticket one of the user who is logged in now. */
export const buyHeldTicket = (WagerID: string, ticket: AnyTicket, more: Params = {}) =>
  callMethod<{ projectId: string }>(
    'mc.trade.buy.buyLottery',
    {
      WagerID,
      LotteryNo: ticket.LotteryNo,
      Multiple: ticket.MultiNum,
      ...terms(ticket),
      ...more,
      ...source(),
      ...user(),
    },
    { post: true },
  )

export interface StoreUser {
  /** "Y" once the mobile number is verified. */
  authMobile?: string
  /** "Y" when it has to be verified again. */
  IsAuthMobile?: string
  mobile?: string
  alipay?: string
  weixin?: string
  payment?: string
  prize_way?: string
  /** Whether he may submit to stores at all. */
  isStore?: { status?: string; tips?: string }
  /** "N" when a ticket can't be left to whichever store takes it. */
  isGrab?: string
}
/** The store that fits a ticket and its user best. */
export const getRecommendedStore = ({ pid, LotteryType }: StoreTicket) => {
  const { province, city, lng, lat } = Global.GPSOBJ
  return callPath<{
    storeId: Numeric
    desc?: string
    /** An empty list when the server knows nothing of him. */
    user_info?: StoreUser | never[]
  }>(
    '/ruvo/user/recommendstore/',
    // The server decodes place names twice.
    {
      pid,
      lottery_type: LotteryType,
      province: encodeURI(province),
      city: encodeURI(city),
      lng,
      lat,
      ...user(),
    },
    { unwrap: bare },
  )
}
