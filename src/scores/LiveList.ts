import { markRaw } from 'vue'
import { toDraw } from '@/lotteries/leads'
import { lotteryEntry } from '@/lotteries/entries'
import { openGDTAdv } from '@/shell/ads/ads'
import { config } from '@/shell/config'
import { busy, type LoadOptions } from '@/shell/requests/Loader'
import { MainController } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { onSessionEnd, onSessionStart, session } from '@/shell/session/session'
import { getLive, getTicketCount, type LiveInfo } from './api'
import type { ScoreLottery } from './lotteries'
import { MatchList } from './MatchList'
import type { ScoreMatch } from './match'

/** Counts a tap on the live scores. */
export const countLive = (label = '') => clickEvent('bifenzhibo', label)

/** The matches of a lottery that are on today, with what leads on from them. */
export class LiveList extends MatchList {
  /** What the servers say beside the matches. */
  info: LiveInfo | undefined
  /** How often it was loaded: each time the advertisement over it is asked for anew. */
  loads = 0
  /** The user's own tickets that are being played. */
  ticketCount = 0

  showsMenu = false
  showsFilter = false
  /** What is ticked in the filter; it counts once it is confirmed. */
  ticked: readonly string[] = []

  constructor(
    lottery: ScoreLottery,
    private readonly isInFront: () => boolean,
  ) {
    super(lottery)
    onSessionStart(() => void (this.matches && this.countTickets()))
    onSessionEnd(() => (this.ticketCount = 0))
  }

  async load(isPulled = false) {
    void openGDTAdv(this.lottery.interstitial, () => this.isInFront())
    this.loads++
    if (!(await this.refresh(busy(isPulled)))) return
    this.leagues = []
    this.ticked = []
    this.begin()
    void this.follows.restore()
    void this.countTickets()
  }

  protected async refresh(options: LoadOptions) {
    const { scores, type } = this.lottery
    const reply = await this.loader.load(getLive(scores, type), options)
    if (!reply?.ok) return false
    this.info = markRaw(reply.info)
    this.take(reply.info)
    const isListed = (league: string) => this.leagueCounts.has(league)
    this.leagues = this.leagues.filter(isListed)
    this.ticked = this.ticked.filter(isListed)
    return true
  }

  /** A tap on the tab that is open: to the current matches or, being there, for news. */
  again() {
    if (this.leagues.length === 0 && this.toCurrent()) return
    MainController.hop('app_livescore')
    void this.load()
  }

  private async countTickets() {
    if (!session.isLogin) return
    const { userId } = session
    const reply = await getTicketCount(this.lottery.tickets)
    if (reply.code === undefined || userId !== session.userId) return
    this.ticketCount = reply.ok ? reply.info : 0
  }

  // ---- the filter ----

  /** Every league of the list and how many matches it has. */
  get leagueCounts() {
    const counts = new Map<string, number>()
    for (const { league } of this.matches ?? []) counts.set(league, (counts.get(league) ?? 0) + 1)
    return counts
  }
  /** Leaves only the ticked leagues in sight; without any, all of them. */
  narrow() {
    this.showsFilter = false
    this.leagues = this.ticked
    this.begin()
  }

  // ---- what can be done with a match ----

  isFollowed({ id }: ScoreMatch) {
    return this.follows.ids.has(id)
  }
  async star(match: ScoreMatch) {
    const isFollowed = this.isFollowed(match)
    countLive(`点击${isFollowed ? '取消' : ''}关注${this.lottery.name}比赛`)
    await this.follows.follow(match.id, !isFollowed)
  }
  /** Whoever follows the match learns of it wherever he is in the app. */
  protected override cheer(match: ScoreMatch) {
    if (this.isFollowed(match)) MainController.hop('app_livescore')
  }

  override openMatch(match: ScoreMatch) {
    countLive(`点击${this.lottery.name}比赛比分球队名`)
    super.openMatch(match)
  }
  override readStory() {
    countLive('查看进球事件')
  }
  protected animation(id: string) {
    countLive(`点击${this.lottery.name}动画直播`)
    return `${config.MobileSite}/match/donghua.php?MatchID=${id}&source=app`
  }

  // ---- where else the list leads ----

  openLeague({ leagueId, league }: ScoreMatch) {
    countLive(`点击${this.lottery.name}联赛名`)
    void open(import('@/leagues/FootballLeague'), page => page.setData(league, leagueId))
  }
  openResults() {
    countLive(`查看${this.lottery.name}开奖`)
    void toDraw(this.lottery.results, this.info?.resultsOf ?? '')
  }
  openFilter() {
    this.leave('比赛筛选')
    this.showsFilter = true
  }
  openFollowed() {
    this.leave('关注比赛')
    void open(import('./FollowedMatches'), page => page.turnTo(this.lottery.type))
  }
  openBetting() {
    const { text, counted = text, lottery } = this.lottery.betting
    this.leave(counted)
    lotteryEntry(lottery)?.open()
  }
  /** Closes the menu behind one of its entries. */
  private leave(entry: string) {
    this.showsMenu = false
    countLive(`点击${this.lottery.name}${entry}`)
  }
}
