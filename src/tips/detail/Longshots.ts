/*
 * Sets up a page of experts on single tickets with a return of twenty times or more, handing its
 * texts and readers to `expertList`.
 */
import { text, type Wire } from '@/shell/requests/read'
import { readGainful } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

export default expertList('DirovuDetailLuckyController', {
  pageId: 'darize_dirovudetaillucky',
  title: '幸运大奶最佳锦囊',
  intro: '我们将回报倍数达到20倍以上的单叫大奶，本页展示抓大奶能力最强的专家推单。',
  emptyText: NO_TICKETS,
  shown: 1,
  of: 'tickets',
  type: 'hight',
  // With 3 hits and a highest return of 45 it reads 近3月Ta抓住3单大奶，最高单回报45倍.
  praise: (it: Wire<'hit_num' | 'highest_return'>) => [
    '近3月Ta抓住',
    text(it.hit_num),
    '单大奶，最高单回报',
    text(it.highest_return),
    '倍',
  ],
  tip: readGainful('预期大奶'),
})
