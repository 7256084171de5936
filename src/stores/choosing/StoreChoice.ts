import type { Place, Receiver, Submission } from '@/betting/ticket/Submission'
import { Global } from '@/shell/Global'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { gotoWebView } from '@/shell/native/webview'
import type { ListState } from '@/ui/lists/list'
import {
  getMyStores,
  getNearStores,
  noStores,
  USUAL_STORE,
  type Acceptance,
  type MyStore,
  type NearStore,
} from '../api'
import { getGrabPool, type GrabPool } from './api'
import { listOf } from '../listOf'
import type { StoreSearch } from '../StoreSearch'

/** Why a store can't have the ticket now, and what would do. */
export interface Refusal {
  readonly text: string
  readonly hint?: string
}

const MOST_OWN = 10

/** Lets the user say who gets his ticket: any store of the area, one of his own, or one nearby. */
export abstract class StoreChoice extends Page implements ListState<NearStore> {
  abstract readonly pageSize: number
  /** What the pool is called, and what is said of its stores. */
  abstract readonly poolTexts: { title?: string; count: string; note: string }
  /** Pulling the page down asks for the pool again, too. */
  protected abstract readonly refreshesPool: boolean
  /** Of the user's own stores only the first shows until he asks for the others. */
  readonly foldsOwn: boolean = false

  submission: Submission | undefined
  /** The province that the user has chosen, where nobody knows his place. */
  province = ''

  grabOBJ: GrabPool | undefined
  myStores: readonly MyStore[] = []
  readonly pool = new Loader({ refusal: 'none' })
  readonly own = new Loader({ refusal: 'none' })
  /** Without a place nothing is near. */
  readonly near = listOf(page => (this.isLocated ? this.askNear(page) : noStores()))

  /** The way on with the store that was chosen. */
  protected abstract goOn(): Promise<unknown>
  protected abstract searchPage(): Promise<{ default: StoreSearch }>

  get isLocated() {
    return Boolean(Global.GPSOBJ.province)
  }
  get place(): Place {
    const { head } = this.near
    return { province: head?.province || this.province, city: head?.city ?? '' }
  }

  // ---- what is loaded ----

  private get loaders() {
    return [this.pool, this.own, this.near.loader]
  }
  /** Everything shows at once, so that nothing moves under the finger. */
  get isReady() {
    return this.loaders.every(({ hasLoaded, hasFailed }) => hasLoaded || hasFailed)
  }
  get isEmpty() {
    return !this.grabOBJ && !this.myStores.length && !this.items.length
  }

  /** The user's own stores stand above. */
  get items() {
    if (!this.isReady) return []
    const own = new Set(this.myStores.map(({ id }) => id))
    return this.near.items.filter(({ id }) => !own.has(id))
  }
  get state() {
    if (!this.isReady) return 'loading'
    const hasFailed = this.loaders.some(loader => loader.hasFailed)
    return hasFailed && !this.items.length ? 'failed' : this.near.state
  }
  more() {
    return this.near.more()
  }

  getDataFun(submission: Submission) {
    return this.start(submission)
  }
  /** Looks in another province. */
  switchProvinceFun(province: string) {
    if (this.submission) void this.start(this.submission, province)
  }

  protected async start(submission: Submission, province = '') {
    this.resetDefault()
    this.submission = submission
    this.province = province
    this.show()
    await this.reload()
  }

  async reload(isPulled = false) {
    const { submission } = this
    if (!submission) return
    const busy = isPulled ? 'none' : 'bar'
    const keepsPool = isPulled && !this.refreshesPool && this.grabOBJ
    await Promise.all([
      keepsPool || this.loadPool(submission, busy),
      this.loadOwn(submission, busy),
      this.near.reload(isPulled),
    ])
  }

  private async loadPool(submission: Submission, busy: 'none' | 'bar') {
    const reply = await this.pool.load(getGrabPool(submission, this.place), { busy })
    if (reply?.ok) this.grabOBJ = reply.info ?? undefined
  }
  private async loadOwn({ ticket }: Submission, busy: 'none' | 'bar') {
    const query = { page: 1, size: MOST_OWN, lottery_type: ticket.LotteryType }
    const reply = await this.own.load(getMyStores(query), { busy })
    if (reply?.ok) this.myStores = reply.info.rows
  }
  override onDeed(deed: string) {
    if (deed === USUAL_STORE && this.submission) void this.loadOwn(this.submission, 'none')
  }
  private askNear(page: number) {
    const lottery_type = this.submission?.ticket.LotteryType
    return getNearStores({ lottery_type, order: 1, page, size: this.pageSize })
  }

  // ---- what the user does ----

  refusalOf({ isOpen, least }: Acceptance): Refusal | undefined {
    if (!isOpen) return { text: '休息' }
    const isEnough = Number(this.submission?.ticket.money) >= least
    return isEnough ? undefined : { text: '低于接单金额', hint: `满${least}元接单` }
  }
  /** What one of the user's own stores is to him for this ticket; nothing where it can't print it. */
  soldBy({ sold }: MyStore) {
    return sold.find(({ lottery }) => lottery === this.submission?.ticket.LotteryType)
  }

  /** Gives the ticket to a store; without one, any may take it. */
  selecteStoreFun(id?: string) {
    void this.give(id === undefined ? undefined : { id })
  }
  protected async give(store: Receiver | undefined, place = this.place) {
    const { submission } = this
    const hadRemark = Boolean(submission?.remark)
    submission?.giveTo(store, place)
    await this.goOn()
    if (hadRemark) tip('备注已清空，请为新彩店重新填写')
  }
  /** Lets the user look at his ticket and its store once more; gives nothing if that didn't open, or for a second tap. */
  protected async confirm(back?: 'kept') {
    const { submission } = this
    return submission && open(import('./SubmitPage'), page => page.getDetailsDataFun(submission), back)
  }

  gotoSearch() {
    const { submission } = this
    if (!submission) return
    void open(this.searchPage(), search =>
      search.setData(submission.ticket.LotteryType, async ({ id }) => {
        await this.give({ id }, submission.place)
        // It led back here.
        if (!viewport.pages.includes(this)) search.destroy()
      }),
    )
  }
  gotoSubmitLotteryStoreCity() {
    void open(import('./ProvinceChoice'), page =>
      page.getDataFun(this.submission?.ticket.LotteryType, province => this.switchProvinceFun(province)),
    )
  }
  gotoLotteryStoreJoin() {
    gotoWebView(Global.RUVO_URL)
  }
  /** Tells more of a store. To bet there is no use now: the ticket is made. */
  gotoLotteryStoreDetails(id: string) {
    void open(import('../StoreDetails'), page => page.getDetailsDataFun(id, false))
  }
}
