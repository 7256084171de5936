import { selectionPageOf } from '@/numbers/NumberPage'
import { Sale } from '@/numbers/Sale'
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage, toMain } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import type { Drums } from '@/lotteries/lotteries'
import { getRecommended, type Recommended } from './api'
import RecommendPageView from './RecommendPage.vue'
import { sources } from './sources'

const LINES = 5
const WAYS = ['filter', 'kill'] as const

interface Recommending {
  readonly lottery: Drums
  /** What taps and visits are counted as. */
  readonly event: string
  readonly view: string
}

/** Lines of numbers that are ready to bet on. */
export class RecommendPage extends Page {
  readonly pageId: string
  override readonly isPersonal = false
  readonly loader = new Loader()
  readonly sale = new Sale(() => sources[this.lottery].lottery)
  /** 0: what is left by the servers' filters; 1: what the experts don't rule out. */
  tab = 0
  lines: readonly Recommended[] = []
  /** Why there are none. */
  reason = ''

  constructor(private readonly recommending: Recommending) {
    super()
    this.pageId = `${recommending.lottery.toLowerCase()}_intelligentrecommend`
  }

  get lottery() {
    return this.recommending.lottery
  }

  clickEvent(label: string) {
    clickEvent(this.recommending.event, label)
  }

  async setData() {
    this.show()
    ggLog(this.recommending.view)
    await this.load(0)
  }

  async load(tab = this.tab) {
    if (tab !== this.tab) {
      this.lines = []
      this.loader.reset()
    }
    this.tab = tab
    const reply = await this.loader.load(getRecommended(this.lottery, WAYS[tab] ?? 'filter', LINES))
    if (!reply) return
    this.lines = reply.ok ? reply.info.lines : []
    this.reason = reply.ok ? reply.info.reason : ''
  }

  /** Takes lines into the ticket. */
  async importTJNum(lines: readonly Recommended[]) {
    const { lottery, confirm } = sources[this.lottery]
    const origin = selectionPageOf(lottery)
    // The page that the user comes from mostly knows the period already.
    const period = await (origin?.sale.period ? origin : this).sale.find()
    if (!period) return
    void open(
      confirm(),
      page => {
        page.setTJData({ lottery, period, list: lines.map(({ numbers }) => `|${numbers}`) })
        this.destroy()
      },
      origin
        ? () => {
            origin.comeBack()
            origin.clear()
          }
        : toMain,
    )
  }
}

export const publishRecommendations = (alias: string, recommending: Recommending) =>
  publishPage(alias, new RecommendPage(recommending), RecommendPageView)
