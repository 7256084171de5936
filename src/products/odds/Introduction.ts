/*
 * Runs two requests side by side, each with a loader of its own, so a failure of one leaves the
 * other's result untouched. Whether the user has pulled the page down matters only to the request
 * for the hits.
 */
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { filled } from '@/matches/figures'
import { getHits, getRecords, type Hit } from './api'
import { Content } from './Content'
import type { OddsProduct } from './product'

/** What the product does, and how well it has done lately. */
export class Introduction extends Content {
  /** By the analysis; markup. */
  records: Readonly<Partial<Record<string, string>>> = {}
  hits: readonly Hit[] = []
  private readonly recording = new Loader(quiet)

  constructor(
    product: OddsProduct,
    readonly openRules: () => void,
  ) {
    super(product)
  }

  load(isPulled = false) {
    return Promise.all([this.loadHits(isPulled), this.loadRecords()])
  }
  private async loadHits(isPulled: boolean) {
    const reply = await this.loader.load(getHits(this.product.key), busy(isPulled))
    if (reply?.ok) this.hits = reply.info ?? []
  }
  private async loadRecords() {
    const reply = await this.recording.load(getRecords(this.product.key))
    // A successful answer without records empties them, while a failed one keeps those from
    // before.
    if (reply?.ok) this.records = filled(reply.info) ?? {}
  }
}
