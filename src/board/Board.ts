import { open } from '@/shell/pages/open'
import { PagedList } from '@/shell/requests/PagedList'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { requireLogin, session } from '@/shell/session/session'
import { openSharedTicket, openUser } from '@/posts/links'
import { getHotTickets, type HotTicket, type HotTickets } from '@/people/api'
import BoardView from './Board.vue'

const SIZE = 20

/** The board of shared tickets: what others buy along with its owner. */
export class Board extends Page {
  readonly pageId = 'wager_wagerlist'
  override readonly visit = 'shaidantan'
  private chosenSort = ''
  readonly list: PagedList<HotTicket, HotTickets> = new PagedList<HotTicket, HotTickets>({
    busy: 'mask',
    refusal: 'none',
    fetch: page => getHotTickets(page, SIZE, this.sortby),
    rows: ({ list = [] }) => list,
  })

  get sorts() {
    return (this.list.head?.sort_list ?? []).map(({ str, ...sort }) => ({ ...sort, text: str }))
  }
  /** Until the user chooses, the usual one; none before the servers have told it. */
  get sortby() {
    return this.chosenSort || (this.sorts.find(sort => Number(sort.default) === 1)?.type ?? '')
  }
  get sortIndex() {
    return this.sorts.findIndex(({ type }) => type === this.sortby)
  }

  getData() {
    this.show()
    return this.list.reload()
  }
  changeSortType(type = '') {
    this.chosenSort = type
    void this.list.reload()
  }

  openTicket(ticket: HotTicket) {
    void openSharedTicket(ticket)
  }
  openOwner({ user_name, wager_owner_id }: HotTicket) {
    void openUser(user_name, wager_owner_id)
  }
  gotoOwnPage() {
    requireLogin(() => void openUser(session.userInfo?.UserName ?? '', session.userId))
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
