/*
 * Shows a ticket with its store and keeps it current. Each load goes through TicketPage and then
 * follow, which listens on the feed for this user and ticket; a push, a submission or a recall
 * leads to another load. What the user does here works on shown, the ticket in view, whereas
 * reloading goes by ProjectID, the one asked for last. The page is a single object, which also
 * hears when a session starts.
 */
import { openUser } from '@/posts/links'
import { appName, isInstalled, type OutsideApp } from '@/shell/native/apps'
import { onWebPage } from '@/shell/config'
import { Global } from '@/shell/Global'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { goToTab } from '@/shell/pages/Main'
import { alert } from '@/shell/dialogs/dialogs'
import { hasShell, type ShareTarget } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { openToWrite } from '@/shell/pages/openToWrite'
import { publishPage } from '@/shell/pages/Page'
import { getSubscriptions } from '@/shell/native/push'
import { clickEvent } from '@/shell/statistics'
import { onSessionStart, requireLogin, session } from '@/shell/session/session'
import { shareEntries, shareToSocialFun } from '@/shell/native/share'
import { showSocialSharePanel } from '@/shell/native/sheets'
import { shortTime } from '@/shell/requests/times'
import { gotoWebView } from '@/shell/native/webview'
import { getComplaint, getProject, openProject, recalls } from './api'
import TicketDetailsView from './TicketDetails.vue'
import type { TicketView } from './content/view'
import { prizeFigure } from './prizes'
import { postCard, shareCard } from './share'
import { submissions } from '@/stores/choosing/api'
import { contact, type Contact } from '@/stores/contacts'
import { TicketFeed } from './TicketFeed'
import { betPageOf, TicketPage } from './TicketPage'
import { wantsBack, withdraw, type Waiting } from './withdraw'

/** A ticket and where it stands, followed live. */
export class TicketDetails extends TicketPage {
  readonly pageId = 'MyBet_projectdetails'
  readonly event = 'fanganxiangqing'

  /** He is told of what happens to his tickets. */
  isNotified = false
  /**
   * Reloads caused by the feed are quiet, since the user didn't ask for them; those after a deed
   * or a withdrawal use the default options.
   */
  private readonly feed = new TicketFeed(() => this.reload(quiet))
  readonly withdrawing = new Loader({ busy: 'mask' })
  readonly sharing = new Loader({ busy: 'none' })
  readonly complaining = new Loader({ busy: 'mask', silence: '服务器异常，请重试' })

  get figure() {
    return this.ticket && prizeFigure(this.ticket, { hasOutcome: true, hasStoreOdds: true, knowsRules: true })
  }
  get ticketView(): TicketView {
    const { ticket } = this
    const betPage = ticket && betPageOf(ticket)
    // toLottery is undefined when the lottery has no bet page. The ticket is the one in view when
    // this object was made, so push writes about that one.
    return {
      toLottery: betPage && (() => void betPage.open()),
      push: () => {
        if (ticket)
          void openToWrite(import('@/posts/compose/TicketForm'), page =>
            page.setProjectData(postCard(ticket)),
          )
      },
      copy: this.copy,
      asksChannel: true,
      showsNote: true,
      hasBlueSeventh: true,
    }
  }

  get store() {
    return this.shown?.store
  }
  get isInPool() {
    // isInPool is optional and there may be no ticket yet; the comparison turns both cases into
    // false.
    return this.shown?.isInPool === true
  }
  /** A ticket of his own that no store has. Once its sale has ended, it may have been with one that isn't told. */
  get isOnlySaved(): boolean {
    const { ticket, store, isInPool } = this
    if (!ticket || !this.isOwner || !Global.hasStores || !betPageOf(ticket)) return false
    // Being submitted or having reached any step counts as handed in. So a ticket off sale with no
    // store is "only saved" if neither is true, while one still on sale needs just to have no
    // store and not be in the pool.
    const wasHandedIn = ticket.isSubmitted || ticket.steps.some(({ isReached }) => isReached)
    return !store && !isInPool && (ticket.isOnSale || !wasHandedIn)
  }
  /** Until when he can still take it to one. */
  get deadline(): string {
    const { ticket } = this
    return ticket?.isOnSale ? `${shortTime(ticket.deadline)} 销售截止` : ''
  }

  /** Opens the ticket that a notification tells of. */
  gotoProject(id: string) {
    requireLogin(
      () => void this.getDetailsDataFun(id),
      () => this.show(),
      () => void goToTab('app_homelist'),
    )
  }

  protected request(id: string) {
    return getProject(id)
  }

  protected override async load(id: string, options?: LoadOptions) {
    const shown = await super.load(id, options)
    // Runs after the load because it needs the id in shown. If a reload failed and the old ticket
    // is still there, the feed sees the same topic and merely renews its socket.
    this.follow()
    return shown
  }
  override onDeed(deed: string) {
    if ([submissions, recalls].some(kind => kind.idOf(deed) === this.ProjectID)) void this.reload()
  }
  /** For a user: his record may come before the ticket or after it. */
  follow() {
    // The feed's topic is built from the user's id and the ticket's, so both must be known.
    if (!this.shown || !session.isLogin) return
    this.feed.follow(this.shown.id)
    void this.checkNotified()
  }

  private async checkNotified() {
    if (onWebPage()) return
    const { userId } = session
    const reply = await getSubscriptions()
    // Another user may have logged in while the reply was on its way; the subscriptions of the
    // former one must not be shown as his.
    if (!reply.ok || userId !== session.userId) return
    // A lottery_shop subscription is enough by itself, but prize_dispatch counts only with "ruvo"
    // among its ids.
    this.isNotified = reply.info.some(
      ({ type, ids }) => type === 'lottery_shop' || (type === 'prize_dispatch' && ids.includes('ruvo')),
    )
  }

  gotoNotifications() {
    void open(
      import('@/account/settings/StoreNotifications'),
      page => page.loadData(),
      () => {
        this.show()
        // The settings page may have changed the subscriptions, so they are asked for again.
        void this.checkNotified()
      },
    )
  }

  async withdraw(from: Waiting) {
    // Held from before the question, so that the ticket withdrawn is the one that was in view at
    // the tap.
    const { shown } = this
    if (!shown) return
    clickEvent(this.event, '选择撤销')
    if ((await wantsBack()) && (await withdraw(shown.id, from, this.withdrawing))) await this.reload()
  }

  gotoLottDetail() {
    const { shown } = this
    if (!shown) return
    clickEvent(this.event, '进入状态详情')
    // TicketProgress needs this to decide whether a waiting ticket can still be taken back.
    const { isOnSale } = shown.ticket
    void open(import('./TicketProgress'), page => page.getData(shown.id, isOnSale))
  }

  /** Sends the ticket to a friend; from then on others may see it. */
  async share() {
    const { shown } = this
    const target = await showSocialSharePanel(shareEntries(['weixin', 'qq']))
    // One share at a time: a second choice is dropped while the first is still opening its ticket.
    if (!shown || !target || this.sharing.isLoading) return
    const app = target === 'qq' ? 'QQ' : 'weixin'
    clickEvent(this.event, `打开${appName(app)}方案分享`)
    void warnIfMissing(app)
    // The ticket is opened to others before the card goes out, and if that fails nothing is
    // shared; otherwise the friend could get a card for a ticket he may not see.
    const reply = await this.sharing.load(openProject(shown.id))
    if (!reply?.ok) return
    shareToSocialFun({ ...shareCard(shown.ticket), platform: target as ShareTarget })
  }

  /** The complaint that the user has made about this ticket, or a new one. */
  async gotoFeedBack() {
    const { shown } = this
    if (!shown || this.complaining.isLoading) return
    clickEvent(this.event, '点击投诉')
    const reply = await this.complaining.load(getComplaint(shown.id))
    // A failed request must not pass for "no complaint yet", which is an ok reply with an empty
    // id; it would lead to the form for a new one.
    if (!reply?.ok) return
    const complaint = reply.info
    if (complaint)
      void open(import('@/account/feedback/ThreadPage'), page => page.getFeedBackDetailsData(complaint))
    else void open(import('@/account/feedback/FeedbackForm'), page => page.setData(2, { pid: shown.id }))
  }
  gotoStoreComment() {
    clickEvent(this.event, '点击评价')
    const { store } = this
    if (store) void open(import('@/stores/RateStore'), page => page.setData(store.id))
  }
  gotoStore() {
    clickEvent(this.event, '点击详情')
    const { store } = this
    if (store) void open(import('@/stores/StoreDetails'), page => page.getDetailsDataFun(store.id))
  }
  contact(way: Contact) {
    clickEvent(this.event, way.event)
    void contact(way)
  }

  gotoOwner() {
    const { author } = this.ticket ?? {}
    if (author) void openUser(author.name, author.id)
  }
  openAd() {
    clickEvent(this.event, '点击广告')
    if (this.shown?.ad) gotoWebView(this.shown.ad.link)
  }
}

/** The shell shares without saying what came of it, so a missing app is looked for beside it. */
async function warnIfMissing(app: OutsideApp) {
  // Without a shell there is nothing to ask about installed apps, so no warning is given.
  if (hasShell() && !(await isInstalled(app))) void alert(`您需要安装${appName(app)}才能分享`)
}

const page = new TicketDetails()
// Catches a ticket that was loaded before the login: its own call to follow returned early, and no
// other load need come.
onSessionStart(() => page.follow())
export default publishPage('ProjectDetailsController', page, TicketDetailsView)
