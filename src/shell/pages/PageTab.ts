import { Controller } from './Controller'
import { Loader } from '../requests/Loader'
import type { Page } from './Page'
import { onSessionEnd, onSessionStart, session } from '../session/session'

/** One tab of a page on a match or a league. It is made for that one, so late answers find nobody to draw them. */
export abstract class PageTab extends Controller {
  readonly loader = new Loader({ refusal: 'none', onlyReads: true })
  /** What it shows depends on who looks at it. */
  protected readonly isPersonal: boolean = false
  /** Whom it was loaded for; nothing until the user has come to it. */
  private reader: string | undefined

  /** How far its list has been scrolled. */
  place = 0

  /** Loads all that the tab shows first. Pulled down, the list itself shows that it waits. */
  abstract load(isPulled?: boolean): Promise<unknown>

  /** The user pulls the tab down. */
  refresh(): Promise<unknown> {
    return this.load(true)
  }

  /** Whose waiting the line under the tabs shows. */
  get loads(): readonly Loader[] {
    return [this.loader]
  }

  /** There is something to show. */
  get hasContent() {
    return this.loader.hasLoaded
  }

  /** The user has come to the tab. */
  enter() {
    if (this.reader !== undefined) return
    this.reader = session.userId
    this.begin()
  }
  /** He has come to it for the first time, or what it showed had expired. */
  protected begin() {
    void this.load()
  }

  /** The page is in front again, with this tab; maybe somebody else has logged in meanwhile. */
  comeBack() {
    if (!this.isPersonal || this.reader === undefined || this.reader === session.userId) return
    this.reader = session.userId
    void this.load(true)
  }

  /** Something was done elsewhere, or may have been: see `Page`. */
  onDeed(_deed: string) {}

  /** The user has gone, and what was shown to him goes, too. */
  forget(isInFront: boolean) {
    if (!this.isPersonal || this.reader === undefined) return
    this.expire()
    if (isInFront) this.enter()
  }
  /** What it shows no longer holds: it loads anew when the user comes to it. */
  expire() {
    this.reader = undefined
    for (const loader of this.loads) loader.reset()
  }
}

/** What a page shows: its tabs, and the one in front. */
interface Shown {
  readonly tabs: readonly PageTab[]
  readonly tab: PageTab | undefined
}
/** For a page that stays open whoever is logged in: nobody sees what its tabs have shown to somebody else. */
export function followSession(page: Page, shown: () => Shown | undefined) {
  onSessionEnd(() => {
    const { tabs = [], tab: front } = shown() ?? {}
    for (const tab of tabs) tab.forget(tab === front)
  })
  onSessionStart(() => page.isActive && shown()?.tab?.comeBack())
}
