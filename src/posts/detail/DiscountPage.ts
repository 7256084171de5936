/*
 * Lets an author pick a reduced rate for a note and start selling at it. Opening the page asks the
 * servers for the present rate and for any refusal, and that answer sets the flag without which
 * sending does nothing. A coded refusal of the sending ends up in the same flag and warning, so
 * the page tells both in one way.
 */
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { conclude } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { getDiscount, setDiscount } from './api'
import DiscountPageView from './DiscountPage.vue'

const USUAL_RATE = 8
const DONE = '打折设置成功!'

/** Where the author of a match note sells it for less, for a while. */
export class DiscountPage extends Page {
  readonly pageId = 'setnewsdetaildiscountpage_id'
  readonly rates = [6, 7, 8, 9]
  newsId = ''
  /** Tenths of the price. */
  discountNum = USUAL_RATE
  /** The servers have said that it may begin. */
  mayStart = false
  /** Why it may not. */
  warning = ''
  isChoosing = false
  readonly asking = new Loader({ refusal: 'none' })

  initPage(newsId: string) {
    this.resetDefault()
    this.newsId = newsId
    this.show()
    return this.load()
  }
  async load() {
    const reply = await this.asking.load(getDiscount(this.newsId))
    if (!reply?.ok) return
    const { rate, refusal } = reply.info
    // A missing rate and a rate of 0 both become 8, so one is chosen from the start.
    this.discountNum = rate || USUAL_RATE
    this.judge(refusal)
  }

  choose(rate: number) {
    this.discountNum = rate
    this.isChoosing = false
  }

  async setDiscount() {
    const { newsId, discountNum, mayStart } = this
    if (!mayStart) return
    const reply = await settle(this.asking, {
      key: `discount/${newsId}`,
      isRepeatable: true,
      send: () => setDiscount(newsId, discountNum),
      unknown: '没有收到回复，打折可能已开始，请稍后查看',
      done: DONE,
      isToldThere: ({ code }) => code !== undefined,
    })
    if (reply?.ok) {
      conclude(this)
      tip(DONE)
    } else if (reply && reply.code !== undefined) this.judge(reply.code_str)
  }

  /**
   * Only undefined permits the discount; an empty string still forbids it, though the warning then
   * has no words.
   */
  private judge(refusal: string | undefined) {
    this.mayStart = refusal === undefined
    this.warning = refusal ?? ''
  }
}

export default publishPage('SetNewsDetailDiscountPageController', new DiscountPage(), DiscountPageView)
