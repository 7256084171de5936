import type { Numeric } from '@/shell/requests/values'
import { Loader } from '@/shell/requests/Loader'
import { confirm_OKCANCEL, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { onSessionStart } from '@/shell/session/session'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { SlotPage } from '@/shell/pages/SlotPage'
import { openFollows, openUser, report } from '@/posts/links'
import type { FollowKind } from '@/people/api'
import type { Relation } from '@/readers/author'
import { applyToGroup, getGroup, getMembers, leaveGroup, SILENCE, type GroupInfo, type Member } from './api'
import { GroupFeed } from './GroupFeed'
import { refreshMyGroups } from './myGroups'
import { shareGroup } from './share'
import GroupPageView from './GroupPage.vue'
import { asMember, belongs, isBlocked, mayPost, offersOf } from './standing'

const MEMBERS_SIZE = 15
const FEED = 0
const MEMBERS = 1

/** A group: what it posts, who belongs to it, and what the user may do there. */
export class GroupPage extends SlotPage {
  readonly pageId = 'circle_sharegroupdetail'
  readonly event = 'xiaozuxiangqing'

  id = ''
  group: GroupInfo | undefined
  /** The tab in front. */
  tab = FEED
  /** All about the group shows above the tabs, not only its name. */
  isUnfolded = false
  readonly loading = new Loader()
  readonly acting = new Loader({ silence: SILENCE })
  /** How the user stands to those whom he has followed here since. */
  readonly relations = new Map<string, Relation>()
  readonly feed: GroupFeed = new GroupFeed(this)
  readonly members = new PagedList<Member>({
    size: MEMBERS_SIZE,
    fetch: page => {
      if (page === 1) this.relations.clear()
      return getMembers(this.id, page, MEMBERS_SIZE)
    },
    refusal: 'none',
  })

  get offers() {
    return this.group ? offersOf(this.group) : []
  }
  get mayPost() {
    return this.group !== undefined && mayPost(this.group)
  }
  get isBlocked() {
    return this.group !== undefined && isBlocked(this.group)
  }

  override show() {
    super.show()
    ggLog(this.event)
  }

  getShareGroupDetailData(id: Numeric, tab = FEED) {
    this.resetDefault()
    this.id = String(id)
    this.show()
    this.select(tab)
    void this.load()
  }
  protected override remember() {
    const { id, tab } = this
    return id ? () => this.getShareGroupDetailData(id, tab) : undefined
  }

  private async load() {
    const reply = await this.loading.load(getGroup(this.id))
    if (!reply?.ok) return
    this.group = reply.info
    this.unfold(!belongs(reply.info))
  }
  /** The user has become something else here. What he reads stays where it is. */
  refresh() {
    if (!this.id) return
    void this.load()
    this.members.reset()
    if (this.tab === MEMBERS) void this.members.reload()
  }
  /** Meanwhile he may have followed somebody, or removed him. */
  override comeBack() {
    super.comeBack()
    if (this.tab === MEMBERS && this.members.state !== 'loading') void this.members.reload(true)
  }

  select(tab: number) {
    this.tab = tab
    this.count(tab === MEMBERS ? '点击成员' : '点击动态')
    const list = tab === MEMBERS ? this.members : this.feed
    if (list.state === 'idle') void list.reload()
  }
  unfold(isUnfolded: boolean) {
    this.isUnfolded = isUnfolded
    this.count(isUnfolded ? '点击右上角展开按钮' : '点击右上角收起按钮')
  }

  // ---- what anybody can do ----

  share() {
    this.count('点击分享小组')
    if (this.group) void shareGroup(this.group, this.event)
  }
  join() {
    this.count('点击申请加入')
    asMember(() => void this.apply())
  }
  private async apply() {
    if (this.acting.isLoading) return
    const reply = await this.acting.load(applyToGroup(this.id))
    if (!reply?.ok || !this.group) return
    this.group = { ...this.group, role: 'applicant' }
    tip('申请成功，请等待审核\n加入小组可参与小组互动')
  }
  async complain() {
    this.count('点击右上角投诉')
    const chosen = await showButtomPopPanel([{ itemId: 'report', text: '投诉' }])
    if (chosen)
      report({ entity_type: 'group', entity_id: this.id, entity_user: this.group?.leader.name ?? '' })
  }

  openMember({ name, id }: Member) {
    this.count('点击用户头像')
    openUser(name, id)
  }
  openFollows({ id }: Member, kind: FollowKind) {
    void openFollows(kind, id)
  }

  // ---- what members can do ----

  post() {
    this.count('点发表（蓝色按钮）')
    const { group } = this
    if (!group) return
    const audience = { id: group.id, name: group.name }
    asMember(
      () =>
        void open(import('@/posts/compose/TicketForm'), page =>
          page.setData(audience, { listed: () => void this.feed.reload() }),
        ),
    )
  }
  async leave() {
    this.count('点击退出小组')
    const isSure = await confirm_OKCANCEL('你确定要这样做吗？')
    this.count(isSure ? '点击退出小组确认按钮' : '点击退出小组取消按钮')
    if (!isSure) return
    const reply = await this.acting.load(leaveGroup(this.id))
    if (!reply || reply.code === undefined) return
    this.refresh()
    refreshMyGroups()
  }

  // ---- what those who lead can do ----

  edit() {
    this.count('组长身份点击修改简介')
    const changed = (digest: string) => this.change({ digest }, '小组简介提交成功')
    asMember(() => void open(import('./GroupForm'), page => page.setData(this.group, changed)))
  }
  changeLogo() {
    this.count('点击小组头像')
    const changed = (logo: string) => this.change({ logo }, '更换头像成功')
    void open(import('./GroupPictures'), page => page.setData(this.id, changed))
  }
  private change(change: Partial<GroupInfo>, notice: string) {
    if (this.group) this.group = { ...this.group, ...change }
    refreshMyGroups()
    tip(notice)
  }
  /** 1 the members, 2 those who have applied. */
  administer(mode: 1 | 2) {
    this.count(mode === 1 ? '点击成员管理' : '点击成员审核')
    if (mode === 2 && this.group) this.group = { ...this.group, waiting: 0 }
    void open(import('./GroupMembers'), page => page.setData(mode, this.id))
  }

  // ---- the operators have closed the group ----

  turnAway() {
    this.count('屏蔽后弹出框点击取消')
    this.goBack()
  }
  appeal() {
    this.count('屏蔽后弹出框点击申请解封')
    void open(import('@/account/feedback/FeedbackForm'), page => page.setData(1))
  }

  count(label: string) {
    clickEvent(this.event, label)
  }
}

const page = new GroupPage()
onSessionStart(() => page.refresh())
export default publishPage('ShareGroupDetailController', page, GroupPageView)
