import { shallowReactive } from 'vue'
import type { Page } from './Page'

/** What the user sees: the main screen and every open page, exactly one of them in front. */
class Viewport {
  /** The open pages in the order in which they were first shown; the main screen is the first. */
  readonly pages: Page[] = shallowReactive([])
  active: Page | undefined
  /** The main screen's tab in front. */
  tab = ''
  /** A screen is on its way. */
  isOpening = false
  /** The page that is being opened: showing it is a step forward, showing any other one a step back. */
  opened: Page | undefined
  goesForward = false
  /** How often a page that was in front already has been opened for something else. */
  renewals = 0
  /** How often the user has gone back, which may lead to the same page as it was before. */
  returns = 0

  get main(): Page | undefined {
    return this.pages.find(page => page.pageId === 'app_viewport')
  }

  /** The id of what is in front: a page's, or on the main screen its tab's. */
  get place(): string {
    return this.active && this.active === this.main ? this.tab : (this.active?.pageId ?? '')
  }

  show(page: Page) {
    if (!this.pages.includes(page)) this.pages.push(page)
    const isOpened = page === this.opened
    if (page === this.active) {
      if (!isOpened) return
      this.renewals++
    }
    this.opened = undefined
    this.goesForward = isOpened
    this.active = page
  }

  remove(page: Page) {
    const at = this.pages.indexOf(page)
    if (at >= 0) this.pages.splice(at, 1)
    if (this.active !== page) return
    this.active = undefined
    if (this.main) this.show(this.main)
  }
}

export const viewport = shallowReactive(new Viewport())

/** Loads the app anew. Whatever is open closes first, or the browser would ask whether it may. */
export function restart() {
  viewport.pages.length = 0
  location.reload()
}
