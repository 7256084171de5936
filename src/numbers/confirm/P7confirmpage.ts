/*
 * Adds a selection page and button labels to the `daily` settings, then publishes a `ConfirmPage`
 * that works by them, with the shared view.
 */
import { publishPage } from '@/shell/Page'
import { daily, defineCheckout } from './checkout'
import { ConfirmPage } from './ConfirmPage'
import ConfirmPageView from './ConfirmPage.vue'

const checkout = defineCheckout({
  ...daily,
  source: () => import('../P7Page'),
  labels: { save: '保存号码', add: '点击“手动添加”' },
})

const page: ConfirmPage = new ConfirmPage('p7_confirmpage', checkout)
export default publishPage('P7confirmpageController', page, ConfirmPageView)
