import { markRaw } from 'vue'
import { passMatches } from '@/rules/passTypes'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { Loader } from '@/shell/requests/Loader'
import type { MatchBetPage } from '../page/MatchBetPage'
import { sportOf } from '../page/play'
import { saveTicket } from '../ticket/saveTicket'
import type { BetTicket } from '../ticket/ticket'
import { TicketMaker } from '../ticket/TicketMaker'
import { getPlans, type Plan, type PlanKey } from './api'
import { PlanMoney } from './PlanMoney'
import { desk, limitsOf, plainTicket, planKinds, writeLines } from './plans'
import SpreadPageView from './SpreadPage.vue'

const kinds = Object.keys(planKinds) as PlanKey[]

/** Spreads the money of a ticket over its lines: evenly, or most of it on the favourites or the outsiders. */
export class SpreadPage extends TicketMaker {
  readonly pageId = 'sportterywdl_prizeconfirm'
  override readonly visit = 'jczqjiangjinyouhua'
  readonly loading = new Loader()

  /** Where the user has made his ticket. */
  private list: Pick<MatchBetPage, 'refused'> | undefined
  /** The ticket as it was there. */
  ticket: BetTicket | undefined
  matches = 0
  /** Where names need it, whether a team plays at home. */
  sides: ReadonlyMap<string, string> = new Map()
  readonly money = new PlanMoney()
  showsKeypad = false

  /** The servers' plans, and what they cost. */
  plans: Readonly<Partial<Record<PlanKey, Plan>>> = {}
  cost = 0
  chosen: PlanKey | undefined

  setData(list: Pick<MatchBetPage, 'play' | 'slip' | 'LotteryNo' | 'refused'>) {
    const { play, slip, LotteryNo } = list
    this.beginTicket()
    this.show()
    this.list = list
    this.ticket = markRaw(plainTicket(play, slip, LotteryNo))
    this.matches = slip.picked.length
    this.sides = markRaw(sidesOf(list))
    this.money.least = this.ticket.money
    this.money.set(this.ticket.money)
    return this.load()
  }

  async load() {
    if (!this.ticket) return
    const { value } = this.money
    const reply = await this.loading.load(getPlans(this.ticket, value))
    if (!reply) return
    // One sum stands on the page: that of the plans shown or, without any, of the ticket.
    if (!reply.ok) return this.money.set(this.price)
    this.plans = markRaw(reply.info)
    this.cost = value
    this.chosen = kinds.find(kind => this.planOf(kind))
  }

  /** What the plans shown cost or, without any, the ticket as it came. */
  private get price() {
    return this.cost || (this.ticket?.money ?? 0)
  }
  /** The sum has been changed, and its plans are still to come: saved now, the ticket would be for the old one. */
  get isDue() {
    return this.money.value !== this.price
  }

  /** The plan of a kind, if this ticket can have it. */
  planOf(kind: PlanKey) {
    return kind === 'Balance' || !this.lack ? this.plans[kind] : undefined
  }
  get offers() {
    return kinds.map(kind => ({ kind, ...planKinds[kind], plan: this.planOf(kind) }))
  }
  /** What the ticket lacks to favour some lines: one pass type over all matches, and money to spare. */
  get lack() {
    if (!this.ticket) return ''
    const { PassType, MultiNum, money } = this.ticket
    if (PassType.includes(',') || passMatches(PassType) < this.matches) return `需只选${this.matches}串1`
    return MultiNum > 1 || this.cost > money ? '' : `计划金额需高于${money}元`
  }

  /** What the chosen plan pays at least and at most. */
  get range() {
    const { least = 0, most = 0 } = (this.chosen && this.plans[this.chosen]) ?? {}
    return [least, most] as const
  }

  closeKeypad() {
    const { refusal } = this.money
    if (refusal) return tip(refusal)
    this.showsKeypad = false
    void this.load()
  }

  /** What is saved: the chosen plan or, as long as there is none, the ticket as it came. */
  get planned(): BetTicket | undefined {
    const plan = this.chosen && this.plans[this.chosen]
    if (!this.ticket || !this.chosen || !plan) return this.ticket
    return {
      ...this.ticket,
      Manner: planKinds[this.chosen].Manner,
      // The lines tell it all.
      MultiNum: 1,
      MatchesDetail: writeLines(plan.lines.map(line => [line, line.bets])),
      money: this.cost,
    }
  }

  save() {
    const { planned, ticket } = this
    if (ticket && planned && !this.isDue)
      return saveTicket(planned, this, 'save', limitsOf(ticket.MultiNum, 'save'), desk)
  }

  /** A match may no longer be on sale; whoever goes back finds the list up to date. */
  override refused() {
    return this.list?.refused()
  }

  /** Shows the lines of a plan, which is then the chosen one. */
  openLines(kind: PlanKey) {
    const plan = this.planOf(kind)
    this.chosen = kind
    const { planned, sides } = this
    const source = { planned, sides, refused: () => this.refused() }
    if (plan) void open(import('./SpreadLines'), page => page.setData(plan, source))
  }

  showHelp() {
    void open(import('@/help/HelpPage'), page => page.setData('jczqjiangjinyouhua'))
  }
}

const sidesOf = ({ play, slip }: Pick<MatchBetPage, 'play' | 'slip'>) =>
  new Map(
    slip.picked.flatMap(({ match }) =>
      sportOf(match, play) === 'basketball'
        ? [[match.home.name, '主'] as const, [match.away.name, '客'] as const]
        : [],
    ),
  )

export default publishPage('SportteryWDLPrizeConfirmController', new SpreadPage(), SpreadPageView)
