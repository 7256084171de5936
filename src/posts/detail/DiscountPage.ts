import type { Numeric } from '@/shell/requests/values'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { Page, publishPage } from '@/shell/pages/Page'
import type { Reply } from '@/shell/requests/request'
import { getDiscount, setDiscount } from './api'
import DiscountPageView from './DiscountPage.vue'

const USUAL_RATE = 8

/** Where the author of a match note sells it for less, for a while. */
export class DiscountPage extends Page {
  readonly pageId = 'setnewsdetaildiscountpage_id'
  override readonly isPersonal = true
  readonly rates = [6, 7, 8, 9]
  newsId: Numeric = ''
  /** Tenths of the price. */
  discountNum = USUAL_RATE
  /** The servers have said that it may begin. */
  mayStart = false
  /** Why it may not. */
  warning = ''
  isChoosing = false
  readonly asking = new Loader({ refusal: 'none' })

  async initPage(newsId: Numeric) {
    this.resetDefault()
    this.newsId = newsId
    this.show()
    const reply = await this.asking.load(getDiscount(newsId))
    if (!reply || reply.code === undefined) return
    this.discountNum = Number((reply.info as { rate?: number } | null)?.rate) || USUAL_RATE
    this.judge(reply)
  }

  choose(rate: number) {
    this.discountNum = rate
    this.isChoosing = false
  }

  async setDiscount() {
    if (!this.mayStart || this.asking.isLoading) return
    const reply = await this.asking.load(setDiscount(this.newsId, this.discountNum))
    if (!reply || reply.code === undefined) return
    this.judge(reply)
    if (!reply.ok) return
    this.goBack()
    tip('打折设置成功!')
  }

  private judge(reply: Reply<unknown>) {
    this.mayStart = reply.ok
    this.warning = reply.ok ? '' : reply.code_str
  }
}

export default publishPage('SetNewsDetailDiscountPageController', new DiscountPage(), DiscountPageView)
