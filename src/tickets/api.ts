import { buyTicket } from '@/numbers/confirm/api'
import {
  bare,
  callMethod,
  callPath,
  channel,
  envelope,
  source,
  succeeded,
  user,
  version,
} from '@/shell/requests/request'
import type { Flag, Numeric } from '@/shell/requests/values'
import type { PairLine, StatusStep, TicketRecord } from './record'

/** The store that a ticket was handed to. */
export interface TicketStore {
  id: string
  name: string
  /** "direct" waits for the store, "receive" was taken by it, "cancel" was withdrawn. */
  status: string
  statusCn: string
  cancel_count?: Flag
  payment?: readonly { name: string; value: string }[]
  qq?: string
  weixin?: string
  phone?: readonly string[]
}
export interface ProjectInfo {
  project: TicketRecord
  store?: TicketStore | null
  /** There while the ticket waits for any store of the area. */
  grab?: object | null
  ad?: { url: string; href: string } | null
}
export const getProject = (projectid: string) =>
  callPath<ProjectInfo>('/ruvo/lottery/projectinfo/', { projectid, puserid: '', ...version(), ...user() })

/** The ticket alone, without what became of it at a store. */
export const getProjectContent = (projectid: string) =>
  callMethod<ProjectInfo>(
    'mc.trade.lottery.getwagerinfo',
    { projectid, ...version(), ...user() },
    {
      unwrap: body => {
        const reply = envelope<TicketRecord>(body)
        return reply.ok ? { ...reply, info: { project: reply.info } } : reply
      },
    },
  )

/** These change something although they are GET requests, so no answer may come from a cache. */
const withdrawal = { fresh: true, unwrap: succeeded }
export const cancelGrab = (pid: string) =>
  callPath('/ruvo/lottery/cancelgrab/', { pid, ...user() }, withdrawal)
export const cancelDirect = (pid: string) =>
  callPath('/ruvo/lottery/canceldirect/', { pid, ...user() }, withdrawal)

/** The complaint that the user has made about a ticket, if any. */
export const getComplaint = (pid: string) =>
  callPath<{ messageid?: Numeric }>('/ruvo/lottery/getmessage/', { pid, ...user() }, { unwrap: bare })

/** Lets others see the ticket. */
export const openProject = (project_id: string) =>
  callMethod<unknown>(
    'mc.wager.wager.updateprojectopen',
    { project_id, type: 'yes', ...user() },
    {
      fresh: true,
      unwrap: body => {
        const { code, msg } = (body ?? {}) as { code?: unknown; msg?: unknown }
        return { ok: Number(code) === 200, code: Number(code), code_str: String(msg ?? ''), info: undefined }
      },
    },
  )

export const getPeriod = (LotteryType: string) =>
  callMethod<Readonly<Partial<Record<string, readonly { LotteryNo: string }[]>>>>(
    'mc.data.schedule.getSchedule',
    { LotteryType, Action: 'EndTime,LotteryNo,PoolPrize,CleanPoolPrizeMul', PoolPrize: 1 },
  )

/** Buys the picks of a ticket once more. */
export const buyAgain = ({ WagerID = '', LotteryType, mulit }: TicketRecord, LotteryNo: string) =>
  buyTicket(WagerID, { LotteryType, LotteryNo, MultiNum: Number(mulit), Manner: 20 })

export interface StatusEvent {
  title: string
  time: string
}
/** One step on the ticket's way through a store, with what happened in it. */
export interface ProjectStatusStep extends StatusStep {
  info?: readonly StatusEvent[]
  desc?: readonly string[]
  time?: string
  payment?: readonly { nameCn: string }[]
  prize_way?: readonly { nameCn: string }[]
}
export const getProjectStatus = (id: string) =>
  callPath<readonly ProjectStatusStep[]>('/ruvo/lottery/projectstatus/', { id, ...user() })

export interface PlanPeriod {
  num: Numeric
  lottery_no: string
  status: string
  lottery_id: string
  money: Numeric
  color?: string
}
/** A ticket that is bought anew in each of several periods. */
export interface Plan {
  lottery_cn: string
  mc_compensate_str?: string
  mc_profit_rate?: string
  count_no: Numeric
  TotalMoney: Numeric | null
  total_money: Numeric
  total_prize: Numeric
  total_num: Numeric
  progress: Numeric
  run_status_cn: string
  stop_type?: string
  stop_where?: { params?: { profit?: Numeric } }
  mc_plan_type?: string
  mc_stand?: Flag
  lottery_list?: readonly PlanPeriod[]
}
export const getPlan = (PlanId: string) => callMethod<Plan>('mc.buy.deal.getPlanInfo', { PlanId, ...user() })
export const stopPlan = (PlanId: string) =>
  callMethod('mc.buy.deal.StopPlan', { PlanId, ...user() }, { fresh: true })

/** Money paid in or drawn out. */
export interface MoneyOrder {
  OrderType: string
  OrderID: string
  OrderAmount: Numeric
  SubOrderTypeCn?: string
  PayMethodCn?: string
  create_time?: string
  deal_time?: string
  CnOrderState?: string
  OrderInfo?: string
  EstimateTime?: string
}
export const getOrder = (OrderID: string) =>
  callMethod<MoneyOrder>('mc.order.dnapay.getOrderInfo', {
    OrderID,
    ...channel(),
    ...user(),
  })

/** One bet of an optimised ticket; the board's tickets tell its options as one text. */
export interface OptimisedLine extends Omit<PairLine, 'matchs'> {
  matchs?: string
  match?: readonly { name: string; handicap?: string; wagerCn: string; sp?: string }[]
}
export const getProjectLines = (projectId: string, oddsType: number) =>
  callMethod<readonly OptimisedLine[]>('mc.trade.lottery.getlinelist', {
    type: 'project',
    projectId,
    oddsType,
    ...source(),
    ...user(),
  })
export const getSharedLines = (wagerId: string, userId: string) =>
  callMethod<readonly OptimisedLine[]>('mc.lottery.schedule.getwagerlinelist', {
    wagerId,
    oddsType: 1,
    userId,
    ...source(),
    ...user(),
  })
export const getBoardLines = (wager_id: string, wager_owner_id: string) =>
  callMethod<readonly OptimisedLine[]>('mc.wager.show.getLineList', {
    wager_id,
    wager_owner_id,
    ...source(),
    ...user(),
  })
