import { buyHeldTicket, readHeld, readProject, terms, type AnyTicket } from '@/betting/ticket/api'
import { isDrums } from '@/lotteries/lotteries'
import { list, number, text, type Many, type Raw, type Wire } from '@/shell/requests/read'
import { askMethod, channel, post, source, user, type Params } from '@/shell/requests/request'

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
    post,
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
        post,
      )
    : askMethod(
        'mc.trade.buy.numProcess',
        { ...body(ticket), TotalMoney: ticket.money, MultiNum: ticket.MultiNum },
        readHeld,
        post,
      )

export const buyTicket = (WagerID: string, ticket: AnyTicket & Pick<NumberTicket, 'LotteryType'>) =>
  buyHeldTicket(WagerID, ticket, isDrums(ticket.LotteryType) ? { mcver: 112 } : {})

/** A ticket that is bought anew in each of several periods. */
export interface PlanOrder {
  readonly ticket: NumberTicket
  readonly periods: number
  /** After the first prize, or when all periods are over. */
  readonly StopType: 'Hit' | 'Over'
  /** What else goes with the request that describes the plan, and with the one that makes it. */
  readonly described?: Params
  readonly made?: Params
}

const readPlanKey = (it: Wire<'dsl_key' | 'dsl_version'>) =>
  text(it.dsl_key) ? { key: text(it.dsl_key), version: text(it.dsl_version) } : undefined
export type PlanKey = Exclude<ReturnType<typeof readPlanKey>, undefined>
/** Describes a plan to the servers, which know it by a key from then on. */
export const createDslKey = ({ ticket, periods, StopType, described }: PlanOrder) =>
  askMethod(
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
    readPlanKey,
    post,
  )
/** Makes it; gives its id. */
export const createPlan = ({ ticket: { LotteryType }, made }: PlanOrder, { key, version }: PlanKey) =>
  askMethod(
    'mc.buy.deal.createPlan',
    { LotteryType, dsl_key: key, dsl_version: version, ...made, ...source(), ...user() },
    ({ PlanId }: Wire<'PlanId'>) => text(PlanId) || undefined,
    post,
  )

/** The periods to come, the one on sale first; there is always one. */
export const getComingPeriods = (LotteryType: string, quiet?: boolean) =>
  askMethod(
    'mc.data.schedule.GetfultureSchedule',
    { LotteryType, PreNum: 0, NextNum: 100 },
    (periods: Many<Raw>) => {
      const [first, ...more] = list(periods, text)
      return first ? ([first, ...more] as const) : undefined
    },
    { quiet },
  )

// ---- numbers that somebody holds ----

/** A number that comes from its holder's day or number, or one that completes those. */
export interface HeldNumber {
  readonly number: string
  readonly isOwn: boolean
}
export type HeldLine = Readonly<Record<'red' | 'blue', readonly HeldNumber[]>>

/** The servers tag the own ones "l" and the others "d". */
type TaggedNumber = readonly [number: Raw, tag: Raw]
export interface TaggedNumbers {
  readonly red?: Many<TaggedNumber>
  readonly blue?: Many<TaggedNumber>
}
const readNumber = ([number, tag]: TaggedNumber) => ({ number: text(number), isOwn: tag === 'l' })
export const readLine = (it: TaggedNumbers | null | undefined): HeldLine => ({
  red: list(it?.red, readNumber),
  blue: list(it?.blue, readNumber),
})
export const writeLine = ({ red, blue }: HeldLine) => {
  const tagged = (numbers: readonly HeldNumber[]) =>
    numbers.map(({ number, isOwn }) => [number, isOwn ? 'l' : 'd'])
  return JSON.stringify({ blue: tagged(blue), red: tagged(red) })
}

type HeldWire = Wire<'lottery_type' | 'holdDay' | 'history'> & { readonly wager?: TaggedNumbers | null }
const readHeldNumbers = (it: HeldWire) => {
  const lottery = text(it.lottery_type)
  return isDrums(lottery)
    ? {
        lottery,
        numbers: readLine(it.wager),
        days: number(it.holdDay) ?? 0,
        /** What they have won so far, in words. */
        history: text(it.history),
      }
    : undefined
}
/** The numbers that a user bets on in many periods. */
export type HeldNumbers = Exclude<ReturnType<typeof readHeldNumbers>, undefined>
export const getHeldNumbers = (author: string, user_id: string) =>
  askMethod('mc.forum.forum.getMyNumInfo', { user_id, author, ...channel() }, readHeldNumbers)
