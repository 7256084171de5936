/*
 * Completes the `daily` settings with a selection page and button labels, builds a `ConfirmPage`
 * on them and publishes it with the shared view.
 */
import { publishPage } from '@/shell/Page'
import { daily, defineCheckout } from './checkout'
import { ConfirmPage } from './ConfirmPage'
import ConfirmPageView from './ConfirmPage.vue'

const checkout = defineCheckout({
  ...daily,
  source: () => import('../P5Page'),
  labels: { save: '保存方案', add: '点击“手选添加”' },
})

const page: ConfirmPage = new ConfirmPage('p5_confirmpage', checkout)
export default publishPage('P5confirmpageController', page, ConfirmPageView)
