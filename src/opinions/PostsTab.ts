import { is, type Numeric } from '@/shell/requests/values'
import { reactive, toRaw } from 'vue'
import { likeSubject } from '@/posts/api'
import type { Kind } from '@/posts/kinds'
import { tapLike, type Liked } from '@/posts/like'
import { compose, openPost } from '@/posts/links'
import { clickEvent } from '@/shell/statistics'
import { requireMobile } from '@/shell/session/session'
import type { ListState } from '@/ui/lists/list'
import { PageTab } from '@/matches/PageTab'

type Value = Numeric | null
/** A post as the community knows it. */
interface Subject {
  id: Numeric
  kind: Kind | ''
  comments?: Value
}

/** The likes of posts, which the servers write under several names. */
const likes = new WeakMap<object, Liked>()

/** What users have written on a match or a league, to be read, liked, commented and relayed. */
export abstract class PostsTab<T extends object> extends PageTab {
  protected override readonly isPersonal = true
  abstract readonly list: ListState<T>
  /** What taps are counted under. */
  protected abstract readonly event: string
  /** The fields that tell whether the user likes a post, and how many do. */
  protected abstract readonly liking: readonly [flag: keyof T & string, counter: keyof T & string]
  protected abstract subjectOf(post: T): Subject
  protected abstract reload(isPulled?: boolean): Promise<unknown>

  protected get items(): readonly T[] {
    return this.list.items
  }
  /** The list as it is seen: pulled down, it loads all that belongs to it. */
  get shown(): ListState<T> {
    const { items, list } = this
    return { items, state: list.state, reload: () => this.refresh(), more: () => list.more() }
  }

  read(post: T, toComments = false) {
    const { id, kind } = this.subjectOf(post)
    openPost(id, kind, toComments)
  }
  like(record: T) {
    clickEvent(this.event, '点赞')
    const { id, kind } = this.subjectOf(record)
    tapLike(this.likedOf(record), () => likeSubject({ id: String(id), kind }))
  }
  private likedOf(record: T): Liked {
    const known = likes.get(toRaw(record))
    if (known) return known
    const post = reactive(record) as Partial<Record<string, Value | undefined>>
    const [flag = '', counter = '']: readonly string[] = this.liking
    const liked = {
      get isLiked() {
        return is(post[flag], 1)
      },
      set isLiked(isLiked) {
        post[flag] = isLiked ? 1 : 0
      },
      get likes() {
        return Number(post[counter]) || 0
      },
      set likes(count) {
        post[counter] = count
      },
    }
    likes.set(toRaw(record), liked)
    return liked
  }
  /** Where there are comments already, they are shown first. */
  comment(post: T) {
    clickEvent(this.event, '点评论')
    if (Number(this.subjectOf(post).comments)) requireMobile(() => this.read(post, true))
    else this.write('comment', post)
  }
  relay(post: T) {
    clickEvent(this.event, '点转发')
    this.write('relay', post)
  }
  private write(mode: 'comment' | 'relay', post: T) {
    const { id, kind } = this.subjectOf(post)
    compose({ mode, subject: { id: String(id), kind }, listed: () => void this.reload() })
  }
}
