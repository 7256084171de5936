import { openUser } from '@/posts/links'
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { requireLogin } from '@/shell/session/session'
import { getComments, mayComment, ratings, type StoreComment } from './api'
import { listOf } from './listOf'
import StoreCommentsView from './StoreComments.vue'

/** What users say of a store, and what its owner answers. */
export class StoreComments extends Page {
  readonly pageId = 'store_lotterystorecommentlist'
  override readonly visit = 'caidianpingjia'
  readonly asking = new Loader({ busy: 'mask' })
  sid = ''
  readonly comments = listOf(page => getComments(this.sid, page))

  setData(storeId: string) {
    this.resetDefault()
    return this.refreshData(storeId)
  }
  /** Shows the newest comments; those that were there stay until they have come. */
  async refreshData(storeId: string) {
    this.sid = storeId
    this.show()
    await this.comments.reload()
  }
  override onDeed(deed: string) {
    if (ratings.idOf(deed) === this.sid) void this.comments.reload(true)
  }

  /** Lets the user rate the store, if it has served him. */
  gotoAddComment() {
    requireLogin(async () => {
      const { sid } = this
      if (this.asking.isLoading) return
      const reply = await this.asking.load(mayComment(sid))
      if (reply?.ok) void open(import('./RateStore'), page => page.setData(sid))
    })
  }

  openAuthor({ author }: StoreComment) {
    openUser(author)
  }
}

export default publishPage('LotteryStoreCommentListController', new StoreComments(), StoreCommentsView)
