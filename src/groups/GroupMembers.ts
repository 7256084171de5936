/*
 * Shows a paged list of people connected with one group and carries out decisions about them.
 * `curType` picks the title, the event and the request from `modes`, so one page and one list
 * serve two purposes. `setData` must set the type and the id before it reloads, because the list's
 * `fetch` reads both from the page. Removing and judging both end in `decide`, which sends through
 * `settle` and then brings the list up to date.
 */
import { NO_ANSWER } from '@/shell/requests/connection'
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { agrees } from '@/shell/dialogs/dialogs'
import { PagedList } from '@/shell/requests/PagedList'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import type { Reply } from '@/shell/requests/request'
import type { Numeric } from '@/ui/numeric'
import { openUser } from '@/posts/links'
import GroupMembersView from './GroupMembers.vue'
import { getApplicants, getMembers, judgeApplicant, removeMember, type Member } from './api'
import { refreshMyGroups } from './myGroups'

const SIZE = 20

/**
 * The type of `curType` is taken from these keys, so a mode added here is at once allowed there.
 */
const modes = {
  1: {
    title: '成员管理',
    emptyText: '小组暂无其他成员',
    event: 'xiaozuchengyuanguanli',
    fetch: getMembers,
  },
  2: {
    title: '待审核成员',
    emptyText: '暂无待审核成员',
    event: 'xiaozuchengyuanshenhe',
    fetch: getApplicants,
  },
} as const

/** Those who lead a group remove its members here, or let in who has applied. */
export class GroupMembers extends Page {
  readonly pageId = 'circle_adminsharegroup'
  override readonly visit = 'shaidedan'
  id = ''
  /** 1 the members, 2 those who have applied. */
  curType: keyof typeof modes = 1
  readonly acting = new Loader({ busy: 'mask' })
  readonly list: PagedList<Member> = new PagedList<Member>({
    fetch: page => this.mode.fetch(this.id, page, SIZE),
    idOf: ({ id }) => id,
    // The founder is not offered for removal. Of 20 rows with the founder among them, 19 are kept.
    keep: ({ isFounder }) => !isFounder,
    refusal: 'none',
  })

  get mode() {
    return modes[this.curType]
  }

  setData(curType: GroupMembers['curType'], id: Numeric) {
    this.resetDefault()
    this.curType = curType
    this.id = String(id)
    this.show()
    void this.list.reload()
  }

  openUser({ name, id }: Member) {
    this.count('点击头像')
    openUser(name, id)
  }
  async remove(member: Member) {
    this.count('点击移除')
    const isSure = await agrees('你确定要这样做吗？', { yes: '确定' })
    // A refusal is counted as well, so this stands before the check.
    this.count(isSure ? '点击确认' : '点击取消')
    if (isSure) await this.decide(member, '成员已移除', () => removeMember(this.id, member.id))
  }
  async judge(applicant: Member, isWelcome: boolean) {
    this.count(isWelcome ? '点击同意' : '点击拒绝')
    const done = isWelcome ? '已同意加入申请' : '已拒绝加入申请'
    await this.decide(applicant, done, () => judgeApplicant(this.id, applicant.id, isWelcome))
  }

  /** Once the servers have done it, the person leaves the list. */
  private decide({ id }: Member, done: string, send: () => Promise<Reply<unknown>>) {
    // The page may have turned to another group by the time the answer comes; this id is kept to
    // tell.
    const group = this.id
    return settle(this.acting, {
      key: `member/${group}/${id}`,
      // What has been done already is refused.
      isRepeatable: true,
      send,
      unknown: NO_ANSWER,
      // Without an answer nobody knows whether it was done, so the list is asked for anew,
      // provided that it is still this group's.
      unanswered: () => group === this.id && this.list.reload(),
      done,
      // The user's own groups are refreshed in either case; only the row depends on the page still
      // showing the same group.
      keep: () => {
        refreshMyGroups()
        const { items } = this.list
        // Looked up by id only now, since the list may have been reloaded during the request. At
        // -1 the person is no longer in it, and nothing is cut out.
        const at = items.findIndex(member => member.id === id)
        if (group === this.id && at >= 0) items.splice(at, 1)
      },
    })
  }

  private count(label: string) {
    clickEvent(this.mode.event, label)
  }
}

export default publishPage('AdminShareGroupController', new GroupMembers(), GroupMembersView)
