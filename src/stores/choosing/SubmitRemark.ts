/*
 * Publishes the shared RemarkPage under the id used for remarks on tickets being confirmed.
 */
import { publishPage } from '@/shell/pages/Page'
import { RemarkPage } from '../RemarkPage'
import RemarkPageView from '../RemarkPage.vue'

export default publishPage(
  'SubmitLotteryStoreConfirmCommentController',
  new RemarkPage('store_submitlotterystoreconfirmcomment'),
  RemarkPageView,
)
