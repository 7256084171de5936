import { markRaw } from 'vue'
import { Page } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { onSessionEnd, onSessionStart } from '@/shell/session/session'
import { clickEvent, ggLog } from '@/shell/statistics'
import type { OddsProduct } from './product'
import type { ShownPage } from './ShownPage'

/** A page of a product that reads odds. */
export abstract class OddsPage<V extends ShownPage> extends Page {
  override readonly isPersonal = false
  shown: V | undefined
  readonly product: OddsProduct

  constructor(
    readonly pageId: string,
    product: OddsProduct,
  ) {
    super()
    this.product = markRaw(product)
    onSessionStart(() => this.startAgain())
    onSessionEnd(() => this.startAgain())
  }

  /** Each user's visit counts, once: not again when he is back from another page. */
  protected readonly isCounted: boolean = true
  protected begin(shown: V) {
    this.shown = shown
    if (this.isCounted) {
      ggLog(this.product.key)
      clickEvent(this.product.key)
    }
    return shown.open()
  }
  override comeBack() {
    super.comeBack()
    this.shown?.comeBack()
  }
  /** Nothing stays of a user who has gone. */
  private startAgain() {
    const { shown } = this
    if (shown && !shown.license.isKnown && viewport.pages.includes(this)) void this.begin(shown.again() as V)
  }
}
