import type { ListState } from '@/ui/lists/list'
import { Controller } from './Controller'

/** One of the lists side by side in a tab. It is loaded when it is first seen, and again if that failed. */
export abstract class TabList extends Controller {
  abstract readonly list: ListState<unknown>

  /** Scrolls the list to its top; false when it is there already. The view says how. */
  toTop: () => boolean = () => false

  /** Loads it as it is at first. */
  renew(): unknown {
    return this.list.reload()
  }
  initPage() {
    const { state, items } = this.list
    if (state === 'idle' || (state === 'failed' && !items.length)) void this.renew()
  }
  /** To the top or, being there, a reload. */
  again() {
    if (!this.toTop()) void this.renew()
  }
}
