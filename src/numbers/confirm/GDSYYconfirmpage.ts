/*
 * Completes the `quick` settings with a selection page and button labels, builds a `ConfirmPage`
 * on them and publishes it with the shared view.
 */
import { publishPage } from '@/shell/Page'
import { quick, defineCheckout } from './checkout'
import { ConfirmPage } from './ConfirmPage'
import ConfirmPageView from './ConfirmPage.vue'

const checkout = defineCheckout({
  ...quick,
  source: () => import('../GDSYYPage'),
  labels: { save: '保存方案', add: '点击“手选号码”' },
})

const page: ConfirmPage = new ConfirmPage('gdsyy_confirmpage', checkout)
export default publishPage('GDSYYconfirmpageController', page, ConfirmPageView)
