import { markRaw } from 'vue'
import { alert, tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { ggLog } from '@/shell/statistics'
import { readBalls } from '../balls'
import { selectionPageOf } from '../NumberPage'
import { drawLine, type Line } from '../play'
import { CheckoutPage, type Aim, type Choice } from './CheckoutPage'
import { MOST_LINES, TOO_MANY_LINES, type ListCheckout, type Source } from './checkout'
import { drop } from './save'

export interface TicketLine extends Line {
  readonly id: number
}

/** Where the lines of a ticket gather. */
export class ConfirmPage extends CheckoutPage<ListCheckout> {
  override lines: readonly TicketLine[] = []
  /** What the user has left the ticket for: to add a line, or to change the one with this id. */
  errand: { readonly edited?: number } | undefined

  /** Stays open behind the selection page, so that its lines are kept. */
  protected override close() {}

  override show() {
    super.show()
    this.errand = undefined
    const view = this.last?.lottery.view.toLowerCase()
    if (view) ggLog(`${view}querenxuandan`)
    this.clickEvent()
  }

  override get unsaved() {
    return this.lines.length > 0 ? '选单里还有没保存的号码，确定离开？' : ''
  }
  /** Only the main screen costs the lines. */
  override mayLeave(isGoingHome = false) {
    return !isGoingHome || super.mayLeave(true)
  }

  // ---- the lines ----

  /** A ticket is of one lottery, though the page may serve two. */
  private begin(choice: Choice) {
    if (choice.lottery.LotteryType !== this.last?.lottery.LotteryType) this.lines = []
    this.last = markRaw(choice)
    this.show()
  }

  /** Takes a line into the ticket, in the place of the one with that id if that still waits. */
  setData(choice: Choice, id = this.errand?.edited) {
    this.begin(choice)
    const { play, zones } = choice
    const at = this.lines.findIndex(line => line.id === id)
    if (id === undefined || at < 0) this.add([{ play, zones }])
    else this.lines = this.lines.with(at, markRaw({ play, zones, id }))
  }

  /** Takes over lines that were recommended, each a text without bankers. */
  setTJData({ lottery, period, list }: Aim & { readonly list: readonly string[] }) {
    const lines = list.flatMap(text => readBalls(lottery, text) ?? [])
    const [line] = lines
    if (!line) return
    this.begin({ ...line, lottery, period })
    this.add(lines)
  }

  private add(lines: readonly Line[]) {
    const room = this.checkout.capsLines ? MOST_LINES - this.lines.length : Infinity
    if (lines.length > room) tip(TOO_MANY_LINES)
    const first = Math.max(0, ...this.lines.map(({ id }) => id)) + 1
    const added = lines.slice(0, room).map((line, at) => markRaw({ ...line, id: first + at }))
    this.lines = [...this.lines, ...added]
  }

  /** Adds `count` lines drawn by lot, of the play that the user has chosen last. */
  drawByLot(count: number) {
    this.clickEvent(`点击“机选${count}注”`)
    const { last } = this
    if (!last) return
    const { play } = selectionPageOf(last.lottery) ?? last
    if (this.lines.length >= MOST_LINES) return alert(TOO_MANY_LINES)
    this.add(Array.from({ length: count }, () => drawLine(play)))
  }

  remove(line: TicketLine) {
    drop(this, [line])
  }

  addLine() {
    this.clickEvent(this.checkout.labels.add)
    this.toSource({}, (page, lottery) => page.addLine(lottery))
  }
  edit(line: TicketLine) {
    this.toSource({ edited: line.id }, (page, lottery) => page.editMyBet(lottery, line))
  }
  private toSource(errand: ConfirmPage['errand'], enter: (page: Source, lottery: string) => void) {
    const { LotteryType = '' } = this.last?.lottery ?? {}
    const begin = (page: Source) => {
      this.errand = errand
      enter(page, LotteryType)
    }
    void open(this.checkout.source(), begin, 'kept')
  }
}
