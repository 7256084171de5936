import { getNameByType } from '@/lotteries/lotteries'
import { Loader } from '@/shell/requests/Loader'
import { goToTab } from '@/shell/pages/Main'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page, publishPage, type Action } from '@/shell/pages/Page'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { moveTickets } from '../api'
import type { RecordLine } from './line'
import { Records } from './Records'
import { bets, plans, saved } from './tickets'
import TicketRecordsView from './TicketRecords.vue'

/** What a lottery is called here that has no name elsewhere. */
const NAMES: Readonly<Record<string, string>> = { WL: '胜负过关' }

/** The user's own tickets: placed, bought again and again, and saved. */
export class TicketRecords extends Page {
  readonly pageId = 'record_totalrecord'
  override readonly visit = 'wodetouzhu'
  readonly bets = new Records(bets)
  readonly plans = new Records(plans)
  readonly saved = new Records(saved)
  readonly moving = new Loader({ busy: 'mask' })
  tab = 0

  override goBack: Action = () => void goToTab()

  get tabs() {
    return [this.bets, this.plans, this.saved] as const
  }

  /** Opens the tab 1, 2 or 3; the tickets that were placed may be those of one lottery only. */
  getData(lottery: string | 0 = '', tab = 1) {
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

  /** Back from a ticket that was placed just now: it stands first. */
  showNewest() {
    this.show()
    this.tab = 0
    return this.bets.isOpen ? this.bets.list.reload(true) : this.bets.open()
  }

  /** What can be done with a ticket besides looking at it; plans stay where they are. */
  async hold(line: RecordLine) {
    const records = this.tabs[this.tab]
    if (!records || records === this.plans) return
    const chosen = await showButtomPopPanel([{ itemId: 'bin', text: '放入回收站' }])
    if (!chosen || this.moving.isLoading) return
    const reply = await this.moving.load(moveTickets('bin', line.id), { silence: '网络异常，请重试' })
    if (!reply?.ok) return
    for (const list of [this.bets, this.saved]) list.remove(({ id }) => id === line.id)
    tip('已放入回收站')
  }
  openBin() {
    const reload = () => {
      for (const { isOpen, list } of [this.bets, this.saved]) if (isOpen) void list.reload(true)
    }
    void open(import('./RecycleBin'), page => page.getData(reload))
  }
}

export default publishPage('TotalRecordController', new TicketRecords(), TicketRecordsView)
