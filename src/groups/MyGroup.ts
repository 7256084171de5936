/*
 * Shows the user's groups from the shared `myGroups` list; opening it shows the page first and
 * then starts both requests without waiting for either.
 */
import { getMsgNum } from '@/shell/messages'
import { publishPage } from '@/shell/Page'
import { clickEvent, ggLog } from '@/shell/records'
import { SlotPage } from '@/shell/SlotPage'
import { openGroup } from '@/posts/links'
import type { Group } from './api'
import { isLedByUser, myGroups } from './myGroups'
import MyGroupView from './MyGroup.vue'

/** All groups of the user. */
export class MyGroup extends SlotPage {
  readonly pageId = 'circle_mygroup'
  override readonly isPersonal = true
  private readonly event = 'zhuanfayonghuliebiao'

  /**
   * Counted here and not in `getMyGroupData`, so that a showing by another way counts too.
   */
  override show() {
    super.show()
    ggLog(this.pageId)
    clickEvent(this.event)
  }
  getMyGroupData() {
    this.show()
    void getMsgNum()
    void myGroups.reload()
  }

  openGroup(group: Group) {
    clickEvent(this.event, isLedByUser(group) ? '点击我创建的小组' : '点击我加入的小组')
    // The imported function, not this method calling itself.
    openGroup(group.id)
  }
}

export default publishPage('MyGroupController', new MyGroup(), MyGroupView)
