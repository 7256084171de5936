/*
 * Shows one thread, loaded by the id that the page holds. The id has to be set after the reset and
 * before getAllData, which asks for whatever id is held then; later reloads use the same one. A
 * reply that fails leaves the thread on the page as it was.
 */
import type { Numeric } from '@/ui/numeric'
import { viewPictures } from '@/posts/links'
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { getThread, letters, type FeedbackThread } from './api'
import ThreadPageView from './ThreadPage.vue'

/** One talk with the operators. */
export class ThreadPage extends Page {
  readonly pageId = 'user_feedbackdetails'
  override readonly visit = 'yijiantousuxiangqing'
  readonly loader = new Loader()
  thread: FeedbackThread | undefined
  private tid = ''

  async getFeedBackDetailsData(tid: Numeric) {
    this.resetDefault()
    this.show()
    this.tid = String(tid)
    await this.getAllData()
    // Which event is counted depends on the loaded record, so this waits for it; without a thread
    // nothing is counted.
    if (this.thread) clickEvent(this.thread.isComplaint ? 'tousuxiangqing' : 'yijianxiangqing')
  }

  async getAllData(pulled = false) {
    const reply = await this.loader.load(getThread(this.tid), { busy: pulled ? 'none' : 'bar' })
    if (reply?.ok) this.thread = reply.info
  }
  override onDeed(deed: string) {
    if (letters.idOf(deed)) void this.getAllData()
  }

  gotoZhuiWen() {
    const { tid } = this
    // No action is passed to run after sending, since onDeed reloads the thread.
    void open(import('./FeedbackForm'), page => page.setData(4, { tid }))
  }
  gotoPicViews(pictures: readonly string[], at: number) {
    void viewPictures(pictures, at)
  }
}

export default publishPage('FeedBackDetailsController', new ThreadPage(), ThreadPageView)
