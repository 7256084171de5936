/*
 * Shows the funds for buying tickets and leads on to their statements, the points and the
 * withdrawal. Opening the page and a deed that changes this money both go through `load`, which
 * sets `remain` from the reply. The other pages are imported when they are asked for.
 */
import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { open } from '@/shell/pages/open'
import { httpLog } from '@/shell/requests/request'
import { buysOutside, iosDraw } from '@/shell/native/webview'
import { getRemain, USER_REMAIN, type Remain } from './api'
import type { Account } from './records/api'
import { changesBettingMoney } from './changes'
import BettingMoneyView from './BettingMoney.vue'

/** What the user has for buying tickets: cash, bonus money and points. */
export class BettingMoney extends Page {
  readonly pageId = 'user_moneymanage'
  override readonly visit = 'yueguanli'
  readonly loading = new Loader({ refusal: 'none' })
  remain: Remain | undefined

  getData() {
    this.show()
    return this.load()
  }
  readonly load = async (isPulled = false) => {
    const reply = await this.loading.load(getRemain(), busy(isPulled))
    if (!reply) return
    httpLog(USER_REMAIN, reply)
    // A reply without a code leaves the last funds standing, while a refusal with a code clears
    // them.
    if (reply.code !== undefined) this.remain = reply.ok ? reply.info : undefined
  }
  override onDeed(deed: string) {
    if (changesBettingMoney(deed)) void this.load(true)
  }

  gotoMoney(account: Account) {
    void open(import('./BettingMoneyStatements'), page => page.getData(account))
  }
  gotoScores() {
    void open(import('./records/PointsPage'), page => page.getData())
  }
  gotoDraw() {
    // When `buysOutside()` holds, `iosDraw` takes the place of the withdrawal page.
    if (buysOutside()) iosDraw()
    else void open(import('./withdrawal/WithdrawalPage'), page => page.show())
  }
}

export default publishPage('MoneyManageController', new BettingMoney(), BettingMoneyView)
