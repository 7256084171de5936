import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import type { Action } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import type { Answer } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import { getDetail } from './api'
import { relationTo } from '@/readers/relations'
import { commentRule } from './comments'
import { asUser } from '@/shell/session/asUser'
import { placeOn } from './jump'
import { kindOf } from './kinds'
import type { Post } from './post'

/** A page about one post. It opens itself again for a post that the first one leads to. */
export abstract class PostPage extends SlotPage {
  /** What taps are counted under. */
  abstract readonly event: string

  entityId = ''
  entityType = ''
  info: Post | undefined
  /** Why the servers show nothing. */
  failure = ''
  /** Goes on to what others have said, once that is there. */
  toList = false
  /** Where its reader was, until that is there again. */
  place = 0
  readonly loading = new Loader(quiet)

  /** Loads the post, and what others have said to it. */
  abstract load(options?: LoadOptions): Promise<unknown>

  /** The post that the page was opened for: the relay itself, not what it has relayed. */
  get opened() {
    return { id: this.entityId, kind: kindOf(this.entityType) }
  }
  get isMine() {
    return session.isLogin && this.info?.author.id === session.userId
  }

  /** What the comment field says, and whether the user may write. */
  get rule() {
    const { author, permission = 0 } = this.info ?? {}
    return commentRule(relationTo(author?.id ?? ''), permission, this.isMine)
  }

  /** For taps that only users can make: a guest logs in, and sees the post as it is for him before he taps again. */
  readonly asUser = (then: Action) => asUser(then, () => void this.load())

  initPage(id: string, toList = false, kind = 'weibo') {
    this.resetDefault()
    this.entityId = id
    this.entityType = kind
    this.toList = toList
    this.show()
    return this.load()
  }
  /** The user finds the post as he left it, while it is loaded anew. */
  protected override remember() {
    const { entityId, entityType, info } = this
    if (!entityId) return undefined
    const place = placeOn(this)
    return () => {
      void this.initPage(entityId, false, entityType)
      this.info = info
      this.place = place
    }
  }

  protected ask(): Answer<Post> {
    return getDetail(this.opened)
  }
  /** The post stays where it is while it is loaded anew, and its record takes in what comes: other pages count on it, too. */
  protected async loadPost(options?: LoadOptions) {
    const reply = await this.loading.load(this.ask(), options)
    if (reply?.ok) this.info = this.info ? Object.assign(this.info, reply.info) : reply.info
    // Without an answer it can be asked for again.
    if (reply) this.failure = reply.ok || reply.code === undefined ? '' : reply.code_str || '该内容看不到了'
    return reply
  }

  protected count(label?: string) {
    clickEvent(this.event, label)
  }
}
