import { markRaw } from 'vue'
import { leaveAccount } from '@/account/me'
import { toRecords } from '@/lotteries/leads'
import type { Profile } from '../api'
import { Feed } from '../Feed'
import type { FeedKind } from '../feeds'
import { PostActions } from '@/posts/PostActions'
import { getPurchases } from '@/products/api'
import { openAd } from '@/shell/ads/ads'
import { getAds, type Ad } from '@/shell/session/api'
import { Global } from '@/shell/Global'
import { Loader } from '@/shell/requests/Loader'
import { getMsgNum } from '@/shell/session/unread'
import { clickEvent, ggLog } from '@/shell/statistics'
import { onSessionEnd, onSessionStart, session } from '@/shell/session/session'
import { publishTab, Tab } from '@/shell/pages/Tab'
import { viewport } from '@/shell/pages/viewport'
import { toTools } from '@/home/links'
import { getOwnProfile } from './api'
import { Bought } from './Bought'
import { articles, bought, everything, notes, tickets } from './feeds'
import { countMe } from './links'
import { chinaTime } from '@/ui/clock'
import MeTabView from './MeTab.vue'

const thisMonth = () => chinaTime().getMonth() + 1

/** The "me" tab: who the user is to the others, what he has, and what he has published. */
export class MeTab extends Tab {
  readonly loading = new Loader({ refusal: 'none' })
  readonly asking = new Loader({ refusal: 'tip', silence: '网络异常，请重试' })
  profile: Profile | undefined
  ad: Ad | undefined

  private lists = this.makeLists()
  /** The feed in front. */
  index = 0
  readonly actions = markRaw(
    new PostActions({
      event: 'wodezhanghu',
      owner: () => session.userInfo?.name,
      reload: () => this.lists.everything.list.refresh(),
    }),
  )

  /** The one whose tickets a button leads to. */
  month = thisMonth()

  /** Scrolls the page to its top; false when it is there already. */
  toTop: () => boolean = () => false

  private makeLists() {
    const owner = () => session.userId
    const reload = () => this.refresh()
    const make = (kind: FeedKind) => new Feed(kind, owner, reload)
    return markRaw({
      everything: make(everything),
      bought: new Bought(bought, owner, reload),
      tickets: make(tickets),
      notes: make(notes),
      articles: make(articles),
    })
  }

  // ---- what is shown ----

  /** The reduced modes of the app have neither tools nor money. */
  get isPlain() {
    return Global.globalIsHide || Global.globalIsFastTheme
  }
  get hasTools() {
    return Global.hasStores && !this.isPlain
  }
  get hasWallet() {
    return this.hasTools && Global.hasWallet
  }
  get feeds(): readonly Feed[] {
    const { everything, bought, tickets, notes, articles } = this.lists
    if (Global.globalIsHide) return [everything, bought, notes, articles]
    return Global.globalIsFastTheme ? [everything] : [everything, bought, tickets, notes, articles]
  }
  get feed() {
    return this.feeds[this.index] ?? this.lists.everything
  }
  /** Those notes that only the user himself can see are marked among his notes. */
  get showsNotes() {
    return this.feed === this.lists.notes
  }
  /** What others buy, in place of what the user has bought. */
  get popular() {
    return this.feed === this.lists.bought ? this.lists.bought.popular : undefined
  }

  // ---- loading ----

  /** The user has come to the tab, from wherever. What he finds there is what he has left. */
  override visit() {
    this.month = thisMonth()
    if (!session.isLogin) return
    ggLog('wodezhanghu')
    countMe()
    void getMsgNum()
    if (!this.loading.hasLoaded) this.getInitData()
  }
  /** Another month may have begun. */
  override wake() {
    this.month = thisMonth()
  }
  override getInitData() {
    if (!session.isLogin || this.loading.isLoading) return
    void this.getUserData()
    void this.feed.reload()
  }
  override getDoubleData() {
    if (this.toTop()) return
    void this.refresh()
    void this.feed.reload()
  }

  /** All but the feeds. */
  private refresh() {
    void getMsgNum()
    return this.getUserData()
  }
  private async getUserData() {
    void this.loadAd()
    const reply = await this.loading.load(getOwnProfile(), { busy: this.profile ? 'none' : 'bar' })
    if (!reply?.ok) return
    if (reply.info) this.profile = reply.info
    // The servers no longer know him.
    else leaveAccount()
  }
  private async loadAd() {
    const reply = await getAds({ position: 'member' })
    if (reply.ok) this.ad = reply.info[0]
  }

  // ---- the feeds ----

  select(index: number) {
    this.index = index
    countMe(`点击${this.feed.kind.title}标签`)
    this.feed.enter()
  }
  async filter() {
    const choice = await this.feed.filter()
    if (choice) countMe(choice.event)
  }

  // ---- tools ----

  toSaved() {
    countMe('投注记录')
    countMe('点击投注')
    toRecords()
  }
  /** The data products, on those that the user has bought if there are any. */
  async toTools() {
    clickEvent('gerenzhanghu', '我的工具')
    const reply = await this.asking.load(getPurchases())
    if (reply?.ok) void toTools(reply.info.bought.length ? 'goodstzjc_woyi' : undefined)
  }
  toGames() {
    countMe('点击游戏入口')
    if (this.ad) openAd(this.ad)
  }

  /** Nothing stays of a user who has gone. */
  forget() {
    this.resetDefault()
    this.lists = this.makeLists()
  }
}

const tab = new MeTab()
onSessionEnd(() => tab.forget())
// Whoever takes another one's place here sees his own.
onSessionStart(() => viewport.place === 'app_myaccount' && tab.getInitData())
export default publishTab('MyAccountController', tab, MeTabView)
