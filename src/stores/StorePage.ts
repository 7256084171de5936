import { busy, Loader } from '@/shell/requests/Loader'
import { Page } from '@/shell/pages/Page'
import { getStore, ratings, type Store } from './api'
import { deposits } from './books/api'

/** A page about one store, and about what the user has to do with it. */
export abstract class StorePage extends Page {
  readonly loading = new Loader({ silence: '获取详情异常，请重试', onlyReads: true })
  storeId = ''
  store: Store | undefined

  /** Opens the page on a store whose record is at hand. */
  setDataObj(store: Store) {
    this.resetDefault()
    this.storeId = store.id
    this.store = store
    this.show()
  }
  setDataId(storeId: string) {
    this.resetDefault()
    this.storeId = storeId
    this.show()
    return this.load()
  }

  protected request() {
    return getStore(this.storeId)
  }
  override onDeed(deed: string) {
    const store = deposits.idOf(deed) ?? ratings.idOf(deed)
    if (store === this.storeId) void this.load(true)
  }
  async load(isPulled = false) {
    const reply = await this.loading.load(this.request(), busy(isPulled))
    if (reply?.ok) this.store = reply.info
  }
}
