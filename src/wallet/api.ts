import { config } from '@/shell/config'
import {
  byName,
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import {
  askMethod,
  askPath,
  device,
  envelope,
  nothing,
  source,
  user,
  type Params,
  type Reply,
} from '@/shell/requests/request'
import { readOrder } from '@/tickets/api'

const fresh = { fresh: true }
const post = { post: true }

/** For answers that count by what is in them, whatever their code says; that is kept. */
const holding =
  <T>(field: keyof T & string) =>
  (body: unknown): Reply<T> => {
    const reply = envelope<T>(body)
    const { info } = (body ?? {}) as { info?: T | null }
    const isThere = info && (info[field] ?? null) !== null
    if (isThere) return { ok: true, code: reply.code ?? 0, code_str: reply.code_str, info }
    return reply.ok ? { ...reply, ok: false } : reply
  }

// ---- paying ----

/** A way to pay, as the servers offer it to this user. */
const readPayWay = (it: Wire<'id' | 'name' | 'title' | 'icon'>) => ({
  id: text(it.id),
  kind: text(it.name),
  name: text(it.title),
  icon: text(it.icon),
})
export type PayWay = ReturnType<typeof readPayWay>

interface PayWaysWire {
  readonly balance?: Maybe<Wire<'money'>>
  readonly payment_list?: Many<WireOf<typeof readPayWay>>
}
/** The ways to pay hold without the balance, too. */
function unwrapPayWays(body: unknown): Reply<PayWaysWire> {
  const reply = holding<PayWaysWire>('payment_list')(body)
  return reply.ok && reply.code !== 0 ? { ...reply, info: { payment_list: reply.info.payment_list } } : reply
}
export const getPayWays = () =>
  askPath(
    '/sns/goods/buyinfo/',
    user(),
    (it: PayWaysWire) => ({
      balance: one(it.balance, ({ money }) => number(money)) ?? 0,
      ways: list(it.payment_list, readPayWay),
    }),
    { ...fresh, unwrap: unwrapPayWays },
  )

/** "read" pays a price, "like" gives a tip. */
export type FeeType = 'read' | 'like'

export interface OrderRequest {
  id: string | number
  type: string
  money: string
  payment: string
  pay_type: string
  /** The digest of the payment password. */
  pwd: string
}
const STATES: Readonly<Partial<Record<string, 'paid' | 'open'>>> = { SUCCESS: 'paid', INIT: 'open' }
const readOrdered = (
  it: Wire<'goods_order_id' | 'pay_order_id' | 'status' | 'redirect_url' | 'has_page' | 'url_scheme'>,
) => ({
  id: text(it.goods_order_id),
  paymentId: text(it.pay_order_id),
  state: STATES[text(it.status)],
  /** Where it is paid, while it isn't yet. */
  url: text(it.redirect_url),
  page: text(it.has_page) || '0',
  scheme: text(it.url_scheme),
})
export type Order = ReturnType<typeof readOrdered>
export const createOrder = (feeType: FeeType, order: OrderRequest) =>
  askPath(
    feeType === 'read' ? '/trade/order/fee/' : '/trade/order/reward/',
    { ...order, content: '', ...user() },
    readOrdered,
    post,
  )
export const getOrderState = (type: FeeType, id: string, pay_order_id: string) =>
  askPath(
    '/trade/order/goodsstatus/',
    { id, type, pay_order_id, ...user() },
    ({ status }: Wire<'status'>) => ({ state: STATES[text(status)] }),
    fresh,
  )
/** What helps when the payment app doesn't open; markup. */
export const getPayTips = () => askPath('/trade/order/tips/', {}, (it: Raw) => text(it))
/** Tells the followers of a tip. */
export const relayTip = (tip: { id: string | number; type: string; content: string; fee: string | number }) =>
  askPath(
    '/user/entity/relay/',
    { ...tip, share: 'circle', ...device(), channelid: config.channelid, ...user() },
    nothing,
    { post: true, quiet: true },
  )

/** Whether an author may promise to give the price back, and what speaks for it or against it. */
const readPromotion = (it: Wire<'status' | 'message'>) => ({
  isOffered: flag(it.status),
  note: text(it.message),
})
export type PromotionKind = 'rebate' | 'fans_rebate'
export type Promotions = Readonly<Record<PromotionKind, ReturnType<typeof readPromotion> | undefined>>
export const getPromotions = () =>
  askPath(
    '/user/entity/checkPromotionWager',
    user(),
    (it: Readonly<Partial<Record<PromotionKind, Maybe<WireOf<typeof readPromotion>>>>>): Promotions => ({
      rebate: one(it.rebate, readPromotion),
      fans_rebate: one(it.fans_rebate, readPromotion),
    }),
  )

// ---- drawing money ----

/** Where drawn money goes: a bank card or an Alipay account. */
function readPayout(
  it: Wire<
    | 'InfoID'
    | 'AccountThird'
    | 'AvailableMoney'
    | 'BankShortName'
    | 'AccountBank'
    | 'AccountNo'
    | 'ThirdUserName'
  >,
) {
  const isAlipay = it.AccountThird === 'alipay'
  const id = text(it.InfoID)
  return id
    ? {
        id,
        isAlipay,
        /** How the servers call the way that the money takes. */
        method: isAlipay ? 'alipay' : text(it.BankShortName),
        bank: text(it.AccountBank),
        number: text(it.AccountNo),
        holder: text(it.ThirdUserName),
        available: text(it.AvailableMoney),
      }
    : undefined
}
export type Payout = NonNullable<ReturnType<typeof readPayout>>
export const getPayout = () => askMethod('mc.user.userinfo.getAccountInfoList', user(), readPayout, fresh)
/** When the money should arrive. */
export const getArrival = (BankCode: string) =>
  askMethod(
    'mc.order.draw.drawinit',
    { BankCode, ...user() },
    (it: { readonly EstimateSucceed?: Maybe<Wire<'time'>> }) =>
      one(it.EstimateSucceed, ({ time }) => text(time)) ?? '',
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
  askMethod(
    'mc.order.draw.apply',
    { ...draw, DrawCount: 3, ...source(), ...user() },
    (id: Raw) => text(id),
    post,
  )

// ---- what the user has ----

/** Yuan, as the servers write them. */
const readBalance = (it: Wire<'money' | 'reward' | 'iceMoney'>) => ({
  money: text(it.money),
  reward: text(it.reward),
  frozen: number(it.iceMoney) ? text(it.iceMoney) : '0.00',
})
export type Balance = ReturnType<typeof readBalance>
export const getBalance = () =>
  askPath('/user/account/balance/', user(), readBalance, { ...fresh, unwrap: holding('money') })

/** The operation that tells what there is to buy tickets with. */
export const USER_REMAIN = 'mc.user.account.getUserRemain'
const readRemain = (it: Wire<'AvailableMoney' | 'Handsel' | 'score'>) => ({
  cash: text(it.AvailableMoney),
  bonus: text(it.Handsel),
  points: text(it.score),
})
export type Remain = ReturnType<typeof readRemain>
export const getRemain = () =>
  askMethod(USER_REMAIN, { extra: 'score', account_type: '', ...user() }, readRemain, fresh)
/** What the user has to pay a new ticket with. */
export const getFunds = (projectId: string) =>
  askMethod(USER_REMAIN, { projectId, ...user() }, readRemain, fresh)

// ---- lists ----

/** One page of a list, narrowed by the parameters of its filters. */
export interface PageRequest {
  page: number
  size: number
  filter: Params
}
/** What came for it. Where the servers don't count, a short page is the last. */
export interface Paged<Row> {
  readonly page?: number | undefined
  readonly pages?: number | undefined
  readonly rows: readonly Row[]
}
const SIZE = 15
const pagesOf = (count: Raw) => Math.ceil((number(count) ?? 0) / SIZE)

// ---- bills ----

/** Money came in, or went out. */
type Direction = 'in' | 'out' | ''
const DIRECTIONS: Readonly<Partial<Record<string, Direction>>> = { '1': 'in', '-1': 'out' }
const directionOf = (raw: Raw) => DIRECTIONS[text(raw)] ?? ''

export type BillKind = 'ye' | 're' | ''
export const readBill = (
  it: Wire<'id' | 'date' | 'type_name' | 'money' | 'income_type' | 'status_name'>,
) => ({
  id: text(it.id),
  date: text(it.date),
  type: text(it.type_name),
  money: number(it.money),
  direction: directionOf(it.income_type),
  status: text(it.status_name),
})
export type Bill = ReturnType<typeof readBill>
const readBills = (it: Wire<'in' | 'out'> & { readonly list?: Many<WireOf<typeof readBill>> }) => ({
  rows: list(it.list, readBill),
  /** Of a whole month. */
  income: text(it.in),
  spending: text(it.out) || '0',
})
export type Bills = ReturnType<typeof readBills>
/** The bills of the balance ("ye"), of what was earned ("re"), or of both. */
export const getBills = (type: BillKind, p: number, n: number, filter: Params) =>
  askPath(
    type ? '/user/account/billlist/' : '/user/account/totalbills/',
    { type, p, n, ...filter, ...user() },
    readBills,
    fresh,
  )

export const readBillDetail = (
  it: Wire<
    | 'time'
    | 'money'
    | 'income_type'
    | 'type_name'
    | 'entity_name'
    | 'entity_id'
    | 'entity_type'
    | 'match_id'
    | 'user_name'
    | 'order_id'
    | 'channel_name'
    | 'status'
    | 'remark'
  >,
) => ({
  time: text(it.time),
  money: text(it.money),
  direction: directionOf(it.income_type),
  type: text(it.type_name),
  /** What was paid for, and where it can be looked at. */
  subject: text(it.entity_name),
  postId: text(it.entity_id),
  postKind: text(it.entity_type),
  matchId: text(it.match_id),
  payer: text(it.user_name),
  orderId: text(it.order_id),
  channel: text(it.channel_name),
  status: text(it.status),
  remark: text(it.remark),
})
export type BillDetail = ReturnType<typeof readBillDetail>
export const getBill = (id: string) =>
  askPath('/user/account/billdetail/', { id, ...user() }, (it: WireOf<typeof readBillDetail>) =>
    text(it.time) || text(it.money) ? readBillDetail(it) : undefined,
  )

// ---- tickets ----

/** The money of a ticket: "1,286.00" is 1286, nothing is 0. */
export const ticketMoney = (money: Raw) => Number(text(money).replace(/[$,%]/g, '')) || 0

export const readBet = (
  it: Wire<'time' | 'lotteryTypeCn' | 'money' | 'storeCn' | 'projectId' | 'statusCn' | 'color'>,
) => ({
  id: text(it.projectId),
  time: text(it.time),
  lottery: text(it.lotteryTypeCn),
  money: ticketMoney(it.money),
  store: text(it.storeCn),
  status: text(it.statusCn),
  tone: text(it.color),
})
export type Bet = ReturnType<typeof readBet>
export const getBets = ({ page, size, filter }: PageRequest) =>
  askPath(
    '/ruvo/account/betlist/',
    { page, size, ...filter, ...user() },
    (it: Wire<'page'> & { readonly list?: Many<WireOf<typeof readBet>> }): Paged<Bet> => ({
      page: number(it.page),
      rows: list(it.list, readBet),
    }),
    { ...fresh, unwrap: holding('list') },
  )

export const readSaved = (
  it: Wire<
    | 'create_time'
    | 'lottery_cn'
    | 'status'
    | 'status_detail'
    | 'detail'
    | 'goods_money'
    | 'lottery_id'
    | 'color'
  >,
) => ({
  id: text(it.lottery_id),
  time: text(it.create_time),
  lottery: text(it.lottery_cn),
  /** "3串1" */
  detail: text(it.detail),
  money: ticketMoney(it.goods_money),
  place: text(it.status),
  tone: text(it.color),
  status: text(it.status_detail),
})
export type SavedTicket = ReturnType<typeof readSaved>
export const getSaved = ({ page, size, filter }: PageRequest) =>
  askMethod(
    'mc.user.list.getLaunchList',
    { page, page_size: size, goods_status: 'all', buy_type: 'save', ...filter, ...user() },
    (
      it: Wire<'page' | 'count'> & { readonly list?: Many<WireOf<typeof readSaved>> },
    ): Paged<SavedTicket> => ({
      page: number(it.page),
      pages: pagesOf(it.count),
      rows: list(it.list, readSaved),
    }),
    fresh,
  )

/** A ticket that is bought anew in each of several periods. */
export const readPlan = (
  it: Wire<
    | 'plan_id'
    | 'create_time'
    | 'lottery_cn'
    | 'run_status'
    | 'child_nums'
    | 'total_child'
    | 'total_money'
    | 'total_prize'
    | 'progress'
    | 'plan_money'
    | 'pay_type'
    | 'mc_compensate_str'
  >,
) => ({
  id: text(it.plan_id),
  time: text(it.create_time),
  lottery: text(it.lottery_cn),
  /** Neither of both: it was never paid. */
  state: it.run_status === 'run' || it.run_status === 'stop' ? it.run_status : '',
  /** Periods: how many have been bought, of how many. */
  bought: number(it.child_nums) ?? 0,
  size: text(it.total_child),
  /** Yuan; what it will cost in all isn't always known. */
  spent: text(it.total_money),
  won: number(it.total_prize) ? text(it.total_prize) : '',
  price: text(it.plan_money),
  /** Percent. */
  progress: number(it.progress) ?? 0,
  isSaved: it.pay_type === 'save',
  guarantee: text(it.mc_compensate_str),
})
export type Plan = ReturnType<typeof readPlan>
/** By keys of no meaning; an empty list when there are none. The newest first. */
type PlansWire = Maybe<Readonly<Record<string, WireOf<typeof readPlan>>>>
const readPlans = (it: PlansWire) =>
  Object.values(byName(it, readPlan))
    .flatMap(plan => plan ?? [])
    .toSorted((one, other) => other.time.localeCompare(one.time))
export const getPlans = ({ page, size, filter }: PageRequest) =>
  askMethod(
    'mc.user.list.getPlanList',
    { nowpage: page, page_size: size, ...filter, ...user() },
    (it: Wire<'MaxPage' | 'nowpage'> & { readonly PlanList?: PlansWire }): Paged<Plan> => ({
      page: number(it.nowpage),
      pages: number(it.MaxPage) ?? 0,
      rows: readPlans(it.PlanList),
    }),
    { ...fresh, unwrap: holding('PlanList') },
  )

const readGuaranteedPlans = (
  it: Wire<'page'> & {
    /** An empty list when there are no plans. */
    readonly total?: Maybe<Wire<'plan_num' | 'run_num' | 'pay_money' | 'real_prize'>>
    readonly change?: Maybe<Wire<'title' | 'status'>>
    readonly PlanList?: PlansWire
  },
) => {
  const total = one(it.total, total => total) ?? {}
  return {
    page: number(it.page),
    pages: Math.max(1, pagesOf(total.plan_num)),
    rows: readPlans(it.PlanList),
    bought: number(total.plan_num) ?? 0,
    running: number(total.run_num) ?? 0,
    spent: text(total.pay_money) || '0',
    won: text(total.real_prize) || '0',
    /** An offer to change bonus money into cash. */
    change: one(it.change, ({ title, status }) => ({ title: text(title), isOff: number(status) === 1 })),
  }
}
export type GuaranteedPlans = ReturnType<typeof readGuaranteedPlans>
export const getGuaranteedPlans = ({ page, size }: PageRequest) =>
  askMethod(
    'mc.activities.zorvik.list',
    { page, page_size: size, ...device(), channelid: config.channelid, ...user() },
    readGuaranteedPlans,
    { ...fresh, unwrap: holding('PlanList') },
  )
export const changeHandsel = () =>
  askMethod(
    'mc.activities.zorvik.changeHandsel',
    { ...device(), channelid: config.channelid, ...user() },
    nothing,
    post,
  )

// ---- money orders ----

const ORDER_TONES: Readonly<Partial<Record<string, string>>> = {
  Not: 'gray',
  Cancel: 'gray',
  Audited: 'blue',
  Succeed: 'red',
}
type OrderRecordWire = WireOf<typeof readOrder> & Wire<'OrderState'>
const readOrderRecord = (it: OrderRecordWire) => ({
  ...readOrder(it),
  tone: ORDER_TONES[text(it.OrderState)] ?? '',
})
export type OrderRecord = ReturnType<typeof readOrderRecord>
/** Money drawn or paid in. */
export const getOrders = (OrderType: 'Draw' | 'Save', { page, size, filter }: PageRequest) =>
  askMethod(
    'mc.user.list.getOrderFlowList',
    { order_type: OrderType, time_type: 'create', page, page_size: size, ...filter, ...user() },
    (it: Wire<'page' | 'page_count'> & { readonly list?: Many<OrderRecordWire> }): Paged<OrderRecord> => ({
      page: number(it.page),
      pages: number(it.page_count) ?? 0,
      rows: list(it.list, order => readOrderRecord({ ...order, OrderType })),
    }),
    { ...fresh, unwrap: holding('list') },
  )

// ---- points ----

/** How many fields of a game must be opened before its result is known. */
const GAME_FIELDS: Readonly<Partial<Record<string, number>>> = {
  ScratchLottery: 2,
  ScratchPR: 5,
  PirraRun: 1,
}
export const readPoints = (
  it: Wire<'time' | 'summary' | 'amount' | 'remark' | 'orderid' | 'type' | 'sub_summary' | 'openum'>,
) => ({
  time: text(it.time),
  what: text(it.summary),
  amount: text(it.amount),
  remark: text(it.remark),
  orderId: text(it.orderid),
  type: text(it.type),
  /** The other games have no page for what came of them. */
  hasResult: it.sub_summary === 'ScratchLottery',
  isUnopened: (number(it.openum) ?? Infinity) < (GAME_FIELDS[text(it.sub_summary)] ?? 0),
})
export type Points = ReturnType<typeof readPoints>
export const getPoints = ({ page, size }: PageRequest) =>
  askMethod(
    'mc.activities.userscore.getscorelist',
    { page, size, ...user() },
    (
      it: Wire<'page' | 'page_count'> & { readonly list?: Many<WireOf<typeof readPoints>> },
    ): Paged<Points> => ({
      page: number(it.page),
      pages: number(it.page_count) ?? 0,
      rows: list(it.list, readPoints),
    }),
    fresh,
  )

// ---- statements of the money for buying tickets ----

const ORIGINS = { oid: 'order', plan: 'plan', project: 'ticket' } as const
export const readMovement = (
  it: Wire<'SummaryCn' | 'Coin' | 'Remain' | 'CoinType' | 'Url' | 'Urlprojectid' | 'Urloidid'> & {
    readonly Time?: Maybe<Wire<'m' | 'd'>>
  },
) => {
  const origin = it.Url === 'oid' || it.Url === 'plan' || it.Url === 'project' ? ORIGINS[it.Url] : undefined
  return {
    what: text(it.SummaryCn),
    money: text(it.Coin),
    /** What was left after it. */
    left: text(it.Remain),
    isIncome: it.CoinType === 'in',
    month: one(it.Time, ({ m }) => number(m)),
    day: one(it.Time, ({ d }) => number(d)),
    /** What it came from, if that can be looked at. */
    origin: origin && { kind: origin, id: text(origin === 'order' ? it.Urloidid : it.Urlprojectid) },
  }
}
const readMovements = (it: {
  readonly UserInfo?: Maybe<Wire<'AvailableMoney' | 'Handsel' | 'PlanFreezingMoney' | 'FreezingMoney'>>
  readonly AccountList?: Many<{
    readonly total?: Maybe<Wire<'TotalLine' | 'TotalIn' | 'TotalOut'>>
    readonly list?: Many<WireOf<typeof readMovement>>
  }>
}) => {
  const groups = list(it.AccountList, ({ total, list: lines }) => ({
    pages: pagesOf(one(total, ({ TotalLine }) => TotalLine)),
    income: one(total, ({ TotalIn }) => text(TotalIn)) ?? '',
    spending: one(total, ({ TotalOut }) => text(TotalOut)) ?? '',
    lines: list(lines, readMovement),
  }))
  return {
    pages: groups[0]?.pages ?? 0,
    groups,
    rows: groups.flatMap(({ lines }, group) => lines.map(line => ({ ...line, group }))),
    funds: one(it.UserInfo, funds => ({
      cash: text(funds.AvailableMoney),
      bonus: text(funds.Handsel),
      /** Held back for plans, and for withdrawals; nothing where there is none. */
      forPlans: number(funds.PlanFreezingMoney) ? text(funds.PlanFreezingMoney) : '',
      forWithdrawals: number(funds.FreezingMoney) ? text(funds.FreezingMoney) : '',
    })),
  }
}
export type Movements = ReturnType<typeof readMovements>
export type Account = 'cash' | 'handsel'
export const getMovements = (account_type: Account, { page, size, filter }: PageRequest) =>
  askMethod(
    'mc.user.account.getList',
    { account_type, page, page_size: size, ...filter, ...user() },
    readMovements,
    fresh,
  )
