import { Page, type Action } from '@/shell/pages/Page'
import { goToTab } from '@/shell/pages/Main'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { clickEvent, ggLog } from '@/shell/statistics'
import { isDrums } from '@/lotteries/lotteries'
import { Ranking } from '@/trends/Ranking'
import type { ConfirmPage, TicketLine } from './confirm/ConfirmPage'
import type { Offer } from './offer'
import { drawLine, nothing, type Chosen, type Line, type Play, type Zone } from './play'
import { Sale } from './Sale'
import { Selection } from './Selection'
import { isEmpty } from './ticket'

/** How the page is to open. */
export interface Wish {
  /** On a page that sells two lotteries. */
  lottery?: string
  play?: string
  /** On its forecasts. */
  toYucePage?: boolean
  /** What the forecasters are ranked by there. */
  yucePageType?: string
}

const playOf = ({ lottery: { plays, usual } }: Offer, code = usual) =>
  (plays.find(play => play.code === code) ?? plays[0]) as Play

/** Where a line of numbers is chosen for the period on sale. What it sells is told by its offers. */
export class NumberPage extends Page {
  override readonly isPersonal = false
  offer: Offer
  play: Play
  /** The plays that were left, by their names; each comes back as it was. */
  private readonly left = new Map<string, Play>()
  readonly sale: Sale
  readonly selection = new Selection()
  readonly forecasters = new Ranking()
  /** The user has come from his ticket, to add a line or to change the one with this id. */
  errand: { edited?: number } | undefined

  /** What of the page is in sight. */
  tab = 0
  showsPlays = false
  showsDraws = false
  showsMissing = false

  constructor(
    readonly pageId: string,
    readonly confirm: ConfirmPage,
    private readonly offers: readonly [Offer, ...Offer[]],
    SaleOf: typeof Sale = Sale,
  ) {
    super()
    this.offer = offers[0]
    this.play = playOf(this.offer)
    this.sale = new SaleOf(() => this.lottery)
    this.setBack(() => void goToTab())
  }

  get lottery() {
    return this.offer.lottery
  }

  /** Leaving takes the ticket along, so that whoever has come from it is led back there first. */
  override setBack(action: Action) {
    super.setBack(action)
    const leave = this.goBack
    this.goBack = () => {
      if (!this.errand) return leave()
      this.errand = undefined
      this.clear()
      this.confirm.show()
    }
  }

  enter({ lottery = this.lottery.LotteryType, play, toYucePage, yucePageType }: Wish = {}) {
    if (lottery !== this.lottery.LotteryType) this.confirm.destroy()
    this.sell(lottery)
    if (play) this.change(playOf(this.offer, play))
    if (toYucePage) this.tab = 1
    if (yucePageType && isDrums(lottery)) void this.forecasters.load(lottery, yucePageType)
  }

  private sell(lottery: string) {
    const offer = this.offers.find(offer => offer.lottery.LotteryType === lottery)
    if (offer && offer !== this.offer) {
      this.resetDefault()
      this.offer = offer
    }
    this.show()
    if (!this.sale.period) void this.sale.open()
  }

  override show() {
    super.show()
    ggLog(`${this.lottery.view}touzhu`)
    this.count(this.offer.labels?.open)
  }

  /** The ticket goes with the page where its numbers come from. */
  override destroy() {
    super.destroy()
    this.confirm.destroy()
  }

  count(label?: string) {
    if (this.offer.labels && label !== undefined) clickEvent(`${this.lottery.event}touzhu`, label)
  }

  // ---- the play ----

  /** Lines of this play wait, and no others may join them. */
  private get isBound() {
    const { unmixable } = this.lottery
    return unmixable !== undefined && this.confirm.lines.length > 0
  }

  togglePlays() {
    if (!this.showsPlays && this.isBound) return tip(this.lottery.unmixable ?? '')
    this.showsPlays = !this.showsPlays
  }

  change(play: Play) {
    this.showsPlays = false
    if (play.name === this.play.name) return
    this.left.set(this.play.name, this.play)
    this.play = this.left.get(play.name) ?? play
    if (!this.lottery.unmixable) this.clear()
  }

  // ---- the numbers ----

  get chosen(): readonly Chosen[] {
    return this.play.zones.map(zone => this.selection.of(zone))
  }
  get line(): Line {
    return { play: this.play, zones: this.chosen }
  }
  get bets() {
    return this.play.count(this.chosen)
  }
  get money() {
    return this.bets * this.confirm.price
  }

  tap(zone: Zone, number: string) {
    const mostBankers = this.play.bankers[this.play.zones.indexOf(zone)] ?? 0
    this.selection.tap(zone, number, mostBankers)
    if (this.selection.markOf(zone, number) === 'banker') this.count(this.offer.labels?.banker)
  }

  private put(chosen: readonly Chosen[]) {
    for (const [at, zone] of this.play.zones.entries()) this.selection.set(zone, chosen[at] ?? nothing)
  }
  clear() {
    this.put([])
  }

  readonly drawByLot = () => {
    this.count('机选一注')
    this.put(drawLine(this.play).zones)
  }

  /** Takes over what was picked on a chart, zone by zone; nothing clears the page. */
  editMyBetFromTrendChart(numbers: readonly (readonly string[])[] = []) {
    this.put(numbers.map(others => ({ bankers: [], others })))
  }

  /** Lets the user add a line to his ticket. */
  addLine(lottery: string) {
    this.sell(lottery)
    this.clear()
    this.errand = {}
  }

  /** Brings a line of the ticket back; the next one that is handed over takes its place. */
  editMyBet(lottery: string, { play, zones, id }: TicketLine) {
    this.addLine(lottery)
    if (this.lottery.unmixable) this.play = play
    this.put(zones)
    this.errand = { edited: id }
  }

  /** Adds the line to the ticket. */
  nextStepFun() {
    const { period, isOnSale } = this.sale
    if (!period) return void this.sale.open()
    if (!isOnSale) return tip('当前投注机暂停出票,请稍后再来')
    const { line, lottery, errand } = this
    if (isEmpty(line)) return this.drawByLot()
    const refusal = this.play.refusal(line.zones)
    if (refusal) return tip(refusal)
    this.errand = undefined
    const win = this.play.win?.(this.sale.prizes, line.zones)
    void open(
      Promise.resolve({ default: this.confirm }),
      page => page.setData({ ...line, lottery, period, win }, errand?.edited),
      () => {
        this.show()
        this.clear()
      },
    )
  }
}
