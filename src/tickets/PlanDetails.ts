/*
 * Shows a plan that buys a ticket in each of several periods, and lets the user stop it. setData
 * keeps the plan's id, and load, stopPlan and onDeed all work from it. Stopping is settled under a
 * key made from that id, and the plan is then loaded again to show how it stands.
 */
import { config } from '@/shell/config'
import { settle } from '@/shell/requests/deeds'
import { Loader } from '@/shell/requests/Loader'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { httpLog } from '@/shell/requests/request'
import { gotoWebView } from '@/shell/native/webview'
import { getPlan, planStops, stopPlan, type Plan } from './api'
import PlanDetailsView from './PlanDetails.vue'

const STOP_RULES: Readonly<Partial<Record<string, string>>> = {
  zorvikProfit: '盈利后停止',
  Hit: '中奖后停止',
  over: '完成最后一期停止',
}
/**
 * The profit rule carries its sum: a profitToStop of "500" gives 盈利500元后停止. A reason that the
 * table doesn't know gives an empty text.
 */
const stopRule = ({ stopsWhen, profitToStop }: Plan) =>
  stopsWhen === 'profit' ? `盈利${profitToStop}元后停止` : (STOP_RULES[stopsWhen] ?? '')

const STOPPED = '追号计划已停止'

/** A ticket that is bought anew in each of several periods. */
export class PlanDetails extends Page {
  readonly pageId = 'MyBet_plandetails'
  override readonly visit = 'zhuihaojihua'
  readonly loading = new Loader({ busy: 'mask' })
  readonly stopping = new Loader({ busy: 'mask' })
  PlanId = ''
  plan: Plan | undefined

  get canStop() {
    const { plan } = this
    // A guaranteed plan can be stopped only before it has made progress: at 0 it can, at 20 it
    // can't. Without a guarantee, progress doesn't matter.
    return plan !== undefined && !plan.isStopped && (!plan.guarantee || plan.progress === 0)
  }
  get progressText() {
    const { plan } = this
    if (!plan) return ''
    return plan.isStopped ? `投${plan.bought}期，已停止` : `已投${plan.bought}期，${stopRule(plan)}`
  }

  async setData(PlanId: string) {
    if (PlanId !== this.PlanId) this.resetDefault()
    this.PlanId = PlanId
    this.show()
    await this.load()
  }

  /**
   * An arrow function in a field keeps its "this" when it is handed on as a plain callback.
   */
  readonly load = async (isPulled = false) => {
    const reply = await this.loading.load(getPlan(this.PlanId), { busy: isPulled ? 'none' : 'mask' })
    if (reply?.ok) this.plan = reply.info
  }

  override onDeed(deed: string) {
    if (planStops.idOf(deed) === this.PlanId) void this.load()
  }

  async stopPlan() {
    // Taken before the question, so that the answer applies to the plan it was asked about.
    const { PlanId } = this
    if (!(await agrees('停止后将不再执行下期追号计划!', { title: '是否停止追号？', yes: '是', no: '否' })))
      return
    const reply = await settle(this.stopping, {
      key: planStops.key(PlanId),
      isRepeatable: true,
      send: () => stopPlan(PlanId),
      unknown: '没有收到答复，请刷新查看计划是否已停止',
      done: STOPPED,
    })
    if (!reply) return
    httpLog('trade.buy.stopplan', reply)
    if (reply.ok) tip(reply.code_str || STOPPED)
    // A refusal that carries a code reloads the plan too, not just a success.
    if (reply.code !== undefined) await this.load()
  }

  openPeriod(projectId: string) {
    void open(import('./TicketDetails'), page => page.getDetailsDataFun(projectId))
  }

  /** The rules by which the maker answers for the profit. */
  gotoRules() {
    const isAdvance = this.plan?.guaranteeTerms !== ''
    ggLog(isAdvance ? 'xianxingpeifugoumaiguizhe' : 'baozhuangoumaiguizhe')
    gotoWebView(`${config.HelpSite}/help/${isAdvance ? 'plan_advance' : 'plan_profit'}.html`)
  }
}

export default publishPage('PlanDetailsController', new PlanDetails(), PlanDetailsView)
