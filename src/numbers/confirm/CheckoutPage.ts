import { markRaw } from 'vue'
import { refusalOf } from '@/rules/limits'
import { priceOf } from '@/rules/price'
import { Maker } from '@/betting/ticket/makeProject'
import { derived } from '@/shell/pages/Controller'
import { alert, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { TypedNumber } from '@/ui/fields/keypadRules'
import type { Period } from '../api'
import { renewPeriod } from '../NumberPage'
import type { Line, NumberLottery } from '../play'
import { askPeriod, NO_PERIOD, onPeriod } from '../Sale'
import { betsOf, hasBankers, writeTicket } from '../ticket'
import type { NumberTicket } from './api'
import type { Checkout } from './checkout'
import { savePlan, saveTicket } from './save'

/** What a ticket is for. */
export interface Aim {
  readonly lottery: NumberLottery
  readonly period: Period
}
/** A line as it is handed over. */
export interface Choice extends Aim, Line {
  /** What one bet pays, play by play. */
  readonly prizes?: readonly number[]
}

export type Typed = 'periods' | 'multiple'

/** Lines of numbers on their way to a ticket: for how many periods, with what multiple, and saved. */
export abstract class CheckoutPage<C extends Checkout = Checkout> extends Maker<NumberTicket> {
  /** The last one handed over; its play is the ticket's, whatever lines were drawn by lot since. */
  last: Choice | undefined
  lines: readonly Line[] = []
  readonly periods: TypedNumber
  readonly multiple: TypedNumber
  stopsAfterHit: boolean
  addsOn = false
  /** What the open keypad types into. */
  typed: Typed | undefined

  constructor(
    readonly pageId: string,
    readonly checkout: C,
  ) {
    super()
    this.periods = new TypedNumber(checkout.periods)
    this.multiple = new TypedNumber(checkout.multiple)
    this.stopsAfterHit = checkout.stopsAfterHit
    onPeriod((lottery, period) => this.moveOn(lottery, period))
  }

  /** A ticket that waits while its period ends is for the next one. */
  private moveOn(lottery: string, period: Period) {
    const { last } = this
    if (last?.lottery.LotteryType !== lottery || last.period.no === period.no) return
    if (this.isActive) void alert(`方案将用于${period.no}期`, `${last.period.no}期已停售`)
    this.last = markRaw({ ...last, period })
  }

  /**
   * Whether the ticket is for the period on sale, as far as one knows. Nobody may have told that its own has closed;
   * then the next one takes its place, and the user goes on with that if he wants to.
   */
  private async isInTime({ lottery, period }: Aim) {
    if (Date.now() < period.closesAt) return true
    const reply = await askPeriod(lottery.LotteryType, this.saving, { silence: NO_PERIOD })
    return reply?.ok && reply.info[0].no === period.no
  }

  /** Before the user tries again, the ticket is for the period on sale. */
  override refused() {
    return this.last && renewPeriod(this.last.lottery, this.saving)
  }

  /** Counts a tap, on pages whose taps are counted. */
  clickEvent(label = '') {
    if (this.last && this.checkout.labels) clickEvent(`${this.last.lottery.event}querenxuandan`, label)
  }

  /** The same buttons stand under the open keypad, where taps have never been counted. */
  private countTap(label?: string) {
    if (!this.typed) this.clickEvent(label)
  }

  /** What stores don't take. */
  get storeNote(): string {
    return this.isPlan ? '追号投注暂不能提交彩店' : ''
  }

  // ---- what it comes to ----

  get bets() {
    return this.counted.value
  }
  private readonly counted = derived(() => this.lines.reduce((sum, line) => sum + betsOf(line), 0))

  /** Of one bet. */
  get price() {
    return priceOf(this.addsOn)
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
      LotteryNo: period.no,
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
    this.countTap(typed === 'periods' ? '修改期数' : '修改倍数')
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

  /** The least and the most that a line pays when it wins. */
  private get win() {
    const { last, lines } = this
    const wins = lines.flatMap(({ play, zones }) => play.win?.(last?.prizes ?? [], zones) ?? [])
    return wins.length > 0 ? ([Math.min(...wins), Math.max(...wins)] as const) : undefined
  }

  /** Works out a multiple for each period. */
  gotoZhuihao() {
    const { last, bets, win, stopsAfterHit } = this
    if (!last || !this.closeKeypad()) return
    const { lottery, period } = last
    const draft = { lottery, period, ticket: this.ticketOf(last), bets, win, stopsAfterHit, from: this }
    void open(import('./Planner'), planner => planner.initData(draft, this.periods.value))
  }

  // ---- saving ----

  /** Why the ticket can't be saved as it is. */
  get refusal() {
    return refusalOf<CheckoutPage>(this, this.checkout.limits)
  }

  async save() {
    this.countTap(this.checkout.labels?.save)
    if (!this.last || (this.typed && !this.closeKeypad())) return
    if (this.refusal) return alert(this.refusal)
    if (!(await this.isInTime(this.last))) return
    const ticket = this.ticketOf(this.last)
    if (!this.isPlan) return saveTicket(ticket, this)
    const StopType = this.stopsAfterHit ? 'Hit' : 'Over'
    return savePlan({ ticket, periods: this.periods.value, StopType }, this, this)
  }
}
