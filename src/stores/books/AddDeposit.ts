import { Global } from '@/shell/Global'
import { agrees, alert } from '@/shell/dialogs/dialogs'
import { copyText } from '@/shell/native/clipboard'
import { hasShell, native } from '@/shell/native/native'
import { publishPage } from '@/shell/pages/Page'
import AddDepositView from './AddDeposit.vue'
import { StorePage } from '../StorePage'

const apps = {
  weixin: { name: '微信', copied: '已复制本店微信账号，加本店好友后可添加预存款' },
  alipay: { name: '支付宝', copied: '已复制本店支付宝账号' },
}

/** Tells how money is left with a store, to be spent on tickets later. */
export class AddDeposit extends StorePage {
  readonly pageId = 'store_lotterystorepredepositadd'
  override readonly visit = 'tianjiayucunkuan'

  /** Leads to the app in which the store is paid, with the account to be pasted there. */
  async startAppBefore(app: keyof typeof apps, account: string) {
    const { name, copied } = apps[app]
    const [title, text] = (await copyText(account)) ? ['', copied] : [`长按复制本店${name}账号`, account]
    if (!hasShell() || !Global.hasPartners) return alert(text, title)
    const isReady = await agrees(text, { title, yes: `去${name}`, no: '再想想', maskCloses: true })
    if (isReady) native.startApp(app, account)
  }
}

export default publishPage('LotteryStorePredepositAddController', new AddDeposit(), AddDepositView)
