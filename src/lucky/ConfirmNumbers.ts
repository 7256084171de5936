import { markRaw } from 'vue'
import { getSchedule } from '@/numbers/api'
import { Loader, quiet } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { hold, makeLine, spans, type NewLine } from './hold'
import ConfirmNumbersView from './ConfirmNumbers.vue'

/** Shows a new line of numbers, and holds it for as long as the user wants. */
export class ConfirmNumbers extends Page {
  readonly pageId = 'bet_lucknumconfirm'
  override readonly visit = 'xingyuntouzhuqueren'
  readonly saving = new Loader({ busy: 'mask' })
  private readonly asking = new Loader(quiet)
  line: NewLine | undefined
  periods: number = spans[0][0]

  setData(line: NewLine) {
    this.line = markRaw(line)
    this.show()
  }

  async changeNumber() {
    if (!this.line) return
    const line = await makeLine(this.line.lottery, this.line, this.saving)
    if (line) this.line = markRaw(line)
  }

  /** Its period may have ended while the user was looking at it: the next try is for the one on sale then. */
  async refused() {
    const { line } = this
    if (!line) return
    const reply = await this.asking.load(getSchedule(line.lottery, true))
    if (reply?.ok && this.line === line) this.line = markRaw({ ...line, issue: reply.info[0].no })
  }

  checkSaveFun() {
    if (this.line) hold(this.line, this.line.issue, this.periods, this)
  }
}

export default publishPage('LuckNumConfirmController', new ConfirmNumbers(), ConfirmNumbersView)
