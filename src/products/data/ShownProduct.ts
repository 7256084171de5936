import { openMatch } from '@/matches/openMatch'
import { tip } from '@/shell/dialogs/dialogs'
import { Controller } from '@/shell/pages/Controller'
import { moment } from '@/shell/requests/changes'
import { told } from '@/shell/requests/deeds'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { after } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { catalogue, type Edition } from '../catalogue'
import { Kept } from '../Kept'
import type { License } from '../License'
import { NOT_BOUGHT } from '../rights'
import { getFactors, getMatches, getPeriods, PAGE_SIZE, shelfOf } from './api'
import type { FoundFactors } from './factors'
import { lotteryOf, type Choice, type Listing, type Period, type Product, type ProductMatch } from './product'

type TabKind = 'intro' | 'list' | 'extra' | 'kept'
interface Choices {
  order: string
  kinds: readonly string[]
  /** A past day or pools period; none for the present one. */
  period: string
}

/** One edition of a product, as one user sees it. Another edition, or another user, is another one of these. */
export class ShownProduct extends Controller {
  /** The tab in front; until it is known what the user has bought, only one that he has chosen. */
  private chosen: TabKind | undefined
  readonly list: PagedList<ProductMatch, Listing>
  /** The servers tell nothing of the list to those who haven't bought the product. */
  private isRefused = false
  /** What sums the present up; it stands on top of the marked matches, too. */
  private present: Listing | undefined
  choices: Choices
  periods: readonly Period[] = []
  readonly lookingBack = new Loader({ refusal: 'tip' })
  readonly kept: Kept<ProductMatch>
  /** What speaks for the advice on one match; it shows once the servers have told it. */
  factors: FoundFactors | undefined
  readonly explaining = new Loader({ refusal: 'none', silence: '' })

  constructor(
    readonly product: Product,
    readonly edition: Edition,
    readonly license: License,
    tab?: TabKind,
  ) {
    super()
    this.chosen = tab
    this.choices = { order: product.sorts?.[0]?.value ?? '', kinds: [], period: '' }
    this.kept = new Kept(shelfOf(product, edition))
    this.list = new PagedList({
      fetch: page => this.fetch(page),
      rows: ({ matches }) => matches,
      size: PAGE_SIZE,
      refusal: 'none',
      // The tab that needs it says so itself.
      silence: '',
    })
  }

  // ---- what is shown ----

  get tabs(): readonly { kind: TabKind; text: string; count?: number }[] {
    const own = this.product.tabs.map(([kind, text]) => ({ kind, text }))
    if (this.product.isFree) return own
    return [
      { kind: 'intro', text: '功能介绍' },
      ...own,
      { kind: 'kept', text: '收藏比赛', count: this.kept.count },
    ]
  }
  get tab() {
    return this.chosen ?? (this.license.isKnown ? this.usualTab : undefined)
  }
  private get usualTab() {
    return this.license.isHeld ? 'list' : 'intro'
  }
  /** What the tab with the list is called. */
  get listName() {
    return this.tabs.find(({ kind }) => kind === 'list')?.text ?? ''
  }
  get slogan() {
    return this.product.slogan(lotteryOf(this.edition))
  }
  get figures() {
    return (this.tab === 'kept' ? this.present : this.list.head)?.figures ?? []
  }
  /** It is known what was bought and what stands above the tabs, so that nothing below them will move. */
  get isSettled() {
    return this.license.isKnown && (this.list.head !== undefined || this.list.state !== 'loading')
  }
  get kinds() {
    const { kinds = [] } = this.product
    return kinds.map((kind, at) => ({ ...kind, count: this.list.head?.counts?.[at] }))
  }
  get periodChoices(): readonly Choice[] {
    return this.periods.map((period, at) => ({
      value: at ? period.no : '',
      text: this.product.periodText?.(period, at === 0, this.edition) ?? period.no,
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
    return (this.edition && this.list.head?.issue) || `${lotteryOf(this.edition)}比赛`
  }
  get hint() {
    const { subject } = this.product
    if (!subject) return ''
    return this.edition ? `足彩销售截止前${subject}停止更新` : '预测将于竞彩销售截止前停止更新'
  }
  /** The list can't be seen unless it is paid. */
  get isLocked() {
    return !this.license.isHeld && (this.isRefused || this.product.hidesList === true)
  }

  // ---- loading ----

  /** Gives whether there is something to show now. */
  async load() {
    const { product, kept } = this
    if (!product.isFree) {
      void this.loadPeriods(quiet)
      if (session.access_token) void kept.loadCount()
    }
    if (this.tab === 'kept') void kept.load()
    await this.loadList()
    return this.list.state !== 'failed' || this.isRefused
  }
  private fetch(page: number) {
    const { product, edition, choices } = this
    const order = choices.kinds.join() || choices.order
    const asked = moment()
    const request = getMatches(product, edition, page, {
      ...(choices.period && { lotteryNo: choices.period }),
      ...(order && { [product.orderName ?? 'order']: order }),
    })
    return after(request, reply => {
      this.isRefused = reply.code === NOT_BOUGHT
      if (reply.ok) this.kept.learn(reply.info.matches, asked)
      return reply
    })
  }
  private async loadList() {
    await this.list.reload()
    if (!this.choices.period && this.list.state !== 'failed') this.present = this.list.head
  }
  async loadPeriods(options?: LoadOptions) {
    const { product, edition } = this
    if (!product.periodText) return
    const reply = await this.lookingBack.load(getPeriods(product, edition), options)
    if (reply?.ok) this.periods = reply.info
  }

  // ---- what the user does ----

  select(tab: TabKind) {
    this.chosen = tab
    if (tab === 'kept') void this.kept.load()
    if (tab === 'list' && this.product.periodText) void this.loadList()
  }
  /** Sorts, filters or looks back: for those who have bought the product. */
  choose(choice: Partial<Choices>) {
    if (!this.license.mayUse()) return
    this.choices = { ...this.choices, ...choice }
    // What was chosen before must not stand under the new choice, not even if nothing comes.
    this.list.clear()
    void this.loadList()
  }
  toggleStar({ id }: ProductMatch) {
    if (this.license.mayUse()) void this.kept.toggle(id)
  }

  async showFactors(matchId: string) {
    const { product, edition } = this
    if (!product.factors) return
    const reply = await this.explaining.load(getFactors(product, edition, matchId))
    if (reply?.ok) this.factors = reply.info
    else if (reply?.code === NOT_BOUGHT) tip('付费后可见')
    else if (reply) void told(reply)
  }
  toMatch({ id }: ProductMatch) {
    openMatch('football', 'data', id)
  }

  /** The same tab of another edition. */
  inEdition(edition: Edition) {
    return new ShownProduct(this.product, edition, this.license, this.tab)
  }
  get editions() {
    return catalogue[this.product.key].editions
  }
}
