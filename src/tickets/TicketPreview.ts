import { h } from 'vue'
import { openSharedTicket } from '@/posts/links'
import { publishPage } from '@/shell/pages/Page'
import { shortTime } from '@/shell/requests/times'
import { is } from '@/shell/requests/values'
import { getProjectContent } from './api'
import { getSportteryHitCls } from './content/hits'
import TicketPreviewView from './TicketPreview.vue'
import type { TicketRecord } from './record'
import TicketContent from './content/TicketContent.vue'
import { TicketPage } from './TicketPage'

/** What a ticket holds, for a look at it before it goes to a store. */
export class TicketPreview extends TicketPage {
  readonly pageId = 'MyBet_projectcontent'
  override readonly isPersonal = true
  readonly event = 'xuanhaoneirong'

  get deadline(): string {
    const { showTest, EndTime } = this.infoData ?? {}
    return is(showTest, 0) || is(showTest, 1) ? `${shortTime(EndTime)} 销售截止` : ''
  }

  /** The ticket as it stands on the board. */
  gotoWagerDetails() {
    const { db_wager_id = '', WagerOwnerID = '' } = this.infoData ?? {}
    void openSharedTicket({ wager_id: db_wager_id, wager_owner_id: WagerOwnerID })
  }

  protected request(id: string) {
    return getProjectContent(id)
  }

  /** Draws any ticket, wherever it is shown. */
  readonly formatProjectDetail = (ticket: TicketRecord) => h(TicketContent, { ticket })
  readonly getSportteryHitCls = getSportteryHitCls
}

export default publishPage('ProjectContentController', new TicketPreview(), TicketPreviewView)
