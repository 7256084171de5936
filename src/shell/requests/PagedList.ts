import type { Numeric } from '@/ui/numeric'
import { reactive, shallowReactive } from 'vue'
import type { ListState } from '@/ui/lists/list'
import { Loader, quiet, type LoadOptions } from './Loader'
import type { Answer } from './request'

export interface PagedListOptions<T, Info> extends LoadOptions {
  /** Asks for one page; the first is 1. */
  fetch: (page: number) => Answer<Info>
  /** The rows of an answer. */
  rows?: (info: Info) => readonly T[]
  /** How many rows a full page has: a shorter one is the last. Without it, an empty page ends the list. */
  size?: number
  /** What tells a row from the others, where rows come and go: then none is shown twice, and none is passed over. */
  idOf?: (row: T) => Numeric
  /** Which rows are shown; the others still count for how full their page is. */
  keep?: (row: T) => boolean
  /** Keeps what a page says beside its rows. Only here: an answer to `fetch` may have come too late to count. */
  learn?: (info: Info) => unknown
  /** Which page an answer is, and of how many, where it says so. */
  place?: (info: Info) => { page?: Numeric; pages?: Numeric }
}

/**
 * A list that comes in pages. One load runs at a time, the page number advances only on success, and a page
 * that failed can be asked for again.
 */
export class PagedList<T, Info = readonly T[]> implements ListState<T> {
  /** A row that is gone may be taken out here; with `idOf`, later pages still pass none over. */
  readonly items: T[] = shallowReactive([])
  state: ListState<T>['state'] = 'idle'
  /** The first page's answer, for what belongs to the list as a whole. */
  head: Info | undefined
  loadedAt: number | undefined
  readonly loader: Loader
  private page = 0
  /** The page that was asked for last. */
  private asked = 0
  /** How many rows there were once that page had come. */
  private loaded = 0

  constructor(private readonly options: PagedListOptions<T, Info>) {
    this.loader = new Loader({ ...options, onlyReads: true })
    return reactive(this) as this
  }

  /** Loads the first page anew; the old rows stay until the new ones are there. */
  async reload(pulled = false) {
    await this.load(1, pulled ? { busy: 'none' } : {})
  }

  /** Something in it has changed. Who has read on keeps his place and the old rows, until he loads the list anew. */
  async refresh(options: LoadOptions = {}) {
    if (this.page === 1) await this.load(1, options)
  }

  /**
   * Something has happened to the row `id`: it is brought up to date where it stands, or goes if there is no room for it
   * any more. Only a list that doesn't find it is loaded anew.
   */
  async renewRow(id: Numeric) {
    const { fetch, size = 1, idOf } = this.options
    const placeOf = (rows: readonly T[]) => (idOf ? rows.findIndex(row => idOf(row) === id) : -1)
    const before = placeOf(this.items)
    if (before < 0) return this.reload(true)
    const reply = await fetch(Math.floor(before / size) + 1)
    if (!reply.ok) return this.reload(true)
    const found = this.rowsOf(reply.info)
    const row = found[placeOf(found)]
    const at = placeOf(this.items)
    if (at < 0) return
    const next = this.items[at + 1]
    // Below the last row of all stands none that would tell: if its page is full, it may be on one of its own by now.
    const hasGone = next
      ? found.some(row => idOf?.(row) === idOf?.(next))
      : this.state !== 'end' || found.length < size
    if (row) this.items[at] = row
    else if (hasGone) this.items.splice(at, 1)
    // New rows above have moved it to another page.
    else await this.reload(true)
  }

  /** The next page, or once more the one that failed. */
  async more() {
    const { state, page, asked } = this
    if (state === 'loading' || state === 'end') return
    // Its foot says how it went.
    if (state === 'failed') return this.load(asked, quiet)
    for (let next = page + 1 - this.movedUp; next <= page + 1; next++) {
      await this.load(next, quiet, next <= page)
      if (this.state !== 'more' || this.page !== next) return
    }
  }
  /** How many pages that had come already have new rows by now: others have moved up for those taken out here. */
  private get movedUp() {
    const { page, loaded, items } = this
    const gone = this.options.idOf ? loaded - items.length : 0
    return gone > 0 ? Math.ceil((gone * page) / loaded) : 0
  }

  /** For a new choice, under which the old rows would be wrong; the head stays until the new one is there. */
  clear() {
    this.loader.reset()
    this.items.length = 0
    this.page = 0
    this.state = 'idle'
  }
  reset() {
    this.clear()
    this.head = undefined
  }

  private async load(asked: number, options: LoadOptions, isAgain = false) {
    const { fetch, size = 1, keep, learn, place } = this.options
    this.state = 'loading'
    this.asked = asked
    const reply = await this.loader.load(fetch(asked), options)
    if (!reply) return
    if (!reply.ok) {
      this.state = 'failed'
      return
    }
    if (reply.info) learn?.(reply.info)
    const found = this.rowsOf(reply.info)
    const { page, pages } = (reply.info && place?.(reply.info)) || {}
    this.page = Number(page) || asked
    if (this.page === 1 && !isAgain) {
      this.head = reply.info
      this.loadedAt = Date.now()
      this.items.length = 0
    }
    const missing = this.missingOf(found, isAgain)
    this.items.push(...(keep ? missing.filter(keep) : missing))
    this.loaded = this.items.length
    // A list that has become shorter meanwhile answers with another page than the one it was asked for.
    const isLast = pages === undefined ? found.length < size : this.page >= Number(pages)
    this.state = isLast || this.page < asked ? 'end' : 'more'
  }
  private rowsOf(info: Info): readonly T[] {
    const { rows = info => info as unknown as readonly T[] } = this.options
    // Some operations answer with nothing at all when they have no rows.
    return (info ? rows(info) : []) ?? []
  }
  /** What a page has that isn't there yet. */
  private missingOf(found: readonly T[], isAgain: boolean): readonly T[] {
    const { idOf } = this.options
    if (!idOf) return found
    const known = new Set(this.items.map(idOf))
    // Some rows have no id.
    known.delete('')
    const isKnown = (row: T) => known.has(idOf(row))
    // Only rows at the page's end have moved up. New ones at its top wait until the list is loaded anew.
    const first = isAgain ? found.map(isKnown).lastIndexOf(true) + 1 : 0
    return found.slice(first).filter(row => !isKnown(row))
  }
}
