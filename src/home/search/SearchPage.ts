/*
 * Runs one search at a time on a single page object, made and published when the module loads. A
 * word passes from setData or the input through search, which tidies and remembers it, to getData,
 * which asks the servers and keeps the answer with its word. openAll then works from that kept
 * pair.
 */
import { Global } from '@/shell/Global'
import { busy, Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { onSessionStart } from '@/shell/session/session'
import { searched } from '@/shell/session/storage'
import { keepWord } from '@/shell/session/searchWords'
import SearchPageView from './SearchPage.vue'
import { countHome } from '../links'
import { search, type Found, type HitKind } from './api'

/** Finds users, matches, groups and stores by one word. */
export class SearchPage extends Page {
  readonly pageId = 'collect_globalsearch'
  readonly loader = new Loader()
  /** What is typed, and what was searched for last. */
  text = ''
  word = ''
  isTyping = false
  /** What was found last, and by what. */
  result: { word: string; found: Found } | undefined

  /** The matches and groups are named when there are none. */
  get missing() {
    const { mch = [], grp = [] } = this.result?.found ?? {}
    // With neither matches nor groups this gives "比赛、小组"; groups are left out where the app has no
    // stores.
    return [!mch.length && '比赛', !grp.length && Global.hasStores && '小组'].filter(Boolean).join('、')
  }

  setData(word: string) {
    this.show()
    this.search(word)
  }

  search(text = this.text) {
    countHome('点击搜索')
    const word = text.trim()
    if (!word) return
    // Repeating the same word leaves its old result standing while the new one loads.
    if (word !== this.result?.word) this.result = undefined
    this.text = word
    this.word = word
    this.isTyping = false
    keepWord(searched.home, word)
    void this.getData()
  }

  async getData(isPulled = false) {
    // Taken before the wait, because this.word may change meanwhile and the result must carry the
    // word it answers.
    const { word } = this
    const reply = await this.loader.load(search(word), busy(isPulled))
    if (reply?.ok) this.result = { word, found: reply.info }
  }

  openAll(kind: HitKind) {
    const { word = '' } = this.result ?? {}
    void open(import('./SearchResults'), page => page.setData(kind, word))
  }
}

const page = publishPage('GlobalSearchController', new SearchPage(), SearchPageView)
// Asks again for the last word when a session starts, and does nothing before a first search.
onSessionStart(() => page.word && void page.getData())
export default page
