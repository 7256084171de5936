/*
 * Publishes a confirm page on daily terms; only its source and labels are particular.
 */
import { daily } from './checkout'
import { publishConfirmPage } from './publish'

export default publishConfirmPage('P33DconfirmpageController', 'p33d_confirmpage', {
  ...daily,
  source: () => import('../ThreeDigitsPage'),
  labels: { save: '保存方案', add: '点击“手选添加”' },
})
