import { Loader, quiet } from '@/shell/requests/Loader'
import type { PagedList } from '@/shell/requests/PagedList'
import { TabList } from '@/shell/pages/TabList'
import { getNewest, type NewestOf } from '../api'
import type { Post } from '../post'
import type { PostActions } from '../PostActions'

/** The circle's pages hold so many items. */
export const PAGE_SIZE = 10

/** One of the circle tab's lists. */
export abstract class Timeline extends TabList {
  abstract override readonly list: PagedList<Post>
  abstract readonly position: NewestOf
  abstract readonly actions: PostActions
  private readonly newest = new Loader(quiet)

  /** Whether an item has a place here. */
  protected shows(_post: Post) {
    return true
  }

  /** The user has published something: it goes on top. */
  async richEditorPublishSuccess() {
    const reply = await this.newest.load(getNewest(this.position))
    const post = reply?.ok ? reply.info[0] : undefined
    if (!post || !this.shows(post)) return
    const { items } = this.list
    const at = items.findIndex(({ id }) => id === post.id)
    if (at >= 0) items.splice(at, 1)
    items.unshift(post)
    this.toTop()
  }
}
