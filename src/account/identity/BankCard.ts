/*
 * Collects and checks a card's details, then hands them with the purpose to CardHolder, which does
 * the binding.
 */
import { conclude, open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import BankCardView from './BankCard.vue'
import type { Purpose } from './CardHolder'
import { CardPage } from './CardPage'

/** The first half of binding a bank card: the card. */
export class BankCard extends CardPage {
  readonly pageId = 'user_addbank'
  override readonly visit = 'add_chuxuka'
  purpose: Purpose | undefined

  setData(purpose?: Purpose) {
    this.show()
    // Set before loadBanks, which reads bankType: 'draw' gives 'Draw', while 'balance' or no
    // purpose gives 'Save'.
    this.purpose = purpose
    void this.loadBanks()
  }

  protected get bankType() {
    return this.purpose === 'draw' ? 'Draw' : 'Save'
  }

  submit() {
    if (!this.passes(...this.checks)) return
    // Read before the next page's module loads, so later edits here don't change the card handed
    // over.
    const { purpose, card } = this
    void open(import('./CardHolder'), page => page.setData(purpose, card, () => conclude(this)))
  }
}

export default publishPage('AddBankController', new BankCard(), BankCardView)
