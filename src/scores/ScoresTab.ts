import { liveLotteries, type LiveLottery } from '@/lotteries/lotteries'
import { openMessages } from '@/posts/links'
import { Global } from '@/shell/Global'
import { goToTab } from '@/shell/pages/Main'
import { getMsgNum } from '@/shell/session/unread'
import { clickEvent, ggLog } from '@/shell/statistics'
import { publishTab, Tab } from '@/shell/pages/Tab'
import { viewport } from '@/shell/pages/viewport'
import { Library } from './Library'
import { countLive, LiveList } from './LiveList'
import ScoresTabView from './ScoresTab.vue'
import { lotteries } from './lotteries'

const ID = 'app_livescore'

/** The live scores of all lotteries, and before them the library of leagues. */
export class ScoresTab extends Tab {
  readonly library = new Library()
  private readonly lists: readonly LiveList[] = lotteries.map(
    lottery => new LiveList(lottery, () => viewport.place === ID && this.list?.lottery === lottery),
  )
  /** None until the tab has been entered. */
  private chosen: number | undefined

  /** In its reduced modes the app has no more than Jingcai. */
  get isPlain() {
    return Global.globalIsHide || Global.globalIsFastTheme
  }
  get shownLists() {
    return this.isPlain ? this.lists.filter(({ lottery }) => lottery.plainTab) : this.lists
  }
  get names() {
    return [
      '赛库',
      ...this.shownLists.map(({ lottery }) => (this.isPlain && lottery.plainTab) || lottery.tab),
    ]
  }
  /** What is in front: the library, which is 0, or one of the lists. */
  get index() {
    return this.chosen ?? (String(Global.LiveScoreTab) === '0' ? 0 : this.placeOf())
  }
  get list(): LiveList | undefined {
    return this.shownLists[this.index - 1]
  }

  getInitData() {
    this.select(this.index)
  }
  getDoubleData() {
    this.list?.again()
  }

  /** Called by the shell. */
  switchByIdx(index: number) {
    this.turnTo((['leagues', ...liveLotteries] as const)[index])
    return goToTab(ID)
  }
  turnTo(list?: LiveLottery | 'leagues') {
    this.select(this.placeOf(list))
  }
  /** Where a lottery isn't shown, the first one stands in for it. */
  private placeOf(list: LiveLottery | 'leagues' = 'SportteryWDL') {
    if (list === 'leagues') return 0
    const at = this.shownLists.findIndex(({ lottery }) => lottery.type === list)
    return Math.max(at, 0) + 1
  }

  select(index: number) {
    this.closeMenu()
    if (index !== this.chosen) countLive(`点击${this.lists[index - 1]?.lottery.tab ?? '赛库'}`)
    this.chosen = index
    const pane = this.list ?? this.library
    pane.enter()
  }

  /** The user has come to the tab, from wherever. */
  override visit() {
    this.closeMenu()
    void getMsgNum()
    if (this.library.takeReturn()) return clickEvent('saiku')
    ggLog('bifenzhibo')
    countLive()
  }

  openMessages() {
    countLive('点击消息')
    openMessages()
  }

  private closeMenu() {
    if (this.list) this.list.showsMenu = false
  }
}

export default publishTab('LiveScoreController', new ScoresTab(), ScoresTabView)
