import type { Numeric } from '@/shell/requests/values'
import { PagedList } from '@/shell/requests/PagedList'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { getRanking, getRelations, getTippers, type RankedUser, type Ranking, type RankingPage } from '../api'
import ExpertBoardView from './ExpertBoard.vue'

type Kind = Ranking | 'entity'
const kinds: Readonly<Record<Kind, { title: string; tip?: string; event: string }>> = {
  hot: { title: '彩红人', tip: '按粉丝数排行', event: 'caihongren' },
  note: { title: '表态高手', tip: '按近期比赛表态点赞数排行', event: 'biaotaigaoshou' },
  wager: { title: '推单高手', tip: '按近期做单点赞数排行', event: 'tuidangaoshou' },
  entity: { title: '赞赏用户', event: 'zanshangyouhuliebiao' },
}
const SIZE = 10

const usersOf = (info: RankingPage) => ('rank' in info ? (info.rank ?? []) : (info as readonly RankedUser[]))

/** Users in the order of a ranking, or those who have tipped a post. */
export class ExpertBoard extends SlotPage {
  readonly pageId = 'circle_liveuserunit'
  override readonly visit = 'circle_liveuserunit'
  override readonly isPersonal = true
  rangeType: Kind | undefined
  /** The post, for those who have tipped it. */
  entity: { id: Numeric; type: string } = { id: '', type: '' }
  readonly relations = new Map<string, Numeric>()
  readonly list = new PagedList({
    size: SIZE,
    fetch: page => this.fetch(page),
    rows: usersOf,
  })

  get kind() {
    return kinds[this.rangeType ?? 'hot']
  }

  override show() {
    super.show()
    this.count()
  }

  getData(rangeType: Kind, id: Numeric = '', type = '') {
    this.resetDefault()
    this.rangeType = rangeType
    this.entity = { id, type }
    this.show()
    void this.list.reload()
  }

  count(label?: string) {
    clickEvent(this.kind.event, label)
  }

  protected override remember() {
    const { rangeType, entity } = this
    return rangeType && (() => this.getData(rangeType, entity.id, entity.type))
  }

  private async fetch(page: number) {
    const { rangeType, entity } = this
    if (page === 1) this.relations.clear()
    if (rangeType && rangeType !== 'entity') return getRanking(rangeType, page, SIZE)
    const reply = await getTippers(entity.type, entity.id, page, SIZE)
    if (reply.ok) void this.loadRelations(usersOf(reply.info))
    return reply
  }
  /** Who has tipped is told without how the user stands to them. */
  private async loadRelations(users: readonly RankedUser[]) {
    const reply = await getRelations(users.map(({ user_id }) => user_id))
    if (!reply.ok) return
    for (const { user_id, relation } of reply.info) this.relations.set(String(user_id), relation)
  }
}

export default publishPage('LiveUserUnitController', new ExpertBoard(), ExpertBoardView)
