/*
 * Fetches the kept matches for the home's product and its current edition, then hands their number
 * back to the home. A failed answer leaves both the list and that number as they were.
 */
import { busy } from '@/shell/requests/Loader'
import { getCollection, type WarnedMatch } from './api'
import { Content } from './Content'
import type { ProductHome } from './ProductHome'

/** The matches that the user keeps. */
export class Collection extends Content {
  override readonly dependsOnEdition = true
  matches: readonly WarnedMatch[] = []

  constructor(readonly home: ProductHome) {
    super(home.product)
  }

  async load(isPulled = false) {
    const { home } = this
    const reply = await this.loader.load(getCollection(home.product.key, home.edition), busy(isPulled))
    if (!reply?.ok) return
    this.matches = reply.info ?? []
    home.collected = this.matches.length
  }

  /**
   * The row goes only after home.collect has resolved to something truthy; otherwise the list
   * stays.
   */
  async remove(match: WarnedMatch) {
    if (await this.home.collect(match.match_id, false))
      this.matches = this.matches.filter(({ match_id }) => match_id !== match.match_id)
  }
}
