import type { Numeric } from '@/shell/requests/values'
import { config } from '@/shell/config'
import { derived } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import { alert, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { viewport } from '@/shell/pages/viewport'
import { selectionPageOf } from '@/trends/sources'
import type { NumberLottery } from '../play'
import { getComingPeriods, type NumberTicket } from './api'
import { planMultiples, planPeriods, type Stake } from './multiples'
import { savePlan } from './save'
import type { Wishes } from './wishes'
import PlannerView from './Planner.vue'

/** A ticket that is to be bought in many periods. */
export interface Draft {
  readonly lottery: NumberLottery
  readonly ticket: NumberTicket
  readonly bets: number
  readonly win?: Stake['win']
  readonly stopsAfterHit: boolean
}

const MOST_BETS = 10_000
/** The servers' word for a period that is no longer on sale. */
const IS_OVER = -1016
/** Their selection pages then look for the next period at once. */
const FOLLOW_AT_ONCE = ['P3', '3D', 'GDSYY']

/** Works out with what multiple a prize pays back, in each period of a plan, all that was spent before. */
export class Planner extends Page {
  readonly pageId = 'home_zhuihaotoolspage'
  override readonly isPersonal = false
  readonly loading = new Loader({ busy: 'mask' })
  readonly saving = new Loader({ busy: 'mask' })

  draft: Draft | undefined
  /** The periods to come, the one on sale first. */
  coming: readonly Numeric[] = []
  wishes: Wishes = { periods: 1, multiple: 1, goal: 'yuan', yuan: 30, percent: 30 }
  /** One for each period; the user may have changed some. */
  private multiples: readonly number[] = []
  stopsAfterHit = true

  initData(draft: Draft, periods: number) {
    this.draft = draft
    this.wishes = { ...this.wishes, periods, multiple: draft.ticket.MultiNum }
    this.multiples = []
    this.stopsAfterHit = draft.stopsAfterHit
    this.show()
    ggLog(`${draft.lottery.LotteryType}zhuihao`)
    return this.load()
  }

  async load(isQuiet = false) {
    const { LotteryType = '' } = this.draft?.lottery ?? {}
    const options = isQuiet ? quiet : {}
    const reply = await this.loading.load(getComingPeriods(LotteryType, isQuiet), options)
    if (!reply?.ok) return
    this.coming = reply.info
    if (this.multiples.length === 0) this.plan(this.wishes)
  }

  // ---- the plan ----

  /** It can't run beyond the periods that are known. */
  private plan(wishes: Wishes) {
    this.wishes = { ...wishes, periods: Math.min(wishes.periods, this.coming.length) }
    this.multiples = planMultiples(this.stake, this.wishes)
  }
  private get stake(): Stake {
    const { bets = 0, win = [0, 0] } = this.draft ?? {}
    return { bets, win }
  }

  get rows() {
    return this.planned.value
  }
  private readonly planned = derived(() =>
    planPeriods(this.stake, this.multiples.slice(0, this.coming.length), this.wishes),
  )
  get money() {
    return this.rows.at(-1)?.spent ?? 0
  }

  changeQiShu(periods: number) {
    this.plan({ ...this.wishes, periods })
  }
  setMultiple(row: number, multiple: number) {
    this.multiples = this.multiples.map((kept, at) => (at === row ? multiple : kept))
  }

  gotoZhuihaoSet() {
    void open(import('./PlannerSettings'), page => page.initData(this))
  }
  /** Takes over what was set there. */
  setData(wishes: Wishes) {
    this.plan(wishes)
    tip('计划更新成功')
  }

  // ---- the period on sale ----

  /** Told by the page where the numbers were chosen, if that is still open. */
  get sale() {
    return this.draft && selectionPageOf(this.draft.lottery)?.sale
  }

  /** The next period has gone on sale: the plan begins there, with the same multiples. */
  moveOn(LotteryNo: string) {
    const { draft } = this
    if (!draft || draft.ticket.LotteryNo === LotteryNo) return
    if ([this.pageId, 'home_zhuihaotoolsset'].includes(viewport.place))
      void alert(`追号将从期${LotteryNo}开始`, `${draft.ticket.LotteryNo}期已停售`)
    this.draft = { ...draft, ticket: { ...draft.ticket, LotteryNo } }
    void this.load(true)
  }

  // ---- saving ----

  save() {
    const { draft, rows, money, coming } = this
    if (!draft || rows.length === 0) return
    if (draft.bets > MOST_BETS) return tip('您的保存方案注数超过1万注')
    const WagerMultiples = rows.map(({ multiple }, at) => `${coming[at]}:${multiple};`).join('')
    savePlan(
      {
        ticket: { ...draft.ticket, MultiNum: this.wishes.multiple, money },
        periods: rows.length,
        StopType: this.stopsAfterHit ? 'Hit' : 'Over',
        described: { WagerMultiples, Manner: 103, sub_version: config.CodeVer },
      },
      this,
      code => {
        if (code === IS_OVER && FOLLOW_AT_ONCE.includes(draft.lottery.LotteryType)) void this.sale?.load(true)
      },
    )
  }
}

export default publishPage('ZhuihaoToolsPageController', new Planner(), PlannerView)
