/*
 * Hands the ticket that the user picks to a callback of whoever opened the page. getProjectData
 * has to come first: it stores that callback, shows the page and loads the list, from which choose
 * then passes on one ticket.
 */
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import TicketChoiceView from './TicketChoice.vue'
import { getOwnTickets, type OwnTicket } from './api'

/** Lets the user choose one of his tickets for a post or a chat. */
export class TicketChoice extends Page {
  readonly pageId = 'circle_addsharewagersel'
  override readonly visit = 'tianjiafangan'
  readonly loading = new Loader({ busy: 'mask', refusal: 'none' })
  infoData: readonly OwnTicket[] = []
  private chosen: (ticket: OwnTicket) => void = () => {}

  getProjectData(chosen: (ticket: OwnTicket) => void) {
    this.resetDefault()
    this.chosen = chosen
    this.show()
    return this.load()
  }
  async load(isPulled = false) {
    const reply = await this.loading.load(getOwnTickets(), { busy: isPulled ? 'none' : 'mask' })
    // A refusal or a missing reply leaves the tickets that are already shown.
    if (reply?.ok) this.infoData = reply.info
  }

  choose(ticket: OwnTicket) {
    // Read before goBack, so that the right callback runs even if leaving the page changes the
    // field.
    const { chosen } = this
    this.goBack()
    chosen(ticket)
  }
}

export default publishPage('AddShareWagerSelController', new TicketChoice(), TicketChoiceView)
