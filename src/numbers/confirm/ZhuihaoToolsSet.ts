/*
 * Lets the user edit a copy of the planner's wishes, and logs each opening. Confirming goes back
 * first and then gives the copy to the planner; leaving in another way drops the edits.
 */
import { Page, publishPage } from '@/shell/Page'
import { ggLog } from '@/shell/records'
import type { Wishes } from './wishes'
import type { ZhuihaoToolsPage } from './ZhuihaoToolsPage'
import ZhuihaoToolsSetView from './ZhuihaoToolsSet.vue'

/** Changes what the user wants of a plan; the plan itself changes when he confirms. */
export class ZhuihaoToolsSet extends Page {
  readonly pageId = 'home_zhuihaotoolsset'
  planner: ZhuihaoToolsPage | undefined
  wishes: Wishes | undefined

  initData(planner: ZhuihaoToolsPage) {
    this.planner = planner
    this.wishes = { ...planner.wishes }
    this.show()
    ggLog('zhuihaoshezhi')
  }

  /**
   * Without a preceding `initData` there are no wishes to hand over, and this only goes back.
   */
  gotoZhuiHaoPage() {
    const { planner, wishes } = this
    this.goBack()
    if (wishes) planner?.setData(wishes)
  }
}

export default publishPage('ZhuihaoToolsSetController', new ZhuihaoToolsSet(), ZhuihaoToolsSetView)
