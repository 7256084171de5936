import { getNotes, type Forecast, type HotMatch } from '../api'
import type { Tip } from '../tip'
import { detailList } from './DetailList'

/** What the author of a note is good at: the league, or one of the sides. */
const forecast =
  (match: HotMatch) =>
  ({ hit_rate_type, hit_rate, entity_id, ...by }: Forecast): Tip => ({
    kind: 'match_note',
    id: entity_id,
    title: '',
    by,
    praise: [`Ta预测${match[`${hit_rate_type}_name`]}的命中率达到`, hit_rate],
  })

export default detailList('DirovuDetailHotFiveController', {
  pageId: 'darize_dirovudetailhotfive',
  title: '最热赛事之五虎将建议',
  emptyText: '比赛赛程还未开出，先休息一下~',
  shown: 2,
  fetch: () => getNotes<HotMatch>('tiger'),
  read: match => ({ key: String(match.match_id), match, tips: (match.list ?? []).map(forecast(match)) }),
})
