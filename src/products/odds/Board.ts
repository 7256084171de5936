import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { requireLogin, session } from '@/shell/session/session'
import { BOARD_PAGE, getBoard, type BoardMessage } from './api'
import { Content } from './Content'

/** What users say of a product, whichever match they say it on. */
export class Board extends Content {
  readonly list = new PagedList<BoardMessage>({
    refusal: 'none',
    fetch: page => getBoard(this.product.board, page),
    size: BOARD_PAGE,
  })

  override get loads() {
    return [this.list.loader]
  }
  load(isPulled = false) {
    return this.list.reload(isPulled)
  }

  /** A guest only logs in: he may find more here then. */
  write() {
    if (!session.isLogin) return requireLogin(() => {})
    void open(import('@/account/feedback/FeedbackForm'), page => page.setData(this.product.feedback))
  }
}
