import { markRaw } from 'vue'
import { BET_PRICE } from '@/rules/price'
import { saveTicket } from '../ticket/saveTicket'
import type { Route, BetTicket } from '../ticket/ticket'
import { TicketMaker } from '../ticket/TicketMaker'
import { derived } from '@/shell/pages/Controller'
import { tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { TypedNumber } from '@/ui/fields/keypadRules'
import type { Plan, PlanLine } from './api'
import { desk, limitsOf, writeLines } from './plans'
import SpreadLinesView from './SpreadLines.vue'
import type { SpreadPage } from './SpreadPage'
import { WantedPrize } from './WantedPrize'
import { winningLines } from './winningLines'

const MOST_BETS = 50000

/** What the user makes of a line. */
interface Choice {
  /** Its bets while the multiple is 1. */
  readonly bets: number
  /** What the plan says that they pay; nothing once they have been changed. */
  readonly told?: number
}

/** A line as it stands now. */
export interface Row {
  readonly line: PlanLine
  readonly bets: number
  readonly prize: number
}

/** The page that has chosen the plan. */
type Source = Pick<SpreadPage, 'planned' | 'sides' | 'refused'>

const cents = (amount: number) => Math.round(amount * 100) / 100

/** The lines of a plan, each with the bets on it, which the user may change before he saves the ticket. */
export class SpreadLines extends TicketMaker {
  readonly pageId = 'home_sportterywdlprizedetail'
  override readonly visit = 'jczqjiangjinyouhuadetail'

  plan: Plan | undefined
  private source: Source | undefined
  /** The ticket as the plan has made it. */
  planned: BetTicket | undefined
  /** Whether a team plays at home, by its name, where that has to be said. */
  sides: Source['sides'] = new Map()
  choices: readonly Choice[] = []
  readonly multiple = new TypedNumber({ max: MOST_BETS, refusal: '请输入至少1倍' })
  showsMultiple = false

  /** The line whose prize is typed. */
  edited: number | undefined
  readonly wanted = new WantedPrize(amount => this.want(amount))

  setData(plan: Plan, source: Source) {
    this.beginTicket()
    this.show()
    this.plan = markRaw(plan)
    this.source = source
    this.planned = source.planned && markRaw(source.planned)
    this.sides = markRaw(source.sides)
    this.choices = markRaw(plan.lines.map(({ bets, total }) => ({ bets, told: total })))
  }

  // ---- the lines ----

  get rows() {
    return this.counted.value
  }
  private readonly counted = derived((): readonly Row[] => {
    const { value } = this.multiple
    return (this.plan?.lines ?? []).map((line, at) => {
      const { bets = 0, told } = this.choices[at] ?? {}
      const now = bets * value
      return { line, bets: now, prize: (value === 1 && told) || cents(now * line.prize) }
    })
  })

  /** What was multiplied so far is where a change begins. */
  private change(at: number, bets: number) {
    const changed = { bets: Math.min(bets, MOST_BETS) }
    const kept = this.multiple.value === 1 ? this.choices : this.rows.map(({ bets }) => ({ bets }))
    this.choices = markRaw(kept.with(at, changed))
    this.multiple.reset()
  }
  step(at: number, by: 1 | -1) {
    const bets = (this.rows[at]?.bets ?? 0) + by
    if (bets < 0) tip('不能小于0注')
    else this.change(at, bets)
  }

  openPrize(at: number) {
    this.edited = at
    this.wanted.show(this.rows[at]?.prize ?? 0)
  }
  private want(amount: number) {
    if (this.edited === undefined) return
    const prize = this.rows[this.edited]?.line.prize ?? 0
    this.change(this.edited, prize > 0 ? Math.round(amount / prize) : 0)
  }

  override get unsaved() {
    const { ticket, saved } = this
    const isLost = this.choices.some(({ told }) => told === undefined)
    const isSaved = saved && ticket && desk.isSame(saved.ticket, ticket)
    return isLost && !isSaved ? '放弃对注数的修改？' : ''
  }

  // ---- what they come to ----

  get isChanged() {
    return this.multiple.value !== 1 || this.choices.some(({ told }) => told === undefined)
  }
  get bets() {
    return this.isChanged ? this.rows.reduce((sum, { bets }) => sum + bets, 0) : (this.planned?.bets ?? 0)
  }
  get money() {
    return this.isChanged ? this.bets * BET_PRICE : (this.planned?.money ?? 0)
  }

  private readonly winning = derived(() =>
    this.plan ? winningLines(this.plan.lines, this.plan.outcomes) : [],
  )
  /** The least that a line pays, and the most that all of them pay together. */
  get range() {
    if (!this.isChanged) return [this.plan?.least ?? 0, this.plan?.most ?? 0] as const
    const prizes = this.rows.map(({ prize }) => prize)
    const sums = this.winning.value.map(lines => lines.reduce((sum, at) => sum + (prizes[at] ?? 0), 0))
    return [Math.min(...prizes), Math.max(0, ...sums)] as const
  }

  // ---- the ticket ----

  closeMultiple() {
    const { refusal } = this.multiple
    if (!refusal) this.showsMultiple = false
    return refusal
  }

  override refused() {
    return this.source?.refused()
  }

  /** The ticket with its lines as they stand now. */
  private get ticket(): BetTicket | undefined {
    const { planned, bets, money } = this
    const lines = this.rows.filter(({ bets }) => bets > 0).map(({ line, bets }) => [line, bets] as const)
    return planned && { ...planned, MatchesDetail: writeLines(lines), bets, money }
  }

  save(route: Route = 'save') {
    this.closeMultiple()
    const { ticket } = this
    if (ticket) return saveTicket(ticket, this, route, limitsOf(this.multiple.value, route), desk)
  }
}

export default publishPage('SportteryWDLPrizeDetailController', new SpreadLines(), SpreadLinesView)
