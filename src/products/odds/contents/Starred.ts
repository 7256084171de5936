import type { Kept } from '@/products/Kept'
import type { License } from '@/products/License'
import type { WarnedMatch } from '../api'
import type { OddsProduct } from '../product'
import { Content } from './Content'

/** Matches that the user can keep with a star, once he has the product. */
export abstract class Starred extends Content {
  constructor(
    product: OddsProduct,
    readonly kept: Kept<WarnedMatch>,
    protected readonly license: License,
  ) {
    super(product)
  }

  toggleStar(id: string) {
    if (this.license.mayUse()) void this.kept.toggle(id)
  }
}
