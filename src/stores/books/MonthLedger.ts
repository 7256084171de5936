/*
 * Lists what one store booked for the user, by month and kind. The list's request reads the store,
 * month and kind from the fields when it runs, so these have to be set before a reload.
 */
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { getLedger, type LedgerLine } from './api'
import { listOf } from '../listOf'
import { ledgerMonths } from './ledger'
import MonthLedgerView from './MonthLedger.vue'

/** What a store has booked for the user in a month. */
export class MonthLedger extends Page {
  readonly pageId = 'store_lotterystorebilllist'
  override readonly visit = 'caidianmingxi'
  sid = ''
  months = ledgerMonths()
  monthtime = ''
  type = 'all'
  readonly lines = listOf(page => getLedger(this.sid, this.monthtime, this.type, page))

  async setData(storeId: string) {
    this.resetDefault()
    this.sid = storeId
    // The one published instance is reused, so the months are worked out anew at each opening; the
    // first is the current month.
    this.months = ledgerMonths()
    this.monthtime = this.months[0]?.value ?? ''
    this.show()
    await this.lines.reload()
  }

  /** Lists another month, or another kind of entries. */
  narrow({ month = this.monthtime, type = this.type }) {
    this.monthtime = month
    this.type = type
    this.lines.reset()
    void this.lines.reload()
  }

  openOrder({ id }: LedgerLine) {
    void open(import('./LedgerEntry'), page => page.getData(id, this.sid))
  }
}

export default publishPage('LotteryStoreBillListController', new MonthLedger(), MonthLedgerView)
