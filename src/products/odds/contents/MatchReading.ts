/*
 * Gathers what a product says of one match and pairs it with the product's analyses by position
 * alone, so both arrays must keep the same order. `load` replaces all sections at once, while
 * `loadTrend`, handed to the `Reading` as a callback, renews just the section of `product.first`.
 * Both go through `reading.load` with the same loader.
 */
import { markRaw } from 'vue'
import { busy } from '@/shell/requests/Loader'
import type { License } from '@/products/License'
import { getSections, getTrend, type Section } from '../api'
import { Content } from './Content'
import MatchReadingPane from './MatchReadingPane.vue'
import type { OddsMatch } from '../OddsMatch'
import type { OddsProduct } from '../product'
import { Reading } from '../Reading'

/** All that the product finds out about a match, for those who have bought it. */
export class MatchReading extends Content {
  readonly view = markRaw(MatchReadingPane)
  readonly reading: Reading
  /** In the order of the product's analyses. */
  private sections: readonly (Section | undefined)[] = []

  constructor(product: OddsProduct, match: OddsMatch, license: License) {
    super(product)
    this.reading = new Reading(match, license, () => this.loadTrend(), true)
  }

  get tab() {
    return { text: this.product.readingTitle }
  }
  get shown() {
    return this.product.analyses.map((analysis, at) => ({ analysis, section: this.sections[at] }))
  }
  /** What all of them warn of here. */
  get raised() {
    return this.sections.flatMap(section => section?.warnings.filter(({ isRaised }) => isRaised) ?? [])
  }

  load(isPulled = false) {
    const { loader, product, reading } = this
    const request = getSections(product, reading.match.id)
    return reading.load(loader, request, found => (this.sections = markRaw(found ?? [])), busy(isPulled))
  }
  private loadTrend() {
    const { loader, product, reading } = this
    return reading.load(loader, getTrend(product, reading.match.id), found => {
      // `with` gives a copy, so the other sections stay as they were; the copy needs `markRaw`
      // again because the old array's mark doesn't pass to it.
      this.sections = markRaw(this.sections.with(product.analyses.indexOf(product.first), found))
    })
  }
}
