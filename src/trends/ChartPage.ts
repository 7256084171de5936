import { markRaw } from 'vue'
import { getNameByType } from '@/lotteries/lotteries'
import { BET_PRICE } from '@/rules/price'
import type { ConfirmPage } from '@/numbers/confirm/ConfirmPage'
import type { Choice } from '@/numbers/confirm/CheckoutPage'
import { choiceOf, picksUnsaved, selectionPageOf } from '@/numbers/NumberPage'
import { plain, type Chosen, type Play, type Zone } from '@/numbers/play'
import { Sale } from '@/numbers/Sale'
import { Selection } from '@/numbers/Selection'
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, toMain } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { viewport } from '@/shell/pages/viewport'
import { getTrend } from './api'
import type { Chart } from './cells'
import type { Source } from './sources'

/** The last draws of a lottery, with numbers that are picked under them. */
export abstract class ChartPage extends Page {
  override readonly isPersonal = false
  /** What the servers call such a chart. */
  protected abstract readonly trendType: 'trend' | 'pnumtrend'

  readonly loader = new Loader({ busy: 'mask', refusal: 'none' })
  readonly sale: Sale
  readonly selection = new Selection()
  /** The selection page shows the same numbers all the time. */
  protected isShared = false
  chart: Chart | undefined
  /** Where numbers that were picked here wait. */
  private ticket: ConfirmPage | undefined

  constructor(public source: Source) {
    super()
    this.sale = new Sale(() => this.lottery)
  }

  get lottery() {
    return this.source.lottery
  }
  get play() {
    return this.lottery.plays[0] as Play
  }
  get title() {
    return `${getNameByType(this.lottery.LotteryType)}走势图`
  }

  /** The selection page of the lottery, if the user has it open; the ticket's lines wait there. */
  private get seller() {
    return selectionPageOf(this.lottery)
  }
  /** The same if it shows these numbers, too, and not those of another play. */
  protected get origin() {
    const { seller } = this
    return seller?.play.zones === this.play.zones ? seller : undefined
  }

  /** What is picked there, but no bankers. */
  private get known() {
    return plain(this.origin?.chosen.map(({ others }) => others) ?? [])
  }

  /** Shows the chart of a lottery and takes over what is picked on its selection page. */
  protected async draw(source: Source) {
    this.resetDefault()
    this.source = source
    this.selection.put(this.play.zones, this.known)
    void this.sale.load()
    await this.load()
  }

  async load() {
    const request = getTrend(this.lottery.LotteryType, this.trendType, this.play.zones)
    const reply = await this.loader.load(request)
    if (reply?.ok) this.chart = markRaw(reply.info)
  }

  // ---- the numbers ----

  get chosen(): readonly Chosen[] {
    return this.selection.of(this.play.zones)
  }
  get selectedNumArr() {
    return this.chosen.map(({ others }) => others)
  }
  get bets() {
    return this.play.count(this.chosen)
  }
  get money() {
    return this.bets * (this.origin?.confirm.price ?? BET_PRICE)
  }
  /** What is picked, or still to be picked, in a few words. */
  abstract get sum(): string

  tap(zone: Zone, number: string) {
    this.selection.tap(zone, number, 0)
    this.changed()
  }
  /** What is picked here is the user's choice now; only to look at the chart changes nothing there. */
  private changed() {
    if (this.isShared) this.origin?.editMyBetFromTrendChart(this.selectedNumArr)
  }

  /** Adds the numbers to a ticket. */
  async nextStepFun() {
    clickEvent(`${this.lottery.event}zoushitu`, '走势图中点击下一步')
    const choice = await choiceOf(this)
    if (!choice) return
    this.changed()
    this.handOver(choice)
  }

  protected handOver(choice: Choice) {
    void open(
      this.source.confirm(),
      page => {
        page.setData(choice)
        this.ticket = page
        this.origin?.markSafe(choice.zones)
        this.selection.put(this.play.zones)
        this.changed()
      },
      () => this.comeFromTicket(),
    )
  }

  /** On a selection page the lines that wait can be seen, and are asked for there. */
  override get unsaved() {
    const ticket = this.seller ? '' : this.ticket?.unsaved
    return ticket || (this.bets === 0 || this.isKnown ? '' : picksUnsaved(this.lottery))
  }
  /** The selection page has the same numbers. */
  private get isKnown() {
    if (this.isShared && this.origin) return true
    return JSON.stringify(this.chosen) === JSON.stringify(this.known)
  }
  override resetDefault() {
    if (!this.seller) this.ticket?.destroy()
    super.resetDefault()
  }

  /** The chart may be gone by now, if the user went on from the ticket to choose other numbers. */
  private comeFromTicket() {
    const page = viewport.pages.includes(this) ? this : this.seller
    if (page) page.comeBack()
    else toMain()
  }
}
