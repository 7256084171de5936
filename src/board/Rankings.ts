import { PagedList } from '@/shell/requests/PagedList'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { after, httpLog } from '@/shell/requests/request'
import { onSessionEnd, onSessionStart } from '@/shell/session/session'
import { openUser } from '@/posts/links'
import { DAY_RANKING, getDayRanking, getWeekRanking, WEEK_RANKING, type Earner, type Week } from './api'
import RankingsView from './Rankings.vue'

interface Ranking {
  earners: readonly Earner[]
  /** That of a week says which one. */
  week?: string
}
/** A ranking comes whole. */
const options = {
  rows: ({ earners }: Ranking) => earners,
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
  weeks: readonly Week[] = []
  /** The one that the user wants; the list says which one it has. */
  private wanted = ''

  readonly byWeek = new PagedList<Earner, Ranking>({
    ...options,
    fetch: () => {
      const { wanted } = this
      return after(getWeekRanking(wanted), reply => {
        httpLog(WEEK_RANKING, reply)
        if (reply.ok && !wanted) this.weeks = reply.info.weeks
        return reply
      })
    },
  })
  readonly ofYesterday = new PagedList<Earner, Ranking>({
    ...options,
    fetch: () =>
      after(getDayRanking(), reply => {
        httpLog(DAY_RANKING, reply)
        return reply
      }),
  })

  get lists() {
    return [this.byWeek, this.ofYesterday]
  }
  get week() {
    return this.byWeek.head?.week ?? ''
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
  chooseWeek(week: string) {
    this.wanted = week
    void this.byWeek.reload()
  }

  openOwner({ name, id }: Earner) {
    void openUser(name, id)
  }

  /** How the rows' users stand to somebody else. */
  renew() {
    for (const list of this.lists) if (list.state !== 'idle') void list.reload()
  }
}

const page = new Rankings()
onSessionStart(() => page.renew())
onSessionEnd(() => page.renew())
export default publishPage('WagerTotalTopController', page, RankingsView)
