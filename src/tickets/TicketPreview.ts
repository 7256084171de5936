/*
 * Shows what a ticket holds, without its way through a store. Loading, copying and prizes come
 * from TicketPage; this class supplies the request, the figure and a view that offers only
 * copying. It also draws ticket parts straight from server records for callers outside the page.
 */
import { h } from 'vue'
import { openSharedTicket } from '@/posts/links'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { shortTime } from '@/shell/requests/times'
import { getProjectContent } from './api'
import { lookOf } from './content/hits'
import TicketContent from './content/TicketContent.vue'
import type { TicketView } from './content/view'
import { prizeFigure } from './prizes'
import { readTicketMatch, ticketOf, type MatchWire, type TicketWire } from './ticket'
import { TicketPage } from './TicketPage'
import TicketPreviewView from './TicketPreview.vue'

/** What a ticket holds, for a look at it before it goes to a store. */
export class TicketPreview extends TicketPage {
  readonly pageId = 'MyBet_projectcontent'
  readonly event = 'xuanhaoneirong'

  get figure() {
    return this.ticket && prizeFigure(this.ticket)
  }
  get ticketView(): TicketView {
    return { copy: this.copy }
  }
  get deadline(): string {
    // Goes by the outlook and not by isOnSale as TicketDetails does, so the deadline stays until
    // the ticket is settled.
    const { ticket } = this
    return ticket && ticket.outlook !== 'settled' ? `${shortTime(ticket.deadline)} 销售截止` : ''
  }

  override gotoYouhuaDetail() {
    clickEvent(this.event, '查看优化详情')
    super.gotoYouhuaDetail()
  }
  /** The ticket as it stands on the board. */
  gotoWagerDetails() {
    const { sharedId = '', author } = this.ticket ?? {}
    void openSharedTicket({ id: sharedId, ownerId: author?.id ?? '' })
  }

  protected request(id: string) {
    // The reply is the ticket alone, so store, isInPool and ad stay undefined in shown.
    return getProjectContent(id)
  }

  /** Draws any ticket as the servers tell it. */
  readonly formatProjectDetail = (record: TicketWire & { _newTitle?: boolean }) =>
    h(TicketContent, { ticket: ticketOf(record), view: { isOffer: record._newTitle } })
  /**
   * The option may be a number, but lookOf is given text: 3 becomes "3".
   */
  readonly getSportteryHitCls = (entry: MatchWire, play: string, option: string | number) =>
    lookOf(readTicketMatch(entry), play, String(option))
}

export default publishPage('ProjectContentController', new TicketPreview(), TicketPreviewView)
