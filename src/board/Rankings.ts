import type { Numeric } from '@/shell/requests/values'
import { PagedList } from '@/shell/requests/PagedList'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { httpLog } from '@/shell/requests/request'
import { onSessionEnd, onSessionStart } from '@/shell/session/session'
import { openUser } from '@/posts/links'
import {
  DAY_RANKING,
  getDayRanking,
  getWeekRanking,
  WEEK_RANKING,
  type RankedOwner,
  type Ranking,
} from '@/people/api'
import RankingsView from './Rankings.vue'

/** A ranking comes whole. */
const options = {
  busy: 'mask',
  rows: ({ list }: Ranking) => list,
  place: () => ({ pages: 1 }),
} as const
const visits = ['zhouyinglibang', 'zuoriyingli']

/** Who earns most by sharing tickets: in a week, and yesterday. */
export class Rankings extends Page {
  readonly pageId = 'wager_wagertotaltop'
  override readonly visit = 'paihangbang'
  override readonly isPersonal = false
  index = 0
  /** Those that can be chosen, the newest first. */
  weeks: readonly { value: Numeric; text: string }[] = []
  private chosenWeek: Numeric = ''
  /** How the user stands to those whom he has followed here since. */
  readonly relations = new Map<string, Numeric>()

  readonly byWeek = new PagedList<RankedOwner, Ranking>({
    ...options,
    fetch: async () => {
      const { chosenWeek } = this
      const reply = await getWeekRanking(chosenWeek)
      httpLog(WEEK_RANKING, reply)
      if (reply.ok && !chosenWeek)
        this.weeks = (reply.info.weeks ?? []).map(week => ({
          value: week[4],
          text: `${week[0]} - ${week[1]}`,
        }))
      return reply
    },
  })
  readonly ofYesterday = new PagedList<RankedOwner, Ranking>({
    ...options,
    fetch: async () => {
      const reply = await getDayRanking()
      httpLog(DAY_RANKING, reply)
      return reply
    },
  })

  get lists() {
    return [this.byWeek, this.ofYesterday]
  }
  get week() {
    return this.chosenWeek || (this.weeks[0]?.value ?? '')
  }

  getData(index = 0) {
    this.show()
    this.select(index)
  }
  select(index: number) {
    this.index = index
    ggLog(visits[index] ?? '')
    const list = this.lists[index]
    if (list?.state === 'idle') void list.reload()
  }
  chooseWeek(week: Numeric) {
    this.chosenWeek = week
    void this.byWeek.reload()
  }

  relationOf({ user_id, relation = 0 }: RankedOwner) {
    return this.relations.get(String(user_id)) ?? relation
  }
  openOwner({ user_name, user_id }: RankedOwner) {
    void openUser(user_name, user_id)
  }

  /** How the rows' users stand to somebody else. */
  renew() {
    this.relations.clear()
    for (const list of this.lists) if (list.state !== 'idle') void list.reload()
  }
}

const page = new Rankings()
onSessionStart(() => page.renew())
onSessionEnd(() => page.renew())
export default publishPage('WagerTotalTopController', page, RankingsView)
