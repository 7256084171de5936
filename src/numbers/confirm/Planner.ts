import { alert, tip } from '@/shell/dialogs/dialogs'
import { config } from '@/shell/config'
import { derived } from '@/shell/pages/Controller'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { Loader, quiet } from '@/shell/requests/Loader'
import { ggLog } from '@/shell/statistics'
import type { Period } from '../api'
import { renewPeriod } from '../NumberPage'
import type { NumberLottery } from '../play'
import { onPeriod } from '../Sale'
import { getComingPeriods, type NumberTicket } from './api'
import { MOST_BETS, TOO_MANY_BETS } from './checkout'
import { planMultiples, planPeriods, type Stake } from './multiples'
import { savePlan, type LinesPage } from './save'
import type { Wishes } from './wishes'
import PlannerView from './Planner.vue'

/** A ticket that is to be bought in many periods. */
export interface Draft {
  readonly lottery: NumberLottery
  /** The one on sale, as far as it is known. */
  readonly period: Pick<Period, 'no'> & Partial<Period>
  readonly ticket: NumberTicket
  readonly bets: number
  readonly win?: Stake['win']
  readonly stopsAfterHit: boolean
  /** Where its lines wait until there is a plan. */
  readonly from: LinesPage
}

/** Works out with what multiple a prize pays back, in each period of a plan, all that was spent before. */
export class Planner extends Page {
  readonly pageId = 'home_zhuihaotoolspage'
  override readonly isPersonal = false
  readonly loading = new Loader({ busy: 'mask' })
  readonly saving = new Loader({ busy: 'mask' })

  draft: Draft | undefined
  /** The periods to come, as they were told last. */
  private coming: readonly string[] = []
  wishes: Wishes = { periods: 1, multiple: 1, goal: 'yuan', yuan: 30, percent: 30 }
  /** One for each period; the user may have changed some. */
  private multiples: readonly number[] = []
  stopsAfterHit = true

  constructor() {
    super()
    onPeriod((lottery, period) => {
      if (this.draft?.lottery.LotteryType === lottery) this.moveOn(period)
    })
  }

  initData(draft: Draft, periods: number) {
    this.draft = draft
    this.wishes = { ...this.wishes, periods, multiple: draft.ticket.MultiNum }
    this.coming = []
    this.multiples = []
    this.stopsAfterHit = draft.stopsAfterHit
    this.show()
    ggLog(`${draft.lottery.LotteryType}zhuihao`)
    return this.load()
  }

  async load(isQuiet = false) {
    const { draft } = this
    if (!draft) return
    const request = getComingPeriods(draft.lottery.LotteryType, isQuiet)
    const reply = await this.loading.load(request, isQuiet ? quiet : {})
    if (!reply?.ok) return
    this.coming = reply.info
    if (!this.knowsNext) this.moveOn({ no: reply.info[0] })
    if (this.multiples.length === 0) this.plan(this.wishes)
  }

  // ---- the periods ----

  /** The list that was told last holds the period on sale. */
  private get knowsNext() {
    return this.coming.includes(this.draft?.period.no ?? '')
  }
  /** Those of the plan, which begins with the one on sale. */
  get issues() {
    return this.coming.slice(Math.max(0, this.coming.indexOf(this.draft?.period.no ?? '')))
  }

  /** The next period has gone on sale: the plan begins there, with the same multiples. */
  private moveOn(period: Draft['period']) {
    const { draft } = this
    if (!draft || draft.period.no === period.no) return
    if ([this.pageId, 'home_zhuihaotoolsset'].includes(viewport.place))
      void alert(`追号将从期${period.no}开始`, `${draft.period.no}期已停售`)
    this.draft = { ...draft, period }
    if (!this.knowsNext) void this.load(true)
  }

  // ---- the plan ----

  /** It can't run beyond the periods that are known. */
  private plan(wishes: Wishes) {
    this.wishes = { ...wishes, periods: Math.min(wishes.periods, this.issues.length) }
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
    planPeriods(this.stake, this.multiples.slice(0, this.issues.length), this.wishes),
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

  // ---- saving ----

  async save() {
    if (!this.knowsNext) await this.load()
    const { draft, rows, money, issues } = this
    if (!draft || rows.length === 0 || !this.knowsNext) return
    if (draft.bets > MOST_BETS) return tip(TOO_MANY_BETS)
    const WagerMultiples = rows.map(({ multiple }, at) => `${issues[at]}:${multiple};`).join('')
    const { ticket, period, from } = draft
    savePlan(
      {
        ticket: { ...ticket, LotteryNo: period.no, MultiNum: this.wishes.multiple, money },
        periods: rows.length,
        StopType: this.stopsAfterHit ? 'Hit' : 'Over',
        described: { WagerMultiples, Manner: 103, sub_version: config.CodeVer },
      },
      this,
      from,
    )
  }

  refused() {
    return this.draft && renewPeriod(this.draft.lottery, this.saving)
  }
}

export default publishPage('ZhuihaoToolsPageController', new Planner(), PlannerView)
