import { markRaw } from 'vue'
import { passMatches } from '@/rules/passTypes'
import type { BetPlay } from '../page/play'
import { saveTicket } from '../ticket/saveTicket'
import type { Slip } from '../slip/Slip'
import type { Ticket } from '../ticket/ticket'
import { TicketMaker } from '../ticket/TicketMaker'
import { Loader } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { getPlans, type Plan } from '../basketball/api'
import { PlanMoney } from './PlanMoney'
import { desk, limitsOf, plainTicket, planKinds, rangeOf, writeLines, type PlanKey } from './plans'
import SpreadPageView from './SpreadPage.vue'

const kinds = Object.keys(planKinds) as PlanKey[]

/** Spreads the money of a ticket over its lines: evenly, or most of it on the favourites or the outsiders. */
export class SpreadPage extends TicketMaker {
  readonly pageId = 'sportterywdl_prizeconfirm'
  override readonly visit = 'jczqjiangjinyouhua'
  readonly loading = new Loader()

  /** The ticket as the user has made it. */
  ticket: Ticket | undefined
  matches = 0
  readonly money = new PlanMoney()
  showsKeypad = false

  /** The servers' plans, and what they cost. */
  plans: Readonly<Partial<Record<string, Plan>>> = {}
  cost = 0
  chosen: PlanKey | undefined

  setData(play: BetPlay, slip: Slip, LotteryNo: string) {
    this.show()
    this.ticket = markRaw(plainTicket(play, slip, LotteryNo))
    this.matches = slip.picked.length
    this.money.least = this.ticket.money
    this.money.set(this.ticket.money)
    return this.load()
  }

  async load() {
    if (!this.ticket) return
    const { value } = this.money
    const reply = await this.loading.load(getPlans(this.ticket, value))
    if (!reply?.ok) return
    this.plans = markRaw(reply.info)
    this.cost = value
    this.chosen = kinds.find(kind => this.planOf(kind))
  }

  /** The plan of a kind, if this ticket can have it. */
  planOf(kind: PlanKey) {
    return kind === 'Balance' || this.canLean ? this.plans[kind] : undefined
  }
  /** Favouring some lines takes a single pass type over all matches, and money beyond one bet on each line. */
  private get canLean() {
    if (!this.ticket) return false
    const { PassType, MultiNum, money } = this.ticket
    return (
      !PassType.includes(',') && passMatches(PassType) >= this.matches && (MultiNum > 1 || this.cost > money)
    )
  }

  get range() {
    return rangeOf(this.chosen && this.plans[this.chosen])
  }

  closeKeypad() {
    const { refusal } = this.money
    if (refusal) return tip(refusal)
    this.showsKeypad = false
    void this.load()
  }

  /** What is saved: the chosen plan or, as long as there is none, the ticket as it came. */
  private get planned(): Ticket | undefined {
    const plan = this.chosen && this.plans[this.chosen]
    if (!this.ticket || !this.chosen || !plan) return this.ticket
    return {
      ...this.ticket,
      Manner: planKinds[this.chosen].Manner,
      // The lines tell it all.
      MultiNum: 1,
      MatchesDetail: writeLines(plan.LineList.map(line => [line, Number(line.num)])),
      money: this.cost,
    }
  }

  save() {
    const { planned, ticket } = this
    if (ticket && planned) return saveTicket(planned, this, 'save', limitsOf(ticket.MultiNum, 'save'), desk)
  }

  /** Shows the lines of a plan, which is then the chosen one. */
  openLines(kind: PlanKey) {
    const plan = this.planOf(kind)
    this.chosen = kind
    const { planned } = this
    if (plan && planned) void open(import('./SpreadLines'), page => page.setData(plan, planned))
  }

  showHelp() {
    void open(import('@/help/HelpPage'), page => page.setData('jczqjiangjinyouhua'))
  }
}

export default publishPage('SportteryWDLPrizeConfirmController', new SpreadPage(), SpreadPageView)
