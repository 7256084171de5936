import type { Component } from 'vue'
import { Controller } from '@/shell/pages/Controller'
import { Loader } from '@/shell/requests/Loader'
import type { OddsProduct } from './product'

/** What one tab of a product's page shows. It loads anew whenever the user comes to it. */
export abstract class Content extends Controller {
  readonly loader = new Loader({ refusal: 'none' })
  /** Another edition of the product has other matches there. */
  readonly dependsOnEdition: boolean = false

  constructor(readonly product: OddsProduct) {
    super()
  }

  get loads(): readonly Loader[] {
    return [this.loader]
  }
  abstract load(isPulled?: boolean): Promise<unknown>
}

/** A tab of a product's page; its view gets the content as `content`. */
export interface ProductTab {
  text: string
  badge?: number
  content: Content
  view: Component
}
