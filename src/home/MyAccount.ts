import { markRaw } from 'vue'
import { leaveAccount } from '@/account/me'
import { toRecords } from '@/betting/leads'
import { PostActions } from '@/circle/PostActions'
import { openAd } from '@/shell/ads'
import { getAds, type Ad } from '@/shell/api'
import { Global } from '@/shell/Global'
import { Loader } from '@/shell/Loader'
import { getMsgNum } from '@/shell/messages'
import { clickEvent, ggLog } from '@/shell/records'
import { onSessionEnd } from '@/shell/session'
import { showButtomPopPanel } from '@/shell/sheets'
import { publishTab, Tab } from '@/shell/Tab'
import { getBalance, type Balance } from '@/wallet/api'
import { toTools } from './links'
import { getProfile, getPurchases, type League, type Profile } from './me/api'
import { Feed } from './me/Feed'
import { everything, feeds, tickets } from './me/feeds'
import { count } from './me/links'
import MyAccountView from './MyAccount.vue'

/** The "me" tab: who the user is to the others, what he has, and what he has published. */
export class MyAccount extends Tab {
  readonly loading = new Loader({ refusal: 'none' })
  readonly counting = new Loader({ busy: 'none', refusal: 'none' })
  readonly asking = new Loader({ refusal: 'tip', silence: '网络异常，请重试' })
  profile: Profile | undefined
  balance: Balance | undefined
  ad: Ad | undefined

  private readonly feeds = markRaw(feeds.map(kind => new Feed(kind, () => this.getUserData())))
  /** The feed in front. */
  index = 0
  readonly actions = markRaw(new PostActions({ event: 'wodezhanghu', reload: () => this.feeds[0]?.reload() }))

  /** Scrolls the page to its top; false when it is there already. */
  toTop: () => boolean = () => false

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
  get shownFeeds() {
    if (Global.globalIsHide) return this.feeds.filter(({ kind }) => kind !== tickets)
    return Global.globalIsFastTheme ? this.feeds.filter(({ kind }) => kind === everything) : this.feeds
  }
  get feed() {
    return this.shownFeeds[this.index]
  }
  get league(): League | undefined {
    const league = this.profile?.strongLeague
    return league && 'name' in league ? league : undefined
  }

  // ---- loading ----

  /** The user has come to the tab, from wherever. */
  visit() {
    ggLog('wodezhanghu')
    count()
    void this.getUserData()
    if (this.feed?.state === 'idle') void this.feed.reload()
  }
  override getInitData() {
    if (this.feed?.state !== 'loading') void this.feed?.reload()
  }
  override getDoubleData() {
    if (this.toTop()) return
    void this.getUserData()
    void this.feed?.reload()
  }

  /** All but the feeds. */
  async getUserData() {
    void getMsgNum()
    void this.loadBalance()
    void this.loadAd()
    const reply = await this.loading.load(getProfile(), { busy: this.profile ? 'none' : 'bar' })
    if (!reply?.ok) return
    if (reply.info) this.profile = reply.info
    // The servers no longer know him.
    else leaveAccount()
  }
  private async loadBalance() {
    const reply = await this.counting.load(getBalance())
    if (reply?.ok) this.balance = reply.info
  }
  private async loadAd() {
    const reply = await getAds({ position: 'member' })
    if (reply.ok) this.ad = [reply.info].flat()[0]
  }

  // ---- the feeds ----

  select(index: number) {
    this.index = index
    const { feed } = this
    if (!feed) return
    count(`点击${feed.kind.title}标签`)
    if (feed.state === 'idle') void feed.reload()
  }

  /** Lets the user choose a part of the feed in front. */
  async filter() {
    const { feed } = this
    const choices = feed?.kind.choices
    if (!choices || !Global.hasPartners) return
    const entries = choices.map(({ id, text }) => ({ itemId: id, text, isChosen: id === feed.choice?.id }))
    const chosen = await showButtomPopPanel(entries)
    const choice = choices.find(({ id }) => id === chosen)
    if (!choice) return
    count(choice.event)
    void feed.choose(choice)
  }

  // ---- tools ----

  toSaved() {
    count('投注记录')
    count('点击投注')
    void toRecords()
  }
  /** The data products, on those that the user has bought if there are any. */
  async toTools() {
    clickEvent('gerenzhanghu', '我的工具')
    const reply = await this.asking.load(getPurchases())
    if (reply?.ok) void toTools(reply.info.list?.length ? 'goodstzjc_woyi' : undefined)
  }
  toGames() {
    count('点击游戏入口')
    if (this.ad) openAd(this.ad)
  }

  /** Nothing stays of a user who has gone. */
  forget() {
    this.resetDefault()
    for (const feed of this.feeds) feed.reset()
  }
}

const tab = new MyAccount()
onSessionEnd(() => tab.forget())
export default publishTab('MyAccountController', tab, MyAccountView)
