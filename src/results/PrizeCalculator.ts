/*
 * Turns the numbers typed in for a past draw into a ticket and hands it to the page that asks for
 * its prize. The draw given to setData decides between two lotteries, and the first play of the
 * chosen one supplies the zones. The selection is read through those zones, and from it come the
 * count of bets, the money and the ticket. All of these are getters, so they follow each tap
 * without being updated.
 */
import { priceOf } from '@/rules/price'
import { ssq, superLotto } from '@/numbers/balls'
import { lacking, type Play, type Zone } from '@/numbers/play'
import { Selection } from '@/numbers/Selection'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { TypedNumber } from '@/ui/fields/keypadRules'
import type { NumbersDraw, PastTicket } from './api'
import PrizeCalculatorView from './PrizeCalculator.vue'

/** Where the numbers of a ticket are typed in, to learn what it won in a past draw. */
export class PrizeCalculator extends Page {
  readonly pageId = 'prize_ssqprizepage'
  override readonly visit = 'ssqjiangjinjisuan'
  override readonly isPersonal = false
  draw: NumbersDraw | undefined
  readonly selection = new Selection()
  readonly multiple = new TypedNumber({ max: 10000, refusal: '倍数不能为0' })
  addsOn = false
  isTyping = false

  get hasAddOn() {
    return this.draw?.lottery === 'SuperLotto'
  }
  get lottery() {
    return this.hasAddOn ? superLotto : ssq
  }
  private get play() {
    return this.lottery.plays[0] as Play
  }
  /**
   * Zones and least counts are matched by position, so both lists of a play must keep the same
   * order.
   */
  get zones() {
    return this.play.zones.map((zone, at) => ({ zone, least: this.play.least[at] }))
  }

  private get chosen() {
    return this.selection.of(this.play.zones)
  }
  /** What is still to be typed in. */
  get lacks() {
    return lacking(this.play, this.chosen)
  }
  get bets() {
    return this.play.count(this.chosen)
  }
  /**
   * If priceOf gives 2, then 3 bets with a multiple of 5 come to 3 * 2 * 5 = 30.
   */
  get money() {
    return this.bets * priceOf(this.addsOn) * this.multiple.value
  }
  private get ticket(): PastTicket {
    const { lottery: LotteryType = '', no: LotteryNo = '' } = this.draw ?? {}
    return {
      LotteryType,
      LotteryNo,
      NumList: this.chosen.map(({ others }) => others.join(',')).join('|'),
      WagerType: this.addsOn ? 'PA' : 'P',
      Multi: this.multiple.value,
    }
  }

  setData(draw: NumbersDraw) {
    // The reset goes first, so that it can't undo the draw set below.
    this.resetDefault()
    this.show()
    this.draw = draw
  }

  tap(zone: Zone, number: string) {
    this.selection.tap(zone, number, 0)
  }

  /** The keypad stays as long as the multiple can't. */
  closeKeypad() {
    if (this.multiple.refusal) tip(this.multiple.refusal)
    else this.isTyping = false
  }

  calculate() {
    this.closeKeypad()
    // A keypad that is still open means that the multiple was refused and the user has been told,
    // so the numbers aren't checked yet.
    if (this.isTyping) return
    const refusal = this.play.refusal(this.chosen)
    if (refusal) return tip(refusal)
    // Built before the import is waited for, so later taps don't change the ticket that is passed
    // on.
    const { ticket } = this
    void open(import('./TicketPrize'), page => page.getData(ticket))
  }
}

export default publishPage('SSQPrizePageController', new PrizeCalculator(), PrizeCalculatorView)
