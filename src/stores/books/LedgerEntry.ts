/*
 * Shows one ledger entry together with the store it belongs to. Both ids are set before loading
 * starts, then the two requests run side by side through separate loaders, so a refusal of one
 * still leaves the other's part to show. A notification's entry goes through requireLogin first.
 */
import { gotoHome } from '@/shell/pages/Main'
import { busy, Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { requireLogin } from '@/shell/session/session'
import { getLedgerOrder, type LedgerOrder } from './api'
import LedgerEntryView from './LedgerEntry.vue'
import { StorePage } from '../StorePage'

/** One entry of a store's ledger. */
export class LedgerEntry extends StorePage {
  readonly pageId = 'store_lotterystorebillorder'
  override readonly visit = 'jizhangdingdanxiangqing'
  /** The store is only told beside the entry. */
  override readonly loading = new Loader({ silence: '', onlyReads: true })
  readonly ordering = new Loader({ refusal: 'none', onlyReads: true })
  oid = ''
  order: LedgerOrder | undefined

  async getData(orderId: string, storeId: string) {
    this.resetDefault()
    this.oid = orderId
    this.storeId = storeId
    this.show()
    await this.load()
  }
  /** Opens the entry that a notification tells of. */
  gotoBillOrder(orderId: string, storeId: string) {
    requireLogin(() => void this.getData(orderId, storeId), gotoHome, gotoHome)
  }

  /**
   * The inherited onDeed calls this as well, so a deposit or rating deed for this store refreshes
   * the entry along with the store.
   */
  override async load(isPulled = false) {
    await Promise.all([super.load(isPulled), this.loadOrder(isPulled)])
  }
  private async loadOrder(isPulled: boolean) {
    const reply = await this.ordering.load(getLedgerOrder(this.oid), busy(isPulled))
    // A refused or missing reply leaves the earlier order in place.
    if (reply?.ok) this.order = reply.info
  }

  openStore() {
    void open(import('../StoreDetails'), page => page.getDetailsDataFun(this.storeId))
  }
}

export default publishPage('LotteryStoreBillOrderController', new LedgerEntry(), LedgerEntryView)
