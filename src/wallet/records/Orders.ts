/*
 * Builds the page that lists a user's payments in one direction, paid in or drawn. `ordersPage`
 * takes the alias and settings and publishes one `Orders`, whose constructor hands the settings to
 * a `Records` list. Opening the list makes its period filter, asks `getOrders` for a page and
 * turns each order into a line.
 */
import { grouped } from '@/rules/money'
import { dateOf } from '@/lotteries/lotteries'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { getOrders, type OrderRecord as Order, type Paged } from './api'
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
}

/** The user's payments in one direction. */
export class Orders extends Page {
  readonly pageId: string
  override readonly visit: string
  readonly records: Records<RecordLine, Paged<Order>>

  constructor(readonly settings: Settings) {
    super()
    const { pageId, type, log, emptyText } = settings
    this.pageId = pageId
    this.visit = log
    this.records = new Records<RecordLine, Paged<Order>>({
      busy: 'mask',
      emptyText,
      // `type` comes from the settings and not from the list, so further pages and other periods
      // stay in the same direction.
      fetch: request => getOrders(type, request),
      onLoad: () => this.show(),
      // Runs at each opening, so the ranges follow the current day; the last seven days are chosen
      // first.
      filters: () => [periods(({ start, end }) => ({ start_time: start, end_time: end }))],
      line: order => ({
        id: order.id,
        ...dateOf(order.madeAt),
        title: order.way,
        money: `${grouped(order.amount)}元`,
        status: order.status,
        tone: order.tone,
        // The details page is imported only on a tap, and gets the order as the list has read it.
        open: () => open(import('@/tickets/OrderDetails'), page => page.setData(order)),
      }),
    })
  }

  getData() {
    return this.records.open()
  }
  // The native shell has a name of its own for either direction.
  getDrawRecordData() {
    return this.getData()
  }
  getRechargeRecordData() {
    return this.getData()
  }
}

export const ordersPage = (alias: string, settings: Settings) =>
  publishPage(alias, new Orders(settings), OrdersView)
