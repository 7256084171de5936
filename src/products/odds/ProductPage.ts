import { shallowReactive } from 'vue'
import { Page } from '@/shell/pages/Page'
import { onSessionEnd } from '@/shell/session/session'
import { viewport } from '@/shell/pages/viewport'
import { getBoardCount, getBuyers } from './api'
import type { ProductTab } from './Content'
import { License } from './License'
import type { OddsProduct } from './product'

/** What a product's home and its page on a match have in common: tabs that depend on what the user holds. */
export abstract class ProductPage extends Page {
  license: License
  tabs: readonly ProductTab[] = []
  index = 0
  /** How many messages are on its board, and how many users have bought it. */
  messages: number | undefined
  buyers: number | undefined

  constructor(readonly product: OddsProduct) {
    super()
    onSessionEnd(() => this.startAgain())
    this.license = new License(product)
  }

  protected abstract makeTabs(): readonly ProductTab[]
  /** The tab that the user sees first. */
  protected abstract get first(): number

  get tab() {
    return this.tabs[this.index]
  }
  get loads() {
    return [this.license.loader, ...(this.tab?.content.loads ?? [])]
  }
  /** Words for the tabs, with what is known of their contents. */
  get heads() {
    return this.tabs.map(({ text, badge }) => ({ text, badge }))
  }

  /** Asks what the user holds, and shows him his tabs. */
  readonly open = async () => {
    const { license } = this
    await license.load('bar')
    if (license === this.license && license.purchase) this.begin()
  }
  /** Nothing stays of a user who has gone. */
  private startAgain() {
    if (!viewport.pages.includes(this)) return
    this.tabs = []
    void this.open()
  }
  private begin() {
    this.tabs = shallowReactive([...this.makeTabs()])
    this.index = this.first
    void this.tab?.content.load()
    void this.count()
  }
  protected async count() {
    const { license, product } = this
    const [messages, buyers] = await Promise.all([getBoardCount(product.board), getBuyers(product.key)])
    if (license !== this.license) return
    if (messages.ok) this.messages = Number(messages.info) || 0
    if (buyers.ok) this.buyers = Number(buyers.info) || 1
  }

  select(index: number) {
    if (index === this.index) return
    this.index = index
    void this.tab?.content.load()
  }

  /** The page is in front again: the user may have bought the product, or be another one. */
  override async comeBack() {
    super.comeBack()
    const { license } = this
    if ((await license.hasChanged()) && license === this.license) this.begin()
  }
}
