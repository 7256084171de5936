/*
 * Publishes a confirm page on weekly terms, built step by step: the checkout first, then the page
 * that holds it. The source page is imported only when asked for.
 */
import { publishPage } from '@/shell/Page'
import { defineCheckout, weekly } from './checkout'
import { ConfirmPage } from './ConfirmPage'
import ConfirmPageView from './ConfirmPage.vue'

const checkout = defineCheckout({
  ...weekly,
  source: () => import('../SuperLottoPage'),
  name: '千万大乐透',
  hasAddOn: true,
  labels: { save: '保存方案', add: '点击“手动添加”' },
})

const page: ConfirmPage = new ConfirmPage('superlotto_confirmpage', checkout)
export default publishPage('SuperLottoconfirmpageController', page, ConfirmPageView)
