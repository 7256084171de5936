/*
 * Publishes a confirm page on weekly terms: at most 155 periods, and by default plans that run on
 * after a prize.
 */
import { publishPage } from '@/shell/Page'
import { defineCheckout, weekly } from './checkout'
import { ConfirmPage } from './ConfirmPage'
import ConfirmPageView from './ConfirmPage.vue'

const checkout = defineCheckout({
  ...weekly,
  source: () => import('../SSQPage'),
  labels: { save: '保存号码', add: '点击“手动添加”' },
})

const page: ConfirmPage = new ConfirmPage('ssq_confirmpage', checkout)
export default publishPage('SSQconfirmpageController', page, ConfirmPageView)
