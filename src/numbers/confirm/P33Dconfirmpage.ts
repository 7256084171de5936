import { publishPage } from '@/shell/Page'
import { daily, defineCheckout } from './checkout'
import { ConfirmPage } from './ConfirmPage'
import ConfirmPageView from './ConfirmPage.vue'

const checkout = defineCheckout({
  ...daily,
  source: () => import('../P33DPage'),
  labels: { save: '保存方案', add: '点击“手选添加”' },
})

const page: ConfirmPage = new ConfirmPage('p33d_confirmpage', checkout)
export default publishPage('P33DconfirmpageController', page, ConfirmPageView)
