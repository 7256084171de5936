import { Loader } from '@/shell/requests/Loader'
import { alert } from '@/shell/dialogs/dialogs'
import { openDone } from '@/shell/pages/open'
import { Page, toMain } from '@/shell/pages/Page'
import { viewport } from '@/shell/pages/viewport'
import { settle } from '@/shell/requests/deeds'
import type { Answer, Reply } from '@/shell/requests/request'
import { onSessionEnd, requireLogin, session } from '@/shell/session/session'

/** A ticket and the project that it has become. */
export interface Saved<T> {
  readonly ticket: T
  readonly pid: string
}

/** A page that makes tickets. */
export abstract class Maker<T> extends Page {
  override readonly isPersonal = false
  /** Covers the page while a ticket is on its way. */
  readonly saving = new Loader({ busy: 'mask' })
  /** The last one; forgotten when its user logs out. */
  saved: Saved<T> | undefined

  constructor() {
    super()
    onSessionEnd(() => {
      this.saved = undefined
      // What was on its way to a project or a store leads the next user nowhere.
      this.saving.reset()
    })
  }

  /**
   * Forgets the ticket before the next one. If that was still on its way when its user left, it may have been saved since,
   * and isn't made once more.
   */
  protected beginTicket() {
    const { saved } = this
    this.resetDefault()
    this.saved = saved
  }

  /** The servers don't take a ticket, and the user has read why. */
  refused(): unknown {
    return undefined
  }
}

/** How tickets of one kind become projects. */
export interface Desk<T> {
  isSame(one: T, other: T): boolean
  /** Makes a ticket of the user who is logged in; gives its project. */
  save(ticket: T): Promise<Reply<string>>
  /** Keeps a guest's ticket until he has logged in; gives what it is known by then. */
  hold(ticket: T): Answer<string>
  /** Makes the held ticket one of the user who is logged in now; gives its project. */
  buy(held: string, ticket: T): Promise<Reply<string>>
}

/** Where the user finds his tickets. */
export const inRecords = (list: '投注' | '追号' | '保存') => `“我的”-“保存记录”的“${list}”里`
/** For deeds that make a ticket: without an answer nobody knows whether there is one. */
export const maybeSaved = (list: '追号' | '保存' = '保存') => ({
  unknown: `没有收到回复，方案可能已保存，请先到${inRecords(list)}查看`,
  risk: '重复生成方案',
})
const SAVED = '方案已保存'
/** For requests on the way to a ticket that make none. */
export const NOT_SAVED = '保存失败，请重试'

/**
 * Takes a finished ticket to its project: finds that again when nothing has changed, or has one made. A guest's
 * ticket is held by the server, exactly as it is now, while he logs in. `elsewhere` runs in place of `goOn` when the
 * user has left the page by then.
 */
export async function makeProject<T>(
  ticket: T,
  page: Maker<T>,
  desk: Desk<T>,
  goOn: (saved: Saved<T>) => void,
  elsewhere?: () => unknown,
) {
  const make = async (send: () => Promise<Reply<string>>) => {
    const reply = await settle(page.saving, {
      key: JSON.stringify(ticket),
      send,
      ...maybeSaved(),
      done: SAVED,
      keep: pid => (page.saved = { ticket, pid }),
      elsewhere,
      refused: () => page.refused(),
    })
    if (reply?.ok) goOn({ ticket, pid: reply.info })
  }
  if (session.isLogin) {
    if (page.saved && desk.isSame(page.saved.ticket, ticket)) return goOn(page.saved)
    return make(() => desk.save(ticket))
  }
  const { place } = viewport
  const held = await page.saving.load(desk.hold(ticket), { refusal: 'none' })
  if (!held) return
  // Who has gone elsewhere isn't asked to log in there.
  if (held.code === undefined || viewport.place !== place) return void alert(NOT_SAVED)
  requireLogin(async () => {
    page.show()
    if (!held.ok) return alert(held.code_str).then(() => page.refused())
    await make(() => desk.buy(held.info, ticket))
  })
}

/** Opens what has become of a ticket; from there the way back leads to the main screen, unless `back` says otherwise. */
export const toProject = (pid: string, back = toMain) =>
  openDone(SAVED, import('@/tickets/TicketDetails'), details => details.getDetailsDataFun(pid), back)
