import { markRaw } from 'vue'
import { openGDTAdv } from '@/shell/ads/ads'
import { Global } from '@/shell/Global'
import { busy, Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { getMsgNum } from '@/shell/session/unread'
import { open } from '@/shell/pages/open'
import { ggLog } from '@/shell/statistics'
import { onSessionEnd, session } from '@/shell/session/session'
import { LONG, publishTab, Tab } from '@/shell/pages/Tab'
import { viewport } from '@/shell/pages/viewport'
import { getBanners, getHomeConfig, getRecommendations, type Banner, type HomeConfig } from './api'
import { toSlide } from './banners'
import { countHome } from './links'
import { forgetLook, keepLook, recallLook, type Look } from './look'
import { toBlocks, type Mode } from './sections'
import HomeTabView from './HomeTab.vue'

/** The place of the home page's full-screen advertisement. */
const INTERSTITIAL = 402

/** The home tab: what is on today, and the way to every lottery. */
export class HomeTab extends Tab {
  readonly config = new Loader({ refusal: 'none', silence: '' })
  readonly banners = new Loader(quiet)
  readonly recommendations = new Loader(quiet)

  private look = markRaw<Look>({})
  /** When the servers told it last. */
  private toldAt = 0
  /** Banners whose own contents have been asked for: once in a run. */
  private readonly refreshed = new Set<string>()

  /** What is typed into the search field, and whether the page is under the search. */
  word = ''
  isSearching = false

  /** Scrolls the page to its top; false when it is there already. */
  toTop: () => boolean = () => false

  // ---- what is shown ----

  get mode(): Mode {
    return { hasStores: this.look.config?.hasStores ?? false, isReduced: Global.globalIsHide }
  }
  /** Nothing is known yet of whether there is a grid. */
  get awaitsGrid() {
    return !this.look.config && !this.config.hasFailed
  }
  get storeNotice() {
    return this.look.config?.notice ?? ''
  }
  get lotteries() {
    return this.look.config?.lotteries ?? []
  }
  get hot() {
    return this.look.hot
  }
  get shownBanners() {
    return this.look.banners ?? []
  }
  get awaitsBanners() {
    return !this.look.banners && !this.banners.hasFailed
  }
  get notices() {
    return this.look.recommendations?.notices ?? []
  }
  get blocks() {
    return toBlocks(this.look.recommendations?.sections ?? [], this.mode)
  }
  get awaitsBlocks() {
    return !this.look.recommendations && !this.recommendations.hasFailed
  }

  /** The servers had nothing to say, now or before. */
  get isEmpty() {
    return !this.awaitsGrid && !this.awaitsBlocks && !this.look.config && !this.look.recommendations
  }

  // ---- loading ----

  override getInitData() {
    if (!this.config.hasLoaded && !this.config.isLoading) void this.reload()
  }

  override getDoubleData() {
    if (!this.toTop()) void this.reload()
  }

  /** Asks for everything anew; done when the server's switches are there. */
  reload(isPulled = false) {
    void this.getTopData()
    void this.getHomeTopData()
    return this.getIndexData(isPulled)
  }

  /** The lotteries on sale, and the switches that the whole app reads. */
  async getIndexData(isPulled = false) {
    const { place } = viewport
    void openGDTAdv(INTERSTITIAL)
    const reply = await this.loadConfig(busy(isPulled))
    if (reply?.ok === false && reply.code === undefined && viewport.place === place)
      void open(import('@/help/HelpPage'), page => page.setData('netless'))
  }
  private async loadConfig(options: LoadOptions) {
    void getMsgNum()
    const asking = this.config.load(getHomeConfig(), options)
    if (!this.look.config) Global.awaited = asking
    const reply = await asking
    // A newer one may be on its way.
    if (Global.awaited === asking) Global.awaited = undefined
    if (!reply?.ok) return reply
    this.keep({ config: reply.info })
    this.toldAt = Date.now()
    return reply
  }

  /** What has stood here for long is renewed. */
  override wake() {
    if (this.config.hasLoaded && Date.now() - this.toldAt >= LONG) this.renew()
  }
  /** Brings everything up to date where it stands. Without an answer it stays, and nobody need know. */
  renew() {
    void this.getTopData()
    void this.getHomeTopData()
    void this.loadConfig(quiet)
  }

  async getTopData() {
    if (Global.globalIsHide) return
    const reply = await this.banners.load(getBanners())
    if (!reply?.ok) return
    const { banners, hot } = reply.info
    this.keep({ banners: banners.length ? banners : this.shownBanners, ...(hot && { hot }) })
  }

  /** Brings a banner that comes into sight up to date. */
  async refreshBanner(type: string) {
    if (this.refreshed.has(type)) return
    this.refreshed.add(type)
    const { access_token } = session
    const reply = await getBanners(type)
    const { banners } = this.look
    if (!reply.ok || access_token !== session.access_token) this.refreshed.delete(type)
    else if (banners) {
      const newest = reply.info.banners.find(banner => banner.type === type && toSlide(banner))
      this.keep({
        banners: banners.map(banner => (newest?.type === banner.type ? newest : banner)),
        hot: reply.info.hot ?? this.look.hot,
      })
    }
  }

  async getHomeTopData() {
    const reply = await this.recommendations.load(getRecommendations())
    if (reply?.ok) this.keep({ recommendations: reply.info })
  }

  // ---- the search ----

  closeSearch() {
    this.word = ''
    this.isSearching = false
  }

  search(text = this.word) {
    const word = text.trim()
    if (!word) return
    this.closeSearch()
    void open(import('./search/SearchPage'), page => page.setData(word))
  }

  /** Shows what the servers say, now or at the last start; the switches go with the page that they came with. */
  take(news: Look) {
    this.look = markRaw({ ...this.look, ...news })
    if (news.config) setSwitches(news.config)
  }
  private keep(news: Look) {
    this.take(news)
    keepLook(this.look)
  }

  /** What a user has bet, told among the banners, is nobody else's business once he has gone. */
  forgetBets() {
    const { banners } = this.look
    const forget = (banner: Banner) => ({ ...banner, bets: undefined, hasNoBets: false })
    if (banners) this.look = markRaw({ ...this.look, banners: banners.map(forget) })
    forgetLook()
    // The answer that is under way would bring them back.
    if (this.banners.isLoading) void this.getTopData()
  }

  /** The user has come to the page, from wherever. */
  override visit() {
    ggLog('home')
    countHome()
    void getMsgNum()
    // Another page or tab may have been in front when the app woke.
    this.wake()
  }
}

function setSwitches({ scoreList, sharePrize, hasStores, storeSite, partner, isFastScroll }: HomeConfig) {
  Global.LiveScoreTab = scoreList
  Global.sharePrize = sharePrize
  Global.partner = partner
  Global.isFastScroll = isFastScroll
  Global.RUVO_STATUS = hasStores ? 'Y' : 'N'
  if (storeSite) Global.RUVO_URL = storeSite
}

const tab = new HomeTab()
// Until the servers have answered, the page is what it was last time.
tab.take(recallLook())
onSessionEnd(() => {
  // It shows what he has searched for.
  tab.closeSearch()
  tab.forgetBets()
})
export default publishTab('HomeListController', tab, HomeTabView)
