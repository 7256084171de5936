import { markRaw } from 'vue'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { onSessionStart, session } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import { shortTime } from '@/shell/requests/times'
import type { Numeric } from '@/shell/requests/values'
import { buysOutside, iosBuy } from '@/shell/native/webview'
import { openUser } from '@/posts/links'
import { TicketCopy } from '@/posts/TicketCopy'
import { getOwnPart, getSharedTicket, type OwnPart, type SharedTicket, type TicketKey } from '@/people/api'
import { getFunds } from '@/wallet/api'
import SharedTicketPageView from './SharedTicketPage.vue'

/** Those whose matches the board can draw; the others are told on the web site. */
const DRAWN = ['Score', 'NWDL', 'WDL', 'SoccerMix', 'TotalGoals', 'HalfFull'].map(play => `Sporttery${play}`)

/** A ticket on the board: how it does, who shares it, and the way to buy it, too. */
export class SharedTicketPage extends SlotPage {
  readonly pageId = 'wager_wagerdetails'
  override readonly visit = 'xuandanxiangqing'
  readonly loading = new Loader({ silence: '获取详情异常，请重试' })
  readonly paying = new Loader({ busy: 'mask' })
  private readonly asking = new Loader(quiet)

  wager: TicketKey | undefined
  ticket: SharedTicket | undefined
  /** What the user himself has in it. */
  own: OwnPart | undefined
  readonly copy = new TicketCopy()

  // ---- what is shown ----

  /** The user may see what was picked. */
  get isOpen() {
    const { ticket } = this
    if (!ticket) return false
    const isOwner = session.isLogin && ticket.ownerId === String(session.userId)
    return isOwner || ticket.openTo === 'yes' || (ticket.openTo === 'sold' && ticket.isOver)
  }
  get isDrawn() {
    return DRAWN.includes(this.ticket?.lottery ?? '')
  }
  get deadline() {
    return `${shortTime(this.ticket?.deadline)}截止`
  }
  get steps() {
    const [drawn = '预计开奖时间', paid = '预计派奖时间'] = this.ticket?.dates ?? []
    return ['现在购买', drawn, paid]
  }
  /** What came of the ticket; for who has bought it, of his own part. */
  get outcome(): 'open' | 'lost' | 'won' {
    const prize = Number(this.own?.raw_prize ?? this.ticket?.prize)
    if (prize === 0) return 'lost'
    return prize > 0 ? 'won' : 'open'
  }
  get ownPart() {
    if (!this.own) return ''
    const { total_money, raw_prize } = this.own
    const results = { open: '', lost: '，未中奖', won: `，中奖${raw_prize}元` }
    return `你购买${total_money}元${results[this.outcome]}`
  }

  // ---- loading ----

  getDetailsDataFun(wager_id: Numeric, wager_owner_id: Numeric) {
    Object.assign(this, { wager: { wager_id, wager_owner_id }, ticket: undefined, own: undefined })
    this.show()
    return this.load({ busy: 'mask' })
  }
  async load(options?: LoadOptions) {
    const { wager } = this
    if (!wager) return
    const reply = await this.loading.load(getSharedTicket(wager), options)
    if (!reply?.ok) return
    this.ticket = markRaw(reply.info)
    this.copy.ticket = this.ticket
    if (session.isLogin) await this.loadOwnPart(wager)
  }
  private async loadOwnPart(wager: TicketKey) {
    const reply = await this.asking.load(getOwnPart(wager))
    if (reply?.ok) this.own = Number(reply.info.total_money) ? reply.info : undefined
  }
  protected override remember() {
    const { wager, ticket, own } = this
    return wager && (() => void Object.assign(this, { wager, ticket, own }))
  }

  // ---- what can be done ----

  gotoOwner() {
    const { ticket, wager } = this
    if (!ticket || !wager) return
    void openUser(ticket.sellerName, wager.wager_owner_id, () => {
      this.show()
      void this.load()
    })
  }
  gotoYouhuaDetail() {
    const { wager_id = '', wager_owner_id = '' } = this.wager ?? {}
    void open(import('@/tickets/SpreadTicketLines'), page =>
      page.getDataByWager(String(wager_id), String(wager_owner_id)),
    )
  }

  buy() {
    this.copy.buy(projectId => void this.pay(projectId))
  }
  /** The new ticket is there; from its own page it goes to a store. */
  private async pay(projectId: string) {
    const reply = await this.paying.load(getFunds(projectId))
    if (!reply?.ok) return
    session.remain = Number(reply.info.cash)
    session.caijin = Number(reply.info.bonus)
    if (buysOutside()) iosBuy(projectId)
    else if (this.isActive)
      void open(import('@/tickets/TicketDetails'), page => page.getDetailsDataFun(projectId))
  }
}

const page = new SharedTicketPage()
onSessionStart(() => page.load())
export default publishPage('WagerDetailsController', page, SharedTicketPageView)
