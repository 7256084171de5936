/*
 * Shows one feedback thread by its `tid`, which is kept so that pulling the page or asking further
 * can load the same thread again. Opening goes through `getAllData`, as does each reload.
 */
import { viewPictures } from '@/posts/links'
import { Loader } from '@/shell/Loader'
import { open } from '@/shell/open'
import { Page, publishPage } from '@/shell/Page'
import { clickEvent, ggLog } from '@/shell/records'
import { getThread, type FeedbackThread } from './api'
import FeedBackDetailsView from './FeedBackDetails.vue'

/** One talk with the operators. */
export class FeedBackDetails extends Page {
  readonly pageId = 'user_feedbackdetails'
  override readonly isPersonal = true
  readonly loader = new Loader()
  thread: FeedbackThread | undefined
  private tid = ''

  async getFeedBackDetailsData(tid: string | number) {
    this.show()
    ggLog('yijiantousuxiangqing')
    // Clearing the old thread first keeps it from showing under another `tid`, and from passing
    // for a successful load in the check below.
    Object.assign(this, { tid: String(tid), thread: undefined })
    await this.getAllData()
    if (this.thread) clickEvent(this.thread.Type === 'ruvo' ? 'tousuxiangqing' : 'yijianxiangqing')
  }

  async getAllData(pulled = false) {
    const reply = await this.loader.load(getThread(this.tid), { busy: pulled ? 'none' : 'bar' })
    // A reload that fails leaves the thread as it was.
    if (reply?.ok) this.thread = reply.info
  }

  gotoZhuiWen() {
    const then = () => void this.getAllData()
    void open(import('./CreateFeedBack'), page => page.setData(4, { tid: this.tid }, then))
  }
  gotoPicViews(pictures: readonly string[], at: number) {
    void viewPictures(pictures, at)
  }
}

export default publishPage('FeedBackDetailsController', new FeedBackDetails(), FeedBackDetailsView)
