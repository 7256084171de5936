/*
 * Joins three lists into one tab and passes what the user does to the list in front, which `index`
 * picks. Selecting a list sets the index first, because `list` is derived from it and the load
 * that follows must reach the new one.
 */
import { markRaw } from 'vue'
import { clickEvent, ggLog } from '@/shell/records'
import { publishTab, Tab } from '@/shell/Tab'
import type { TabList } from '@/shell/TabList'
import { masters } from './DirovuMaster'
import { packages } from './DirovuPackage'
import { tricks } from './DirovuTrick'
import { MASTERS, type Lead } from './lead'
import LiveDirovuView from './LiveDirovu.vue'

/** The tips tab: current tips by their kind, articles, and the ranking of their authors. */
export class LiveDirovu extends Tab {
  readonly names = ['锦囊', '绝招', '高手']
  /**
   * In the order of `names`: index 1 is both '绝招' and tricks. markRaw keeps Vue from making the
   * array reactive.
   */
  readonly lists: readonly TabList[] = markRaw([packages, tricks, masters])
  index = 0

  get list() {
    return this.lists[this.index] ?? packages
  }

  override getInitData() {
    ggLog('jinnang')
    // Only a list that is still idle goes through select, which also records a click.
    if (this.list.list.state === 'idle') this.select(this.index)
    else this.list.initPage()
  }
  override getDoubleData() {
    this.list.again()
  }
  override visit() {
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
    const index = packages.follow(lead)
    // Compared with undefined because 0 is a valid place in the lists.
    if (index !== undefined) this.select(index)
  }
}

export default publishTab('LiveDirovuController', new LiveDirovu(), LiveDirovuView)
