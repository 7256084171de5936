import { reactive } from 'vue'
import type { Place, Submission } from '@/betting/ticket/Submission'
import { Loader } from '@/shell/requests/Loader'
import { getAdStores, tellAdTap, type AdPlace, type AdStore } from '../api'

/** The stores that pay to be offered for a ticket. */
export class AdStores {
  stores: readonly AdStore[] = []
  private readonly loader = new Loader()

  constructor(private readonly type: AdPlace) {
    return reactive(this) as this
  }

  async load(submission: Submission, place = submission.place) {
    const reply = await this.loader.load(getAdStores(this.type, submission, place), { busy: 'none' })
    if (reply?.ok) this.stores = reply.info
  }

  /** Counts a tap on one of them. */
  tell(store: AdStore, submission: Submission, place: Place = submission.place) {
    void tellAdTap(this.type, submission, place, store, this.stores.indexOf(store) + 1)
  }

  reset() {
    this.loader.reset()
    this.stores = []
  }
}
