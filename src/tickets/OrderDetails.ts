import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { parsed } from '@/shell/requests/values'
import { getOrder, type MoneyOrder } from './api'
import OrderDetailsView from './OrderDetails.vue'
import type { Step } from './StepRail.vue'

const STEPS = [
  ['EstimateApply', '提交'],
  ['EstimateAudited', '审核'],
  ['EstimateRemittance', '汇款'],
  ['EstimateSucceed', '到账'],
] as const
interface DrawStep extends Step {
  name: string
  time: string
}

/** How far a withdrawal has come; nothing unless all of its steps are known. */
export function drawSteps(EstimateTime = ''): DrawStep[] {
  const told = parsed(EstimateTime) as Partial<Record<string, { status?: string; time?: string }>> | undefined
  const steps = STEPS.flatMap(([key, name]) => {
    const step = told?.[key]
    return step ? [{ key, name, time: step.time ?? '', isReached: step.status === 'Y' }] : []
  })
  if (steps.length < STEPS.length) return []
  return steps.map((step, at) => Object.assign(step, { progress: steps[at + 1]?.isReached ? 1 : 0 }))
}

/** One payment of money in or out. */
export class OrderDetails extends Page {
  readonly pageId = 'project_orderdetails'
  override readonly visit = 'dingdan'
  readonly loading = new Loader({ busy: 'mask' })
  order: MoneyOrder | undefined

  get isDraw() {
    return this.order?.OrderType === 'Draw'
  }
  get steps() {
    return this.isDraw ? drawSteps(this.order?.EstimateTime) : []
  }
  get rows(): readonly (readonly [name: string, value: string | undefined])[] {
    const { order } = this
    if (!order) return []
    return [
      ['订单类型', this.isDraw ? '提款' : '充值'],
      ['金额', `${order.OrderAmount}元`],
      this.isDraw ? ['提款方式', order.SubOrderTypeCn] : ['充值方式', order.PayMethodCn],
      ['提交时间', order.create_time],
      ['处理时间', order.deal_time || '尚未处理'],
      ['订单号', order.OrderID],
      ['订单状态', order.CnOrderState],
      ['订单备注', order.OrderInfo],
    ]
  }

  async getData(orderId: string) {
    this.show()
    const reply = await this.loading.load(getOrder(orderId))
    if (reply?.ok) this.order = reply.info
  }

  /** Shows an order that is known already. */
  setData(OrderType: string, order: MoneyOrder) {
    this.show()
    this.order = { ...order, OrderType }
  }
}

export default publishPage('OrderDetailsController', new OrderDetails(), OrderDetailsView)
