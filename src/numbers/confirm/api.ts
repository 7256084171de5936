import type { Numeric } from '@/shell/requests/values'
import { buyHeldTicket, readHeld, readProject, terms, type AnyTicket } from '@/betting/ticket/api'
import { askMethod, callMethod, channel, source, user, type Params } from '@/shell/requests/request'
import { isDrums } from '@/lotteries/lotteries'

/** A finished ticket of a number lottery, as it goes to the servers. */
export interface NumberTicket extends AnyTicket {
  readonly LotteryType: string
  readonly WagerType: string
  readonly WagerStore: string
  readonly Manner: '0' | '1' | '22'
  /** Of the quick lottery: whether it holds one bet or many. */
  readonly SingleMulti?: 'Single' | 'Multi'
  /** Yuan, for all its periods. */
  readonly money: number
}

const body = ({ LotteryType, LotteryNo, WagerType, WagerStore, SingleMulti }: NumberTicket) => ({
  LotteryType,
  LotteryNo,
  WagerType,
  WagerStore,
  ...(SingleMulti && { SingleMulti }),
})

/** Makes a ticket of the user who is logged in. */
export const saveProject = (ticket: NumberTicket) =>
  askMethod(
    'mc.trade.lottery.process',
    { ...body(ticket), MultiNum: ticket.MultiNum, ...terms(ticket), pass: '', ...source(), ...user() },
    readProject,
    { post: true },
  )

/** Keeps a guest's ticket until he has logged in. */
export const holdTicket = (ticket: NumberTicket) =>
  ticket.SingleMulti
    ? askMethod(
        'mc.trade.buy.numFastProcess',
        {
          ...body(ticket),
          TotalMoney: ticket.money,
          WagerMultiple: ticket.MultiNum,
          PlanDesc: '',
          StopTime: 'Hit',
          FsUrl: '',
          Guolv: '',
          Manner: ticket.Manner,
        },
        readHeld,
        { post: true },
      )
    : askMethod(
        'mc.trade.buy.numProcess',
        { ...body(ticket), TotalMoney: ticket.money, MultiNum: ticket.MultiNum },
        readHeld,
        { post: true },
      )

export const buyTicket = (WagerID: string, ticket: AnyTicket & Pick<NumberTicket, 'LotteryType'>) =>
  buyHeldTicket(WagerID, ticket, isDrums(ticket.LotteryType) ? { mcver: 112 } : {})

/** A ticket that is bought anew in each of several periods. */
export interface PlanOrder {
  readonly ticket: NumberTicket
  readonly periods: number
  /** After the first prize, or when all periods are over. */
  readonly StopType: 'Hit' | 'Over'
  /** What the servers are told besides: with its description, and when it is made from that. */
  readonly described?: Params
  readonly made?: Params
}

export interface PlanKey {
  dsl_key: string
  dsl_version: Numeric
}
/** Describes a plan to the servers, which know it by a key from then on. */
export const createDslKey = ({ ticket, periods, StopType, described }: PlanOrder) =>
  callMethod<PlanKey>(
    'mc.buy.deal.createDslKey',
    {
      LotteryType: ticket.LotteryType,
      LotteryNo: ticket.LotteryNo,
      StopType,
      BuyMethod: 'Save',
      BuyType: 'money',
      BuyMoney: ticket.money,
      Periods: periods,
      Multiple: ticket.MultiNum,
      WagerStore: ticket.WagerStore,
      WagerType: ticket.WagerType,
      TotalMoney: ticket.money,
      OpenType: 'yes',
      AssureMoney: '',
      AssureRate: '',
      Manner: ticket.Manner === '1' ? '1,10' : 10,
      ...described,
      ...user(),
    },
    { post: true },
  )
export const createPlan = ({ ticket: { LotteryType }, made }: PlanOrder, { dsl_key, dsl_version }: PlanKey) =>
  callMethod<{ PlanId: string }>(
    'mc.buy.deal.createPlan',
    { LotteryType, dsl_key, dsl_version, ...made, ...source(), ...user() },
    { post: true },
  )

/** The periods to come, the one on sale first. */
export const getComingPeriods = (LotteryType: string, quiet?: boolean) =>
  callMethod<readonly Numeric[]>(
    'mc.data.schedule.GetfultureSchedule',
    { LotteryType, PreNum: 0, NextNum: 100 },
    { quiet },
  )

/** A number with "l" if it comes from the input of its holder, and "d" if not. */
export type TaggedNumber = readonly [number: string, tag: string]
export interface TaggedNumbers {
  readonly blue: readonly TaggedNumber[]
  readonly red: readonly TaggedNumber[]
}
/** The numbers that a user bets on in many periods. */
export interface HeldNumbers {
  lottery_type: 'SSQ' | 'SuperLotto'
  wager: TaggedNumbers
  holdDay: Numeric
  /** What they have won so far, in words. */
  history: string
}
export const getHeldNumbers = (author: string, user_id: Numeric) =>
  callMethod<HeldNumbers>('mc.forum.forum.getMyNumInfo', {
    user_id,
    author,
    ...channel(),
  })
