import { ordersPage } from './Orders'

export default ordersPage('RechargeRecordController', {
  pageId: 'record_rechargerecord',
  title: '充值记录',
  type: 'Save',
  log: 'chongzhijilu',
  emptyText: '暂无充值记录',
})
