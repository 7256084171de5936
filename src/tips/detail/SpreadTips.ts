/*
 * Sets up a page of experts in prize optimisation, whose tips show their possible return under the
 * name 预期回报.
 */
import { text, type Wire } from '@/shell/requests/read'
import { readGainful } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

export default expertList('DirovuDetailPrizeMasterController', {
  pageId: 'darize_dirovudetailprizemaster',
  title: '奖金优化大师最佳锦囊',
  intro: '奖金优化可提高投注的返奖率，优化含平衡、博冷博热和自调等策略，本页展示优化能力最强的专家推单。',
  emptyText: NO_TICKETS,
  shown: 1,
  of: 'tickets',
  type: 'bonus',
  // Ends with the figure and adds no unit, so the rate appears just as `text` gives it.
  praise: (it: Wire<'avg_return_rate'>) => ['近30日奖金优化单平均回报', text(it.avg_return_rate)],
  tip: readGainful('预期回报'),
})
