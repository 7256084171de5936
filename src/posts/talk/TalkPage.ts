import type { Numeric } from '@/shell/requests/values'
import { reactive } from 'vue'
import { PagedList } from '@/shell/requests/PagedList'
import type { Reply } from '@/shell/requests/request'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { pay } from '@/wallet/payment/pay'
import type { FeedItem } from '../entity'
import { likeOf, tapLike } from '../like'
import { report } from '../links'
import { PostPage } from '../PostPage'
import { sharePost } from '../share'

export const PAGE_SIZE = 10

/** One post of a talk, and below it what others have said to it. */
export abstract class TalkPage<Row> extends PostPage {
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

  load() {
    return this.list.reload()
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
  async complain(entity_id: Numeric, entity_user = '') {
    const chosen = await showButtomPopPanel([{ itemId: 'report', text: '投诉' }])
    if (chosen) report({ entity_type: 'weibo', entity_id, entity_user })
  }
}
