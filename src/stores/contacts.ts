import { copyText } from '@/shell/native/clipboard'
import { appName, openApp, type OutsideApp } from '@/shell/native/apps'
import { alert, tip } from '@/shell/dialogs/dialogs'

/** A way to reach a store, or to pay it: through another app, or by a link of the phone. */
export interface Contact {
  readonly name: string
  readonly icon: 'qq' | 'weixin' | 'alipay' | 'sms' | 'phone'
  /** What a tap is counted as. */
  readonly event: string
  readonly app?: OutsideApp
  readonly link?: string
  /** Empty where the store hasn't given one. */
  readonly account: string
}

/** Where a store can be reached. */
export interface Reachable {
  readonly qq: string
  readonly weixin: string
  readonly phone: string
}
/** In the order in which they are offered. */
export const contactsOf = ({ qq, weixin, phone }: Reachable): Contact[] => [
  { name: 'QQ', icon: 'qq', event: '打开QQ', app: 'QQ', account: qq },
  { name: '微信', icon: 'weixin', event: '打开微信', app: 'weixin', account: weixin },
  { name: '短信', icon: 'sms', event: '打开短信', link: `sms:${phone}`, account: phone },
  { name: '电话', icon: 'phone', event: '打开电话', link: `tel:${phone}`, account: phone },
]

/** Goes on in the other app. Where that is missing, its user at least has the number at hand. */
export async function contact({ app, account }: Contact) {
  if (!app || (await openApp(app, account))) return
  const missing = `你需要先安装${appName(app)}客户端`
  if (await copyText(account)) tip(`${missing}，号码已复制`)
  else void alert(account, missing)
}
