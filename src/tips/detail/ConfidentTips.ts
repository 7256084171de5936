import { getSureTips, type SureTip } from '../api'
import { note, readTicket } from '../tip'
import { detailList } from './DetailList'
import type { Entry } from './TipList'

const SIZE = 10

function read(tip: SureTip): Entry | undefined {
  const praise = (unit: string) => ['近30日，Ta每', 10, `${unit}中`, tip.hit_num, unit]
  const entry = { key: `${tip.entity_type}${tip.entity_id}`, expert: tip }
  switch (tip.entity_type) {
    case 'Lottery_Wager':
      return { ...entry, praise: praise('单'), tips: [readTicket(tip)] }
    case 'Match_Note':
      return { ...entry, praise: praise('场'), tips: [note(tip)] }
    default:
      return undefined
  }
}

export default detailList('DirovuDetailBeliveController', {
  pageId: 'darize_dirovudetailbelive',
  title: '高手信心之限量不中退',
  emptyText: '高手还没有推荐，先看看比赛数据吧~',
  shown: 1,
  size: SIZE,
  filters: [
    { value: 'note', text: '只看笔记' },
    { value: 'wager', text: '只看选单' },
  ],
  fetch: (page, filter) => getSureTips(filter || 'all', page, SIZE),
  read,
})
