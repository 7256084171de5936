/*
 * Shows the shared `myGroups` list as a page, which appears before the reload that it starts has
 * ended.
 */
import { getMsgNum } from '@/shell/session/unread'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { openGroup } from '@/posts/links'
import type { Group } from './api'
import { isLedByUser, myGroups } from './myGroups'
import OwnGroupsView from './OwnGroups.vue'

/** All groups of the user. */
export class OwnGroups extends SlotPage {
  readonly pageId = 'circle_mygroup'
  /**
   * Has to stand below `pageId`, because class fields get their values in the order in which they
   * are written.
   */
  override readonly visit = this.pageId
  private readonly event = 'zhuanfayonghuliebiao'

  override show() {
    super.show()
    clickEvent(this.event)
  }
  getMyGroupData() {
    this.show()
    void getMsgNum()
    void myGroups.reload()
  }

  openGroup(group: Group) {
    clickEvent(this.event, isLedByUser(group) ? '点击我创建的小组' : '点击我加入的小组')
    // Without `this` it is the imported function that runs, not this method again.
    openGroup(group.id)
  }
}

export default publishPage('MyGroupController', new OwnGroups(), OwnGroupsView)
