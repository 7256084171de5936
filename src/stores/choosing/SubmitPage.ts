/*
 * Shows a ticket with its receiver, a store or the whole pool, beside advertised stores, and hands
 * it in. The Submission is shared with the choosing pages, which change its store and place and
 * then open this page on it again. An advertised store preferred here is kept in ad, apart from
 * the submission, and submit takes it before submission.store. After a hand-in the user goes on to
 * the ticket's details, or to the main page.
 */
import { inRecords } from '@/betting/ticket/makeProject'
import type { Submission } from '@/betting/ticket/Submission'
import { config } from '@/shell/config'
import { settle } from '@/shell/requests/deeds'
import { busy, Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { conclude, open, openDone } from '@/shell/pages/open'
import { Page, publishPage, toMain } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { session } from '@/shell/session/session'
import { clickEvent } from '@/shell/statistics'
import { gotoWebView } from '@/shell/native/webview'
import { AdStores } from './AdStores'
import { getGrabPool, getStoreSummary, receiverOf, submissions, submitTicket, type AdStore } from './api'
import { StoreChoice } from './StoreChoice'
import SubmitPageView from './SubmitPage.vue'
import { MOBILE_CHANGE } from '@/account/identity/api'

const EVENT = 'tijiaoqueren'
const DONE = '方案已提交彩店'
const ODDS_MAY_CHANGE =
  '篮彩让分和大小分值在彩店出票时可能会发生变化，并可能导致中奖状态的改变，您是否同意依旧出票？'

interface Target {
  readonly name: string
  readonly note?: string
  readonly notice: readonly string[]
}

/** The last look at a ticket and its store before it is handed in. */
export class SubmitPage extends Page {
  readonly pageId = 'store_submitlotterystoreconfirm'
  override readonly visit = EVENT
  readonly loading = new Loader({ silence: '获取详情异常，请重试' })
  readonly sending = new Loader({ busy: 'mask' })
  submission: Submission | undefined
  /** Whoever gets the ticket unless the user prefers an advertised store, and what the servers say of it. */
  target: Target | undefined

  readonly ads = new AdStores(1)
  /** Those besides the store that he came with, which stands above them. */
  get otherAds() {
    // For a ticket that goes to the pool there is no store id to match, so nothing is left out.
    return this.ads.stores.filter(({ id }) => id !== this.submission?.store?.id)
  }
  get isReady() {
    return this.target !== undefined && !this.ads.isAwaited
  }
  /** The advertised store that the user prefers to the one that he came with. */
  ad: AdStore | undefined
  /** He came with an advertised one, and hasn't chosen it anew since. */
  private cameWithAd = false

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  async getDetailsDataFun(submission: Submission) {
    this.resetDefault()
    this.submission = submission
    this.cameWithAd = submission.store?.ad !== undefined
    this.show()
    await this.load()
  }

  async load(isPulled = false) {
    const { submission } = this
    if (!submission) return
    const loading = this.loadTarget(submission, isPulled)
    // The advertised stores get the promise of the target but aren't awaited, so load ends with
    // the target alone; isReady still waits for both.
    void this.loadAds(submission, loading)
    await loading
  }

  private async loadTarget(submission: Submission, isPulled: boolean) {
    const { pid, store, place } = submission
    if (store) {
      const reply = await this.loading.load(getStoreSummary(pid, store.id), busy(isPulled))
      // A reply that isn't ok leaves target as it was, so the page isn't ready until one has come.
      // The note comes from the submission, not from the reply.
      if (reply?.ok) this.target = { ...reply.info, note: store.note }
    } else {
      const reply = await this.loading.load(getGrabPool(submission, place), busy(isPulled))
      if (!reply?.ok) return
      const pool = reply.info
      const note = pool ? `共${pool.size}个彩店可出票` : ''
      // A pool of null is a valid answer, too: the target is then set with an empty note and no
      // notices, and the page can get ready. A pool of 12 stores gives 共12个彩店可出票.
      this.target = { name: '系统派单', note, notice: pool?.notice ?? [] }
    }
  }

  private async loadAds(submission: Submission, others: Promise<unknown>) {
    await this.ads.load(submission, others)
    // The preferred store is looked up again by id, so that its price and plan are those of the
    // new list. If it is no longer there, ad becomes undefined and the ticket falls back to
    // submission.store.
    this.ad = this.ads.stores.find(({ id }) => id === this.ad?.id)
  }

  chooseOwn() {
    this.ad = undefined
    // With both cleared, submitTicket is told that the store isn't preferred for its
    // advertisement, and ad_type goes out as 0.
    this.cameWithAd = false
  }
  chooseAd(ad: AdStore) {
    clickEvent(EVENT, '点击广告')
    this.ad = ad
    if (this.submission) this.ads.tell(ad, this.submission)
  }

  async submit() {
    const { submission, ad, cameWithAd } = this
    // isLoading is checked last, after the question about odds, so that a hand-in begun while the
    // question was open is noticed. The ad was read before it, so the answer holds for the store
    // chosen at the tap.
    if (!submission || (submission.mayChange && !(await acceptsOtherOdds())) || this.sending.isLoading) return
    clickEvent(EVENT, '确认提交')
    const store = ad ? receiverOf(ad) : submission.store
    const reply = await settle(this.sending, {
      key: submissions.key(submission.pid),
      risk: '重复出票',
      send: () => submitTicket(submission, store, cameWithAd || ad !== undefined),
      unknown: `没有收到回复，方案可能已提交，请先到${inRecords('投注')}查看`,
      done: DONE,
      isLast: true,
      elsewhere: () => endChoice(submission),
    })
    if (!reply?.ok) return
    const ticket = import('@/tickets/TicketDetails')
    const details = await openDone(DONE, ticket, page => page.getDetailsDataFun(submission.pid), toMain)
    // The ticket is handed in by now, so the user isn't left on this page when the details didn't
    // open; if he has already gone elsewhere, he stays there.
    if (!details && this.isActive) toMain()
  }

  gotoContent() {
    const { submission } = this
    if (!submission) return
    clickEvent(EVENT, '查看选号内容')
    void open(import('@/tickets/TicketPreview'), page => page.getDetailsDataFun(submission.pid))
  }
  gotoChange() {
    const { submission } = this
    if (!submission) return
    clickEvent(EVENT, submission.store ? '更换彩店' : '点击系统派单')
    void open(import('./ChooseOtherStore'), page => page.getDataFun(submission))
  }
  gotoMobile() {
    clickEvent(EVENT, '修改手机号码')
    void open(import('@/account/identity/ChangeMobile'), page => page.setData())
  }
  override onDeed(deed: string) {
    const { mobile } = session.userInfo ?? {}
    // The submission carries a mobile number of its own, so a changed one has to be copied into
    // it.
    if (deed === MOBILE_CHANGE && mobile && this.submission) this.submission.mobile = mobile
  }
  gotoComment() {
    const { submission } = this
    if (!submission) return
    clickEvent(EVENT, '填写备注')
    void open(import('./SubmitRemark'), page =>
      page.setData(submission.remark, text => (submission.remark = text), submission.pid),
    )
  }
  gotoAgreement() {
    gotoWebView(`${config.HelpSite}/help/ruvo_service.html`)
  }
}

/** Nobody is to find himself before stores for a ticket that one of them has. */
function endChoice({ pid }: Submission) {
  // Matching by pid leaves alone a choosing page that is open for another ticket.
  const isFor = (page: Page) => page instanceof StoreChoice && page.submission?.pid === pid
  // filter makes a new array, so the loop isn't disturbed if concluding a page changes
  // viewport.pages.
  for (const page of viewport.pages.filter(isFor)) conclude(page)
}

const acceptsOtherOdds = () => agrees(ODDS_MAY_CHANGE, { yes: '同意', no: '放弃' })

export default publishPage('SubmitLotteryStoreConfirmController', new SubmitPage(), SubmitPageView)
