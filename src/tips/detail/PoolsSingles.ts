import { getTickets, type ExpertTips, type PoolsTip } from '../api'
import { pools } from '../tip'
import { expertList, NO_TICKETS } from './DetailList'

type Expert = ExpertTips<PoolsTip, 'num' | 'hit_num'>

export default expertList('DirovuDetailFootballDanxuanController', {
  pageId: 'darize_DirovuDetailFootballDanxuan',
  title: '足彩单选王',
  intro: '专家按足彩选单的单选场次命中率排名。',
  emptyText: NO_TICKETS,
  shown: 2,
  fetch: () => getTickets<Expert>('single'),
  praise: ({ num, hit_num }) => [`近10期他单选${num}场，命中`, hit_num, '场'],
  tip: pools,
})
