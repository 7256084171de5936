/*
 * Keeps opinions and complaints in two lists behind one tab number, and opens threads and the
 * writing form from them. Opening the page reloads the opinions, while complaints wait until their
 * tab is first chosen. When a deed tells of a letter, the lists that have left the idle state are
 * loaded again.
 */
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { getComplaints, getFeedback, letters, type FeedbackItem } from './api'
import FeedbackListView from './FeedbackList.vue'

/** Both lists come whole. */
const listOf = (fetch: typeof getFeedback) => new PagedList<FeedbackItem>({ fetch, size: Infinity })

/** What the user has written to the operators, and what they have answered. */
export class FeedbackList extends Page {
  readonly pageId = 'user_feedbacklist'
  override readonly visit = 'yijiantousu'
  readonly feedback = listOf(getFeedback)
  readonly complaints = listOf(getComplaints)
  tab = 0

  override show() {
    super.show()
    this.count()
  }

  getData() {
    this.show()
    this.tab = 0
    void this.feedback.reload()
  }
  override onDeed(deed: string) {
    if (!letters.idOf(deed)) return
    // Complaints that are still idle show nothing that could be out of date; changeState fetches
    // them when their tab is chosen.
    for (const list of [this.feedback, this.complaints]) if (list.state !== 'idle') void list.reload()
  }
  private count(label = '') {
    clickEvent('yijiantousu', label)
  }

  changeState(tab: number) {
    this.tab = tab
    if (tab === 1 && this.complaints.state === 'idle') void this.complaints.reload()
  }

  openThread({ id, isComplaint }: FeedbackItem) {
    this.count(isComplaint ? '查看投诉详情' : '查看意见详情')
    this.showThread(id)
  }
  private showThread(id: string) {
    void open(import('./ThreadPage'), page => page.getFeedBackDetailsData(id))
  }

  write() {
    this.count('提意见')
    // After sending, the first tab is shown, even if the user began from the complaints.
    void open(import('./FeedbackForm'), page => page.setData(1, {}, () => this.changeState(0)))
  }
  /** Asks on; the thread then shows the question. */
  ask({ id }: FeedbackItem) {
    // The item's id goes along as `tid`, which the form sends as `messageid`.
    void open(import('./FeedbackForm'), page => page.setData(4, { tid: id }, () => this.showThread(id)))
  }
}

export default publishPage('FeedBackListController', new FeedbackList(), FeedbackListView)
