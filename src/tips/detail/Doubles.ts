import { getTickets, type ExpertTips, type TicketTip } from '../api'
import { pairTicket } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

type Expert = ExpertTips<TicketTip, 'num' | 'hit_num'>

export default expertList('DirovuDetailHighTwoToOneController', {
  pageId: 'darize_dirovudetailhightwotoone',
  title: '高返奖率2串1投注锦囊',
  intro: '2串1竞彩投注是除单关外返奖率最高的投注方式，本页展示2串1能力最强的专家推单。',
  emptyText: NO_TICKETS,
  shown: 1,
  fetch: () => getTickets<Expert>('2_1'),
  praise: ({ num, hit_num }) => ['近30日的2串1投注中，', num, '单中', hit_num, '单'],
  tip: pairTicket,
})
