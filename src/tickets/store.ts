import type { Contact } from '@/stores/contacts'
import type { TicketStore } from './api'

const PAYMENTS = {
  weixin: { name: '微信', icon: 'weixin', event: '打开微信付款', app: 'weixinpay' },
  alipay: { name: '支付宝', icon: 'alipay', event: '打开支付宝付款', app: 'alipay' },
  qq: { name: 'QQ', icon: 'qq', event: '打开QQ付款', app: 'qqpay' },
} as const

/** The ways to pay a store from afar; without any it is paid on the spot. */
export const paymentsOf = ({ payments }: TicketStore): Contact[] =>
  payments.flatMap(({ way, account }) =>
    way in PAYMENTS ? [{ ...PAYMENTS[way as keyof typeof PAYMENTS], account }] : [],
  )

/** A withdrawn ticket belongs to no store any more. */
export const isHandled = (store: TicketStore | undefined): store is TicketStore =>
  store !== undefined && store.status !== 'cancel'

const LAST_WITHDRAWAL = 3

/** What the state of a withdrawn ticket means for handing it in again. */
export function withdrawnNote({ status, withdrawals }: TicketStore, isOnSale: boolean): string {
  if (status !== 'cancel') return ''
  if (!isOnSale) return '[销售截止]'
  return withdrawals === LAST_WITHDRAWAL ? '[撤销3次后不可再次提交]' : ''
}
