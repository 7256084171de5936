/*
 * Runs one search at a time over several kinds of hits and keeps the answer for the view. A search
 * fixes the trimmed word, records it in the history and then loads; the full list of one kind
 * opens on that same word. Session changes act on the single published page.
 */
import { Global } from '@/shell/Global'
import { Loader } from '@/shell/Loader'
import { open } from '@/shell/open'
import { Page, publishPage } from '@/shell/Page'
import { onSessionEnd, onSessionStart } from '@/shell/session'
import { keepWord } from '@/ui/searchHistory'
import GlobalSearchView from './GlobalSearch.vue'
import { count } from './links'
import { search, type Found, type HitKind } from './search/api'
import { SEARCHED } from './search/history'

/** Finds users, matches, groups and stores by one word. */
export class GlobalSearch extends Page {
  readonly pageId = 'collect_globalsearch'
  readonly loader = new Loader()
  /** What is typed, and what was searched for last. */
  text = ''
  word = ''
  isTyping = false
  found: Found | undefined

  /** What the servers may have, and don't have, for this word. */
  get missing() {
    // Before the first answer both lists count as empty. Groups are named only where there are
    // stores.
    const { mch, grp } = this.found ?? {}
    return [!mch?.length && '比赛', !grp?.length && Global.hasStores && '小组'].filter(Boolean).join('、')
  }

  setData(word: string) {
    this.show()
    this.search(word)
  }

  /**
   * A blank text is counted as a tap but changes nothing else.
   */
  search(text = this.text) {
    count('点击搜索')
    const word = text.trim()
    if (!word) return
    this.text = word
    this.word = word
    this.isTyping = false
    keepWord(SEARCHED, word)
    void this.getData()
  }

  async getData(isPulled = false) {
    const { word } = this
    const reply = await this.loader.load(search(word), { busy: isPulled ? 'none' : 'bar' })
    if (reply?.ok) this.found = reply.info
  }

  /**
   * Hands over the word last searched for, not what has been typed since.
   */
  openAll(kind: HitKind) {
    void open(import('./GlobalSearchList'), page => page.setData(kind, this.word))
  }
}

const page = publishPage('GlobalSearchController', new GlobalSearch(), GlobalSearchView)
// Without an earlier search there is nothing to ask again.
onSessionStart(() => page.word && void page.getData())
onSessionEnd(() => page.destroy())
export default page
