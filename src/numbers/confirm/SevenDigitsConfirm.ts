/*
 * Publishes a confirm page on daily terms: up to 365 periods, with the planner.
 */
import { daily } from './checkout'
import { publishConfirmPage } from './publish'

export default publishConfirmPage('P7confirmpageController', 'p7_confirmpage', {
  ...daily,
  source: () => import('../SevenDigitsPage'),
  labels: { save: '保存号码', add: '点击“手动添加”' },
})
