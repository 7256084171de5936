import { isDrums } from '@/lotteries/lotteries'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { quiet, type Loader } from '@/shell/requests/Loader'
import { clickEvent, ggLog } from '@/shell/statistics'
import type { Choice } from './confirm/CheckoutPage'
import type { ConfirmPage, TicketLine } from './confirm/ConfirmPage'
import { Ranking } from './forecasters/Ranking'
import type { Offer } from './offer'
import { drawLine, plain, type Chosen, type Line, type NumberLottery, type Play, type Zone } from './play'
import { askPeriod, type Sale } from './Sale'
import { Selection } from './Selection'
import { isEmpty } from './ticket'

/** What is to be chosen on the page. */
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
export class NumberPage<S extends Sale = Sale> extends Page {
  override readonly isPersonal = false
  offer: Offer
  play: Play
  /** The plays that were left, by their names; each comes back as it was. */
  private readonly left = new Map<string, Play>()
  readonly sale: S
  readonly selection = new Selection()
  /** Lines that were drawn by lot or stand in a ticket: nothing is lost when they go. */
  private readonly safe = new Set<string>()
  readonly forecasters = new Ranking()

  /** What of the page is in sight. */
  tab = 0
  showsPlays = false
  showsDraws = false
  showsMissing = false
  /** Numbers drawn by lot so far; the page shows where they lie. */
  drawn = 0

  constructor(
    readonly pageId: string,
    readonly confirm: ConfirmPage,
    private readonly offers: readonly [Offer, ...Offer[]],
    SaleOf: new (lottery: () => NumberLottery) => S,
  ) {
    super()
    this.offer = offers[0]
    this.play = playOf(this.offer)
    this.sale = new SaleOf(() => this.lottery)
  }

  get lottery() {
    return this.offer.lottery
  }

  // ---- coming and going ----

  /** Comes to the front; whatever has been chosen, it loads what it doesn't know yet. */
  override show() {
    super.show()
    ggLog(`${this.lottery.view}touzhu`)
    this.count(this.offer.labels?.open)
    if (!this.sale.period) void this.sale.open()
  }

  async enter({ lottery = this.lottery.LotteryType, play, toYucePage, yucePageType }: Wish = {}) {
    if (lottery !== this.lottery.LotteryType) {
      const loss = this.confirm.unsaved || this.unsaved
      if (loss && !(await agrees(loss, { yes: '离开', no: '留下' }))) return
      this.confirm.destroy()
    }
    this.sell(lottery)
    if (play) this.change(playOf(this.offer, play))
    if (toYucePage) this.tab = 1
    this.show()
    if (yucePageType && isDrums(lottery)) void this.forecasters.load(lottery, yucePageType)
  }

  private sell(lottery: string) {
    const offer = this.offers.find(offer => offer.lottery.LotteryType === lottery)
    if (!offer || offer === this.offer) return
    this.resetDefault()
    this.offer = offer
  }

  /** Lets the user add a line to his ticket. */
  addLine(lottery: string) {
    this.sell(lottery)
    this.clear()
    this.tab = 0
    this.show()
  }

  /** Brings a line of the ticket back. */
  editMyBet(lottery: string, { play, zones }: TicketLine) {
    this.addLine(lottery)
    this.play = play
    this.give(zones)
  }

  /** Why the numbers are chosen, where that isn't for a new ticket. */
  get purpose() {
    const { errand, lines } = this.confirm
    if (!errand) return ''
    const at = lines.findIndex(({ id }) => id === errand.edited)
    return at < 0 ? '添加到选单' : `修改选单第${at + 1}行`
  }

  /** Leaving this page closes its ticket, too, unless the user has come from there and goes back to it. */
  override get unsaved() {
    const { confirm, hasPicked, lottery } = this
    return (!confirm.errand && confirm.unsaved) || (hasPicked ? picksUnsaved(lottery) : '')
  }
  /** A whole line was picked by hand, in this play or in another one that still has its numbers. */
  private get hasPicked() {
    const others = this.lottery.plays.filter(({ zones }) => zones !== this.play.zones)
    return [this.play, ...others].some(play => {
      const chosen = this.selection.of(play.zones)
      return play.count(chosen) > 0 && !this.safe.has(JSON.stringify(chosen))
    })
  }
  /** Whoever has come from his ticket is led back there first, unless it was saved meanwhile. */
  override async tapBack() {
    if (!this.confirm.errand || this.confirm.lines.length === 0) return super.tapBack()
    if (!(await this.mayLeave())) return
    this.clear()
    this.confirm.show()
  }

  override destroy() {
    super.destroy()
    this.confirm.destroy()
  }

  count(label?: string) {
    if (this.offer.labels && label !== undefined) clickEvent(`${this.lottery.event}touzhu`, label)
  }

  // ---- the play ----

  togglePlays() {
    const { unmixable } = this.lottery
    // Lines of this play wait, and no others may join them.
    if (!this.showsPlays && unmixable && this.confirm.lines.length > 0) return tip(unmixable)
    this.showsPlays = !this.showsPlays
  }

  change(play: Play) {
    this.showsPlays = false
    if (play.name === this.play.name) return
    this.left.set(this.play.name, this.play)
    this.play = this.left.get(play.name) ?? play
    if (!this.lottery.keepsNumbers) this.clear()
  }

  // ---- the numbers ----

  get chosen(): readonly Chosen[] {
    return this.selection.of(this.play.zones)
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

  private put(chosen?: readonly Chosen[]) {
    this.selection.put(this.play.zones, chosen)
  }
  private give(chosen: readonly Chosen[]) {
    this.put(chosen)
    this.markSafe(this.chosen)
  }
  markSafe(chosen: readonly Chosen[]) {
    this.safe.add(JSON.stringify(chosen))
  }
  clear() {
    this.put()
  }

  readonly drawByLot = () => {
    this.count('机选一注')
    this.give(drawLine(this.play).zones)
    this.drawn++
  }

  /** Takes over what was picked on a chart, zone by zone; nothing clears the page. */
  editMyBetFromTrendChart(numbers: readonly (readonly string[])[] = []) {
    this.put(plain(numbers))
  }

  /** Adds the line to the ticket. */
  async nextStepFun() {
    if (isEmpty(this.line)) return (await this.sale.find()) && this.drawByLot()
    const choice = await choiceOf(this)
    if (!choice) return
    await this.openTicket(page => {
      page.setData(choice)
      this.clear()
    })
  }

  /** Shows the lines that wait, with another one or as they are. */
  openTicket(enter: (page: ConfirmPage) => unknown = page => page.show()) {
    return open(Promise.resolve({ default: this.confirm }), enter, () => this.comeBack())
  }
}

/** Asks whoever leaves a line that he has picked on a selection page or a chart. */
export const picksUnsaved = ({ name }: NumberLottery) => `${name}已选的号码还没保存，确定离开？`

/** What is chosen on a selection page or a chart, ready for a ticket. The user is told why, if it isn't. */
export async function choiceOf(
  from: Pick<NumberPage, 'lottery' | 'play' | 'chosen' | 'sale'>,
): Promise<Choice | undefined> {
  const period = await from.sale.find()
  if (!period) return undefined
  const { lottery, play, chosen: zones, sale } = from
  const refusal = play.refusal(zones)
  if (refusal) return void tip(refusal)
  return { lottery, play, zones, period, prizes: sale.prizes }
}

/** Where the numbers of a lottery are chosen, if the user has that page open. */
export const selectionPageOf = (lottery: NumberLottery) =>
  viewport.pages.filter(page => page instanceof NumberPage).find(page => page.lottery === lottery)

/** Asks anew which period is on sale, after a ticket was refused: by the servers' clock its own may have closed. */
export const renewPeriod = (lottery: NumberLottery, loader: Loader) =>
  selectionPageOf(lottery)?.sale.load(quiet) ?? askPeriod(lottery.LotteryType, loader, quiet)
