import { markRaw } from 'vue'
import type { BetMatch } from '../page/match'
import type { Picked } from '../page/play'
import { saveTicket } from '../ticket/saveTicket'
import { Slip } from '../slip/Slip'
import { TicketMaker } from '../ticket/TicketMaker'
import { writeTicket } from '../ticket/writeTicket'
import { refusalOf } from '@/rules/limits'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { clickEvent, ggLog } from '@/shell/statistics'
import { requireLogin } from '@/shell/session/session'
import type { PoolsPlay } from './play'

/** Where the picks of an issue become a ticket. They can still be changed here, and some matches be bankers. */
export class PoolsConfirm extends TicketMaker {
  readonly play: PoolsPlay
  LotteryNo = ''
  matches: readonly BetMatch[] = []
  readonly slip: Slip
  showsKeypad = false

  constructor(play: PoolsPlay) {
    super()
    this.play = markRaw(play)
    this.slip = new Slip(play.slip, () => this.matches)
  }

  get pageId() {
    return this.play.confirm.pageId
  }

  override show() {
    super.show()
    ggLog(this.play.confirm.view)
    this.clickEvent('')
  }
  override clickEvent(label: string) {
    clickEvent(this.play.confirm.event, label)
  }

  setData(picked: readonly Picked[], LotteryNo: string) {
    this.beginTicket()
    this.show()
    this.LotteryNo = LotteryNo
    this.matches = markRaw(picked.map(({ match }) => match))
    for (const { match, options } of picked) this.slip.set(match, new Set(options.map(({ code }) => code)))
  }

  openKeypad() {
    // The button stands in the keypad, too.
    if (!this.showsKeypad) this.clickEvent('修改倍数')
    this.showsKeypad = true
  }
  /** Closes the keypad if its number can stay; gives whether it is closed. */
  closeKeypad() {
    const { refusal } = this.slip.multiple
    if (refusal) tip(refusal)
    else this.showsKeypad = false
    return !refusal
  }

  get ticket() {
    return writeTicket(this.play, this.slip, this.LotteryNo)
  }
  /** What saving it as it is would be answered with. */
  get refusal() {
    return refusalOf(this.ticket, this.play.ticket.limits ?? [])
  }
  save() {
    if (this.showsKeypad && !this.closeKeypad()) return
    const { limits, desk } = this.play.ticket
    return saveTicket(this.ticket, this, 'save', limits, desk)
  }

  /** Publishes the ticket with the reasons for it. */
  toPushOrders() {
    const { play, ticket } = this
    const { picked } = this.slip
    requireLogin(() => void open(import('./PublishTicket'), page => page.setData(play, ticket, picked)))
  }
}
