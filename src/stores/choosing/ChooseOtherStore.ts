/*
 * Lets the user move a ticket to another store: StoreChoice loads the pool, his own stores and the
 * near ones, and this class adds advertised ones, which the page also waits for before it is
 * ready. Whatever he picks goes through give, which writes it into the shared submission and then
 * calls goOn.
 */
import type { Submission } from '@/betting/ticket/Submission'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { AdStores } from './AdStores'
import { receiverOf, type AdStore } from './api'
import { StoreChoice } from './StoreChoice'
import ChooseOtherStoreView from './ChooseOtherStore.vue'

const EVENT = 'genghuancaidian'

/** Finds another store for a ticket that is about to be handed in. */
export class ChooseOtherStore extends StoreChoice {
  readonly pageId = 'store_submitlotterystorechangeselect'
  override readonly visit = EVENT
  readonly pageSize = 5
  readonly poolTexts = { title: '系统派单', count: '个彩店可出票', note: '提供彩店为同销售区彩店' }
  protected readonly refreshesPool = true
  override readonly foldsOwn = true
  readonly ads = new AdStores(2)

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  override get isReady() {
    return super.isReady && !this.ads.isAwaited
  }

  protected override start(submission: Submission, province?: string) {
    const loading = super.start(submission, province)
    // super.start runs up to its first await before it returns, so the province asked for is
    // already set when place is read here.
    void this.ads.load(submission, loading, this.place)
    return loading
  }

  protected searchPage() {
    return import('./SearchOtherStore')
  }

  /** Back to the ticket, which waits below with the way back that it has. */
  protected async goOn() {
    // Without a submission confirm gives nothing, and this page stays.
    if (await this.confirm('kept')) this.destroy()
  }

  selecteStoreAdvFun(store: AdStore) {
    const { submission, place } = this
    if (!submission) return
    clickEvent(EVENT, '点击广告彩店')
    this.ads.tell(store, submission, place)
    void this.give(receiverOf(store))
  }
}

export default publishPage(
  'SubmitLotteryStoreChangeSelectController',
  new ChooseOtherStore(),
  ChooseOtherStoreView,
)
