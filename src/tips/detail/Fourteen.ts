/*
 * Sets up the page of experts in small tickets on fourteen matches, read by readPools.
 */
import { text, type Wire } from '@/shell/requests/read'
import { readPools } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

export default expertList('DirovuDetailWinloseController', {
  pageId: 'darize_DirovuDetailWinlose',
  title: '胜负彩小刀神',
  intro: '单倍投入2元-256元的14场小单，小刀神按小单平均命中场次数排名',
  emptyText: NO_TICKETS,
  shown: 2,
  of: 'tickets',
  type: '14_1',
  // A hit_num of 11 gives '小单近10期平均14场命中11场'.
  praise: (it: Wire<'hit_num'>) => ['小单近10期平均14场命中', text(it.hit_num), '场'],
  tip: readPools,
})
