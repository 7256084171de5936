/*
 * Publishes a confirm page on weekly terms, with a longer name and the add-on that costs extra.
 */
import { weekly } from './checkout'
import { publishConfirmPage } from './publish'

export default publishConfirmPage('SuperLottoconfirmpageController', 'superlotto_confirmpage', {
  ...weekly,
  source: () => import('../SuperLottoPage'),
  name: '千万大乐透',
  hasAddOn: true,
  labels: { save: '保存方案', add: '点击“手动添加”' },
})
