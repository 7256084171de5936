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

  get main(): Page | undefined {
    return this.pages.find(page => page.pageId === 'app_viewport')
  }

  /** The id of what is in front: a page's, or on the main screen its tab's. */
  get place(): string {
    return this.active && this.active === this.main ? this.tab : (this.active?.pageId ?? '')
  }

  show(page: Page) {
    if (!this.pages.includes(page)) this.pages.push(page)
    if (page === this.active) return
    this.goesForward = page === this.opened
    this.opened = undefined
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
