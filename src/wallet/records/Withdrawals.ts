/*
 * Publishes the orders page for money drawn from the account.
 */
import { ordersPage } from './Orders'

export default ordersPage('DrawRecordController', {
  pageId: 'record_drawrecord',
  title: '提款记录',
  type: 'Draw',
  log: 'tikuanjilu',
  emptyText: '暂无提款记录',
})
