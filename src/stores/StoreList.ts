import { locate } from '@/betting/ticket/submitToStore'
import { Global } from '@/shell/Global'
import { native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { asUser } from '@/shell/session/asUser'
import { gotoWebView } from '@/shell/native/webview'
import type { ListState } from '@/ui/lists/list'
import { getNearStores, noStores, type NearStore } from './api'
import { listOf } from './listOf'
import StoreListView from './StoreList.vue'

const SIZE = 20
const CALLBACK = 'LotteryStoreListController.locationCallback1'

/** The stores of the network: the best of a province, or those around the user. */
export class StoreList extends Page implements ListState<NearStore> {
  readonly pageId = 'store_lotterystorelist'
  override readonly visit = 'caidianpaiming'
  override readonly isPersonal = false
  switchType: 'fuwu' | 'zuijin' = 'fuwu'
  /** The province that the user has chosen, where nobody knows his place. */
  province = ''
  /** The shell looks for the user's place. */
  private isAsked = false
  readonly stores = listOf(page => this.ask(page), SIZE)

  get isLocated() {
    return Boolean(Global.GPSOBJ.city)
  }
  get isLocating() {
    return this.isAsked && this.switchType === 'zuijin'
  }

  private ask(page: number) {
    const isNear = this.switchType === 'zuijin'
    if (isNear && !this.isLocated) return noStores()
    const place = { province: this.province, city: '' }
    return getNearStores({ place, order: isNear ? 1 : 3, page, size: SIZE })
  }

  /** Opens the page on the stores around the user, once it is known where he is. */
  setData() {
    this.resetDefault()
    this.switchType = 'zuijin'
    this.show()
    this.isAsked = true
    locate(CALLBACK, () => this.isAsked && this.locationCallback1())
  }
  /** Called by the shell when it has looked for the device's place. */
  locationCallback1() {
    this.isAsked = false
    if (this.switchType === 'zuijin') this.switchShow('zuijin')
  }

  switchShow(type: typeof this.switchType) {
    this.switchType = type
    this.stores.reset()
    void this.stores.reload()
  }
  switchProvinceFun(province: string) {
    this.province = province
    void this.stores.reload()
  }

  // ---- the list as it is drawn ----

  get items() {
    return this.stores.items
  }
  get state() {
    return this.stores.state
  }
  get loader() {
    return this.stores.loader
  }
  more() {
    return this.stores.more()
  }
  /** Pulled down where nobody knows the user's place, it asks for that first. */
  async reload(isPulled = false) {
    const asksPlace = isPulled && this.switchType === 'zuijin' && !this.isLocated
    if (!asksPlace || !native.location(CALLBACK)) await this.stores.reload(isPulled)
  }

  // ---- where it leads ----

  openStore({ id }: NearStore) {
    void open(import('./StoreDetails'), page => page.getDetailsDataFun(id))
  }
  gotoChangeProvince() {
    void open(import('./choosing/ProvinceChoice'), page =>
      page.getDataFun('', province => this.switchProvinceFun(province)),
    )
  }
  /** A guest only logs in: he may have come for something else. */
  gotoMyLotteryStoreList() {
    asUser(() => void open(import('./MyStores'), page => page.getMyLotteryStoreListData()))
  }
  gotoLotteryStoreJoin() {
    ggLog('caidianjiamengfangshi')
    gotoWebView(Global.RUVO_URL)
  }
}

export default publishPage('LotteryStoreListController', new StoreList(), StoreListView)
