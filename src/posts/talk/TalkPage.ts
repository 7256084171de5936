import type { Loader, LoadOptions } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import type { Answer } from '@/shell/requests/request'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { pay } from '@/wallet/payment/pay'
import { likePost } from '../like'
import { report } from '../links'
import type { Post } from '../post'
import { PostPage } from '../PostPage'
import { sharePost } from '../share'

export const PAGE_SIZE = 10

/** One post of a talk, and below it what others have said to it. */
export abstract class TalkPage<Row extends { id: string }> extends PostPage {
  /** What follows on a talk's pages is counted like this, wherever they were opened. */
  readonly following = 'weiboxiangqing'
  readonly list = new PagedList<Row>({
    size: PAGE_SIZE,
    refusal: 'none',
    fetch: page => this.fetch(page),
    idOf: ({ id }) => id,
  })

  /** Asks for one page of what others have said. */
  protected abstract fetch(page: number): Answer<readonly Row[]>

  get loads(): readonly Loader[] {
    return [this.loading, this.list.loader]
  }
  load({ busy = 'bar' }: LoadOptions = {}) {
    return Promise.all([this.loadPost({ busy }), this.list.reload(busy === 'none')])
  }

  like(post: Post) {
    this.asUser(() => likePost(post))
  }
  share(post: Post) {
    void sharePost(post, () => post.relays++)
  }
  /** Tips the author. */
  tip() {
    const { id = '', author } = this.info ?? {}
    this.asUser(() => pay({ id, type: 'weibo', name: author?.name }, () => void this.loadPost()))
  }

  showMenu() {
    this.count('点击投诉栏')
    if (this.info) void this.complain(this.info.id, this.info.author.name)
  }
  async complain(entity_id: string, entity_user: string) {
    const chosen = await showButtomPopPanel([{ itemId: 'report', text: '投诉' }])
    if (chosen) report({ entity_type: 'weibo', entity_id, entity_user })
  }
}
