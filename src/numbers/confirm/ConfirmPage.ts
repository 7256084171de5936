import { markRaw } from 'vue'
import type { Maker, Saved } from '@/betting/makeProject'
import { derived } from '@/shell/Controller'
import { later } from '@/shell/later'
import { Loader } from '@/shell/Loader'
import { goToTab } from '@/shell/Main'
import { alert, tip } from '@/shell/msg'
import { open } from '@/shell/open'
import { Page, type Action } from '@/shell/Page'
import { clickEvent, ggLog } from '@/shell/records'
import { onSessionEnd } from '@/shell/session'
import { TypedNumber } from '@/ui/keypad'
import type { Period } from '../api'
import { readBalls } from '../balls'
import { drawLine, type Line, type NumberLottery } from '../play'
import { betsOf, hasBankers, writeTicket } from '../ticket'
import type { NumberTicket, PlanOrder } from './api'
import { MOST_LINES, TOO_MANY_LINES, type Checkout, type Source } from './checkout'
import { savePlan, saveTicket } from './save'

/** What a ticket is for. */
export interface Aim {
  readonly lottery: NumberLottery
  readonly period: Period
}
/** A line as it is handed over. */
export interface Choice extends Aim, Line {
  /** The least and the most that it pays when it wins. */
  readonly win?: readonly [least: number, most: number]
}
export interface TicketLine extends Line {
  readonly id: number
}

export type Typed = 'periods' | 'multiple'

/** Where lines of numbers become a ticket: for how many periods, with what multiple, and saved. */
export class ConfirmPage extends Page implements Maker<NumberTicket> {
  readonly saving = new Loader({ busy: 'mask' })
  saved: Saved<NumberTicket> | undefined

  /** The last one handed over; its play is the ticket's, whatever lines were drawn by lot since. */
  last: Choice | undefined
  lines: readonly TicketLine[] = []
  readonly periods: TypedNumber
  readonly multiple: TypedNumber
  stopsAfterHit: boolean
  addsOn = false
  /** What the open keypad types into. */
  typed: Typed | undefined

  constructor(
    readonly pageId: string,
    readonly checkout: Checkout,
  ) {
    super()
    this.periods = new TypedNumber(checkout.periods)
    this.multiple = new TypedNumber(checkout.multiple)
    this.stopsAfterHit = checkout.stopsAfterHit
    onSessionEnd(() => (this.saved = undefined))
  }

  override goBack: Action = () => void goToTab()

  /** The page stays behind the one that the user goes back to, with its lines. */
  override setBack(action: Action) {
    this.goBack = action
  }

  override show() {
    super.show()
    const view = this.last?.lottery.view.toLowerCase()
    if (view) ggLog(`${view}querenxuandan`)
    this.clickEvent('')
  }

  clickEvent(label: string) {
    if (this.last) clickEvent(`${this.last.lottery.event}querenxuandan`, label)
  }

  // ---- the lines ----

  /** Takes a line into the ticket: a new one, or in the place of the one with that id. */
  setData(choice: Choice, id?: number) {
    this.last = markRaw(choice)
    this.show()
    const { play, zones } = choice
    if (id === undefined) this.add([{ play, zones }])
    else this.lines = this.lines.map(line => (line.id === id ? markRaw({ play, zones, id }) : line))
  }

  /** Takes over lines that were recommended, each a text without bankers. */
  setTJData({ lottery, period, list }: Aim & { readonly list: readonly string[] }) {
    const lines = list.flatMap(text => readBalls(lottery, text) ?? [])
    const [line] = lines
    if (!line) return
    this.last = markRaw({ ...line, lottery, period })
    this.show()
    this.add(lines)
  }

  private add(lines: readonly Line[]) {
    const room = this.checkout.capsLines ? MOST_LINES - this.lines.length : Infinity
    if (lines.length > room) tip(TOO_MANY_LINES)
    const first = Math.max(0, ...this.lines.map(({ id }) => id)) + 1
    const added = lines.slice(0, room).map((line, at) => markRaw({ ...line, id: first + at }))
    this.lines = [...this.lines, ...added]
  }

  /** Adds `count` lines drawn by lot. */
  drawByLot(count: number) {
    this.clickEvent(`点击“机选${count}注”`)
    const { play } = this.last ?? {}
    if (!play) return
    if (this.lines.length >= MOST_LINES) return alert(TOO_MANY_LINES)
    this.add(Array.from({ length: count }, () => drawLine(play)))
  }

  remove(id: number) {
    this.lines = this.lines.filter(line => line.id !== id)
    if (this.lines.length === 0) this.goBack()
  }

  addLine() {
    this.clickEvent(this.checkout.labels.add)
    this.toSource((page, lottery) => page.addLine(lottery))
  }
  edit(line: TicketLine) {
    this.toSource((page, lottery) => page.editMyBet(lottery, line))
  }
  private toSource(enter: (page: Source, lottery: string) => void) {
    const { LotteryType = '' } = this.last?.lottery ?? {}
    void open(this.checkout.source(), page => enter(page, LotteryType), 'kept')
  }

  // ---- what it comes to ----

  get bets() {
    return this.counted.value
  }
  private readonly counted = derived(() => this.lines.reduce((sum, line) => sum + betsOf(line), 0))

  /** Of one bet. */
  get price() {
    return this.addsOn ? 3 : 2
  }
  get money() {
    return this.bets * this.price * this.multiple.value * this.periods.value
  }
  toggleAddOn() {
    this.clickEvent('点击追加')
    this.addsOn = !this.addsOn
  }
  get isPlan() {
    return this.periods.value > 1
  }

  private ticketOf({ lottery, period, play, zones }: Choice): NumberTicket {
    return {
      LotteryType: lottery.LotteryType,
      LotteryNo: period.LotteryNo,
      WagerType: this.addsOn ? 'PA' : play.WagerType,
      WagerStore: writeTicket(this.lines),
      MultiNum: this.multiple.value,
      Manner: this.lines.some(hasBankers) ? '1' : '0',
      SingleMulti: play.SingleMulti?.(zones),
      money: this.money,
    }
  }

  // ---- periods and multiple ----

  type(typed: Typed) {
    this.clickEvent(typed === 'periods' ? '修改期数' : '修改倍数')
    this.typed = typed
  }

  /** Closes the keypad if its numbers can stay; gives whether it is closed. */
  closeKeypad() {
    const [isTooMuch, text] = this.checkout.most
    const refusal = this.periods.refusal || this.multiple.refusal || (isTooMuch(this) ? text : '')
    if (refusal) tip(refusal)
    else this.typed = undefined
    return !refusal
  }

  /** Works out a multiple for each period. */
  gotoZhuihao() {
    if (this.closeKeypad()) later('numbers/confirm/ZhuihaoToolsPage')
  }

  // ---- saving ----

  async save() {
    this.clickEvent(this.checkout.labels.save)
    if (!this.last || (this.typed && !this.closeKeypad())) return
    const broken = this.checkout.limits.find(([isBroken]) => isBroken(this))
    if (broken) return alert(broken[1])
    const ticket = this.ticketOf(this.last)
    if (!this.isPlan) return saveTicket(ticket, this)
    const StopType: PlanOrder['StopType'] = this.stopsAfterHit ? 'Hit' : 'Over'
    return savePlan({ ticket, periods: this.periods.value, StopType }, this)
  }
}
