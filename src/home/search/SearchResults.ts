/*
 * Lists the hits of one kind for one word, ten to a page. The list's fetch and rows read the word
 * and kind from the page when they run, so setData has to store both before it reloads.
 */
import { Page, publishPage } from '@/shell/pages/Page'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { onSessionStart } from '@/shell/session/session'
import SearchResultsView from './SearchResults.vue'
import { search, type Found, type HitKind, type Hits } from './api'
import { hitKinds } from './kinds'

/** Everything of one kind that a word finds. */
export class SearchResults extends Page {
  readonly pageId = 'collect_globalsearchlist'
  kind: HitKind = 'usr'
  word = ''
  readonly list = new PagedList<Hits[HitKind], Found>({
    fetch: page => search(this.word, this.kind, page),
    rows: found => found[this.kind],
    size: 10,
  })

  get title() {
    return `搜索的${hitKinds[this.kind].name}`
  }

  setData(kind: HitKind, word: string) {
    this.resetDefault()
    this.kind = kind
    this.word = word
    this.show()
    clickEvent(hitKinds[kind].event)
    void this.list.reload()
  }
}

const page = publishPage('GlobalSearchListController', new SearchResults(), SearchResultsView)
// Each request carries the user's fields, so a new session asks again; an empty word means that
// nothing has been searched yet.
onSessionStart(() => page.word && void page.list.reload())
export default page
