/*
 * Publishes a confirm page with the `daily` settings, whose selection page loads on demand.
 */
import { daily } from './checkout'
import { publishConfirmPage } from './publish'

export default publishConfirmPage('P33DconfirmpageController', 'p33d_confirmpage', {
  ...daily,
  source: () => import('../P33DPage'),
  labels: { save: '保存方案', add: '点击“手选添加”' },
})
