import { open } from '@/shell/pages/open'
import { Page } from '@/shell/pages/Page'
import { searched } from '@/shell/session/storage'
import { keepWord } from '@/shell/session/searchWords'
import { searchStores, type FoundStore } from './api'
import { listOf } from './listOf'

type Then = (store: FoundStore) => unknown

/** Finds stores by their names: to look at them, or to choose one. */
export class StoreSearch extends Page {
  /** The words are shared by all searches for stores. */
  readonly storageKey = searched.stores
  word = ''
  /** The words searched for show in place of the stores found. */
  isTyping = true
  readonly found = listOf(page => searchStores(this.word, this.lottery, page))
  /** What the stores have to sell; anything for ''. */
  private lottery = ''
  /** Gets the store that the user chooses, if that is what the search is for. */
  choose: Then | undefined

  constructor(
    readonly pageId: string,
    override readonly visit: string,
  ) {
    super()
  }

  setData(lottery = '', choose?: Then) {
    this.resetDefault()
    this.lottery = lottery
    this.choose = choose
    this.show()
  }

  private type() {
    this.show()
    this.isTyping = true
  }

  search(word = this.word) {
    if (!word) return
    this.word = word
    this.isTyping = false
    keepWord(this.storageKey, word)
    this.found.reset()
    void this.found.reload()
  }

  openStore({ id }: FoundStore) {
    const back = this.choose ? undefined : () => this.type()
    void open(import('./StoreDetails'), page => page.getDetailsDataFun(id), back)
  }
}
