import type { Numeric } from '@/ui/numeric'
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
  heading: string | undefined
  emptyText: string
  rows: readonly BestRow[]
}
interface BestRow extends Outcome {
  place: Numeric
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

/** Whose results are shown. Another user is another one of these. */
interface Player {
  readonly name: string
  readonly id: string
  results?: Results
}

/** What a user's tickets have come to, and which leagues and matches he knows best. */
export class MonthlyResult extends SlotPage {
  readonly pageId = 'mine_monthlyresult'
  override readonly visit = 'yuecaidan'
  readonly loading = new Loader()
  player: Player | undefined

  get best(): Best[] {
    const { leagues, matches } = this.player?.results ?? {}
    return [
      {
        kind: 'league',
        heading: leagues?.title,
        emptyText: '您还没有投过任何赛事',
        rows: (leagues?.rows ?? []).map(row => ({ ...row, open: () => this.gotoLeague(row.name, row.id) })),
      },
      {
        kind: 'match',
        heading: matches?.title,
        emptyText: '您还没有投过任何比赛',
        rows: (matches?.rows ?? []).map((row, at) => ({ ...row, place: at + 1, tag: tags[row.type] })),
      },
    ]
  }

  override show() {
    super.show()
    this.count()
  }

  getDetailsDataFun({ username, userid }: { username: string; userid: Numeric }) {
    this.player = { name: username, id: String(userid) }
    this.show()
    return this.load()
  }
  async load(isPulled = false) {
    const { player } = this
    if (!player) return
    const reply = await this.loading.load(getResults(player.id), busy(isPulled))
    if (reply?.ok) player.results = reply.info
  }
  protected override remember() {
    const { player } = this
    return player && (() => (this.player = player))
  }
  override comeBack() {
    super.comeBack()
    void this.load(true)
  }

  /** All leagues, or all types of matches, that the user has picked from. */
  gotoBetOverMatch(kind: Grouping) {
    this.count(kind === 'league' ? '点击投过赛事文字链' : '点击投过比赛文字链')
    const { id = '', name = '' } = this.player ?? {}
    void open(import('./GroupedResults'), page => page.getDetailsDataFun(kind, id, name))
  }
  private gotoLeague(name: string, id: string) {
    clickEvent('zuqiuziliaoku', name)
    this.count('点击赛事模块')
    void open(import('@/leagues/FootballLeague'), page => page.setData(name, id, 'daren'))
  }

  private count(label = '') {
    clickEvent('gerenhuibaolv', label)
  }
}

export default publishPage('MonthlyResultController', new MonthlyResult(), MonthlyResultView)
