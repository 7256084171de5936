import { Page, waysHome, type Action } from './Page'

/**
 * A page that can be opened from itself, again and again (a match from a match, a user from a user). It keeps
 * one way back for each opening and closes with the last.
 */
export abstract class SlotPage extends Page {
  get openings() {
    return this.waysBack.length
  }

  /** Gives what brings back the thing that the page shows now, if it can be opened on one after another. */
  protected remember(): Action | undefined {
    return undefined
  }

  override setBack(action: Action) {
    const bringBack = waysHome.has(action) ? undefined : this.remember()
    const way = () => {
      bringBack?.()
      action()
    }
    this.waysBack.push(bringBack ? way : action)
  }
}

Object.assign(globalThis, {
  /** The number that the page's next way back gets, that of its last one, and the way to forget them all. */
  getAddGoBackNum: (page: SlotPage) => page.openings + 1,
  getDelGoBackNum: (page: SlotPage) => page.openings,
  clearAllGoBackNum: (page: SlotPage) => page.forgetWays(),
})
