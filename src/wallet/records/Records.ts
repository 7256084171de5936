import { markRaw, reactive } from 'vue'
import type { LoadOptions } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import type { Answer } from '@/shell/requests/request'
import type { ListState } from '@/ui/lists/list'
import type { Paged, PageRequest } from './api'
import type { Choice, Filter } from './filters'

/** What makes one kind of records differ from another. */
export interface RecordKind<Line, Info extends Paged<unknown>> extends LoadOptions {
  fetch: (request: PageRequest) => Answer<Info>
  /** Keeps what a page says beside its rows. */
  learn?: (info: Info) => unknown
  /** For pages that count every load as a visit. */
  onLoad?: () => unknown
  /** What is drawn of a row. */
  line: (row: Info['rows'][number]) => Line
  /** For lists that change while they are read; see `PagedList`. */
  idOf?: (line: Line) => string
  /** What the list can be narrowed by; made anew whenever it is opened. */
  filters?: () => readonly Filter[]
  emptyText: string
  /** What taps are counted under. */
  event?: string
  /** Rows on a page; 15 if not given. */
  size?: number
}

/** What views need to know of a list of records, whatever is in it. */
export interface RecordsView<Line> {
  readonly list: ListState<Line>
  readonly emptyText: string
  readonly filters: readonly Filter[]
  readonly chosen: readonly Choice[]
  choose(at: number, choice: Choice): unknown
}

/** One of the user's lists: paged, and narrowed by its filters, all of which hold together. */
export class Records<Line, Info extends Paged<unknown> = Paged<Line>> implements RecordsView<Line> {
  readonly list: PagedList<Line, Info>
  filters: readonly Filter[] = []
  /** One choice of each filter. */
  chosen: readonly Choice[] = []
  private readonly kind: RecordKind<Line, Info>

  constructor(kind: RecordKind<Line, Info>) {
    const { fetch, line, size = 15 } = kind
    this.kind = markRaw(kind)
    this.list = new PagedList<Line, Info>({
      refusal: 'none',
      ...kind,
      size,
      rows: ({ rows }) => rows.map(line),
      place: ({ page, pages }) => ({ page, pages }),
      fetch: page => {
        kind.onLoad?.()
        return fetch({ page, size, filter: Object.assign({}, ...this.chosen.map(it => it.params)) })
      },
    })
    return reactive(this) as this
  }

  get emptyText() {
    return this.kind.emptyText
  }
  get isOpen() {
    return this.list.state !== 'idle'
  }

  /** Begins anew; `preset` stands in for the first filter's choice. */
  open(preset?: Choice) {
    this.filters = this.kind.filters?.() ?? []
    this.chosen = this.filters.flatMap(filter => filter.slice(0, 1))
    if (preset) this.chosen = this.chosen.with(0, preset)
    return this.restart()
  }

  choose(at: number, choice: Choice) {
    this.chosen = this.chosen.with(at, choice)
    this.count(`点击${choice.label ?? choice.text}`)
    return this.restart()
  }

  count(label = '') {
    if (this.kind.event) clickEvent(this.kind.event, label)
  }

  remove(isGone: (line: Line) => boolean) {
    const { items } = this.list
    items.splice(0, Infinity, ...items.filter(line => !isGone(line)))
  }

  reset() {
    this.filters = []
    this.chosen = []
    this.list.reset()
  }

  /** What was chosen before must not stand under the new choice, not even if nothing comes. */
  private restart() {
    this.list.reset()
    return this.list.reload()
  }
}
