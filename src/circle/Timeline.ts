import { Controller } from '@/shell/Controller'
import { Loader } from '@/shell/Loader'
import type { PagedList } from '@/shell/PagedList'
import { is } from '@/project/record'
import { getNewest, type NewestOf } from './api'
import type { FeedItem } from './entity'
import type { PostActions } from './PostActions'

/** The circle's pages hold so many items. */
export const PAGE_SIZE = 10

/** One of the circle tab's lists. It is loaded when it is first seen. */
export abstract class Timeline extends Controller {
  /** What the shell's editor knows it by. */
  abstract readonly alias: string
  abstract readonly list: PagedList<FeedItem>
  abstract readonly position: NewestOf
  abstract readonly actions: PostActions
  private readonly newest = new Loader({ busy: 'none' })

  /** Scrolls the list to its top; false when it is there already. The view says how. */
  toTop: () => boolean = () => false

  initPage() {
    if (this.list.state === 'idle') void this.list.reload()
  }
  /** To the top or, being there, a reload. */
  again() {
    if (!this.toTop()) void this.list.reload()
  }

  /** Whether an item has a place here. */
  protected shows(_item: FeedItem) {
    return true
  }

  /** The user has published something: it goes on top. */
  async richEditorPublishSuccess() {
    const reply = await this.newest.load(getNewest(this.position))
    const item = reply?.ok ? reply.info[0] : undefined
    if (!item || !this.shows(item)) return
    const { items } = this.list
    const at = items.findIndex(({ feed_id }) => is(feed_id, item.feed_id))
    if (at >= 0) items.splice(at, 1)
    items.unshift(item)
    this.toTop()
  }
}
