import type { Loader } from '@/shell/Loader'
import { goToTab } from '@/shell/Main'
import { alert, tip } from '@/shell/msg'
import { open } from '@/shell/open'
import type { Page } from '@/shell/Page'
import { requireLogin, session } from '@/shell/session'
import { buyHeldTicket, holdTicket, saveProject } from './api'
import { isSameTicket, limits, type Limit, type Route, type Ticket } from './ticket'

/** A ticket and the project that it has become. */
export interface SavedTicket {
  readonly ticket: Ticket
  readonly pid: string
}

/** A page that makes tickets. */
export interface TicketPage extends Page {
  /** Covers the page while a ticket is on its way. */
  readonly saving: Loader
  /** The last one; forgotten when its user logs out. */
  saved: SavedTicket | undefined
  clickEvent(label: string): void
  /** Looks for a store that takes the saved ticket. */
  findStore(): void
}

/**
 * Takes a finished ticket to its project: checks its limits, finds the project again when nothing has changed,
 * or has one made. A guest's ticket is held by the server, exactly as it is now, while he logs in.
 */
export async function saveTicket(
  ticket: Ticket,
  page: TicketPage,
  route: Route = 'save',
  rules: readonly Limit[] = limits[route],
) {
  const broken = rules.find(([isBroken]) => isBroken(ticket))
  if (broken) return tip(broken[1])
  if (!session.isLogin) return saveAsGuest(ticket, page, route)
  if (page.saved && isSameTicket(page.saved.ticket, ticket)) return goOn[route](page, page.saved)
  const reply = await page.saving.load(saveProject(ticket))
  if (reply?.ok) finish(page, { ticket, pid: reply.info.projectId }, route)
}

async function saveAsGuest(ticket: Ticket, page: TicketPage, route: Route) {
  const held = await page.saving.load(holdTicket(ticket), { refusal: 'none' })
  if (held?.code === undefined) return
  requireLogin(async () => {
    page.show()
    if (!held.ok) return alert(held.code_str)
    const reply = await page.saving.load(buyHeldTicket(held.info.WagerID, ticket))
    if (reply?.ok) finish(page, { ticket, pid: reply.info.projectId }, route)
  })
}

function finish(page: TicketPage, saved: SavedTicket, route: Route) {
  page.saved = saved
  // The user may have left while the ticket was on its way.
  if (page.isActive) goOn[route](page, saved)
}

const goOn: Readonly<Record<Route, (page: TicketPage, saved: SavedTicket) => void>> = {
  save(page, { pid }) {
    page.clickEvent('保存方案')
    void open(
      import('@/project/ProjectDetails'),
      details => details.getDetailsDataFun(pid),
      () => void goToTab(),
    )
  },
  store(page) {
    page.clickEvent('提交彩店')
    page.findStore()
  },
}
