/*
 * Asks the servers for the user's lists and turns their loose replies into rows with fixed names
 * and types. A reader function handles one row or one whole reply, and a request function sends
 * the parameters and passes that reader along. The lists come back as `Paged`, which lets
 * `Records` load them without knowing what they hold; `changeHandsel` is the one call that changes
 * something instead. `user()` is spread last in each request, so a filter can't replace what it
 * sets.
 */
import { config } from '@/shell/config'
import {
  byName,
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
import { askMethod, askPath, device, fresh, nothing, post, user, type Params } from '@/shell/requests/request'
import { readOrder } from '@/tickets/api'
import { holding } from '../api'

/** One page of a list, narrowed by the parameters of its filters. */
export interface PageRequest {
  page: number
  size: number
  /**
   * `Records` merges the parameters of all chosen entries into this one object; if two filters use
   * the same name, the later one wins.
   */
  filter: Params
}
/** The page itself. Where the servers don't count them, one that isn't full is the last. */
export interface Paged<Row> {
  readonly page?: number | undefined
  readonly pages?: number | undefined
  readonly rows: readonly Row[]
}
const SIZE = 15
/**
 * Turns a count of rows into pages: 31 rows make 3, and a missing count makes 0. It divides by
 * `SIZE` whatever size was asked for, so a request whose reply is read with it must ask for 15
 * rows, which is the default in `Records`.
 */
const pagesOf = (count: Raw) => Math.ceil((number(count) ?? 0) / SIZE)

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
/**
 * Derived from the reader, as are the other row types here: a field added or renamed there changes
 * the type at once.
 */
export type Bet = ReturnType<typeof readBet>
/**
 * No page count is read from this reply, so `pages` stays undefined and the end of the list shows
 * only by a page that isn't full.
 */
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

/**
 * Mind the names: the wire's `status` becomes `place`, while the `status` of the row comes from
 * `status_detail`.
 */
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
/**
 * The filter is spread after the fixed parameters, so one that names `goods_status` replaces the
 * `all` given here.
 */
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
/** Its keys mean nothing; without plans it is an empty list. */
type PlansWire = Maybe<Readonly<Record<string, WireOf<typeof readPlan>>>>
/**
 * Drops the keys and any entry that can't be read, then sorts by time, newest first. The times are
 * compared as strings, which works because they begin with the year: "2016-12-01" comes before
 * "2016-05-09 10:00:00". Only the plans of one page are sorted among themselves.
 */
const readPlans = (it: PlansWire) =>
  Object.values(byName(it, readPlan))
    .flatMap(plan => plan ?? [])
    .toSorted((one, other) => other.time.localeCompare(one.time))
/**
 * The page number goes out and comes back as `nowpage`, unlike in the other lists. A missing
 * `MaxPage` counts as 0 pages.
 */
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

/**
 * Besides its rows this reply carries totals over all plans, which `GuaranteedPlansPage` takes
 * from the head of its list. The page count is worked out from `plan_num` and is at least 1: no
 * plans give 1 page, 31 plans give 3.
 */
const readGuaranteedPlans = (
  it: Wire<'page'> & {
    /** An empty list when there are no plans. */
    readonly total?: Maybe<Wire<'plan_num' | 'run_num' | 'pay_money' | 'real_prize'>>
    readonly change?: Maybe<Wire<'title' | 'status'>>
    readonly PlanList?: PlansWire
  },
) => {
  // Without totals the fields below fall back one by one: the counts to 0 and the sums to "0".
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
/**
 * Takes no filter from the request, so one added to this list would have no effect until it is
 * passed on here.
 */
export const getGuaranteedPlans = ({ page, size }: PageRequest) =>
  askMethod(
    'mc.activities.zorvik.list',
    { page, page_size: size, ...device(), channelid: config.channelid, ...user() },
    readGuaranteedPlans,
    { ...fresh, unwrap: holding('PlanList') },
  )
/**
 * Names the deed for `settle`, which gets it together with `changeHandsel`.
 */
export const HANDSEL_CHANGE = 'changeHandsel'
/**
 * Sent with `post` where the lists use `fresh`, since it changes the user's money. Nothing is read
 * from the body; the page shows the reply's `code_str` instead.
 */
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
/**
 * Adds a tone to what `readOrder` gives; a state that has no entry gets an empty one. `getOrders`
 * writes the type it asked for into each row beforehand, over any that the row brings.
 */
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
/**
 * A game is unopened while fewer fields are open than it needs: ScratchPR with `openum` 4 is, with
 * 5 it isn't. A missing `openum` counts as Infinity and an unlisted game needs 0, so neither is
 * shown as unopened.
 */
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
  // The comparisons narrow `Url` to the keys of `ORIGINS`; with any other value the row has no
  // origin. Orders are then found by `Urloidid`, plans and tickets by `Urlprojectid`.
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
/**
 * The lines come in groups, each with its own totals. They are also laid out flat in `rows`, as a
 * paged list needs them, and each keeps the index of its group: groups of two lines and one line
 * give 0, 0, 1.
 */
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
  // The page count is that of the first group; without groups it is 0.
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
/**
 * The page count is worked out by `pagesOf`, so `size` has to be 15 here.
 */
export const getMovements = (account_type: Account, { page, size, filter }: PageRequest) =>
  askMethod(
    'mc.user.account.getList',
    { account_type, page, page_size: size, ...filter, ...user() },
    readMovements,
    fresh,
  )
