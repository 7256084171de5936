import { reactive } from 'vue'
import type { Place, Submission } from '@/betting/ticket/Submission'
import { Loader, quiet } from '@/shell/requests/Loader'
import { getAdStores, tellAdTap, type AdPlace, type AdStore } from './api'

const PATIENCE = 600

/** The stores that pay to be offered for a ticket. */
export class AdStores {
  stores: readonly AdStore[] = []
  /** They stand above other stores, which wait for them a little: nobody is to tap one that has just moved away. */
  isAwaited = true
  readonly loader = new Loader()

  constructor(private readonly type: AdPlace) {
    return reactive(this) as this
  }

  /** Loads them beside the `others`. */
  async load(submission: Submission, others: Promise<unknown>, place = submission.place) {
    void others.then(() => setTimeout(() => (this.isAwaited = false), PATIENCE))
    const reply = await this.loader.load(getAdStores(this.type, submission, place), quiet)
    if (!reply) return
    if (reply.ok) this.stores = reply.info
    this.isAwaited = false
  }

  /** Counts a tap on one of them. */
  tell(store: AdStore, submission: Submission, place: Place = submission.place) {
    void tellAdTap(this.type, submission, place, store, this.stores.indexOf(store) + 1)
  }

  reset() {
    this.loader.reset()
    this.stores = []
    this.isAwaited = true
  }
}
