import type { StoreRecord } from '@/betting/ticket/submitToStore'
import { open } from '@/shell/pages/open'
import { Page, type Action } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import { keepWord } from '@/ui/fields/searchWords'
import { searchStores, type FoundStore } from './api'
import { listOf } from './listOf'
import { handTo } from './choosing/submission'

/** Finds stores by their names: to look at them, or to hand a ticket to one. */
export class StoreSearch extends Page {
  override readonly isPersonal = true
  /** The words are shared by all searches for stores. */
  readonly storageKey = 'lotterystore_searchhistory'
  word = ''
  /** The words searched for show in place of the stores found. */
  isTyping = true
  readonly found = listOf(page => searchStores(this.word, this.betData?.LotteryType ?? '', page))
  /** The ticket that looks for a store, if that is what the search is for. */
  betData: StoreRecord | undefined
  private goOn: Action = () => {}

  constructor(
    readonly pageId: string,
    private readonly visit: string,
  ) {
    super()
  }

  override show() {
    super.show()
    ggLog(this.visit)
  }

  /** With a ticket, `then` runs when a store has been chosen for it. */
  setData(record?: StoreRecord, then: Action = () => {}) {
    this.resetDefault()
    Object.assign(this, { betData: record, goOn: then })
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

  choose({ id }: FoundStore) {
    if (!this.betData) return
    handTo(this.betData, id)
    this.goOn()
  }

  openStore({ id }: FoundStore) {
    const back = this.betData ? undefined : () => this.type()
    void open(import('./StoreDetails'), page => page.getDetailsDataFun(id), back)
  }
}
