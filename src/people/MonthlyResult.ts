import type { Numeric } from '@/shell/requests/values'
import { busy, Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import type { Tone } from '@/ui/charts/tones'
import { getResults, type Grouping, type Outcome, type Results } from './api'
import MonthlyResultView from './MonthlyResult.vue'

/** What a user is best at. */
interface Best {
  kind: Grouping
  /** Leads to all that he has picked from; without it he has picked nothing. */
  heading?: string
  emptyText: string
  rows: readonly BestRow[]
}
interface BestRow extends Outcome {
  place: Numeric
  name: string
  logo?: string
  /** A word for the type of the matches, and the colour it has. */
  tag?: Tag
  /** Its league's page. */
  open?: () => void
}

type Tag = readonly [text: string, tone: Tone]
const tags: Readonly<Partial<Record<string, Tag>>> = {
  3: ['主', 'red'],
  0: ['客', 'blue'],
  1: ['均', 'green'],
  4: ['让', 'gold'],
}

/** What a user's tickets have come to, and which leagues and matches he knows best. */
export class MonthlyResult extends SlotPage {
  readonly pageId = 'mine_monthlyresult'
  override readonly visit = 'yuecaidan'
  readonly loading = new Loader()
  userName = ''
  userID: Numeric = ''
  results: Results | undefined

  get best(): Best[] {
    const { league, match } = this.results ?? {}
    const [leagues, matches] = [league && 'list' in league && league, match && 'list' in match && match]
    return [
      {
        kind: 'league',
        heading: leagues ? leagues.league_num_cn : undefined,
        emptyText: '您还没有投过任何赛事',
        rows: (leagues ? leagues.list : []).map(row => ({
          ...row,
          place: row.rank,
          name: row.leagueCn,
          open: () => this.gotoLeague(row.leagueCn, row.league),
        })),
      },
      {
        kind: 'match',
        heading: matches ? matches.match_num_cn : undefined,
        emptyText: '您还没有投过任何比赛',
        rows: (matches ? matches.list : []).map((row, at) => ({
          ...row,
          place: at + 1,
          name: row.matchTypeCn,
          tag: tags[row.matchType],
        })),
      },
    ]
  }

  override show() {
    super.show()
    this.count()
  }

  getDetailsDataFun({ username, userid }: { username: string; userid: Numeric }) {
    Object.assign(this, { userName: username, userID: userid, results: undefined })
    this.show()
    return this.load()
  }
  async load(isPulled = false) {
    const reply = await this.loading.load(getResults(this.userID), busy(isPulled))
    if (reply?.ok) this.results = reply.info
  }
  protected override remember() {
    const { userName, userID, results } = this
    return userID ? () => void Object.assign(this, { userName, userID, results }) : undefined
  }

  /** All leagues, or all types of matches, that the user has picked from. */
  gotoBetOverMatch(kind: Grouping) {
    this.count(kind === 'league' ? '点击投过赛事文字链' : '点击投过比赛文字链')
    const { userID, userName } = this
    void open(import('./GroupedResults'), page => page.getDetailsDataFun(kind, userID, userName))
  }
  private gotoLeague(name: string, id: Numeric) {
    clickEvent('zuqiuziliaoku', name)
    this.count('点击赛事模块')
    const back = () => {
      this.show()
      void this.load()
    }
    void open(import('@/leagues/FootballLeague'), page => page.setData(name, id, 'daren'), back)
  }

  private count(label = '') {
    clickEvent('gerenhuibaolv', label)
  }
}

export default publishPage('MonthlyResultController', new MonthlyResult(), MonthlyResultView)
