import { markRaw } from 'vue'
import type { License } from '@/products/License'
import type { Kept } from '@/products/Kept'
import { tellNotBought } from '@/products/rights'
import type { WarnedMatch } from '../api'
import CollectionPane from './CollectionPane.vue'
import { Content } from './Content'
import type { OddsProduct } from '../product'

/** The matches that the user keeps. */
export class Collection extends Content {
  readonly view = markRaw(CollectionPane)

  constructor(
    product: OddsProduct,
    readonly kept: Kept<WarnedMatch>,
    private readonly license: License,
  ) {
    super(product)
  }

  get tab() {
    return { text: '收藏比赛', count: this.kept.count }
  }
  override get loads() {
    return [this.kept.list.loader]
  }
  load(isPulled = false) {
    return this.kept.load(isPulled)
  }
  toggleStar(id: string) {
    if (this.license.isHeld) void this.kept.toggle(id)
    else tellNotBought()
  }
}
