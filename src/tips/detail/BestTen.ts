/*
 * Sets up the page of the ten experts with the best word of mouth, each with his notes; expertList
 * does the fetching and reading.
 */
import { text, type Wire } from '@/shell/requests/read'
import { readNote } from '../tip'
import { expertList, NO_NOTES } from './DetailList'

export default expertList('DirovuDetailBestTenController', {
  pageId: 'darize_dirovudetailbestten',
  title: '最佳口碑十剑客建议',
  intro: '本页推荐Quelra最近口碑最佳十大专家，口碑按被二次购买次数、点赞数等综合计算，衡量其受欢迎程度。',
  emptyText: NO_NOTES,
  shown: 2,
  of: 'notes',
  type: 'swordsman',
  // Figures from the servers stand at indexes 1 and 3, with the fixed words around them.
  praise: (it: Wire<'repurchase_rate' | 'author_comment_rate'>) => [
    '',
    text(it.repurchase_rate),
    '的用户多次参考Ta的建议\nTa',
    text(it.author_comment_rate),
    '的推荐内容与付费者交流',
  ],
  tip: readNote,
})
