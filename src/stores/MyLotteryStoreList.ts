/*
 * Lists the user's stores page by page and opens the details of the one he taps. Opening the list
 * shows it first, which counts the visit and the tap, and then reloads the stores.
 */
import { goToTab } from '@/shell/Main'
import { open } from '@/shell/open'
import { publishPage } from '@/shell/Page'
import { clickEvent, ggLog } from '@/shell/records'
import { SlotPage } from '@/shell/SlotPage'
import { getMyStores, type MyStore } from './api'
import { listOf } from './listOf'
import MyLotteryStoreListView from './MyLotteryStoreList.vue'

const EVENT = 'wodecaidian'

/** The stores that the user has had to do with. */
export class MyLotteryStoreList extends SlotPage {
  readonly pageId = 'store_mylotterystorelist'
  override readonly isPersonal = true
  readonly stores = listOf(page => getMyStores(page, 12))

  /**
   * Going back from here leads to a tab.
   */
  protected override goBackUnasked = () => void goToTab()

  override show() {
    super.show()
    ggLog(EVENT)
    clickEvent(EVENT)
  }

  async getMyLotteryStoreListData() {
    this.show()
    await this.stores.reload()
  }

  openStore({ id }: MyStore) {
    // Only the id is handed over; the details page gets it once its module has loaded.
    void open(import('./LotteryStoreDetails'), page => page.getDetailsDataFun(id))
  }
}

export default publishPage('MyLotteryStoreListController', new MyLotteryStoreList(), MyLotteryStoreListView)
