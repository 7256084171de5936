/*
 * Publishes a confirm page with the `weekly` settings; `source` loads its selection page when
 * called.
 */
import { weekly } from './checkout'
import { publishConfirmPage } from './publish'

export default publishConfirmPage('SSQconfirmpageController', 'ssq_confirmpage', {
  ...weekly,
  source: () => import('../DoubleBallPage'),
  labels: { save: '保存号码', add: '点击“手动添加”' },
})
