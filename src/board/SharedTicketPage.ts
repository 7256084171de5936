import { toProject } from '@/betting/ticket/makeProject'
import { backTo, open } from '@/shell/pages/open'
import { agrees } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { onSessionStart } from '@/shell/session/session'
import { SlotPage } from '@/shell/pages/SlotPage'
import type { Numeric } from '@/ui/numeric'
import { buysOutside, iosBuy } from '@/shell/native/webview'
import { openUser } from '@/posts/links'
import { checkFunds } from '@/wallet/api'
import { Offer } from './Offer'
import SharedTicketPageView from './SharedTicketPage.vue'

/** A ticket on the board: how it does, who shares it, and the way to buy it, too. */
export class SharedTicketPage extends SlotPage {
  readonly pageId = 'wager_wagerdetails'
  override readonly visit = 'xuandanxiangqing'
  offer: Offer | undefined

  getDetailsDataFun(wagerId: Numeric, ownerId: Numeric) {
    const offer = new Offer({ id: String(wagerId), ownerId: String(ownerId) })
    this.offer = offer
    this.show()
    return offer.load()
  }
  protected override remember() {
    const { offer } = this
    return offer && (() => (this.offer = offer))
  }
  /** Meanwhile others may have bought it, and its matches may have begun. */
  override comeBack() {
    super.comeBack()
    void this.offer?.load({ busy: 'none' })
  }

  gotoOwner() {
    const { ticket, key } = this.offer ?? {}
    if (ticket && key) void openUser(ticket.sellerName, key.ownerId)
  }
  gotoYouhuaDetail() {
    const { key } = this.offer ?? {}
    if (key)
      void open(import('@/tickets/SpreadTicketLines'), page => page.getDataByWager(key.id, key.ownerId))
  }

  /** The new ticket is there, whatever becomes of the balance; from its own page it goes to a store. */
  buy() {
    this.offer?.copy.buy(async projectId => {
      void checkFunds(projectId)
      // In a tap of its own, since a web view may bar windows that open without one.
      const asks = buysOutside()
      if (asks && (await agrees('选单已保存，付款在网站上进行', { yes: '去付款', no: '稍后付款' })))
        iosBuy(projectId)
      else void toProject(projectId, backTo(this))
    })
  }
}

const page = new SharedTicketPage()
onSessionStart(() => page.offer?.load())
export default publishPage('WagerDetailsController', page, SharedTicketPageView)
