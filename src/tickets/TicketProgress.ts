/*
 * Shows the steps a ticket has taken through a store and lets the user take it back while it
 * waits. getData sets the ticket and whether it is on sale, load fetches the steps, and waiting
 * works out from both what can be withdrawn. After a withdrawal the page gives way to the ticket's
 * own.
 */
import { config } from '@/shell/config'
import { busy, Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { gotoWebView } from '@/shell/native/webview'
import { getProjectStatus, recalls, type Progress } from './api'
import TicketProgressView from './TicketProgress.vue'
import { wantsBack, withdraw, type Waiting } from './withdraw'

const EVENT = 'zhuangtaixiangqing'
/**
 * Only these two steps can be withdrawn from; any other key gives undefined.
 */
const WAITING: Readonly<Partial<Record<string, Waiting>>> = { direct: 'store', grab: 'grab' }

/** How far a ticket has come on its way through a store. */
export class TicketProgress extends Page {
  readonly pageId = 'MyBet_projectstatdetails'
  override readonly visit = EVENT
  readonly loading = new Loader()
  readonly acting = new Loader({ busy: 'mask' })
  projectId = ''
  /** The ticket can still be handed to a store. */
  isOnSale = false
  steps: readonly Progress[] = []

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  /**
   * When isOnSale is left out, the value of the last call stays, which is false at first.
   */
  async getData(projectId: string, isOnSale = this.isOnSale) {
    if (projectId !== this.projectId) this.steps = []
    this.projectId = projectId
    this.isOnSale = isOnSale
    this.show()
    await this.load()
  }

  readonly load = async (isPulled = false) => {
    const reply = await this.loading.load(getProjectStatus(this.projectId), busy(isPulled))
    if (reply?.ok) this.steps = reply.info
  }

  override onDeed(deed: string) {
    if (recalls.idOf(deed) === this.projectId) void this.load()
  }

  /** Where the ticket can be taken back from at this step, if it can. */
  waiting(at: number): Waiting | undefined {
    const [step, next] = [this.steps[at], this.steps[at + 1]]
    // The ticket waits at the last step it reached. With "direct" reached and the next step not,
    // it gives "store" while on sale; a final step has no next one and counts the same way.
    const isWaiting = step?.isReached && !next?.isReached && this.isOnSale
    return isWaiting ? WAITING[step.key] : undefined
  }

  async withdraw(from: Waiting) {
    // Kept across the awaits, so that the ticket withdrawn is also the one opened afterwards.
    const { projectId } = this
    if (!(await wantsBack())) return
    if (from === 'store') clickEvent(EVENT, '选择撤销')
    if (!(await withdraw(projectId, from, this.acting))) return
    const { default: ticketPage } = await import('./TicketDetails')
    void ticketPage.getDetailsDataFun(projectId)
    this.destroy()
  }

  /** Everything that has happened in a step. */
  gotoHelp({ events }: Progress) {
    // Each event becomes two entries, its title and then its time as a note, so two events give
    // four.
    const text = events.flatMap(({ title, time }) => [title, { note: time }])
    void open(import('@/help/HelpPage'), page => page.setData('tijiaocaidianxiangqing', { '': text }))
  }

  explain() {
    gotoWebView(`${config.HelpSite}/help/ruvo_pay.html`)
  }
}

export default publishPage('ProjectStatDetailsController', new TicketProgress(), TicketProgressView)
