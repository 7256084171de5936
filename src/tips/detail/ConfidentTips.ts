/*
 * Sets up the list of tips that are refunded when they fail, mixing tickets and notes. Each row is
 * one tip with its expert, unlike the lists that group several tips under one expert, so it uses
 * detailList directly with its own reader.
 */
import { readAuthor } from '@/readers/author'
import { text, type Wire, type WireOf } from '@/shell/requests/read'
import { getTips } from '../api'
import { readNote, readCounted, type TicketWire } from '../tip'
import { detailList } from './DetailList'
import type { Entry } from './TipList'

/**
 * Used both as the list's page size and as the limit sent, which have to agree.
 */
const SIZE = 10

/** A tip whose buyers get their money back if it fails; null for a kind that the app doesn't know. */
function read(
  it: WireOf<typeof readAuthor> & Wire<'entity_type' | 'hit_num'> & TicketWire & WireOf<typeof readNote>,
): Entry | null {
  // The kind is part of the key because a ticket and a note could share an id: 7 gives
  // 'Lottery_Wager7' and 'Match_Note7'.
  const entry = (unit: string) => ({
    key: `${text(it.entity_type)}${text(it.entity_id)}`,
    expert: readAuthor(it),
    praise: ['近30日，Ta每', '10', `${unit}中`, text(it.hit_num), unit],
  })
  if (it.entity_type === 'Lottery_Wager') return { ...entry('单'), tips: [readCounted(it)] }
  return it.entity_type === 'Match_Note' ? { ...entry('场'), tips: [readNote(it)] } : null
}
export type SureWire = WireOf<typeof read>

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
  // Without a chosen filter all kinds are asked for.
  fetch: (page, filter) => getTips('sure', { type: filter || 'all', page, limit: SIZE }, read),
})
