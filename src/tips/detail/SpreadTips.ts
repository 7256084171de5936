import { getTickets, type ExpertTips, type TicketTip } from '../api'
import { gainful } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

type Expert = ExpertTips<TicketTip, 'avg_return_rate'>

export default expertList('DirovuDetailPrizeMasterController', {
  pageId: 'darize_dirovudetailprizemaster',
  title: '奖金优化大师最佳锦囊',
  intro: '奖金优化可提高投注的返奖率，优化含平衡、博冷博热和自调等策略，本页展示优化能力最强的专家推单。',
  emptyText: NO_TICKETS,
  shown: 1,
  fetch: () => getTickets<Expert>('bonus'),
  praise: ({ avg_return_rate }) => ['近30日奖金优化单平均回报', avg_return_rate],
  tip: gainful('预期回报'),
})
