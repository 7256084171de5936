import { PagedList } from '@/shell/requests/PagedList'
import type { Reply } from '@/shell/requests/request'
import type { Author, HotMatch } from '../api'
import type { Praise, Tip } from '../tip'

/** An expert or a hot match, with the tips that belong to it. */
export interface Entry {
  key: string
  expert?: Author
  praise?: Praise
  match?: HotMatch
  tips: readonly Tip[]
}

export interface Source<R> {
  fetch(page: number, filter: string): Promise<Reply<readonly R[]>>
  /** Nothing for records that the app can't show. */
  read(record: R): Entry | undefined
  /** How many records a full page has, for a list that comes in pages. */
  size?: number
}

/** Tips by whom they are from, or those that a filter leaves. */
export class TipList extends PagedList<Entry | undefined, readonly unknown[]> {
  filter = ''

  constructor(source: Source<unknown>) {
    super({
      fetch: page => source.fetch(page, this.filter),
      rows: records => records.map(record => source.read(record)),
      keep: entry => entry !== undefined,
      size: source.size ?? Infinity,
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
