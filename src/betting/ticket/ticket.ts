import type { LimitOf } from '@/rules/limits'
import type { Numeric } from '@/ui/numeric'

/** A finished ticket, as it goes to the servers. */
export interface BetTicket {
  readonly LotteryType: string
  /** The lottery's name, for the user. */
  readonly LotteryTypeStr: string
  readonly LotteryNo: string
  readonly Matches: string
  /** The same for the question what it may win. */
  readonly prizeMatches: string
  readonly MatchOrderStr: string
  /** The bankers. */
  readonly AbsOrder: string
  readonly danNum: number
  readonly PassType: string
  readonly MultiNum: number
  readonly Manner: Numeric
  readonly LotteryTool?: string
  /** How many bets stand on each line, where that isn't the same for all of them. */
  readonly MatchesDetail?: string
  /** With a multiple of 1; infinite when they are too many to be counted. */
  readonly bets: number
  /** Yuan, with its multiple. */
  readonly money: number
}

/** Where a finished ticket goes: to the user's tickets, or from there on to a lottery store. */
export type Route = 'save' | 'store'

export const MOST_PASSES = 5
export const upTo50000 = { max: 50000, refusal: '投注倍数必须为1-5万的整数' }

export type Limit = LimitOf<BetTicket>

const multiple: Limit = [({ MultiNum }) => MultiNum < 1 || MultiNum > upTo50000.max, upTo50000.refusal]
const money: Limit = [ticket => ticket.money > 2000000, '方案金额不能超过200万']
const aPass: Limit = [ticket => ticket.PassType === '' || ticket.bets < 1, '至少选择一种过关方式']
export const TOO_MANY_PASSES = `过关方式不能超过${MOST_PASSES}个`
export const fewPasses: Limit = [ticket => ticket.PassType.split(',').length > MOST_PASSES, TOO_MANY_PASSES]
/** How many bets it may hold. */
export const fewBets: Readonly<Record<Route, Limit>> = {
  save: [({ bets }) => bets > 10_000, '您的保存方案注数超过1万注'],
  store: [({ bets }) => bets > 50_000, '单倍方案注数不能大于5万注'],
}

/** What a saved ticket is checked for, in this order. */
export const saveLimits = (bets = fewBets.save): readonly Limit[] => [multiple, bets, money, aPass, fewPasses]
export const limits: Readonly<Record<Route, readonly Limit[]>> = {
  save: saveLimits(),
  store: [multiple, fewBets.store, aPass, fewPasses, money],
}

const KEY = ['LotteryType', 'LotteryNo', 'PassType', 'MultiNum', 'Matches', 'AbsOrder'] as const
export const isSameTicket = (one: BetTicket, other: BetTicket) =>
  KEY.every(field => one[field] === other[field])
