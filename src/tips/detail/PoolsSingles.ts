/*
 * Sets up a page of experts ranked by their single picks in pools tickets, with `readPools` for
 * the tips.
 */
import { text, type Wire } from '@/shell/requests/read'
import { readPools } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

export default expertList('DirovuDetailFootballDanxuanController', {
  pageId: 'darize_DirovuDetailFootballDanxuan',
  title: '足彩单选王',
  intro: '专家按足彩选单的单选场次命中率排名。',
  emptyText: NO_TICKETS,
  shown: 2,
  of: 'tickets',
  type: 'single',
  // The number of matches is part of the opening words; only the hits stand in a figure's place.
  praise: (it: Wire<'num' | 'hit_num'>) => [`近10期他单选${text(it.num)}场，命中`, text(it.hit_num), '场'],
  tip: readPools,
})
