import type { Submission } from '@/betting/ticket/Submission'
import { open } from '@/shell/pages/open'
import { Page, type Action } from '@/shell/pages/Page'
import { searched } from '@/shell/session/storage'
import { keepWord } from '@/ui/fields/searchWords'
import { searchStores, type FoundStore } from './api'
import { listOf } from './listOf'

/** Finds stores by their names: to look at them, or to hand a ticket to one. */
export class StoreSearch extends Page {
  /** The words are shared by all searches for stores. */
  readonly storageKey = searched.stores
  word = ''
  /** The words searched for show in place of the stores found. */
  isTyping = true
  readonly found = listOf(page => searchStores(this.word, this.submission?.ticket.LotteryType ?? '', page))
  /** The ticket that looks for a store, if that is what the search is for. */
  submission: Submission | undefined
  private goOn: Action = () => {}

  constructor(
    readonly pageId: string,
    override readonly visit: string,
  ) {
    super()
  }

  /** With a ticket, `then` runs when a store has been chosen for it. */
  setData(submission?: Submission, then: Action = () => {}) {
    this.resetDefault()
    this.submission = submission
    this.goOn = then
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
    if (!this.submission) return
    this.submission.giveTo({ id })
    this.goOn()
  }

  openStore({ id }: FoundStore) {
    const back = this.submission ? undefined : () => this.type()
    void open(import('./StoreDetails'), page => page.getDetailsDataFun(id), back)
  }
}
