import { markRaw } from 'vue'
import { Controller } from '@/shell/Controller'
import { Loader } from '@/shell/Loader'
import { PagedList } from '@/shell/PagedList'
import type { ListState } from '@/ui/list'
import type { FeedItem } from '@/circle/entity'
import { PAGE_SIZE } from '@/circle/Timeline'
import { getPopular, type Popular } from './api'
import type { Choice, FeedKind } from './feeds'

/** One of the user's own lists. */
export class Feed extends Controller implements ListState<FeedItem> {
  readonly kind: FeedKind
  readonly list = new PagedList<FeedItem>({
    fetch: page => this.kind.fetch(page, this.choice?.id ?? ''),
    size: PAGE_SIZE,
    refusal: 'none',
  })
  /** Which part of it is shown, where it can be chosen. */
  choice: Choice | undefined
  /** What others buy, while the user has bought nothing. */
  popular: Popular | undefined
  readonly asking = new Loader({ busy: 'none', refusal: 'none' })

  constructor(
    kind: FeedKind,
    /** Runs when the user pulls the list down: everything above it is loaded anew, too. */
    private readonly onPull: () => unknown,
  ) {
    super()
    this.kind = markRaw(kind)
    this.choice = kind.choices?.[0]
  }

  get items() {
    return this.list.items
  }
  get state() {
    return this.list.state
  }
  get title() {
    return this.choice?.title ?? this.kind.title
  }
  get emptyText() {
    return this.choice?.emptyText ?? this.kind.emptyText
  }

  async reload(isPulled = false) {
    if (isPulled) this.onPull()
    await this.list.reload(isPulled)
    if (this.kind.suggests && this.state === 'end' && !this.items.length) await this.suggest()
  }
  more() {
    return this.list.more()
  }

  choose(choice: Choice) {
    this.choice = choice
    this.list.reset()
    return this.reload()
  }

  /** Forgets all that was loaded for a user. */
  reset() {
    this.choice = this.kind.choices?.[0]
    this.popular = undefined
    this.asking.reset()
    this.list.reset()
  }

  private async suggest() {
    const reply = await this.asking.load(getPopular())
    if (reply?.ok) this.popular = reply.info?.[0]
  }
}
