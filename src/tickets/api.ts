import { buyTicket } from '@/numbers/confirm/api'
import {
  askMethod,
  askPath,
  bare,
  channel,
  fresh,
  nothing,
  source,
  succeeded,
  user,
  version,
} from '@/shell/requests/request'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { parsed } from '@/shell/requests/values'
import { deedKind } from '@/shell/requests/deeds'
import { readBet, readStep, readTicket, type Step, type Ticket, type TicketWire } from './ticket'

// ---- a ticket ----

export const readStore = (
  it: Wire<'id' | 'name' | 'status' | 'statusCn' | 'cancel_count' | 'qq' | 'weixin'> & {
    readonly payment?: Many<Wire<'name' | 'value'>>
    readonly phone?: Many<string | number>
  },
) => ({
  id: text(it.id),
  name: text(it.name),
  /** "direct" waits for the store, "receive" was taken by it, "cancel" was withdrawn. */
  status: text(it.status),
  statusText: text(it.statusCn),
  withdrawals: number(it.cancel_count) ?? 0,
  payments: list(it.payment, ({ name, value }) => ({ way: text(name), account: text(value) })),
  qq: text(it.qq),
  weixin: text(it.weixin),
  phone: list(it.phone, text)[0] ?? '',
})
/** The store that a ticket was handed to. */
export type TicketStore = ReturnType<typeof readStore>

/** A ticket with what became of it at a store. */
export interface Project {
  readonly ticket: Ticket
  readonly store?: TicketStore | undefined
  /** It waits for any store of the area. */
  readonly isInPool?: boolean
  readonly ad?: { readonly picture: string; readonly link: string } | undefined
}
function readProject(it: {
  readonly project?: Maybe<TicketWire>
  readonly store?: Maybe<WireOf<typeof readStore>>
  readonly grab?: Maybe<object>
  readonly ad?: Maybe<Wire<'url' | 'href'>>
}): Project | undefined {
  const ticket = one(it.project, readTicket)
  return (
    ticket && {
      ticket,
      store: one(it.store, readStore),
      isInPool: one(it.grab, () => true),
      ad: one(it.ad, ({ url, href }) => ({ picture: text(url), link: text(href) })),
    }
  )
}
export const getProject = (projectid: string) =>
  askPath('/ruvo/lottery/projectinfo/', { projectid, puserid: '', ...version(), ...user() }, readProject)

/** The ticket alone. */
export const getProjectContent = (projectid: string) =>
  askMethod(
    'mc.trade.lottery.getwagerinfo',
    { projectid, ...version(), ...user() },
    (it: TicketWire): Project | undefined => {
      const ticket = readTicket(it)
      return ticket && { ticket }
    },
  )

/** Tickets that are taken back from where they wait. */
export const recalls = deedKind('withdraw')
/** These change something although they are GET requests, so no answer may come from a cache. */
const withdrawal = { ...fresh, unwrap: succeeded }
export const cancelGrab = (pid: string) =>
  askPath('/ruvo/lottery/cancelgrab/', { pid, ...user() }, nothing, withdrawal)
export const cancelDirect = (pid: string) =>
  askPath('/ruvo/lottery/canceldirect/', { pid, ...user() }, nothing, withdrawal)

/** The complaint that the user has made about a ticket; '' for none. */
export const getComplaint = (pid: string) =>
  askPath(
    '/ruvo/lottery/getmessage/',
    { pid, ...user() },
    (it: Wire<'messageid'>) => ((number(it.messageid) ?? 0) > 0 ? text(it.messageid) : ''),
    { unwrap: bare },
  )

/** Lets others see the ticket. */
export const openProject = (project_id: string) =>
  askMethod('mc.wager.wager.updateprojectopen', { project_id, type: 'yes', ...user() }, nothing, {
    fresh: true,
    unwrap: body => {
      const { code, msg } = (body ?? {}) as { code?: unknown; msg?: unknown }
      return { ok: Number(code) === 200, code: Number(code), code_str: String(msg ?? ''), info: undefined }
    },
  })

/** The period on sale. */
export const getPeriod = (LotteryType: string) =>
  askMethod(
    'mc.data.schedule.getSchedule',
    { LotteryType, Action: 'EndTime,LotteryNo,PoolPrize,CleanPoolPrizeMul', PoolPrize: 1 },
    (it: Readonly<Partial<Record<string, Many<Wire<'LotteryNo'>>>>>) =>
      list(it[LotteryType], ({ LotteryNo }) => text(LotteryNo))[0],
  )

/** Buys the picks of a ticket once more. */
export const buyAgain = ({ picksId, lottery, multiple }: Ticket, LotteryNo: string) =>
  buyTicket(picksId, { LotteryType: lottery, LotteryNo, MultiNum: multiple, Manner: 20 })

// ---- its way through a store ----

const readWish = ({ nameCn }: Wire<'nameCn'>) => text(nameCn)
export const readProgress = (
  it: WireOf<typeof readStep> &
    Wire<'time'> & {
      readonly info?: Many<Wire<'title' | 'time'>>
      readonly desc?: Many<string>
      readonly payment?: Many<Wire<'nameCn'>>
      readonly prize_way?: Many<Wire<'nameCn'>>
    },
) => ({
  ...readStep(it),
  /** What has happened in it, the newest last. */
  events: list(it.info, ({ title, time }) => ({ title: text(title), time: text(time) })),
  lines: [...list(it.desc, text), text(it.time)].filter(Boolean),
  /** How the user would like to pay, and to get his prize. */
  payments: list(it.payment, readWish),
  prizeWays: list(it.prize_way, readWish),
})
export type Progress = ReturnType<typeof readProgress>
export const getProjectStatus = (id: string) =>
  askPath('/ruvo/lottery/projectstatus/', { id, ...user() }, (it: Many<WireOf<typeof readProgress>>) =>
    list(it, readProgress),
  )

// ---- plans ----

/** A period of a plan. One that is still to come has no ticket. */
const readPeriod = (it: Wire<'num' | 'lottery_no' | 'status' | 'lottery_id' | 'money' | 'color'>) => ({
  number: text(it.num),
  period: text(it.lottery_no),
  status: text(it.status),
  tone: text(it.color),
  ticketId: text(it.lottery_id),
  money: text(it.money),
})
/** A ticket that is bought anew in each of several periods. */
export const readPlan = (
  it: Wire<
    | 'lottery_cn'
    | 'mc_compensate_str'
    | 'mc_profit_rate'
    | 'count_no'
    | 'TotalMoney'
    | 'total_money'
    | 'total_prize'
    | 'total_num'
    | 'progress'
    | 'run_status_cn'
    | 'stop_type'
    | 'mc_plan_type'
    | 'mc_stand'
  > & {
    readonly stop_where?: Maybe<{ readonly params?: Maybe<Wire<'profit'>> }>
    readonly lottery_list?: Many<WireOf<typeof readPeriod>>
  },
) => ({
  lottery: text(it.lottery_cn),
  /** What its maker answers for, if he does, and how. */
  guarantee: text(it.mc_compensate_str),
  guaranteeTerms: text(it.mc_profit_rate),
  /** How many periods it is for, and how many have been bought. */
  size: text(it.count_no),
  bought: text(it.total_num),
  /** Yuan; what it will cost isn't always known. */
  planned: text(it.TotalMoney),
  spent: text(it.total_money),
  won: text(it.total_prize),
  /** Percent. */
  progress: number(it.progress) ?? 0,
  isStopped: it.run_status_cn === '已停止',
  stopsWhen: text(it.stop_type),
  profitToStop: text(one(it.stop_where, ({ params }) => one(params, ({ profit }) => profit))),
  /** A betting model picks the numbers of each period, and may wait for matches that fit. */
  hasModel: it.mc_plan_type === 'Zorvik',
  isWaiting: flag(it.mc_stand),
  periods: list(it.lottery_list, readPeriod),
})
export type Plan = ReturnType<typeof readPlan>
export const getPlan = (PlanId: string) =>
  askMethod('mc.buy.deal.getPlanInfo', { PlanId, ...user() }, (it: WireOf<typeof readPlan>) =>
    text(it.lottery_cn) ? readPlan(it) : undefined,
  )
export const planStops = deedKind('stopPlan')
export const stopPlan = (PlanId: string) =>
  askMethod('mc.buy.deal.StopPlan', { PlanId, ...user() }, nothing, fresh)

// ---- money orders ----

const WITHDRAWAL_STEPS = [
  ['EstimateApply', '提交'],
  ['EstimateAudited', '审核'],
  ['EstimateRemittance', '汇款'],
  ['EstimateSucceed', '到账'],
] as const
interface WithdrawalStep extends Step {
  readonly time: string
}
/** How far a withdrawal has come; nothing unless all of its steps are known. */
function withdrawalSteps(estimate: string): readonly WithdrawalStep[] {
  const told =
    one(parsed(estimate) as Maybe<Partial<Record<string, Wire<'status' | 'time'>>>>, it => it) ?? {}
  const steps = WITHDRAWAL_STEPS.flatMap(([key, name]) => {
    const step = told[key]
    return step ? [{ key, name, time: text(step.time), isReached: flag(step.status) }] : []
  })
  if (steps.length < WITHDRAWAL_STEPS.length) return []
  return steps.map((step, at) => ({ ...step, progress: steps[at + 1]?.isReached ? 1 : 0 }))
}

export const readOrder = (
  it: Wire<
    | 'OrderType'
    | 'OrderID'
    | 'OrderAmount'
    | 'SubOrderTypeCn'
    | 'PayMethodCn'
    | 'create_time'
    | 'deal_time'
    | 'CnOrderState'
    | 'OrderInfo'
    | 'EstimateTime'
  >,
) => {
  const isWithdrawal = it.OrderType === 'Draw'
  return {
    id: text(it.OrderID),
    isWithdrawal,
    amount: text(it.OrderAmount),
    way: text(isWithdrawal ? it.SubOrderTypeCn : it.PayMethodCn),
    madeAt: text(it.create_time),
    /** Empty until it is dealt with. */
    dealtAt: text(it.deal_time),
    status: text(it.CnOrderState),
    note: text(it.OrderInfo),
    steps: isWithdrawal ? withdrawalSteps(text(it.EstimateTime)) : [],
  }
}
/** Money paid in or drawn out. */
export type MoneyOrder = ReturnType<typeof readOrder>
export const getOrder = (OrderID: string) =>
  askMethod(
    'mc.order.dnapay.getOrderInfo',
    { OrderID, ...channel(), ...user() },
    (it: WireOf<typeof readOrder>) => (text(it.OrderID) ? readOrder(it) : undefined),
  )

// ---- the single bets of a ticket whose money is spread unevenly ----

const readBets = (it: Many<WireOf<typeof readBet>>) => list(it, readBet)
export const getProjectLines = (projectId: string, oddsType: number) =>
  askMethod(
    'mc.trade.lottery.getlinelist',
    { type: 'project', projectId, oddsType, ...source(), ...user() },
    readBets,
  )
export const getSharedLines = (wagerId: string, userId: string) =>
  askMethod(
    'mc.lottery.schedule.getwagerlinelist',
    { wagerId, oddsType: 1, userId, ...source(), ...user() },
    readBets,
  )
export const getBoardLines = (wager_id: string, wager_owner_id: string) =>
  askMethod('mc.wager.show.getLineList', { wager_id, wager_owner_id, ...source(), ...user() }, readBets)
