import type { FollowKind } from '@/people/api'
import { openFollows, openUser, report } from '@/posts/links'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { Controller } from '@/shell/pages/Controller'
import { open } from '@/shell/pages/open'
import { openToWrite } from '@/shell/pages/openToWrite'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { applyToGroup, getGroup, getMembers, leaveGroup, type GroupInfo, type Member } from './api'
import { GroupFeed } from './GroupFeed'
import { refreshMyGroups } from './myGroups'
import { shareGroup } from './share'
import { asMember, belongs } from './standing'

const MEMBERS_SIZE = 15
const MEMBERS = 1

/** A group as its page shows it, and what the user may do there. Another group is another one of these. */
export class ShownGroup extends Controller {
  readonly key = Symbol('group')
  /** What taps are counted under. */
  readonly event = 'xiaozuxiangqing'
  info: GroupInfo | undefined
  /** The tab in front: what is posted, or who belongs to it. */
  tab = 0
  /** All about the group shows above the tabs, not only its name. */
  isUnfolded = false
  /** Members may have been let in or removed since they were loaded. */
  private isOld = false
  readonly loading = new Loader()
  readonly acting = new Loader()
  readonly feed: GroupFeed = new GroupFeed(this)
  readonly members = new PagedList<Member>({
    size: MEMBERS_SIZE,
    fetch: page => getMembers(this.id, page, MEMBERS_SIZE),
    refusal: 'none',
  })

  constructor(readonly id: string) {
    super()
  }

  begin() {
    this.feed.reset()
    this.select(0)
    return this.load()
  }
  private async load(options?: LoadOptions) {
    const reply = await this.loading.load(getGroup(this.id), options)
    if (!reply?.ok) return
    const was = this.info?.role
    this.info = reply.info
    // What the user has folded himself stays so.
    if (was !== reply.info.role) this.unfold(!belongs(reply.info))
  }
  /** The user may have another role here: he has joined or left, or logged in. What he reads stays where it is. */
  refresh() {
    void this.load()
    void this.feed.refresh(quiet)
    this.reloadMembers()
  }
  /** The user is back from somewhere else. */
  renew() {
    void this.load(quiet)
    if (this.isOld) this.reloadMembers()
    this.isOld = false
  }
  private reloadMembers() {
    this.members.reset()
    if (this.tab === MEMBERS) void this.members.reload()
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
    if (this.info) void shareGroup(this.info, this.event)
  }
  join() {
    this.count('点击申请加入')
    asMember(() => void this.apply())
  }
  private async apply() {
    if (this.acting.isLoading) return
    const reply = await this.acting.load(applyToGroup(this.id))
    if (reply?.ok) this.change({ role: 'applicant' }, '申请成功，请等待审核\n加入小组可参与小组互动')
    // He may have applied unheard, or belong there already.
    else void this.load(quiet)
  }
  async complain() {
    this.count('点击右上角投诉')
    const chosen = await showButtomPopPanel([{ itemId: 'report', text: '投诉' }])
    const entity_user = this.info?.leader.name ?? ''
    if (chosen) report({ entity_type: 'group', entity_id: this.id, entity_user })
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
    const { id } = this
    const name = this.info?.name ?? ''
    const listed = (hasWaited: boolean) => (hasWaited ? this.feed.reload() : this.feed.refresh())
    asMember(
      () =>
        void openToWrite(import('@/posts/compose/TicketForm'), page =>
          page.setData({ id, name }, { listed }),
        ),
    )
  }
  async leave() {
    this.count('点击退出小组')
    const isSure = await agrees('你确定要这样做吗？', { yes: '确定' })
    this.count(isSure ? '点击退出小组确认按钮' : '点击退出小组取消按钮')
    if (!isSure) return
    const reply = await this.acting.load(leaveGroup(this.id))
    if (!reply) return
    this.refresh()
    refreshMyGroups()
  }

  // ---- what those who lead can do ----

  edit() {
    this.count('组长身份点击修改简介')
    const changed = (digest: string) => this.change({ digest }, '小组简介提交成功')
    asMember(() => void open(import('./GroupForm'), page => page.setData(this.info, changed)))
  }
  changeLogo() {
    this.count('点击小组头像')
    const changed = (logo: string) => this.change({ logo }, '更换头像成功')
    void open(import('./GroupPictures'), page => page.setData(this.id, changed))
  }
  private change(change: Partial<GroupInfo>, notice: string) {
    if (this.info) this.info = { ...this.info, ...change }
    refreshMyGroups()
    tip(notice)
  }
  /** 1 the members, 2 those who have applied. */
  administer(mode: 1 | 2) {
    this.count(mode === 1 ? '点击成员管理' : '点击成员审核')
    if (mode === 2 && this.info) this.info = { ...this.info, waiting: 0 }
    this.isOld = true
    void open(import('./GroupMembers'), page => page.setData(mode, this.id))
  }

  count(label: string) {
    clickEvent(this.event, label)
  }
}
