/*
 * Sets up a page of experts with winning streaks, whose tips are notes on matches and not tickets.
 */
import { text, type Wire } from '@/shell/requests/read'
import { readNote } from '../tip'
import { expertList, NO_NOTES } from './DetailList'

export default expertList('DirovuDetailRedMasterController', {
  pageId: 'darize_dirovudetailredmaster',
  title: '连红达人比赛预测',
  emptyText: NO_NOTES,
  shown: 2,
  of: 'notes',
  type: 'talent',
  // The keys are looked up as they are spelt here. The line break puts the hit rate on a second
  // line.
  praise: (it: Wire<'last_continue_hit' | 'max_contine_hit' | 'hit_rate'>) => [
    'Ta当前',
    text(it.last_continue_hit),
    '连红，最高',
    text(it.max_contine_hit),
    '连红\n近30日笔记命中率',
    text(it.hit_rate),
  ],
  tip: readNote,
})
