/*
 * Publishes a confirm page with the `quick` settings, whose selection page loads on demand.
 */
import { quick } from './checkout'
import { publishConfirmPage } from './publish'

export default publishConfirmPage('GDSYYconfirmpageController', 'gdsyy_confirmpage', {
  ...quick,
  source: () => import('../ElevenPage'),
  labels: { save: '保存方案', add: '点击“手选号码”' },
})
