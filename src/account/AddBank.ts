/*
 * Collects the card and, once the checks pass, hands it with the purpose to `AddName`; `submit`
 * itself sends nothing.
 */
import { open } from '@/shell/open'
import { publishPage } from '@/shell/Page'
import { ggLog } from '@/shell/records'
import AddBankView from './AddBank.vue'
import type { Purpose } from './AddName'
import { CardPage } from './CardPage'

/** The first half of binding a bank card: the card. */
export class AddBank extends CardPage {
  readonly pageId = 'user_addbank'
  purpose: Purpose | undefined

  setData(purpose?: Purpose) {
    this.show()
    // Set before the banks are loaded, so that `bankType` already answers for this visit.
    this.purpose = purpose
    ggLog('add_chuxuka')
    void this.loadBanks()
  }

  protected get bankType() {
    // Any purpose but 'draw', or none, gives 'Save'.
    return this.purpose === 'draw' ? 'Draw' : 'Save'
  }

  submit() {
    if (!this.passes(...this.checks)) return
    const { purpose, card } = this
    void open(import('./AddName'), page => page.setData(purpose, card))
  }
}

export default publishPage('AddBankController', new AddBank(), AddBankView)
