/*
 * Shows the balance and leads on to the statements, the withdrawal and the binding of a bank card.
 * `getData` shows the page and then loads; a deed that changes the balance loads again without
 * showing. The text about earnings depends on the session's user, not on the loaded balance.
 */
import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import { siteName } from '@/shell/native/webview'
import { getBalance, type Balance, type BillKind } from './api'
import { changesBalance } from './changes'
import WalletPageView from './WalletPage.vue'

const statements = {
  ye: '点击余额进入钱包收支明细',
  re: '点击报酬进入报酬收支明细',
  '': '点击收支明细',
}

/** The wallet: what the user has, what he has earned, and what can't be drawn yet. */
export class WalletPage extends Page {
  readonly pageId = 'account_balancemanage'
  readonly loading = new Loader({ refusal: 'none' })
  balance: Balance | undefined

  clickEvent(label = '') {
    clickEvent('wodeqianbao', label)
  }

  /**
   * Each showing is logged with an empty label, also when the page is shown without `getData`.
   */
  override show() {
    super.show()
    this.clickEvent()
  }

  getData() {
    this.show()
    return this.load()
  }
  readonly load = async (isPulled = false) => {
    const reply = await this.loading.load(getBalance(), busy(isPulled))
    // A failed or refused reply keeps the last balance on the page.
    if (reply?.ok) this.balance = reply.info
  }
  override onDeed(deed: string) {
    if (changesBalance(deed)) void this.load(true)
  }

  /**
   * Undefined while there is no user info, which `rewardRule` treats like a user who isn't
   * identified.
   */
  get isKnown() {
    return session.userInfo?.isIdentified
  }
  /** What becomes of what he has earned. */
  get rewardRule() {
    // This comes first because `isLegal` counts only for an identified user; if it is missing
    // then, the text sends him to the site to correct his details.
    if (!this.isKnown) return '需绑定银行卡和实名信息后才可转入余额并提款'
    return session.userInfo?.isLegal
      ? '付费收入计入报酬，每月20日上月报酬自动转入余额。'
      : `报酬无法转入余额，您需要登录${siteName()}，在“账户>个人信息”中修改实名信息。`
  }

  gotoBalanceRecord(kind: BillKind) {
    this.clickEvent(statements[kind])
    void open(import('./Statements'), page => page.getData(kind))
  }
  gotoDraw() {
    this.clickEvent('点击提款')
    void open(import('./withdrawal/WithdrawalPage'), page => page.show())
  }
  addCard() {
    this.clickEvent('点击实名认证文字链')
    void open(import('@/account/identity/BankCard'), page => page.setData('balance'))
  }
}

export default publishPage('BalanceManageController', new WalletPage(), WalletPageView)
