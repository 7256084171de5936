import { reactive } from 'vue'
import { is } from '@/project/record'
import { Loader } from '@/shell/Loader'
import { PagedList } from '@/shell/PagedList'
import { clickEvent } from '@/shell/records'
import type { Reply } from '@/shell/request'
import { session } from '@/shell/session'
import { showButtomPopPanel } from '@/shell/sheets'
import { SlotPage } from '@/shell/SlotPage'
import { pay } from '@/wallet/pay'
import { getDetail } from '../api'
import type { FeedItem, Id } from '../entity'
import { likeOf, tapLike } from '../like'
import { report } from '../links'
import { sharePost } from '../share'

export const PAGE_SIZE = 10

/** One post of a talk, and below it what others have said to it. */
export abstract class TalkPage<Row> extends SlotPage {
  /** What taps are counted under. */
  abstract readonly event: string

  entityId: Id = ''
  info: FeedItem | undefined
  /** Why there is nothing to show. */
  failure = ''
  /** Goes on to what others have said, once that is there. */
  toList = false
  readonly loading = new Loader({ busy: 'none', refusal: 'none' })
  readonly list = new PagedList<Row>({
    size: PAGE_SIZE,
    refusal: 'none',
    fetch: async page => {
      const rows = this.fetch(page)
      if (page === 1) await this.loadPost()
      return rows
    },
  })

  /** Asks for one page of what others have said. */
  protected abstract fetch(page: number): Promise<Reply<readonly Row[]>>

  get isMine() {
    return session.isLogin && is(this.info?.user_id, session.userId)
  }

  initPage(id: Id, toList = false) {
    this.resetDefault()
    this.entityId = id
    this.toList = toList
    this.show()
    return this.list.reload()
  }
  protected override remember() {
    const { entityId } = this
    return entityId ? () => void this.initPage(entityId) : undefined
  }

  /** The post stays where it is while it is loaded anew. */
  protected async loadPost() {
    const reply = await this.loading.load(getDetail('weibo', this.entityId))
    if (reply?.ok) this.info = reply.info
    else if (reply) this.failure = reply.code_str || '加载失败'
  }

  like(item: FeedItem, counter?: 'count_weibo_talk_like') {
    tapLike(likeOf(item, counter))
  }
  share(record: FeedItem) {
    const item = reactive(record)
    const { feed_id: id, share_url: url } = item
    void sharePost({ id, kind: 'weibo', url }, () => (item.count_relay = (Number(item.count_relay) || 0) + 1))
  }
  /** Tips the author. */
  tip() {
    const { feed_id: id = '', user_name: name } = this.info ?? {}
    pay({ id, type: 'weibo', name }, () => void this.loadPost())
  }

  showMenu() {
    this.count('点击投诉栏')
    if (this.info) void this.complain(this.info.feed_id, this.info.user_name)
  }
  async complain(entity_id: Id, entity_user = '') {
    const chosen = await showButtomPopPanel([{ itemId: 'report', text: '投诉' }])
    if (chosen) report({ entity_type: 'weibo', entity_id, entity_user })
  }

  protected count(label: string) {
    clickEvent(this.event, label)
  }
}
