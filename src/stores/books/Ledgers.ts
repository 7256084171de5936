/*
 * Lists the balances that the user has with stores, and leads from a balance to that store's
 * ledger, deposit or withdrawal page. Opening the page loads the list, and a deed on a deposit
 * loads it again.
 */
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { deposits, getBalances, type Balance } from './api'
import { listOf } from '../listOf'
import LedgersView from './Ledgers.vue'

/** What the user has left with each store. */
export class Ledgers extends Page {
  readonly pageId = 'store_lotterystorebilltotal'
  override readonly visit = 'caidianjizhang'
  readonly balances = listOf(getBalances)

  async getData() {
    this.show()
    await this.balances.reload()
  }

  override onDeed(deed: string) {
    // Which store the deed concerns doesn't matter here, unlike in StorePage, because the list
    // spans several stores.
    if (deposits.idOf(deed)) void this.balances.reload(true)
  }

  openLedger({ id }: Balance) {
    void open(import('./MonthLedger'), page => page.setData(id))
  }
  addDeposit({ id }: Balance) {
    void open(import('./AddDeposit'), page => page.setDataId(id))
  }
  drawDeposit({ id }: Balance) {
    void open(import('./WithdrawDeposit'), page => page.setDataId(id))
  }
  gotoLotteryStoreList() {
    void open(import('../StoreList'), page => page.setData())
  }
}

export default publishPage('LotteryStoreBillTotalController', new Ledgers(), LedgersView)
