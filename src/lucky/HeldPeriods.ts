import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { getHistory, type HeldPeriod, type History, type OwnNumbers } from './api'
import HeldPeriodsView from './HeldPeriods.vue'

/** The periods in which numbers were held, month by month. */
export class HeldPeriods extends Page {
  readonly pageId = 'bet_holdnumdetails'
  override readonly visit = 'shouhaoxiangqing'
  readonly loading = new Loader()
  numbers: OwnNumbers | undefined
  history: History | undefined
  /** The one in sight; the newest as long as none is known. */
  month = ''

  setData(numbers: OwnNumbers) {
    this.resetDefault()
    this.numbers = numbers
    this.show()
    return this.load()
  }

  async load(month = this.month, pulled = false) {
    if (!this.numbers) return
    const reply = await this.loading.load(getHistory(this.numbers, month), { busy: pulled ? 'none' : 'bar' })
    if (!reply?.ok) return
    this.history = reply.info
    this.month = month || (reply.info.months[0] ?? '')
  }

  /** The month that lies `back` months before the one in sight, if there is one. */
  monthAt(back: number) {
    const { months = [] } = this.history ?? {}
    return months[months.indexOf(this.month) + back]
  }
  turn(back: number) {
    const month = this.monthAt(back)
    if (month && !this.loading.isLoading) void this.load(month)
  }

  openTicket({ ticket }: HeldPeriod) {
    if (ticket) void open(import('@/tickets/TicketDetails'), page => page.getDetailsDataFun(ticket))
  }
}

export default publishPage('HoldNumDetailsController', new HeldPeriods(), HeldPeriodsView)
