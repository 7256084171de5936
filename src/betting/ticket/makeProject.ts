import { Loader } from '@/shell/requests/Loader'
import { goToTab } from '@/shell/pages/Main'
import { alert } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { Page } from '@/shell/pages/Page'
import type { Reply } from '@/shell/requests/request'
import { onSessionEnd, requireLogin, session } from '@/shell/session/session'

/** A ticket and the project that it has become. */
export interface Saved<T> {
  readonly ticket: T
  readonly pid: string
}

/** A page that makes tickets. */
export abstract class Maker<T> extends Page {
  /** Covers the page while a ticket is on its way. */
  readonly saving = new Loader({ busy: 'mask' })
  /** The last one; forgotten when its user logs out. */
  saved: Saved<T> | undefined

  constructor() {
    super()
    onSessionEnd(() => (this.saved = undefined))
  }
}

/** How tickets of one kind become projects. */
export interface Desk<T> {
  isSame(one: T, other: T): boolean
  /** Makes a ticket of the user who is logged in. */
  save(ticket: T): Promise<Reply<{ projectId: string }>>
  /** Keeps a guest's ticket until he has logged in. */
  hold(ticket: T): Promise<Reply<{ WagerID: string }>>
  /** Makes the held ticket one of the user who is logged in now. */
  buy(WagerID: string, ticket: T): Promise<Reply<{ projectId: string }>>
}

/**
 * Takes a finished ticket to its project: finds that again when nothing has changed, or has one made. A guest's
 * ticket is held by the server, exactly as it is now, while he logs in.
 */
export async function makeProject<T>(
  ticket: T,
  page: Maker<T>,
  desk: Desk<T>,
  goOn: (saved: Saved<T>) => void,
) {
  const finish = (reply: Reply<{ projectId: string }> | undefined) => {
    if (!reply?.ok) return
    const saved = { ticket, pid: reply.info.projectId }
    page.saved = saved
    // The user may have left while the ticket was on its way.
    if (page.isActive) goOn(saved)
  }
  if (session.isLogin) {
    if (page.saved && desk.isSame(page.saved.ticket, ticket)) return goOn(page.saved)
    return finish(await page.saving.load(desk.save(ticket)))
  }
  const held = await page.saving.load(desk.hold(ticket), { refusal: 'none' })
  if (held?.code === undefined) return
  requireLogin(async () => {
    page.show()
    if (!held.ok) return alert(held.code_str)
    finish(await page.saving.load(desk.buy(held.info.WagerID, ticket)))
  })
}

/** Opens what has become of a ticket; from there the way back leads to the main screen. */
export const toProject = (pid: string) =>
  open(
    import('@/tickets/TicketDetails'),
    details => details.getDetailsDataFun(pid),
    () => void goToTab(),
  )
