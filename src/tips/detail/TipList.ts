import { PagedList } from '@/shell/requests/PagedList'
import type { Answer } from '@/shell/requests/request'
import type { Author } from '@/readers/author'
import type { Praise, Tip } from '../tip'
import type { HotMatch } from './HotFive'

/** An expert or a hot match, with the tips that belong to it. */
export interface Entry {
  key: string
  expert?: Author
  praise?: Praise
  match?: HotMatch
  tips: readonly Tip[]
}

export interface Source {
  /** What the app can't show stands there as null: it counts for how full its page is. */
  fetch(page: number, filter: string): Answer<readonly (Entry | null)[]>
  /** How many records a full page has, for a list that comes in pages. */
  size?: number
}

/** Tips by whom they are from, or those that a filter leaves. */
export class TipList extends PagedList<Entry | null> {
  filter = ''

  constructor({ fetch, size = Infinity }: Source) {
    super({
      fetch: page => fetch(page, this.filter),
      keep: entry => entry !== null,
      size,
      refusal: 'none',
    })
  }

  /** A list that is pulled down shows everything again. */
  override async reload(isPulled?: boolean) {
    if (isPulled) this.filter = ''
    await super.reload(isPulled)
  }
  override reset() {
    super.reset()
    this.filter = ''
  }

  /** Shows only what `filter` leaves or, when it is chosen already, everything. */
  choose(filter: string) {
    const next = filter === this.filter ? '' : filter
    this.reset()
    this.filter = next
    void this.reload()
  }
}
