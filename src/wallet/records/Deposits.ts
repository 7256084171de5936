import { ordersPage } from './Orders'

/** What the user has paid in. Only the native shell opens it. */
export default ordersPage('RechargeRecordController', {
  pageId: 'record_rechargerecord',
  title: '充值记录',
  type: 'Save',
  log: 'chongzhijilu',
  emptyText: '暂无充值记录',
})
