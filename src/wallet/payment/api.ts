import { config } from '@/shell/config'
import {
  amount,
  flag,
  list,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askPath, device, fresh, nothing, post, user, type Reply } from '@/shell/requests/request'
import { deedKind } from '@/shell/requests/deeds'
import { holding } from '../api'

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
      balance: one(it.balance, ({ money }) => amount(money)) ?? 0,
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
export const payments = deedKind('pay')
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
