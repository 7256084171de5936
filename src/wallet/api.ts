import type { Numeric } from '@/shell/requests/values'
import { config } from '@/shell/config'
import {
  callMethod,
  callPath,
  device,
  envelope,
  source,
  user,
  type Params,
  type Reply,
} from '@/shell/requests/request'

const fresh = { fresh: true }
const post = { post: true }

/** For answers that count by what is in them, whatever their code says. */
const holding =
  <T>(field: keyof T & string) =>
  (body: unknown): Reply<T> => {
    const { info } = (body ?? {}) as { info?: T | null }
    if (info && (info[field] ?? null) !== null) return { ok: true, code: 0, code_str: '', info }
    const reply = envelope<T>(body)
    return reply.ok ? { ...reply, ok: false } : reply
  }

// ---- paying ----

/** A way to pay, as the servers offer it to this user. */
export interface PayWay {
  id: Numeric
  name: string
  title: string
  icon: string
}
export interface PayWays {
  balance?: { money: Numeric }
  payment_list?: readonly PayWay[]
}
export const getPayWays = () => callPath<PayWays>('/sns/goods/buyinfo/', user(), fresh)

/** "read" pays a price, "like" gives a tip. */
export type FeeType = 'read' | 'like'

export interface OrderRequest {
  id: Numeric
  type: string
  money: Numeric
  payment: string
  pay_type: Numeric
  /** The digest of the payment password. */
  pwd: string
}
export interface Order {
  goods_order_id: Numeric
  pay_order_id: Numeric
  status: string
  /** Where it is paid, while it isn't yet. */
  redirect_url?: string
  has_page?: Numeric
  url_scheme?: string
}
export const createOrder = (feeType: FeeType, order: OrderRequest) =>
  callPath<Order>(
    feeType === 'read' ? '/trade/order/fee/' : '/trade/order/reward/',
    { ...order, content: '', ...user() },
    post,
  )
export const getOrderStatus = (type: FeeType, id: Numeric, pay_order_id: Numeric) =>
  callPath<{ status: string }>('/trade/order/goodsstatus/', { id, type, pay_order_id, ...user() }, fresh)
/** What helps when the payment app doesn't open; markup. */
export const getPayTips = () => callPath<string>('/trade/order/tips/')
/** Tells the followers of a tip. */
export const relayTip = (tip: { id: Numeric; type: string; content: string; fee: Numeric }) =>
  callPath<unknown>(
    '/user/entity/relay/',
    { ...tip, share: 'circle', ...device(), channelid: config.channelid, ...user() },
    { post: true, quiet: true },
  )

/** Whether an author may promise to give the price back, and what speaks for it or against it. */
export interface Promotion {
  status: boolean
  message: string
}
export type PromotionKind = 'rebate' | 'fans_rebate'
export const getPromotions = () =>
  callPath<Record<PromotionKind, Promotion>>('/user/entity/checkPromotionWager', user())

// ---- drawing money ----

/** Where drawn money goes: a bank card or an Alipay account. */
export interface Payout {
  InfoID: string
  AccountThird?: string
  AvailableMoney?: Numeric
  BankShortName?: string
  AccountBank?: string
  AccountNo?: string
  ThirdUserName?: string
}
export const getPayout = () => callMethod<Payout>('mc.user.userinfo.getAccountInfoList', user(), fresh)
export const getArrival = (BankCode: string) =>
  callMethod<{ EstimateSucceed?: { time?: string } }>(
    'mc.order.draw.drawinit',
    { BankCode, ...user() },
    fresh,
  )

export interface Draw {
  Money: string
  PayMethod: string
  InfoID: string
  /** As it was typed, since the servers make the digest of it. */
  DealPassword: string
}
/** Gives the id of the new order. */
export const applyDraw = (draw: Draw) =>
  callMethod<string>('mc.order.draw.apply', { ...draw, DrawCount: 3, ...source(), ...user() }, post)

// ---- what the user has ----

export interface Balance {
  money: Numeric
  reward: Numeric
  iceMoney?: Numeric
}
export const getBalance = () =>
  callPath<Balance>('/user/account/balance/', user(), { ...fresh, unwrap: holding('money') })

export const USER_REMAIN = 'mc.user.account.getUserRemain'
export interface Remain {
  AvailableMoney: Numeric
  Handsel: Numeric
  score: Numeric
}
export const getRemain = () =>
  callMethod<Remain>(USER_REMAIN, { extra: 'score', account_type: '', ...user() }, fresh)

// ---- bills ----

export type BillKind = 'ye' | 're' | ''
export interface Bill {
  id: Numeric
  date: string
  type_name: string
  money: Numeric
  /** 1: money in, -1: money out. */
  income_type: Numeric
  status_name: string
}
export interface Bills {
  list?: readonly Bill[]
  /** Of a whole month. */
  in?: Numeric
  out?: Numeric
}
/** The bills of the balance ("ye"), of what was earned ("re"), or of both. */
export const getBills = (type: BillKind, p: number, n: number, filter: Params) =>
  callPath<Bills>(
    type ? '/user/account/billlist/' : '/user/account/totalbills/',
    { type, p, n, ...filter, ...user() },
    fresh,
  )

export interface BillDetail {
  time: string
  money: Numeric
  income_type: Numeric
  type_name: string
  entity_name: string
  entity_id?: Numeric
  entity_type?: string
  match_id?: Numeric
  user_name: string
  order_id: string
  channel_name: string
  status: string
  remark?: string
}
export const getBill = (id: Numeric) => callPath<BillDetail>('/user/account/billdetail/', { id, ...user() })

// ---- records ----

/** One page of a list, narrowed by the parameters of its filters. */
export interface PageRequest {
  page: number
  size: number
  filter: Params
}

export interface BetRecord {
  time: string
  lotteryTypeCn: string
  money: Numeric
  storeCn: string
  projectId: string
  statusCn: string
  color: string
}
export interface BetRecords {
  page: Numeric
  list: readonly BetRecord[]
}
export const getBets = ({ page, size, filter }: PageRequest) =>
  callPath<BetRecords>(
    '/ruvo/account/betlist/',
    { page, size, ...filter, ...user() },
    { ...fresh, unwrap: holding('list') },
  )

export interface SavedRecord {
  create_time: string
  lottery_type: string
  lottery_cn: string
  status: string
  status_detail: string
  detail: string
  goods_money: Numeric
  lottery_id: string
  lottery_no: string
  color: string
}
export interface SavedRecords {
  /** All that match, on however many pages. */
  count: Numeric
  page: Numeric
  list: readonly SavedRecord[]
}
export const getSaved = ({ page, size, filter }: PageRequest) =>
  callMethod<SavedRecords>(
    'mc.user.list.getLaunchList',
    { page, page_size: size, goods_status: 'all', buy_type: 'save', ...filter, ...user() },
    fresh,
  )

/** Puts tickets into the recycle bin, back into the user's records, or away for good. */
export const moveTickets = (target: 'bin' | 'records' | 'nowhere', projectid: string) =>
  callMethod<unknown>('mc.user.list.recycle', { target, projectid, ...user() }, post)

/** A ticket that is bought anew in each of several periods. */
export interface PlanRecord {
  plan_id: string
  create_time: string
  lottery_cn: string
  /** "run", "stop", or anything else when it was never paid. */
  run_status: string
  child_nums: Numeric
  total_child: Numeric
  total_money: Numeric
  total_prize: Numeric
  progress: Numeric
  plan_money: Numeric | null
  pay_type?: string
  mc_compensate_str?: string
}
/** By keys of no meaning; an empty list when there are none. */
export type PlanTable = Readonly<Record<string, PlanRecord>> | readonly never[]
export interface PlanRecords {
  MaxPage: Numeric
  nowpage: Numeric
  PlanList: PlanTable
}
export const getPlans = ({ page, size, filter }: PageRequest) =>
  callMethod<PlanRecords>(
    'mc.user.list.getPlanList',
    { nowpage: page, page_size: size, ...filter, ...user() },
    { ...fresh, unwrap: holding('PlanList') },
  )

export interface OrderRecord {
  OrderType?: string
  OrderID: string
  OrderAmount: Numeric
  SubOrderTypeCn?: string
  PayMethodCn?: string
  deal_time?: string
  CnOrderState?: string
  OrderInfo?: string
  EstimateTime?: string
  create_time: string
  OrderState: string
}
export interface OrderRecords {
  page: Numeric
  page_count: Numeric
  list: readonly OrderRecord[]
}
/** Money drawn or paid in. */
export const getOrders = (order_type: 'Draw' | 'Save', { page, size, filter }: PageRequest) =>
  callMethod<OrderRecords>(
    'mc.user.list.getOrderFlowList',
    { order_type, time_type: 'create', page, page_size: size, ...filter, ...user() },
    { ...fresh, unwrap: holding('list') },
  )

export interface ScoreRecord {
  time: string
  summary: string
  amount: Numeric
  remark: string
  orderid: string
  type: string
  /** The game that it came from. */
  sub_summary?: string
  /** How many fields of the game the user has opened. */
  openum?: Numeric
}
export interface ScoreRecords {
  page: Numeric
  page_count: Numeric
  list: readonly ScoreRecord[]
}
export const getScores = ({ page, size }: PageRequest) =>
  callMethod<ScoreRecords>('mc.activities.userscore.getscorelist', { page, size, ...user() }, fresh)

export interface MoneyLine {
  SummaryCn: string
  Coin: Numeric
  /** What was left after it. */
  Remain: Numeric
  CoinType: 'in' | 'out'
  /** What it came from: "project", "oid", "plan", or nothing that can be looked at. */
  Url?: string
  Urlprojectid?: string
  Urloidid?: string
  Time: { m: string; d: string }
}
export interface MoneyGroup {
  total: { TotalLine: Numeric; TotalIn: Numeric; TotalOut: Numeric }
  list: readonly MoneyLine[]
}
export interface MoneyRecords {
  UserInfo: { AvailableMoney: Numeric; Handsel: Numeric; PlanFreezingMoney: Numeric; FreezingMoney: Numeric }
  AccountList: readonly MoneyGroup[]
}
export type Account = 'cash' | 'handsel'
export const getMoneyRecords = (account_type: Account, { page, size, filter }: PageRequest) =>
  callMethod<MoneyRecords>(
    'mc.user.account.getList',
    { account_type, page, page_size: size, ...filter, ...user() },
    fresh,
  )

export interface GuaranteedTotal {
  plan_num: Numeric
  run_num: Numeric
  pay_money: Numeric
  real_prize: Numeric
}
export interface GuaranteedPlans {
  page: Numeric
  /** An empty list when there are no plans. */
  total: GuaranteedTotal | readonly never[]
  /** An offer to change bonus money into cash; status 1 when it can't be taken. */
  change?: { title: string; status: Numeric }
  PlanList: PlanTable
}
export const getGuaranteedPlans = ({ page, size }: PageRequest) =>
  callMethod<GuaranteedPlans>(
    'mc.activities.zorvik.list',
    { page, page_size: size, ...device(), channelid: config.channelid, ...user() },
    { ...fresh, unwrap: holding('PlanList') },
  )
export const changeHandsel = () =>
  callMethod<unknown>(
    'mc.activities.zorvik.changeHandsel',
    { ...device(), channelid: config.channelid, ...user() },
    post,
  )
