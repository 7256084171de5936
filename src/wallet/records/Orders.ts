import { dateOf } from '@/lotteries/lotteries'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { getOrders, type OrderRecord, type OrderRecords } from '../api'
import { periods } from './filters'
import type { RecordLine } from './line'
import OrdersView from './Orders.vue'
import { Records } from './Records'

/** What tells money that was drawn from money that was paid in. */
interface Settings {
  pageId: string
  title: string
  type: 'Draw' | 'Save'
  log: string
  emptyText: string
  way: (order: OrderRecord) => string | undefined
}

const tones: Readonly<Partial<Record<string, string>>> = {
  Not: 'gray',
  Cancel: 'gray',
  Audited: 'blue',
  Succeed: 'red',
}

/** The user's payments in one direction. */
export class Orders extends Page {
  readonly pageId: string
  readonly records: Records<RecordLine, OrderRecords>

  constructor(readonly settings: Settings) {
    super()
    const { type, emptyText, way } = settings
    this.pageId = settings.pageId
    this.records = new Records<RecordLine, OrderRecords>({
      busy: 'mask',
      emptyText,
      fetch: request => getOrders(type, request),
      filters: () => [periods(({ start, end }) => ({ start_time: start, end_time: end }))],
      place: ({ page, page_count }) => ({ page, pages: page_count }),
      lines: ({ list }) =>
        list.map(order => ({
          id: order.OrderID,
          ...dateOf(order.create_time),
          title: way(order) ?? '',
          money: `${order.OrderAmount}元`,
          status: order.CnOrderState,
          tone: tones[order.OrderState],
          open: () => open(import('@/tickets/OrderDetails'), page => page.setData(type, order)),
        })),
    })
  }

  getData() {
    this.show()
    ggLog(this.settings.log)
    return this.records.open()
  }
}

export const ordersPage = (alias: string, settings: Settings) =>
  publishPage(alias, new Orders(settings), OrdersView)
