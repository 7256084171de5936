/*
 * Lists the balances that the user has with stores, and leads from each to its ledger, to adding a
 * deposit or to drawing one. The pages behind these are imported only when opened, and get just
 * the store's id.
 */
import { open } from '@/shell/open'
import { Page, publishPage } from '@/shell/Page'
import { ggLog } from '@/shell/records'
import { getBalances, type Balance } from './api'
import { listOf } from './listOf'
import LotteryStoreBillTotalView from './LotteryStoreBillTotal.vue'

/** What the user has left with each store. */
export class LotteryStoreBillTotal extends Page {
  readonly pageId = 'store_lotterystorebilltotal'
  override readonly isPersonal = true
  readonly balances = listOf(getBalances)

  override show() {
    super.show()
    ggLog('caidianjizhang')
  }

  /**
   * The page is shown before the balances are asked for, so it doesn't wait for the reply.
   */
  async getData() {
    this.show()
    await this.balances.reload()
  }

  openLedger({ id }: Balance) {
    void open(import('./LotteryStoreBillList'), page => page.setData(id))
  }
  addDeposit({ id }: Balance) {
    void open(import('./LotteryStorePredepositAdd'), page => page.setDataId(id))
  }
  drawDeposit({ id }: Balance) {
    void open(import('./LotteryStorePredepositDraw'), page => page.setDataId(id))
  }
  gotoLotteryStoreList() {
    void open(import('./LotteryStoreList'), page => page.setData())
  }
}

export default publishPage(
  'LotteryStoreBillTotalController',
  new LotteryStoreBillTotal(),
  LotteryStoreBillTotalView,
)
