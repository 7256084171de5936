/*
 * Shows one page of users at a time, either a ranking or the people who have tipped a post.
 * Opening it through `getData` sets what is shown before the list is reloaded, because the list's
 * `fetch` reads `rangeType` and `subject` at the time of each request. The same `rangeType` picks
 * the entry of `kinds` that names the event to count.
 */
import type { Person } from '@/readers/author'
import { PagedList } from '@/shell/requests/PagedList'
import { after } from '@/shell/requests/request'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { getRanking, getRelations, getTippers, type Ranking } from '../api'
import { kindOf, type Subject } from '../kinds'
import ExpertBoardView from './ExpertBoard.vue'

type Kind = Ranking | 'entity'
const kinds: Readonly<Record<Kind, { title: string; tip?: string; event: string }>> = {
  hot: { title: '彩红人', tip: '按粉丝数排行', event: 'caihongren' },
  note: { title: '表态高手', tip: '按近期比赛表态点赞数排行', event: 'biaotaigaoshou' },
  wager: { title: '推单高手', tip: '按近期做单点赞数排行', event: 'tuidangaoshou' },
  entity: { title: '赞赏用户', event: 'zanshangyouhuliebiao' },
}
const SIZE = 10

/** Users in the order of a ranking, or those who have tipped a post. */
export class ExpertBoard extends SlotPage {
  readonly pageId = 'circle_liveuserunit'
  override readonly visit = 'circle_liveuserunit'
  rangeType: Kind | undefined
  /** The post, for those who have tipped it. */
  subject: Subject = { id: '', kind: '' }
  readonly list = new PagedList<Person>({ size: SIZE, fetch: page => this.fetch(page) })

  /**
   * Before the first `getData` there is no `rangeType`, and the entry for `hot` stands in.
   */
  get kind() {
    return kinds[this.rangeType ?? 'hot']
  }

  getData(rangeType: Kind, id = '', type = '') {
    this.resetDefault()
    this.rangeType = rangeType
    this.subject = { id, kind: kindOf(type) }
    this.show()
    // Comes after `rangeType` is set, or the visit would be counted under the event of the board
    // shown before.
    this.count()
    void this.list.reload()
  }

  /** Only what really changes something is counted. */
  countFollow(deed: string) {
    if (['关注', '取消关注'].includes(deed)) this.count(`点击${deed}`)
  }
  count(label?: string) {
    clickEvent(this.kind.event, label)
  }

  /**
   * The values are taken out now, so the returned function opens this very board even if another
   * has been shown meanwhile. Without a `rangeType` there is nothing to come back to.
   */
  protected override remember() {
    const { rangeType, subject } = this
    return rangeType && (() => this.getData(rangeType, subject.id, subject.kind))
  }

  private fetch(page: number) {
    const { rangeType, subject } = this
    if (rangeType && rangeType !== 'entity') return getRanking(rangeType, page, SIZE)
    return after(getTippers(subject, page, SIZE), reply => {
      // Who has tipped is told without how the user stands to them.
      if (reply.ok) void getRelations(reply.info.map(({ id }) => id))
      // The list gets its people without waiting for the relations.
      return reply
    })
  }
}

export default publishPage('LiveUserUnitController', new ExpertBoard(), ExpertBoardView)
