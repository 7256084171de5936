import { Controller } from '@/shell/pages/Controller'
import { Global } from '@/shell/Global'
import { PagedList } from '@/shell/requests/PagedList'
import { showButtomPopPanel } from '@/shell/native/sheets'
import type { ListState } from '@/ui/lists/list'
import type { Post } from '@/posts/post'
import { PAGE_SIZE } from '@/posts/circle/Timeline'
import type { Choice, FeedKind } from './feeds'

/** One of the lists of what a user has published. */
export class Feed extends Controller implements ListState<Post> {
  readonly list = new PagedList<Post>({
    fetch: page => this.kind.fetch(this.owner(), page, this.choice?.id ?? ''),
    size: PAGE_SIZE,
    // What he sells needs no post, and then has no id of one.
    idOf: ({ id, subject }) => `${id}/${subject.id}`,
    refusal: 'none',
  })
  /** Which part of it the user has chosen. */
  choice: Choice | undefined

  constructor(
    readonly kind: FeedKind,
    private readonly owner: () => string,
    /** Runs when the user asks for it anew: so is everything above it. */
    private readonly onPull: () => unknown,
  ) {
    super()
  }

  get items() {
    return this.list.items
  }
  get state() {
    return this.list.state
  }
  get loader() {
    return this.list.loader
  }
  get loadedAt() {
    return this.list.loadedAt
  }
  get title() {
    return this.choice?.title ?? this.kind.title
  }
  get emptyText() {
    return this.choice?.emptyText ?? this.kind.emptyText
  }

  reload(isPulled = false): Promise<unknown> {
    if (isPulled || this.state === 'failed') this.onPull()
    return this.list.reload(isPulled)
  }
  more() {
    return this.list.more()
  }
  /** Loads it when it is first seen. */
  enter() {
    if (this.state === 'idle') void this.reload()
  }

  /** Lets the user choose a part of it, and gives that. */
  async filter(): Promise<Choice | undefined> {
    const { choices } = this.kind
    if (!choices || !Global.hasPartners) return undefined
    const now = this.choice ?? choices[0]
    const entries = choices.map(({ id, text }) => ({ itemId: id, text, isChosen: id === now?.id }))
    const chosen = await showButtomPopPanel(entries)
    const choice = choices.find(({ id }) => id === chosen)
    if (!choice) return undefined
    this.choice = choice
    this.list.reset()
    void this.reload()
    return choice
  }
}
