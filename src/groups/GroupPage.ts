import type { Numeric } from '@/ui/numeric'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { onSessionStart } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import GroupPageView from './GroupPage.vue'
import { ShownGroup } from './ShownGroup'

/** A group: what it posts, who belongs to it, and what the user may do there. */
export class GroupPage extends SlotPage {
  readonly pageId = 'circle_sharegroupdetail'
  override readonly visit = 'xiaozuxiangqing'
  /** Each was opened from the one before it; the last is in front. */
  readonly groups: ShownGroup[] = []

  get group() {
    return this.groups.at(-1)
  }

  getShareGroupDetailData(id: Numeric) {
    const group = new ShownGroup(String(id))
    this.groups.push(group)
    this.show()
    return group.begin()
  }
  /** Back from another group, this one is as it was. */
  protected override remember() {
    const { length } = this.groups
    return length ? () => (this.groups.length = length) : undefined
  }
  override comeBack() {
    super.comeBack()
    this.group?.renew()
  }

  // ---- the operators have closed the group ----

  turnAway() {
    this.group?.count('屏蔽后弹出框点击取消')
    this.goBack()
  }
  appeal() {
    this.group?.count('屏蔽后弹出框点击申请解封')
    void open(import('@/account/feedback/FeedbackForm'), page => page.setData(1))
  }
}

const page = new GroupPage()
onSessionStart(() => page.group?.refresh())
export default publishPage('ShareGroupDetailController', page, GroupPageView)
