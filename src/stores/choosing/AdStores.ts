import { reactive } from 'vue'
import type { StoreRecord } from '@/betting/ticket/submitToStore'
import { Loader } from '@/shell/requests/Loader'
import { getAdStores, tellAdTap, type AdPlace, type AdStore } from '../api'
import type { ChosenPlace } from '../place'

/** The stores that pay to be offered for a ticket. */
export class AdStores {
  stores: readonly AdStore[] = []
  private readonly loader = new Loader()

  constructor(private readonly type: AdPlace) {
    return reactive(this) as this
  }

  async load(record: StoreRecord, place: ChosenPlace) {
    const reply = await this.loader.load(getAdStores(this.type, record, place), { busy: 'none' })
    if (reply?.ok) this.stores = reply.info
  }

  /** Counts a tap on one of them. */
  tell(store: AdStore, record: StoreRecord, place: ChosenPlace) {
    void tellAdTap(this.type, record, place, store, this.stores.indexOf(store) + 1)
  }

  reset() {
    this.loader.reset()
    this.stores = []
  }
}
