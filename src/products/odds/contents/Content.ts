import type { Component } from 'vue'
import { Controller } from '@/shell/pages/Controller'
import { Loader } from '@/shell/requests/Loader'
import type { Tab } from '@/ui/fields/Segments.vue'
import type { OddsProduct } from '../product'

/** What one tab of a product's page shows. It loads anew whenever the user comes to it. */
export abstract class Content extends Controller {
  readonly loader = new Loader({ refusal: 'none' })
  /** Gets this as its `content`. */
  abstract readonly view: Component

  constructor(readonly product: OddsProduct) {
    super()
  }

  /** The word for it, with what is known of how much there is. */
  abstract get tab(): Tab
  get loads(): readonly Loader[] {
    return [this.loader]
  }
  abstract load(isPulled?: boolean): Promise<unknown>

  /** What the page looks at anew with any of its tabs. */
  lookAgain: () => unknown = () => {}
  /** The user pulls the tab down. */
  refresh() {
    return Promise.all([this.load(true), this.lookAgain()])
  }
}
