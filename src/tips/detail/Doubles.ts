/*
 * Sets up the page of experts in tickets that join two matches, read as pairs by readPair.
 */
import { text, type Wire } from '@/shell/requests/read'
import { readPair } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

export default expertList('DirovuDetailHighTwoToOneController', {
  pageId: 'darize_dirovudetailhightwotoone',
  title: '高返奖率2串1投注锦囊',
  intro: '2串1竞彩投注是除单关外返奖率最高的投注方式，本页展示2串1能力最强的专家推单。',
  emptyText: NO_TICKETS,
  shown: 1,
  of: 'tickets',
  type: '2_1',
  // With num 20 and hit_num 13 it reads '近30日的2串1投注中，20单中13单'.
  praise: (it: Wire<'num' | 'hit_num'>) => [
    '近30日的2串1投注中，',
    text(it.num),
    '单中',
    text(it.hit_num),
    '单',
  ],
  tip: readPair,
})
