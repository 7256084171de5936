import { config } from '@/shell/config'
import { Loader } from '@/shell/requests/Loader'
import { goToTab } from '@/shell/pages/Main'
import { confirm, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { httpLog } from '@/shell/requests/request'
import { gotoWebView } from '@/shell/native/webview'
import { getPlan, stopPlan, type Plan } from './api'
import PlanDetailsView from './PlanDetails.vue'

/** A ticket that is bought anew in each of several periods. */
export class PlanDetails extends Page {
  readonly pageId = 'MyBet_plandetails'
  override readonly visit = 'zhuihaojihua'
  override readonly isPersonal = true
  readonly loading = new Loader({ busy: 'mask' })
  readonly stopping = new Loader({ refusal: 'none' })
  PlanId = ''
  plan: Plan | undefined

  override goBack: Action = () => void goToTab()

  get isStopped() {
    return this.plan?.run_status_cn === '已停止'
  }
  /** Its maker answers for the profit. */
  get isGuaranteed() {
    return Boolean(this.plan?.mc_compensate_str)
  }
  /** A betting model picks the numbers of each period. */
  get hasModel() {
    return this.plan?.mc_plan_type === 'Zorvik'
  }
  get canStop() {
    return (
      this.plan !== undefined && !this.isStopped && (!this.isGuaranteed || Number(this.plan.progress) === 0)
    )
  }
  get stopRule(): string {
    const { stop_type = '', stop_where } = this.plan ?? {}
    const rules: Readonly<Partial<Record<string, string>>> = {
      zorvikProfit: '盈利后停止',
      Hit: '中奖后停止',
      over: '完成最后一期停止',
      profit: `盈利${stop_where?.params?.profit ?? ''}元后停止`,
    }
    return rules[stop_type] ?? ''
  }
  get progressText() {
    const periods = this.plan?.total_num
    return this.isStopped ? `投${periods}期，已停止` : `已投${periods}期，${this.stopRule}`
  }

  async setData(PlanId: string) {
    if (PlanId !== this.PlanId) this.plan = undefined
    this.PlanId = PlanId
    this.show()
    await this.load()
  }

  readonly load = async (isPulled = false) => {
    const reply = await this.loading.load(getPlan(this.PlanId), { busy: isPulled ? 'none' : 'mask' })
    if (reply?.ok) this.plan = reply.info
  }

  async stopPlan() {
    const { PlanId } = this
    if (!(await confirm('停止后将不再执行下期追号计划!', '是否停止追号？')) || this.stopping.isLoading) return
    const reply = await this.stopping.load(stopPlan(PlanId), { busy: 'mask' })
    if (!reply) return
    httpLog('trade.buy.stopplan', reply)
    if (reply.code === undefined) return
    tip(reply.code_str)
    await this.load()
  }

  openPeriod(projectId: string) {
    void open(import('./TicketDetails'), page => page.getDetailsDataFun(projectId))
  }

  /** The rules by which the maker answers for the profit. */
  gotoRules() {
    const isAdvance = Boolean(this.plan?.mc_profit_rate)
    ggLog(isAdvance ? 'xianxingpeifugoumaiguizhe' : 'baozhuangoumaiguizhe')
    gotoWebView(`${config.HelpSite}/help/${isAdvance ? 'plan_advance' : 'plan_profit'}.html`)
  }
}

export default publishPage('PlanDetailsController', new PlanDetails(), PlanDetailsView)
