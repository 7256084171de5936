/*
 * Lists the user's stores page by page and opens the details of a chosen one. While it exists, it
 * also listens for deeds done elsewhere that change what the list says.
 */
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { getMyStores, USUAL_STORE, type MyStore } from './api'
import { deposits } from './books/api'
import { listOf } from './listOf'
import MyStoresView from './MyStores.vue'

const EVENT = 'wodecaidian'

/** The stores that the user has had to do with. */
export class MyStores extends SlotPage {
  readonly pageId = 'store_mylotterystorelist'
  override readonly visit = EVENT
  readonly stores = listOf(page => getMyStores({ page, size: 12 }))

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  async getMyLotteryStoreListData() {
    this.show()
    await this.stores.reload()
  }

  /**
   * Two kinds of deed reload the list: one on a store's deposit, whichever store it is, and a
   * change of the usual store. Others leave it alone.
   */
  override onDeed(deed: string) {
    if (deposits.idOf(deed) || deed === USUAL_STORE) void this.stores.reload(true)
  }

  openStore({ id }: MyStore) {
    void open(import('./StoreDetails'), page => page.getDetailsDataFun(id))
  }
}

export default publishPage('MyLotteryStoreListController', new MyStores(), MyStoresView)
