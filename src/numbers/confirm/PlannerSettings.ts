/*
 * Edits a copy of the planner's wishes, so nothing reaches the planner until the user confirms. A
 * shallow copy is enough, as each wish is a plain number or string.
 */
import { Page, publishPage } from '@/shell/pages/Page'
import type { Wishes } from './wishes'
import type { Planner } from './Planner'
import PlannerSettingsView from './PlannerSettings.vue'

/** Changes what the user wants of a plan; the plan itself changes when he confirms. */
export class PlannerSettings extends Page {
  readonly pageId = 'home_zhuihaotoolsset'
  override readonly visit = 'zhuihaoshezhi'
  override readonly isPersonal = false
  planner: Planner | undefined
  wishes: Wishes | undefined

  initData(planner: Planner) {
    this.planner = planner
    this.wishes = { ...planner.wishes }
    this.show()
  }

  /**
   * Both fields are read before the page closes, so the handover doesn't depend on what closing
   * does to them.
   */
  gotoZhuiHaoPage() {
    const { planner, wishes } = this
    this.goBack()
    if (wishes) planner?.setData(wishes)
  }
}

export default publishPage('ZhuihaoToolsSetController', new PlannerSettings(), PlannerSettingsView)
