import { getNameByType } from '../../src/lotteries/lotteries'
import { kindOf } from '../../src/posts/kinds'
import type { WireOf } from '../../src/shell/requests/read'
import type { readBillDetail } from '../../src/wallet/api'
import { refundedAt } from '../posts/shared'
import { plansOf, restOf } from '../tickets/plans'
import { payoutOf } from '../tickets/record'
import type { World } from '../world'
import { timeText } from '../world/time'
import type { User } from '../world/users'
import { ledgerOf, WAITING, type LedgerOrder } from './ledger'
import { paidBy, paidTo, PATHS, type Order } from './orders'

/** A bill with what the lists need besides what its page tells. */
export interface Bill extends WireOf<typeof readBillDetail> {
  id: string
  at: Date
  /** Yuan. */
  sum: number
  income_type: 1 | -1
  type_name: string
  status: string
  /** Belongs to what was earned, not to the balance. */
  isReward?: boolean
  /** Where it comes from, as the statements link it. */
  origin?: { plan: string } | { order: string }
}

type Told = Partial<Bill> & Pick<Bill, 'id' | 'at' | 'sum' | 'type_name'>
const billOf = (user: User, bill: Told): Bill => ({
  time: timeText(bill.at),
  money: bill.sum.toFixed(2),
  income_type: -1,
  user_name: user.name,
  order_id: bill.id,
  channel_name: '余额',
  status: '交易成功',
  ...bill,
})

// ---- what was paid for ----

const KINDS: Readonly<Partial<Record<string, string>>> = {
  news: '文章',
  match_note: '态度',
  wager: '选单',
  weibo: '动态',
}
const CHANNELS = { wxpay: '微信支付', alipay: '支付宝', direct: '银行卡快捷支付' }
const channelOf = (payment = '') =>
  Object.entries(CHANNELS).find(([name]) => payment.startsWith(name))?.[1] ?? '余额'

/** "Fendri_Month", "goods_mervane" */
function productOf(type: string) {
  const [name = '', term] = type.replace('goods_', '').split('_')
  return name.charAt(0).toUpperCase() + name.slice(1) + (term === 'Match' ? '单场' : '包月')
}

/** What an order was for, as its buyer is told. */
function orderTold({ id, money: sum, at, owner, request: { name, params } }: Order) {
  const { id: subject = '', type = '', payment } = params
  const common = { id, at, sum, channel_name: channelOf(payment) }
  const kind = kindOf(type)
  if (!kind) {
    const match_id = type.endsWith('_Match') ? subject : ''
    return { ...common, type_name: '购买服务', entity_name: productOf(type), match_id }
  }
  return {
    ...common,
    type_name: name === PATHS.like ? '赞赏支出' : '付费阅读',
    entity_name: `${owner?.name ?? ''}的${KINDS[kind] ?? '分享'}`,
    entity_id: subject,
    entity_type: type,
  }
}
const refundOf = ({ insured }: Order, world: World) => insured && refundedAt(insured, world)

const paid = (user: User, world: World) =>
  paidBy(user, world).flatMap(order => {
    const told = orderTold(order)
    const at = refundOf(order, world)
    const refund = { id: `R${order.id}`, income_type: 1 as const, type_name: '付费退款' }
    return [
      billOf(user, told),
      ...(at ? [billOf(user, { ...told, ...refund, at, user_name: order.owner?.name })] : []),
    ]
  })

/** What others have paid him and haven't got back. */
const sold = (user: User, world: World) =>
  paidTo(user, world)
    .filter(order => !refundOf(order, world))
    .map(order =>
      billOf(user, {
        ...orderTold(order),
        ...WAITING,
        id: `E${order.id}`,
        income_type: 1,
        isReward: true,
        type_name: order.request.name === PATHS.like ? '赞赏收入' : '内容收入',
        user_name: order.user.name,
      }),
    )

/** A plan is paid for at once, whatever becomes of it. */
const planned = (user: User, world: World) =>
  plansOf(world)
    .of(user.id)
    .filter(({ isSaved, tickets }) => !isSaved && tickets.length)
    .flatMap(plan => {
      const { id, lotteryType, tickets, madeAt, periods, price, stoppedAt } = plan
      const common = { entity_name: `${getNameByType(lotteryType)}追号`, origin: { plan: id } }
      const got = { ...common, income_type: 1 as const, user_name: 'Quelra' }
      const rest = restOf(plan)
      return [
        billOf(user, { ...common, id, at: madeAt, sum: periods * price, type_name: '追号投注' }),
        ...tickets.flatMap(ticket => {
          const won = payoutOf(ticket, world)
          return won
            ? billOf(user, { ...got, id: `W${ticket.id}`, at: won.at, sum: won.yuan, type_name: '追号奖金' })
            : []
        }),
        ...(stoppedAt && rest
          ? [billOf(user, { ...got, id: `R${id}`, at: stoppedAt, sum: rest, type_name: '追号退款' })]
          : []),
      ]
    })

// ---- money that came and went ----

const moved = (user: User, { OrderID: id, OrderAmount, at, ...order }: LedgerOrder) => {
  const common = {
    id,
    at,
    sum: Number(OrderAmount),
    origin: { order: id },
    status: String(order.CnOrderState),
  }
  return order.OrderType === 'Draw'
    ? billOf(user, { ...common, type_name: '提款', entity_name: String(order.SubOrderTypeCn) })
    : billOf(user, {
        ...common,
        income_type: 1,
        type_name: '充值',
        entity_name: '账户充值',
        channel_name: String(order.PayMethodCn),
      })
}

/** How he came to his bonus money. */
export const gifts = (user: User, world: World) =>
  ledgerOf(world)
    .of(user)
    .gifts.map(gift => billOf(user, gift))

/** Yuan that a user can spend: with what has come back or was won since the world began, without his doing. */
export const balanceOf = (user: User, world: World) =>
  [...paid(user, world), ...planned(user, world)]
    .filter(({ income_type, at }) => income_type === 1 && at > world.begins)
    .reduce((total, { sum }) => total + sum, user.balance)

/** All that a user has paid and got, the newest first. */
export function billsOf(user: User, world: World): readonly Bill[] {
  const { earned, draws, recharges } = ledgerOf(world).of(user)
  // What was cancelled never left.
  const orders = [...draws, ...recharges].filter(({ OrderState }) => OrderState !== 'Cancel')
  return [
    ...paid(user, world),
    ...planned(user, world),
    ...orders.map(order => moved(user, order)),
    ...earned.map(income => billOf(user, income)),
    ...sold(user, world),
  ].toSorted((one, other) => other.at.getTime() - one.at.getTime())
}
