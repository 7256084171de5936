import { markRaw } from 'vue'
import { openMatch } from '@/betting/page/openMatch'
import { Loader, quiet } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { PagedList } from '@/shell/requests/PagedList'
import { ggLog } from '@/shell/statistics'
import type { Params } from '@/shell/requests/request'
import { onSessionEnd, onSessionStart, requireLogin, session } from '@/shell/session/session'
import { viewport } from '@/shell/pages/viewport'
import { pay } from '@/wallet/payment/pay'
import {
  getMatches,
  getOwnership,
  getPeriods,
  getPrices,
  PAGE_SIZE,
  type Edition,
  type Offer,
  type Period,
  type Prices,
  type ProductMatch,
} from './api'
import { Factors } from './Factors'
import { Marked } from './Marked'
import { productNames } from './names'
import { lotteryOf, type Choice, type Product } from './product'
import { NOT_BOUGHT, tellNotBought } from './rights'
import ProductPageView from './ProductPage.vue'

type TabKind = 'intro' | 'list' | 'extra' | 'marked'

/** The page of any data product: what it is good for, its matches, and the way to buy it. */
export class ProductPage extends Page {
  readonly product: Product
  edition: Edition = ''
  tab: TabKind = 'intro'

  /** Nothing of a tab shows before it is known whether the user has bought the product. */
  isReady = false
  isOwner = false
  readonly owning = new Loader({ refusal: 'none' })
  prices: Prices | undefined
  /** When the prices came, by this phone's clock. */
  pricedAt = 0
  private readonly pricing = new Loader(quiet)

  readonly list = new PagedList<ProductMatch, unknown>({
    fetch: page => this.fetch(page),
    rows: info => this.product.rows(info) ?? [],
    size: PAGE_SIZE,
    refusal: 'none',
  })
  /** The servers tell nothing of the list to those who haven't bought the product. */
  private isRefused = false
  /** The last answer for the present; what stands on top of the marked matches. */
  private present: unknown
  order = ''
  filters: string[] = []
  /** A past day or pools period; none for the present one. */
  period = ''
  periods: readonly Period[] = []
  private readonly lookingBack = new Loader(quiet)

  readonly marked = new Marked(
    () => this.product,
    () => this.editionAs('match_type'),
  )
  readonly factors = new Factors()

  constructor(product: Product) {
    super()
    this.product = markRaw(product)
    this.order = product.sorts?.[0]?.value ?? ''
    onSessionStart(() => this.startAgain())
    onSessionEnd(() => this.startAgain())
  }

  // ---- what is shown ----

  get pageId() {
    return `goods_goods${this.product.key}`
  }
  get name() {
    return productNames.get(this.product.key) ?? ''
  }
  get tabs(): readonly { kind: TabKind; text: string; badge?: number }[] {
    const own = this.product.tabs.map(([kind, text]) => ({ kind, text }))
    if (this.product.isFree) return own
    return [
      { kind: 'intro', text: '功能介绍' },
      ...own,
      { kind: 'marked', text: '收藏比赛', badge: this.marked.count },
    ]
  }
  get slogan() {
    return this.product.slogan(lotteryOf(this.edition))
  }
  /** What the tab with the list is called. */
  get listName() {
    return this.tabs.find(({ kind }) => kind === 'list')?.text ?? ''
  }
  get figures() {
    return this.product.figures?.(this.tab === 'marked' ? this.present : this.list.head, this.edition) ?? []
  }
  get filterChoices() {
    return this.product.filters?.(this.list.head) ?? []
  }
  get periodChoices(): readonly Choice[] {
    return this.periods.map((period, at) => ({
      value: at ? period.lotteryNo : '',
      text: this.product.periodText?.(period, at === 0, this.edition) ?? period.lotteryNo,
    }))
  }
  get sorts(): readonly Choice[] {
    const { sorts = [] } = this.product
    return this.edition
      ? sorts.map(sort => ({ ...sort, text: sort.text.replace(/^竞[彩猜]/, '足彩') }))
      : sorts
  }
  /** The title over the matches. */
  get matchesTitle() {
    const issue = this.edition && this.list.head ? this.product.issue?.(this.list.head) : undefined
    return issue ?? `${lotteryOf(this.edition)}比赛`
  }
  get hint() {
    const { subject } = this.product
    if (!subject) return ''
    return this.edition ? `足彩销售截止前${subject}停止更新` : '预测将于竞彩销售截止前停止更新'
  }
  /** The list can't be seen unless it is paid. */
  get isLocked() {
    return !this.product.isFree && !this.isOwner && (this.isRefused || this.product.hidesList === true)
  }

  // ---- loading ----

  override show(edition = '') {
    this.resetDefault()
    this.edition = this.product.hasPools && edition === 'zucai' ? 'zucai' : ''
    super.show()
    ggLog(this.pageId)
    void this.load()
  }

  override comeBack() {
    super.show()
    ggLog(this.pageId)
  }

  /** All of it, from the tab that suits the user. */
  readonly load = async () => {
    this.forgetChoices()
    void this.loadList()
    if (this.product.isFree) {
      this.tab = 'list'
      this.isReady = true
      return
    }
    void this.loadPeriods()
    void this.marked.loadCount()
    if (session.isLogin) {
      const reply = await this.owning.load(getOwnership(this.product.key))
      if (!reply?.ok) return
      this.isOwner = Boolean(reply.info?.is_buy)
    }
    this.tab = this.isOwner ? 'list' : 'intro'
    this.isReady = true
    await this.loadPrices()
  }

  /** Another user, or none: nothing of the last one stays. */
  private startAgain() {
    if (!viewport.pages.includes(this)) return
    const { edition } = this
    this.resetDefault()
    this.edition = edition
    void this.load()
  }

  private forgetChoices() {
    this.period = ''
    this.order = this.product.sorts?.[0]?.value ?? ''
    this.filters = []
  }

  private editionAs = (name: 'type' | 'match_type'): Params =>
    this.product.hasPools ? { [name]: this.edition } : {}

  private async fetch(page: number) {
    const { path, listParams, orderName = 'order' } = this.product
    const { period } = this
    const order = this.filters.join() || this.order
    const reply = await getMatches(path, page, {
      ...listParams,
      ...this.editionAs('type'),
      ...(period && { lotteryNo: period }),
      ...(order && { [orderName]: order }),
    })
    this.isRefused = reply.code === NOT_BOUGHT
    return reply
  }
  private async loadList() {
    await this.list.reload()
    if (!this.period) this.present = this.list.head
  }

  private async loadPeriods() {
    const { path, periodText } = this.product
    if (!periodText) return
    const reply = await this.lookingBack.load(getPeriods(path, this.editionAs('type')))
    if (reply?.ok) this.periods = reply.info
  }

  // ---- buying ----

  readonly loadPrices = async () => {
    if (this.isOwner) return void (this.prices = undefined)
    const reply = await this.pricing.load(getPrices(this.product.key))
    if (!reply?.ok) return
    this.pricedAt = Date.now()
    this.prices = reply.info?.[0]
  }

  buy({ entity_id, entity_type, price, desc }: Offer) {
    const request = { id: String(entity_id), type: entity_type, money: String(price), desc }
    this.asUser(() => pay(request, () => void this.load()))
  }
  /** A guest only logs in: the page, new for him, may tell him that he has bought the product already. */
  private asUser(then: Action) {
    if (session.isLogin) then()
    else requireLogin(() => {})
  }

  // ---- what the user does ----

  select(tab: TabKind) {
    this.tab = tab
    if (tab === 'marked') void this.marked.list.reload()
    if (tab === 'list' && this.product.periodText) void this.loadList()
  }

  changeEdition(edition: Edition) {
    if (edition === this.edition) return
    this.forgetChoices()
    this.list.reset()
    this.marked.reset()
    this.factors.reset()
    this.periods = []
    this.edition = edition
    void this.loadList()
    void this.loadPeriods()
    void this.marked.loadCount()
    if (this.tab === 'marked') void this.marked.list.reload()
  }

  /** Sorts, filters or looks back: for those who have bought the product. */
  choose(choice: Partial<Pick<ProductPage, 'order' | 'filters' | 'period'>>) {
    if (!this.mayUse()) return
    Object.assign(this, choice)
    void this.loadList()
  }

  async toggleMark(match: ProductMatch) {
    if (!this.mayUse() || !(await this.marked.toggle(match))) return
    const { items } = this.list
    const at = items.findIndex(({ match_id }) => match_id === match.match_id)
    const row = items[at]
    if (row) items[at] = { ...row, is_preserve: Number(match.is_preserve) ? 0 : 1 }
  }

  private mayUse() {
    if (!this.isOwner) tellNotBought()
    return this.isOwner
  }

  showFactors(id: ProductMatch['match_id']) {
    if (this.product.factors) void this.factors.show(this.product.path, this.edition, id)
  }
  toMatch({ match_id }: ProductMatch) {
    openMatch('football', 'data', match_id)
  }
  writeToUs() {
    this.asUser(() => void open(import('@/account/feedback/FeedbackForm'), page => page.setData(6)))
  }
}

export const publishProduct = (alias: string, product: Product) =>
  publishPage(alias, new ProductPage(product), ProductPageView)
