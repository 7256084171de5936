import { appName, openApp, type OutsideApp } from '@/shell/native/apps'
import { tip } from '@/shell/dialogs/dialogs'
import type { TicketStore } from './api'

/** A way to reach a ticket's store, or to pay it: through another app, or by a link of the phone. */
export interface Contact {
  name: string
  icon: 'qq' | 'weixin' | 'alipay' | 'sms' | 'phone'
  /** What a tap is counted as. */
  event: string
  app?: OutsideApp
  link?: string
  /** Empty where the store hasn't given one. */
  account: string
}

/** In the order in which they are offered. */
export const contactsOf = ({
  qq,
  weixin,
  phone,
}: Pick<TicketStore, 'qq' | 'weixin' | 'phone'>): Contact[] => [
  { name: 'QQ', icon: 'qq', event: '打开QQ', app: 'QQ', account: qq },
  { name: '微信', icon: 'weixin', event: '打开微信', app: 'weixin', account: weixin },
  { name: '短信', icon: 'sms', event: '打开短信', link: `sms:${phone}`, account: phone },
  { name: '电话', icon: 'phone', event: '打开电话', link: `tel:${phone}`, account: phone },
]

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

/** Goes on in the other app, or says that it is missing. */
export async function contact({ app, account }: Contact) {
  if (app && !(await openApp(app, account))) tip(`你需要先安装${appName(app)}客户端`)
}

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
