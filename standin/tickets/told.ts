/*
 * Shapes of the ticket, plan, store and progress records that are sent as replies. Several are
 * derived with `WireOf` from the app's own reading functions, so a change in what the app reads
 * shows up here as a type error. The fields added on top are those that the derived type leaves
 * out or leaves looser.
 */
import type { WireOf } from '../../src/shell/requests/read'
import type { readPlan, readProgress, readStore } from '../../src/tickets/api'
import type { MatchWire, readBet, TicketWire } from '../../src/tickets/ticket'
import { timeText } from '../world/time'

/** What the servers tell of a ticket. What is read back here is known more exactly. */
export interface TicketRecord extends TicketWire {
  readonly ProjectID?: string
  readonly LotteryTypeCN?: string
  readonly lotteryNo?: string
  readonly subType?: string
  readonly db_wager_id?: string
  readonly EndTime?: string
  readonly money?: number
  readonly prize?: string
  readonly showTest?: number
  readonly WagerCount?: number
  readonly GoodsStat?: string
  /**
   * Rows of different kinds share this list, and a row may be null, so tell them apart before
   * reading any field.
   */
  readonly wager?: readonly (MatchRecord | NumberLine | Team | null)[]
  /**
   * Either one range for the whole ticket or a table of prize levels; check for an array first.
   */
  readonly PrizeTest?: PrizeRange | readonly PrizeLevel[]
}
/** When its result is expected. */
export const drawnAbout = (at: Date) => `预计${timeText(at).slice(5, 16)}开奖`
export interface MatchRecord extends MatchWire {
  readonly MatchOrder: number
  readonly HomeName: string
  readonly AwayName: string
}
/**
 * An entry is a single text or a group of texts.
 */
export type NumberLine = readonly (string | readonly string[])[]
interface Team {
  readonly no: string
  readonly teamName: string
  readonly odds: string
}
interface PrizeRange {
  readonly MinBouns?: number
  readonly MaxBouns?: number
  readonly SurvivalNum?: number
}
export type PrizeLevel = Record<'levelCn' | 'nameCn' | 'condition' | 'prizeCn' | 'appendPrizeCn', string>

export type BetRecord = WireOf<typeof readBet>
export type StepRecord = WireOf<typeof readProgress>
/**
 * Makes name and status mandatory, so whoever builds a store's record has to supply them.
 */
export interface StoreRecord extends WireOf<typeof readStore> {
  readonly name: string
  readonly status: string
  readonly statusCn: string
}

/** A ticket that is bought anew in each of several periods. */
export interface PlanRecord extends WireOf<typeof readPlan> {
  readonly create_time: string
  readonly lottery_cn: string
  readonly count_no: number
  /**
   * May be null, unlike `total_money` below.
   */
  readonly TotalMoney: number | null
  readonly total_money: number
  readonly total_prize: number
  readonly total_num: number
  readonly progress: number
  readonly run_status_cn: string
}
