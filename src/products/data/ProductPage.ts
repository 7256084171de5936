import { markRaw } from 'vue'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { NO_ANSWER } from '@/shell/requests/connection'
import { asUser } from '@/shell/session/asUser'
import { onSessionEnd, onSessionStart } from '@/shell/session/session'
import { ggLog } from '@/shell/statistics'
import { catalogue, editionOf, type Edition } from '../catalogue'
import { License } from '../License'
import { tillOf } from './api'
import type { Product } from './product'
import ProductPageView from './ProductPage.vue'
import { ShownProduct } from './ShownProduct'

/** The page of any data product: what it is good for, its matches, and the way to buy it. */
export class ProductPage extends Page {
  override readonly isPersonal = false
  private readonly product: Product
  shown: ShownProduct | undefined

  constructor(product: Product) {
    super()
    this.product = markRaw(product)
    onSessionStart(() => this.startAgain())
    onSessionEnd(() => this.startAgain())
  }

  get pageId() {
    return `goods_goods${this.product.key}`
  }
  get name() {
    return catalogue[this.product.key].name
  }

  override show(edition = '') {
    super.show()
    ggLog(this.pageId)
    this.begin(editionOf(edition, catalogue[this.product.key].editions))
  }
  override comeBack() {
    super.show()
    ggLog(this.pageId)
  }
  override onDeed(deed: string) {
    this.shown?.license.onDeed(deed)
  }
  /** For a user of whom nothing is known yet. */
  private begin(edition: Edition) {
    const license: License = new License(tillOf(this.product), () => this.beginWith(license))
    this.shown = new ShownProduct(this.product, edition, license)
    void this.load()
  }
  /** He has bought the product, or his time is up. */
  private beginWith(license: License) {
    const { shown } = this
    if (shown?.license !== license) return
    this.shown = new ShownProduct(this.product, shown.edition, license)
    void this.shown.load()
  }
  /** Another user, or none: nothing of the last one stays. */
  private startAgain() {
    const { shown } = this
    if (shown && !shown.license.isKnown && viewport.pages.includes(this)) this.begin(shown.edition)
  }

  readonly load = async () => {
    await Promise.all([this.shown?.license.load('bar'), this.shown?.load()])
  }
  /** From its beginning; what there is stays until something newer has come. */
  readonly refresh = async () => {
    const { shown, product } = this
    if (!shown) return
    const { license, edition } = shown
    const next = new ShownProduct(product, edition, license)
    const [, isThere] = await Promise.all([license.load(), next.load()])
    if (shown !== this.shown) return
    if (isThere) this.shown = next
    else tip(NO_ANSWER)
  }

  changeEdition(edition: Edition) {
    if (!this.shown || edition === this.shown.edition) return
    this.shown = this.shown.inEdition(edition)
    void this.shown.load()
  }
  /** A guest only logs in: the page, new for him, may tell him that he has bought the product already. */
  writeToUs() {
    asUser(() => void open(import('@/account/feedback/FeedbackForm'), page => page.setData(6)))
  }
}

export const publishProduct = (alias: string, product: Product) =>
  publishPage(alias, new ProductPage(product), ProductPageView)
