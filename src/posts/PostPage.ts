import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import { session } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import { is, type Numeric } from '@/shell/requests/values'
import { getDetail } from './api'
import { subjectOf, type FeedItem } from './entity'

/** A page about one post. It opens itself again for a post that the first one leads to. */
export abstract class PostPage extends SlotPage {
  override readonly isPersonal = true

  /** What taps are counted under. */
  abstract readonly event: string

  entityId: Numeric = ''
  entityType = ''
  info: FeedItem | undefined
  /** Why there is nothing to show. */
  failure = ''
  /** Goes on to what others have said, once that is there. */
  toList = false
  readonly loading = new Loader(quiet)

  /** Loads the post, and what others have said to it. */
  abstract load(options?: LoadOptions): Promise<unknown>

  get isMine() {
    return session.isLogin && this.info !== undefined && is(subjectOf(this.info).userId, session.userId)
  }

  initPage(id: Numeric, toList = false, kind = 'weibo') {
    this.resetDefault()
    Object.assign(this, { entityId: id, entityType: kind, toList })
    this.show()
    return this.load()
  }
  /** The user finds the post as he left it, while it is loaded anew. */
  protected override remember() {
    const { entityId, entityType, info } = this
    if (!entityId) return undefined
    return () => {
      void this.initPage(entityId, false, entityType)
      this.info = info
    }
  }

  /** The post stays where it is while it is loaded anew. */
  protected async loadPost(options?: LoadOptions) {
    const reply = await this.loading.load(getDetail(this.entityType, this.entityId), options)
    if (reply?.ok) this.info = reply.info
    else if (reply) this.failure = reply.code_str || '加载失败'
    return reply
  }

  protected count(label?: string) {
    clickEvent(this.event, label)
  }
}
