import { getNameByType } from '@/lotteries/lotteries'
import { Page, publishPage } from '@/shell/pages/Page'
import { submissions } from '@/stores/choosing/api'
import { planStops, recalls } from '@/tickets/api'
import { Records } from './Records'
import { bets, plans, saved } from './tickets'
import TicketRecordsView from './TicketRecords.vue'

/** What changes how a ticket or a plan stands in its list. */
const CHANGES = [submissions, recalls, planStops]
/** What a lottery is called here that has no name elsewhere. */
const NAMES: Readonly<Record<string, string>> = { WL: '胜负过关' }

/** The user's own tickets: placed, bought again and again, and saved. */
export class TicketRecords extends Page {
  readonly pageId = 'record_totalrecord'
  override readonly visit = 'wodetouzhu'
  readonly bets = new Records(bets)
  readonly plans = new Records(plans)
  readonly saved = new Records(saved)
  tab = 0

  get tabs() {
    return [this.bets, this.plans, this.saved] as const
  }

  /** Opens the tab 1, 2 or 3; the tickets that were placed may be those of one lottery only. */
  getData(lottery: string | 0 = '', tab = 1) {
    this.resetDefault()
    this.show()
    if (lottery) {
      const params = { lottery_type: lottery }
      void this.bets.open({ text: NAMES[lottery] ?? (getNameByType(lottery) || '当前彩种'), params })
    }
    this.select(tab - 1)
  }

  /** Each list is loaded when it is first seen, and stays as the user left it. */
  select(tab: number) {
    const records = this.tabs[tab]
    if (!records) return
    this.tab = tab
    if (!records.isOpen) void records.open()
    records.count()
  }

  override onDeed(deed: string) {
    const id = CHANGES.map(kind => kind.idOf(deed)).find(Boolean)
    if (id) for (const { isOpen, list } of this.tabs) if (isOpen) void list.renewRow(id)
  }

  /** Back from a ticket that was placed just now: it stands first. */
  showNewest() {
    this.show()
    this.tab = 0
    return this.bets.isOpen ? this.bets.list.reload(true) : this.bets.open()
  }
}

export default publishPage('TotalRecordController', new TicketRecords(), TicketRecordsView)
