import { getNotes, type ExpertTips, type NoteTip } from '../api'
import { note } from '../tip'
import { expertList, NO_NOTES } from './DetailList'

// The servers spell "max_contine_hit" so.
type Expert = ExpertTips<NoteTip, 'last_continue_hit' | 'max_contine_hit' | 'hit_rate'>

export default expertList('DirovuDetailRedMasterController', {
  pageId: 'darize_dirovudetailredmaster',
  title: '连红达人比赛预测',
  emptyText: NO_NOTES,
  shown: 2,
  fetch: () => getNotes<Expert>('talent'),
  praise: ({ last_continue_hit, max_contine_hit, hit_rate }) => [
    'Ta当前',
    last_continue_hit,
    '连红，最高',
    max_contine_hit,
    '连红\n近30日笔记命中率',
    hit_rate,
  ],
  tip: note,
})
