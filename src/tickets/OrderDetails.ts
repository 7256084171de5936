/*
 * Shows one money order, either fetched by its id or handed over whole. Both ways keep the id, so
 * that load can fetch the same order again.
 */
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getOrder, type MoneyOrder } from './api'
import OrderDetailsView from './OrderDetails.vue'

/** One payment of money in or out. */
export class OrderDetails extends Page {
  readonly pageId = 'project_orderdetails'
  override readonly visit = 'dingdan'
  readonly loading = new Loader({ busy: 'mask' })
  private id = ''
  order: MoneyOrder | undefined

  async getData(orderId: string) {
    this.show()
    // The same order stays in view while it is refreshed; only a different one resets the page.
    if (orderId !== this.id) this.resetDefault()
    this.id = orderId
    await this.load()
  }
  async load(isPulled = false) {
    // No id has been given before the first getData or setData.
    if (!this.id) return
    const reply = await this.loading.load(getOrder(this.id), { busy: isPulled ? 'none' : 'mask' })
    if (reply?.ok) this.order = reply.info
  }

  /** Shows an order that is known already. */
  setData(order: MoneyOrder) {
    this.show()
    this.order = order
    this.id = order.id
  }
}

export default publishPage('OrderDetailsController', new OrderDetails(), OrderDetailsView)
