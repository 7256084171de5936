/*
 * Answers the requests about a user's money: paying for orders, drawing money out, and the lists
 * of bets, plans, bills and movements. Paying from the balance and withdrawing lower
 * `user.balance` and add to the orders or the ledger; the record handlers read these back, filter
 * by period or kind and cut out a page. The table at the end ties request names to handlers.
 */
import type { WireOf } from '../src/shell/requests/read'
import type * as api from '../src/wallet/api'
import type * as paying from '../src/wallet/payment/api'
import type * as records from '../src/wallet/records/api'
import type * as withdrawal from '../src/wallet/withdrawal/api'
import { needUser, pageOf, perWorld, refuse, type Area, type AnswerOf, type Request } from './answer'
import { planRecord, plansOf, stateOf } from './tickets/plans'
import { submissionsOf } from './tickets/submissions'
import { cardsOf, dealPasswordOf } from './settings'
import { balanceOf, billsOf, gifts, type Bill } from './wallet/bills'
import { drawOrder, ledgerOf } from './wallet/ledger'
import { isWithin, standingOf, ticketsOf } from './wallet/history'
import { lowered, ordersOf, termsOf } from './wallet/orders'
import { DAY, dayOf, timeText } from './world/time'
import type { Ticket } from './world/tickets'
import { digest, digestOf } from './world/users'

const yuan = (money: number) => money.toFixed(2)
/**
 * The sign picks the bills but isn't applied to them: bills of 20 and 30 going out give 50.00.
 */
const sumOf = (bills: readonly Bill[], sign: Bill['income_type']) =>
  yuan(bills.reduce((total, { sum, income_type }) => total + (income_type === sign ? sum : 0), 0))

/** The page of a list that is asked for, and how many there are. */
function counted<T>(list: readonly T[], request: Request) {
  // `page_size` goes before `size` where both are sent. 23 entries at 10 a page make 3 pages, an
  // empty list 0.
  const { page, size, page_size = size } = request.params
  return { page, page_count: Math.ceil(list.length / Number(page_size)), list: pageOf(list, request) }
}

const ownLedger = (request: Request) => ledgerOf(request.world).of(needUser(request))

// ---- paying ----

const WAYS = [
  ['balance', '账户余额', 'balance'],
  ['wxpay_h5', '微信支付', 'weixin'],
  ['alipay_h5', '支付宝支付', 'alipay'],
  ['direct_pay', '快捷支付', 'card'],
] as const

function order(request: Request): AnswerOf<typeof paying.createOrder> {
  const user = needUser(request)
  const { type = '', payment, pwd } = request.params
  // Some types are lowered by a factor, the others keep their price. Rounding to cents here keeps
  // the amount checked, taken and stored the same: 33.33 at 0.95 is 31.6635 and becomes 31.66.
  const money = Number(yuan(Number(request.params.money) * (lowered[type] ?? 1)))
  const orders = ordersOf(request.world)
  // Ids follow the size of the map, from G1000 on, so they stay unique as long as no order is
  // taken out.
  const id = `G${1000 + orders.size}`
  const isPaid = payment === 'balance'
  // Other ways of paying leave the order at INIT. Both checks come before the balance is lowered,
  // so a refusal leaves balance and orders as they were. `pwd` has to arrive as a digest already,
  // unlike in `draw`, which makes one from the password sent.
  if (isPaid) {
    if (user.record.PayLock === 'Y' && pwd !== digestOf(dealPasswordOf(request.world, user)))
      throw refuse(3, '支付密码错误，请重试')
    if (balanceOf(user, request.world) < money) throw refuse(5, '余额不足')
    user.balance -= money
  }
  orders.set(id, { id, user, money, isPaid, at: request.world.now, request, ...termsOf(request, user) })
  return {
    goods_order_id: id,
    pay_order_id: `P${id}`,
    status: isPaid ? 'SUCCESS' : 'INIT',
    redirect_url: `/web/pay/${id}`,
    has_page: 1,
    url_scheme: 'quelra',
  }
}

// ---- drawing money ----

function draw(request: Request): string {
  const user = needUser(request)
  const { Money = '', DealPassword = '' } = request.params
  const { now } = request.world
  const { draws } = ownLedger(request)
  const password = digestOf(dealPasswordOf(request.world, user))
  if (user.record.IsSetDealPass === 'Y' && digest(DealPassword) !== password) throw refuse(4, '支付密码错误')
  if (Number(Money) > balanceOf(user, request.world)) throw refuse(5, '可提金额不足')
  // The money leaves the balance with the request, not with the payout; `frozen` counts it while
  // the order waits.
  user.balance -= Number(Money)
  // Counted before the new order goes in, so the first of an empty list is D7001. `unshift` keeps
  // the newest in front.
  const id = `D${7001 + draws.length}`
  draws.unshift(drawOrder(id, yuan(Number(Money)), '提款到银行卡', now))
  return id
}

function payout(request: Request): AnswerOf<typeof withdrawal.getPayout> {
  const user = needUser(request)
  const card = cardsOf(request.world).get(user.id)
  if (!card) throw refuse(-1, '还没有绑定银行卡')
  // The card number keeps its first and last four characters: 1111222233334444 is told as 1111
  // **** 4444.
  return {
    InfoID: `card-${user.id}`,
    AccountThird: 'bank',
    AvailableMoney: yuan(balanceOf(user, request.world)),
    BankShortName: card.bankshortname,
    AccountBank: card.bankshortname === 'ICBC' ? '中国工商银行' : '储蓄卡',
    AccountNo: card.accountno.replace(/^(.{4}).*(.{4})$/, '$1 **** $2'),
  }
}

// ---- records ----

const filterOf = ({ params }: Request) => ({
  ...params,
  start: params.start ?? params.start_time,
  end: params.end ?? params.end_time,
})

function bets(request: Request): AnswerOf<typeof records.getBets> {
  const { world, params } = request
  // The opposite of the test in `saved`: a ticket is in one of the two lists, and changes over
  // once it has a submission.
  const isPlaced = ({ id }: Ticket) => submissionsOf(world).has(id)
  const found = ticketsOf(needUser(request).id, world, filterOf(request), isPlaced)
  const list = pageOf(found, request).map((ticket): WireOf<typeof records.readBet> => {
    const { name, money, store, status, color } = standingOf(ticket, world)
    return {
      time: timeText(ticket.madeAt),
      lotteryTypeCn: name,
      money,
      storeCn: store?.name ?? '',
      projectId: ticket.id,
      statusCn: status,
      color,
    }
  })
  return { page: params.page, list }
}

function saved(request: Request): AnswerOf<typeof records.getSaved> {
  const { world, params } = request
  const isMeant = ({ id }: Ticket) => !submissionsOf(world).has(id)
  const found = ticketsOf(needUser(request).id, world, filterOf(request), isMeant)
  const list = pageOf(found, request).map((ticket): WireOf<typeof records.readSaved> => {
    const { name, money, subType, store, status, color } = standingOf(ticket, world)
    return {
      create_time: timeText(ticket.madeAt),
      lottery_cn: name,
      status: store?.name ?? '已保存',
      status_detail: status,
      detail: subType,
      goods_money: money,
      lottery_id: ticket.id,
      color,
    }
  })
  return { page: params.page, count: found.length, list }
}

type PlanLine = WireOf<typeof records.readPlan> & { total_money: number; total_prize: number }
function plans({ world, params, user }: Request): PlanLine[] {
  // No status or 5 asks for all plans, 0 for the running ones, anything else for the stopped ones.
  const isAsked = (state: string) =>
    (params.status ?? '5') === '5' || (params.status === '0' ? state === 'run' : state === 'stop')
  return plansOf(world)
    .of(user?.id ?? '')
    .filter(plan => isAsked(stateOf(plan)))
    .map(plan => {
      const { create_time, lottery_cn, mc_compensate_str, ...told } = planRecord(plan, world)
      // Some names change over: total_num is sent as child_nums, count_no as total_child, and
      // plan_money comes from TotalMoney, which is another field than total_money.
      return {
        plan_id: plan.id,
        create_time,
        lottery_cn,
        mc_compensate_str,
        run_status: stateOf(plan),
        child_nums: told.total_num,
        total_child: told.count_no,
        total_money: told.total_money,
        total_prize: told.total_prize,
        progress: told.progress,
        plan_money: told.TotalMoney,
        pay_type: plan.isSaved ? 'save' : '',
      }
    })
}
/** Their keys mean nothing. */
const byId = (list: readonly PlanLine[]) => Object.fromEntries(list.map(plan => [plan.plan_id, plan]))

function orders(request: Request): AnswerOf<typeof records.getOrders> {
  const { draws, recharges } = ownLedger(request)
  const { start, end } = filterOf(request)
  // Anything but Draw, a missing type too, gives the recharges.
  const found = (request.params.order_type === 'Draw' ? draws : recharges).filter(({ at }) =>
    isWithin(at, start, end),
  )
  return counted(found, request)
}

const scores = (request: Request): AnswerOf<typeof records.getPoints> =>
  counted(ownLedger(request).points, request)

/** Yuan that a user can't spend: set aside for the periods of his plans, and asked for but not paid out yet. */
function frozen(request: Request) {
  // An order in another state no longer holds money back. The amounts go through `Number` below,
  // as adding a text would join it to the total.
  const waiting = ownLedger(request).draws.filter(({ OrderState }) => ['Not', 'Audited'].includes(OrderState))
  return {
    forPlans: plansOf(request.world).heldFor(needUser(request).id),
    forWithdrawals: waiting.reduce((total, { OrderAmount }) => total + Number(OrderAmount), 0),
  }
}

function moneyLines(request: Request): AnswerOf<typeof records.getMovements> {
  const user = needUser(request)
  const { forPlans, forWithdrawals } = frozen(request)
  const { start, end } = filterOf(request)
  // Cash and bonus money each have their own balance and their own bills. The two have to be
  // chosen together, or the remainders wouldn't fit the bills.
  const isCash = request.params.account_type === 'cash'
  const balance = balanceOf(user, request.world)
  let left = isCash ? balance : user.bonus
  const all = isCash
    ? billsOf(user, request.world).filter(({ isReward }) => !isReward)
    : gifts(user, request.world)
  // Goes back in time from the present balance, which needs the newest bill first. With 80 left,
  // an outgoing bill of 20 has 80 after it and 100 before it, and 100 is what remained after the
  // next older one. The period is applied last, since a bill skipped earlier would shift all the
  // older remainders.
  const found = all
    .map(bill => {
      const after = left
      left -= bill.income_type * bill.sum
      return { ...bill, after }
    })
    .filter(({ at }) => isWithin(at, start, end))
  // The totals cover the whole period, the list just a page. `Url` names an order before a plan
  // and is empty for a bill without either. A day such as 2026-12-05 is split into 12 and 05.
  return {
    UserInfo: {
      AvailableMoney: yuan(balance),
      Handsel: yuan(user.bonus),
      PlanFreezingMoney: yuan(forPlans),
      FreezingMoney: yuan(forWithdrawals),
    },
    AccountList: [
      {
        total: { TotalLine: found.length, TotalIn: sumOf(found, 1), TotalOut: sumOf(found, -1) },
        list: pageOf(found, request).map(({ type_name, money, after, income_type, origin = {}, at }) => ({
          SummaryCn: type_name,
          Coin: money,
          Remain: yuan(after),
          CoinType: income_type === 1 ? 'in' : 'out',
          Url: 'order' in origin ? 'oid' : 'plan' in origin ? 'plan' : '',
          Urlprojectid: 'plan' in origin ? origin.plan : '',
          Urloidid: 'order' in origin ? origin.order : '',
          Time: { m: dayOf(at).slice(5, 7), d: dayOf(at).slice(8, 10) },
        })),
      },
    ],
  }
}

/** The bills of a period: of a month "202612", or of the last days. */
function bills(request: Request): AnswerOf<typeof api.getBills> {
  const { type, date = '' } = request.params
  const { world } = request
  // Taking out the first dash turns 2026-12-05 into 202612-05, which begins with the month 202612.
  // Without a date, bills less than eight days old to the millisecond are meant.
  const isAsked = ({ at }: Bill) =>
    date ? dayOf(at).replace('-', '').startsWith(date) : world.now.getTime() - at.getTime() < 8 * DAY
  // No type lets both kinds through; re keeps the rewards, and any other type the rest.
  const found = billsOf(needUser(request), world).filter(
    bill => isAsked(bill) && (!type || Boolean(bill.isReward) === (type === 're')),
  )
  // The totals are for the whole month, whatever page is shown, and are left out when no month is
  // given. A time such as 2026-12-05 14:30:00 is cut to 12-05 14:30.
  return {
    list: pageOf(found, request).map(
      ({ id, time, type_name, sum, income_type, status }): WireOf<typeof api.readBill> => ({
        id,
        date: String(time).slice(5, 16),
        type_name,
        money: sum,
        income_type: String(income_type),
        status_name: status,
      }),
    ),
    ...(date && { in: sumOf(found, 1), out: sumOf(found, -1) }),
  }
}

/** Who has changed his bonus money into cash. */
const changedOf = perWorld(() => new Set<string>())

/**
 * Builds on `plans`, so a status in the request narrows the list here too. Without a plan left,
 * `total` is an empty array instead of an object. The bonus is 0 after a change, so `changedOf`
 * has to tell that there was one.
 */
function guaranteed(request: Request): AnswerOf<typeof records.getGuaranteedPlans> {
  const { id, bonus } = needUser(request)
  const list = plans(request).filter(plan => plan.mc_compensate_str)
  const isChanged = changedOf(request.world).has(id)
  return {
    page: 1,
    total: list.length
      ? {
          plan_num: list.length,
          run_num: list.filter(({ run_status }) => run_status === 'run').length,
          pay_money: list.reduce((total, { total_money }) => total + total_money, 0),
          real_prize: list.reduce((total, { total_prize }) => total + total_prize, 0),
        }
      : [],
    change:
      bonus || isChanged
        ? { title: isChanged ? '已经兑换过' : `${bonus}元彩金可兑换现金`, status: isChanged ? '1' : '0' }
        : undefined,
    PlanList: byId(list),
  }
}

export default {
  '/sns/goods/buyinfo/': (request): AnswerOf<typeof paying.getPayWays> => ({
    balance: { money: yuan(balanceOf(needUser(request), request.world)) },
    payment_list: WAYS.map(([name, title, icon], at) => ({
      id: at + 1,
      name,
      title,
      icon: `/pictures/pay-${icon}.svg`,
    })),
  }),
  '/trade/order/fee/': order,
  '/trade/order/reward/': order,
  '/trade/order/goodsstatus/': (request): AnswerOf<typeof paying.getOrderState> => {
    const found = ordersOf(request.world).get(request.params.id ?? '')
    // Users are compared as objects, so an order must keep the very one that `needUser` returns.
    // Another user's order is refused just like an unknown one.
    if (!found || found.user !== needUser(request)) throw refuse(9, '订单不存在')
    return { status: found.isPaid ? 'SUCCESS' : 'INIT' }
  },
  '/trade/order/tips/': () =>
    '<p>1、请确认手机上的支付宝是最新版本；</p><p>2、仍然无法唤起时，请用手机的浏览器付款。</p>',
  '/user/entity/checkPromotionWager': (): AnswerOf<typeof paying.getPromotions> => ({
    rebate: { status: true, message: '本月还可用3次' },
    fans_rebate: { status: false, message: '粉丝满100人可用' },
  }),

  'mc.user.userinfo.getAccountInfoList': payout,
  'mc.order.draw.drawinit': ({ world }): AnswerOf<typeof withdrawal.getArrival> => ({
    EstimateSucceed: { time: timeText(new Date(world.now.getTime() + DAY / 12)).slice(0, 16) },
  }),
  'mc.order.draw.apply': draw,
  'mc.order.dnapay.getOrderInfo': request => {
    // Both kinds are searched as one list, so their ids mustn't overlap: a withdrawal would be
    // found first.
    const { draws, recharges } = ownLedger(request)
    const found = [...draws, ...recharges].find(({ OrderID }) => OrderID === request.params.OrderID)
    if (!found) throw refuse(9, '订单不存在')
    return found
  },

  '/user/account/balance/': (request): AnswerOf<typeof api.getBalance> => {
    const { forPlans, forWithdrawals } = frozen(request)
    // A reward without a remark isn't counted as waiting.
    const waiting = billsOf(needUser(request), request.world).filter(
      ({ isReward, remark }) => isReward && remark,
    )
    return {
      money: yuan(balanceOf(needUser(request), request.world)),
      reward: yuan(waiting.reduce((total, { sum }) => total + sum, 0)),
      iceMoney: yuan(forPlans + forWithdrawals),
    }
  },
  'mc.user.account.getUserRemain': (request): AnswerOf<typeof api.getRemain> => {
    const user = needUser(request)
    return {
      AvailableMoney: yuan(balanceOf(user, request.world)),
      Handsel: yuan(user.bonus),
      score: ownLedger(request).points.length ? 1260 : 0,
    }
  },
  '/user/account/billlist/': bills,
  '/user/account/totalbills/': bills,
  '/user/account/billdetail/': (request): AnswerOf<typeof api.getBill> => {
    const found = billsOf(needUser(request), request.world).find(({ id }) => id === request.params.id)
    if (!found) throw refuse(9, '账单不存在')
    return found
  },

  '/ruvo/account/betlist/': bets,
  'mc.user.list.getLaunchList': saved,
  'mc.user.list.getPlanList': (request): AnswerOf<typeof records.getPlans> => {
    // All plans go out as a single page. With none, PlanList is an empty array rather than an
    // empty object.
    const list = plans(request)
    return { MaxPage: 1, nowpage: 1, PlanList: list.length ? byId(list) : [] }
  },
  'mc.user.list.getOrderFlowList': orders,
  'mc.activities.userscore.getscorelist': scores,
  'mc.user.account.getList': moneyLines,
  'mc.activities.zorvik.list': guaranteed,
  'mc.activities.zorvik.changeHandsel': request => {
    const user = needUser(request)
    if (changedOf(request.world).has(user.id)) return refuse(5, '已经兑换过')
    changedOf(request.world).add(user.id)
    // The bonus has to be added before it is set to 0: a balance of 100 with a bonus of 5 ends as
    // 105 and 0. The mark set above has a second request refused.
    user.balance += user.bonus
    user.bonus = 0
    return { code: 0 }
  },
} satisfies Area
