import type { ListState } from '@/ui/lists/list'
import { quiet, type LoadOptions } from '../requests/Loader'
import { Controller } from './Controller'
import { LONG } from './Tab'

/** One of the lists side by side in a tab. */
export abstract class TabList extends Controller {
  abstract readonly list: ListState<unknown> & { refresh(options?: LoadOptions): Promise<unknown> }

  /** Scrolls the list to its top; false when it is there already. The view says how. */
  toTop: () => boolean = () => false

  /** Loads it as it is at first. */
  renew(): unknown {
    return this.list.reload()
  }
  /** The user has come to the list, or is back in front of it after a while. */
  initPage() {
    const { state, items, loadedAt = Infinity } = this.list
    if (state === 'idle' || (state === 'failed' && !items.length)) void this.renew()
    else if (Date.now() - loadedAt >= LONG) void this.list.refresh(quiet)
  }
  /** To the top or, being there, a reload. */
  again() {
    if (!this.toTop()) void this.renew()
  }
}
