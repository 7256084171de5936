/*
 * Keeps one list per lottery, of which `index` picks the one in front, beside the counts for the
 * tabs and the state of the reminder. Opening a lottery selects its list, which loads itself on
 * entry, while counts and reminder are read separately. When a session starts or ends, all of this
 * is dropped, and read again if the page is still open.
 */
import { liveLotteries, type LiveLottery } from '@/lotteries/lotteries'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { getSubscriptions } from '@/shell/native/push'
import { onSessionEnd, onSessionStart, requireLogin, session } from '@/shell/session/session'
import { viewport } from '@/shell/pages/viewport'
import { getFollowedCounts } from './api'
import { countFollowed, FollowList } from './FollowList'
import FollowedMatchesView from './FollowedMatches.vue'
import { followedLotteries } from './lotteries'

const none = () => 0

/** The matches that the user follows, lottery by lottery. */
export class FollowedMatches extends Page {
  readonly pageId = 'score_followscore'
  override readonly isPersonal = false
  readonly lists: readonly FollowList[] = followedLotteries.map(lottery => new FollowList(lottery))
  index = 0
  /** What the servers count; a list that has been loaded is counted itself. */
  counts: (type: LiveLottery) => number = none
  /** He is told of what happens in them. */
  isReminded = false

  constructor() {
    super()
    onSessionStart(() => this.renew())
    onSessionEnd(() => this.renew())
  }

  get list() {
    return this.lists[this.index]
  }
  countOf({ matches, follows, lottery }: FollowList) {
    // A loaded list wins over the servers' number, so unfollowing a match lowers the count at
    // once. Before that, a guest's count comes from the follows kept in the app.
    return matches?.length ?? (session.isLogin ? this.counts(lottery.type) : follows.ids.size)
  }

  override show() {
    super.show()
    countFollowed()
  }

  /** Called by the shell. */
  switchByIdx(index: number) {
    // The number is a place in `liveLotteries`, not in `lists`, so it is turned into a type first;
    // one out of range gives undefined and thus SportteryWDL.
    this.turnTo(liveLotteries[index])
  }
  turnTo(lottery: LiveLottery = 'SportteryWDL') {
    this.show()
    this.select(this.lists.findIndex(list => list.lottery.type === lottery))
    void this.readCounts()
    void this.readReminder()
  }

  select(index: number) {
    this.index = index
    // `turnTo` passes -1 for a lottery without a list; then nothing is counted or entered.
    if (!this.list) return
    countFollowed(`点击${this.list.lottery.tab}`)
    this.list.enter()
  }

  openReminders() {
    countFollowed('点击比分直播设置')
    // The reminder may have been changed in the settings, so it is read anew on return.
    const back = () => {
      this.show()
      void this.readReminder()
    }
    requireLogin(() => open(import('@/account/settings/ScoreNotifications'), page => page.loadData(), back))
  }

  override destroy() {
    this.forget()
    super.destroy()
  }

  /** Somebody else uses the page now. */
  private renew() {
    // This must come before `enter`, which loads only a list that has no matches and isn't
    // loading.
    this.forget()
    if (!viewport.pages.includes(this)) return
    this.list?.enter()
    void this.readCounts()
    void this.readReminder()
  }
  private forget() {
    for (const list of this.lists) list.reset()
    this.counts = none
    this.isReminded = false
  }

  private async readCounts() {
    if (!session.isLogin) return
    const { userId } = session
    const reply = await getFollowedCounts()
    // An answer that arrives after the user has changed belongs to somebody else and is dropped.
    if (reply.ok && userId === session.userId) this.counts = reply.info
  }
  private async readReminder() {
    if (!session.isLogin) return
    const { userId } = session
    const reply = await getSubscriptions()
    if (reply.ok && userId === session.userId)
      this.isReminded = reply.info.some(({ type }) => type === 'live_score_type')
  }
}

export default publishPage('FollowScoreController', new FollowedMatches(), FollowedMatchesView)
