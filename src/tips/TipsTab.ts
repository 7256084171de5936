/*
 * Holds the front page, the articles and the experts side by side and hands loading, waking and
 * repeating to whichever is in front. Leads on the front page come back through `follow`, which
 * either stays in this tab or leaves it.
 */
import { markRaw } from 'vue'
import { clickEvent, ggLog } from '@/shell/statistics'
import { publishTab, Tab } from '@/shell/pages/Tab'
import type { TabList } from '@/shell/pages/TabList'
import { masters } from './Masters'
import { packages } from './FrontTab'
import { tricks } from './Tricks'
import { MASTERS, type Lead } from './lead'
import TipsTabView from './TipsTab.vue'

/** The tips tab: current tips by their kind, articles, and the ranking of their authors. */
export class TipsTab extends Tab {
  readonly names = ['锦囊', '绝招', '高手']
  readonly lists: readonly TabList[] = markRaw([packages, tricks, masters])
  index = 0

  get list() {
    // An index outside the lists falls back to the front page.
    return this.lists[this.index] ?? packages
  }

  override getInitData() {
    ggLog('jinnang')
    // The first opening counts as a click on the current name; later ones only call initPage.
    if (this.list.list.state === 'idle') this.select(this.index)
    else this.list.initPage()
  }
  override getDoubleData() {
    this.list.again()
  }
  override wake() {
    this.list.initPage()
  }
  override visit() {
    // Goes to tricks whichever list is in front; it logs only if an article or author was opened
    // from there.
    tricks.comeBack()
  }

  select(index: number) {
    this.index = index
    clickEvent('jinnang', `点击${this.names[index]}`)
    this.list.initPage()
  }
  showMasters() {
    this.select(MASTERS)
  }
  follow(lead: Lead) {
    // A lead with a number, say 1, selects tricks; one with a page has already been opened by then
    // and gives undefined.
    const index = packages.follow(lead)
    if (index !== undefined) this.select(index)
  }
}

export default publishTab('LiveDirovuController', new TipsTab(), TipsTabView)
