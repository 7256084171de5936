import type { StoreRecord } from '@/betting/ticket/submitToStore'
import { publishPage, type Page } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { AdStores } from './AdStores'
import type { AdStore } from '../api'
import { StoreChoice } from './StoreChoice'
import { confirmStore, handTo } from './submission'
import ChooseOtherStoreView from './ChooseOtherStore.vue'

const EVENT = 'genghuancaidian'

/** Finds another store for a ticket that is about to be handed in. */
export class ChooseOtherStore extends StoreChoice {
  readonly pageId = 'store_submitlotterystorechangeselect'
  readonly pageSize = 5
  readonly poolTexts = { title: '系统派单', count: '个彩店可出票', note: '提供彩店为同销售区彩店' }
  protected readonly refreshesPool = true
  override readonly foldsOwn = true
  readonly ads = new AdStores(2)

  override show() {
    super.show()
    ggLog(EVENT)
    clickEvent(EVENT)
  }

  protected override start(record: StoreRecord, province?: string) {
    const loading = super.start(record, province)
    void this.ads.load(record, this.place)
    return loading
  }

  protected searchPage() {
    return import('./SearchOtherStore')
  }

  /** Back to the ticket, which waits below with the way back that it has. */
  async goOn(search?: Page, adType: 0 | 1 = 0) {
    if (!this.betData) return
    await confirmStore(this.betData, adType, 'kept')
    search?.destroy()
    this.destroy()
  }

  selecteStoreAdvFun(store: AdStore) {
    const { betData: record, place } = this
    if (!record) return
    clickEvent(EVENT, '点击广告彩店')
    this.ads.tell(store, record, place)
    const { price, plan_id } = store
    handTo(record, store.id, { ...place, price, plan_id })
    void this.goOn(undefined, 1)
  }
}

export default publishPage(
  'SubmitLotteryStoreChangeSelectController',
  new ChooseOtherStore(),
  ChooseOtherStoreView,
)
