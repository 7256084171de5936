import { Global } from '@/shell/Global'
import { agrees } from '@/shell/dialogs/dialogs'
import { native } from '@/shell/native/native'
import { publishPage } from '@/shell/pages/Page'
import AddDepositView from './AddDeposit.vue'
import { StorePage } from '../StorePage'

const apps = {
  weixin: { name: '微信', title: '已复制本店微信账号，加本店好友后可添加预存款' },
  alipay: { name: '支付宝', title: '已复制本店支付宝账号' },
}

/** Tells how money is left with a store, to be spent on tickets later. */
export class AddDeposit extends StorePage {
  readonly pageId = 'store_lotterystorepredepositadd'
  override readonly visit = 'tianjiayucunkuan'

  /** Leads to the app in which the store is paid; the user finds the account on his clipboard. */
  async startAppBefore(app: keyof typeof apps, account: string) {
    const { name, title } = apps[app]
    void navigator.clipboard?.writeText(account).catch(() => {})
    const isReady = await agrees(title, { yes: `去${name}`, no: '再想想', maskCloses: true })
    if (isReady && Global.hasPartners) native.startApp(app, account)
  }
}

export default publishPage('LotteryStorePredepositAddController', new AddDeposit(), AddDepositView)
