import { markRaw, type Component } from 'vue'
import { Controller, publish } from './Controller'
import { agreesUntil } from '../dialogs/dialogs'
import { onSessionEnd } from '../session/session'
import { ggLog } from '../statistics'
import type { Written } from './unsent'
import { viewport } from './viewport'

export type Action = () => void

/** The way back to the main screen, to the tab that was in front. */
export const toMain: Action = () => viewport.main?.comeBack()
/** All ways that end on the main screen, where whatever is open behind the user closes. */
export const waysHome = new Set<Action>([toMain])

/** Those of `pages` that would lose something if they closed now. What is written and on its way is kept. */
export const losersOf = (pages: readonly Page[]) =>
  pages.filter(({ isSending, written, unsaved }) => unsaved && !(isSending && written))

/**
 * A screen: one controller for the whole run, and a view that exists while the screen is open. It may still lie open
 * behind the user when he enters it for something else: whatever opens it begins with `resetDefault()`, or something of
 * the last visit is left.
 */
export abstract class Page extends Controller {
  /** The id of its element, and what tells it from all others (`viewport.place`). */
  abstract readonly pageId: string
  /** Keeps its view and what the user chose on it when he goes back to the main screen. */
  readonly staysAlive: boolean = false
  /** Left only through its own back arrow: neither the Back key nor a clean-up touches it. */
  readonly isStubborn: boolean = false
  /** Closes when the user has gone or another one takes his place. Only what holds nothing of his may stay. */
  readonly isPersonal: boolean = true

  declare view: Component

  /** The ways back of this visit, of which the last is taken first. On the main screen they are forgotten. */
  protected readonly waysBack: Action[] = markRaw([])
  /** Where the way back leads when nobody has said so, as when the native shell has called the page. */
  protected readonly home: Action = toMain

  get wayBack(): Action {
    return this.waysBack.at(-1) ?? this.home
  }
  /** Makes `action` the way back. */
  setBack(action: Action) {
    this.forgetWays()
    this.waysBack.push(action)
  }
  forgetWays() {
    this.waysBack.length = 0
  }

  /**
   * Goes back without a question, as from a page on which something was chosen; it closes once no way back is left. A page
   * that must not be come upon again ends by `conclude`, and a form whose arrow leads elsewhere by its `finish`.
   */
  goBack() {
    const { wayBack, waysBack } = this
    viewport.returns++
    // First the action, since it may open this very page again.
    wayBack()
    const at = waysBack.lastIndexOf(wayBack)
    if (at >= 0) waysBack.splice(at, 1)
    if (waysBack.length === 0) this.close()
  }
  protected close() {
    if (!this.staysAlive) this.destroy()
  }

  /** What would be lost if the user left now, asked as a question; nothing where he may just go. */
  get unsaved(): string {
    return ''
  }
  /** The same for a reload, which takes along pages that stay alive, too. */
  get lostByReload() {
    return this.unsaved
  }
  /**
   * What he writes here. If it is refused or lost after the page has closed, or if the page is entered for something else
   * meanwhile, it is kept for the next time, when the page begins with it (`fillIn`).
   */
  get written(): Written | undefined {
    return undefined
  }
  /** What he has made here is on its way. */
  isSending = false
  /**
   * Whether he may go: at once where nothing would be lost, and else if he says so. On the way to the main screen the
   * pages behind this one close, too.
   */
  mayLeave(isGoingHome = false): true | Promise<boolean> {
    const losers = losersOf(isGoingHome ? viewport.pages : [this])
    if (losers.length === 0) return true
    const losses = [...new Set(losers.map(({ unsaved }) => unsaved))].join('\n')
    // Whoever is led elsewhere meanwhile has nothing to answer any more.
    const answer = agreesUntil(() => !this.isActive, losses, { yes: '离开', no: '留下' })
    return answer.then(leaves => leaves && this.isActive)
  }
  /** What the arrow and the Back key do. */
  async tapBack() {
    const { wayBack } = this
    const answer = this.mayLeave(waysHome.has(wayBack) || wayBack === this.home)
    if (answer === true || (await answer)) return this.goBack()
    // Nothing else may lead to what he stays for, if that is on a page behind.
    const kept = losersOf([...viewport.pages, this]).at(-1)
    if (this.isActive && kept !== this) kept?.comeBack()
  }

  get isActive() {
    return viewport.active === this
  }

  /** What a visit is counted as, each time that the page comes to the front. */
  readonly visit: string = ''

  show() {
    viewport.show(this)
    if (this.visit) ggLog(this.visit)
  }

  /** The user is back from a page that he opened here. What may have changed meanwhile is brought up to date. */
  comeBack() {
    this.show()
  }

  /** The app is back in front, or has a line again, with this page: nobody knows how long it has been away. */
  wake() {}

  /** Something was done elsewhere, or may have been: what it changes here is brought up to date. */
  onDeed(_deed: string) {}

  /** Closes the page and forgets all that it held. */
  destroy() {
    this.forgetWays()
    this.resetDefault()
    viewport.remove(this)
  }
}

/** Publishes a page's controller together with the view that draws it and gets it as its `page`. */
export function publishPage<P extends Page>(alias: string, page: P, view: Component): P {
  page.view = markRaw(view)
  onSessionEnd(() => page.isPersonal && page.destroy())
  return publish(alias, page)
}
