/*
 * Publishes the shared remark page under its own id; withdrawals collect their note here.
 */
import { publishPage } from '@/shell/pages/Page'
import { RemarkPage } from '../RemarkPage'
import RemarkPageView from '../RemarkPage.vue'

export default publishPage(
  'LotteryStorePredepositCommentController',
  new RemarkPage('store_lotterystorepredepositcomment'),
  RemarkPageView,
)
