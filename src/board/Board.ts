/*
 * Shows shared tickets page by page and leads on to a ticket, its owner, the rankings or the help.
 * The chosen order goes out with each request, while the orders on offer and the one in force are
 * read back from the list's head.
 */
import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { requireLogin, session } from '@/shell/session/session'
import { openSharedTicket, openUser } from '@/posts/links'
import { getHotTickets, type HotTicket, type HotTickets } from './api'
import BoardView from './Board.vue'

const SIZE = 20

/** The board of shared tickets: what others buy along with its owner. */
export class Board extends Page {
  readonly pageId = 'wager_wagerlist'
  override readonly visit = 'shaidantan'
  /** The order that the user wants; the list says which one it has. */
  private sort = ''
  readonly list: PagedList<HotTicket, HotTickets> = new PagedList<HotTicket, HotTickets>({
    refusal: 'none',
    // Before any choice and any reply this sends ''; the reply then names the usual order, and
    // requests made while that head is there repeat it.
    fetch: page => getHotTickets(page, SIZE, this.sort || (this.list.head?.sort ?? '')),
    rows: ({ tickets }) => tickets,
  })

  get sorts() {
    return this.list.head?.sorts ?? []
  }
  get sortIndex() {
    // -1 while there is no head, or when its order isn't among those offered.
    return this.sorts.findIndex(({ type }) => type === this.list.head?.sort)
  }

  getData() {
    this.resetDefault()
    this.show()
    return this.list.reload()
  }
  changeSortType(type = '') {
    // Set before the reload, since `fetch` reads it.
    this.sort = type
    void this.list.reload()
  }

  openTicket(ticket: HotTicket) {
    void openSharedTicket({ id: ticket.id, ownerId: ticket.owner.id })
  }
  openOwner({ owner }: HotTicket) {
    void openUser(owner.name, owner.id)
  }
  gotoOwnPage() {
    // The session is read inside the callback, so a user who has just logged in gets his own page.
    requireLogin(() => void openUser(session.userInfo?.name ?? '', session.userId))
  }
  gotoRankings() {
    void open(import('./Rankings'), page => page.getData())
  }
  gotoHelp() {
    ggLog('shaidantanshuoming')
    void open(import('@/help/HelpPage'), page => page.setData('shaidantanshuoming'))
  }
}

export default publishPage('WagerListController', new Board(), BoardView)
