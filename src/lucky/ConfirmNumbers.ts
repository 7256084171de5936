import { markRaw } from 'vue'
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { hold, makeLine, spans, type NewLine } from './hold'
import ConfirmNumbersView from './ConfirmNumbers.vue'

/** Shows a new line of numbers, and holds it for as long as the user wants. */
export class ConfirmNumbers extends Page {
  readonly pageId = 'bet_lucknumconfirm'
  override readonly visit = 'xingyuntouzhuqueren'
  readonly saving = new Loader({ busy: 'mask' })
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

  checkSaveFun() {
    if (this.line) hold(this.line, this.line.issue, this.periods, this)
  }
}

export default publishPage('LuckNumConfirmController', new ConfirmNumbers(), ConfirmNumbersView)
