import { markRaw } from 'vue'
import { Page, type Action } from './Page'

/**
 * A page that can be opened from itself, again and again (a match from a match, a user from a user). It keeps
 * one way back for each opening and closes with the last.
 */
export abstract class SlotPage extends Page {
  /** The last one is taken first. They outlast `resetDefault`, since the page shows one thing after another. */
  private readonly ways: Action[] = markRaw([])

  override goBack: Action = () => {
    const way = this.ways.at(-1)
    if (!way) return this.goBackUnasked()
    // First the action, since it may open this very page again.
    way()
    this.ways.splice(this.ways.indexOf(way), 1)
    if (!this.ways.length) this.destroy()
  }

  get openings() {
    return this.ways.length
  }

  /** Gives what brings back the thing that the page shows now, if it can be opened on one after another. */
  protected remember(): Action | undefined {
    return undefined
  }

  override setBack(action: Action) {
    const bringBack = this.remember()
    this.ways.push(() => {
      bringBack?.()
      action()
    })
  }

  forgetWays() {
    this.ways.length = 0
  }

  override destroy() {
    this.forgetWays()
    super.destroy()
  }
}

Object.assign(globalThis, {
  /** The number that the page's next way back gets, that of its last one, and the way to forget them all. */
  getAddGoBackNum: (page: SlotPage) => page.openings + 1,
  getDelGoBackNum: (page: SlotPage) => page.openings,
  clearAllGoBackNum: (page: SlotPage) => page.forgetWays(),
})
