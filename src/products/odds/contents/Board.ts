import { markRaw } from 'vue'
import { open } from '@/shell/pages/open'
import { Loader, quiet } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { asUser } from '@/shell/session/asUser'
import { BOARD_PAGE, getBoard, getBoardCount, type BoardMessage } from '../api'
import BoardPane from './BoardPane.vue'
import { Content } from './Content'

/** What users say of a product, whichever match they say it on. */
export class Board extends Content {
  readonly view = markRaw(BoardPane)
  /** How many messages there are. */
  private count: number | undefined
  private readonly counting = new Loader(quiet)
  readonly list = new PagedList<BoardMessage>({
    refusal: 'none',
    fetch: page => getBoard(this.product.board, page),
    size: BOARD_PAGE,
  })

  get tab() {
    return { text: this.count === undefined ? '留言讨论' : `留言讨论(${this.count})` }
  }
  override get loads() {
    return [this.list.loader]
  }
  load(isPulled = false) {
    return this.list.reload(isPulled)
  }
  async loadCount() {
    const reply = await this.counting.load(getBoardCount(this.product.board))
    if (reply?.ok) this.count = reply.info
  }

  /** A guest only logs in: he may find more here then. */
  write() {
    const { feedback } = this.product
    asUser(() => void open(import('@/account/feedback/FeedbackForm'), page => page.setData(feedback)))
  }
}
