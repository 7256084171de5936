import { markRaw } from 'vue'
import { quiet } from '@/shell/requests/Loader'
import { getMsgNum, news } from '@/shell/session/unread'
import { openToWrite } from '@/shell/pages/openToWrite'
import { clickEvent, ggLog } from '@/shell/statistics'
import { onSessionEnd, onSessionStart, requireMobile } from '@/shell/session/session'
import { publishTab, Tab } from '@/shell/pages/Tab'
import { viewport } from '@/shell/pages/viewport'
import { hasEditor, openRichEditor } from '../editor'
import { bounties, newest, recommended } from './FirstPosts'
import { liveGroup } from '@/groups/GroupsTab'
import CircleTabView from './CircleTab.vue'
import { liveFollow } from './FollowedFeed'
import { openMessages } from '../links'
import { liveUser } from './ExpertBoards'
import type { Timeline } from './Timeline'

const asides = { users: liveUser, groups: liveGroup }

const FOLLOWED = 0
const RECOMMENDED = 1

/** What coming back from a page to some of its places is counted as: the visit, and the event. */
const RETURNS: Readonly<Record<string, readonly [visit: string, event: string]>> = {
  followed: ['tomviquan', 'caiyouquan'],
  users: ['tomviquan', 'tomviquan'],
  groups: ['xiaozushouye', 'xiaozushouye'],
}

/** The circle tab: four timelines side by side, and the boards of users worth following. */
export class CircleTab extends Tab {
  readonly timelines = markRaw([liveFollow, recommended, newest, bounties])
  /** The timeline in front. */
  index = RECOMMENDED
  /** What stands in place of the timelines: the boards of users, or the groups. */
  aside: keyof typeof asides | undefined

  get tabs() {
    const names = ['彩友圈', '推荐', '最新', '悬赏']
    return names.map((text, at) => ({ text, badge: at === FOLLOWED && news.hasPosts }))
  }
  get timeline() {
    return this.timelines[this.index] ?? liveFollow
  }

  override visit(isReturn: boolean) {
    void getMsgNum()
    news.marksCircle = false
    const place = this.aside ?? (this.index === FOLLOWED ? 'followed' : '')
    const counted = isReturn ? RETURNS[place] : (['caiyouquan', 'caiyouquan'] as const)
    if (!counted) return
    ggLog(counted[0])
    clickEvent(counted[1])
  }
  override getInitData() {
    // The first visit is one to the list that it opens with.
    if (!this.aside && this.timeline.list.state === 'idle') this.count(`点击${this.tabs[this.index]?.text}`)
    this.load()
  }
  override wake() {
    this.load()
  }
  override getDoubleData() {
    if (this.aside) asides[this.aside].toTop()
    else this.timeline.again()
  }

  /** A tap on the timeline in front: what others have posted meanwhile is what the user wants to see. */
  again() {
    if (this.timeline !== liveFollow) return this.timeline.again()
    this.count('点击彩友圈')
    liveFollow.toTop()
    void liveFollow.renew()
  }
  select(index: number) {
    this.index = index
    this.aside = undefined
    this.count(`点击${this.tabs[index]?.text}`)
    this.timeline.initPage()
  }
  showUsers() {
    this.aside = 'users'
    this.count('点击Tomvi榜')
    liveUser.initPage()
  }
  showGroups() {
    this.aside = 'groups'
    this.count('点击小组')
    liveGroup.initPage()
  }
  showMessages() {
    this.count('点击消息')
    openMessages()
  }

  /** Starts a talk; where the shell has no editor for it, the user writes a short post. */
  publish() {
    if (hasEditor()) return openRichEditor(this.timeline.alias)
    const write = () =>
      openToWrite(import('../compose/TicketForm'), page =>
        page.setData(undefined, {
          listed: hasWaited => (hasWaited ? this.showOwnPost() : liveFollow.list.refresh()),
        }),
      )
    requireMobile(() => void write())
  }
  private showOwnPost() {
    this.select(FOLLOWED)
    void liveFollow.richEditorPublishSuccess()
  }

  /** Nothing stays that was loaded for somebody else, but for the timeline `kept`. */
  forget(kept?: Timeline) {
    for (const timeline of this.timelines) if (timeline !== kept) timeline.resetDefault()
    for (const aside of Object.values(asides)) aside.resetDefault()
    if (viewport.tab === 'app_livecircle') this.load()
  }

  private load() {
    if (this.aside) asides[this.aside].initPage()
    else this.timeline.initPage()
  }
  private count(label: string) {
    clickEvent('caiyouquan', label)
  }
}

const tab = new CircleTab()
// Who logs in while he reads goes on where he was.
onSessionStart(() => {
  tab.forget(tab.timeline)
  void tab.timeline.list.refresh(quiet)
})
onSessionEnd(() => tab.forget())
export default publishTab('LiveCircleController', tab, CircleTabView)
