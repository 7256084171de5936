/*
 * Publishes a confirm page with the `daily` settings and its own button labels.
 */
import { daily } from './checkout'
import { publishConfirmPage } from './publish'

export default publishConfirmPage('P5confirmpageController', 'p5_confirmpage', {
  ...daily,
  source: () => import('../FiveDigitsPage'),
  labels: { save: '保存方案', add: '点击“手选添加”' },
})
