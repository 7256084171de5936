/*
 * Lists users' notes on the matches of a betting page, adding a sort order to what `SharedList`
 * does. The host's `matchIds` decide which notes are fetched.
 */
import { markRaw } from 'vue'
import type { Sport } from '@/rules/options'
import { getNotes, type Note, type NoteSort } from './api'
import NotesPane from './NotesPane.vue'
import { SharedList, type Host } from './SharedList'

/** What users think of the matches. */
export class Notes extends SharedList<Note> {
  readonly name = '态度'
  readonly event = '点击态度'
  readonly pane = markRaw(NotesPane)
  sort: NoteSort = 'weight'

  constructor(
    host: Host,
    private readonly sport: Sport = 'football',
  ) {
    super(host)
  }

  protected get subject() {
    return this.host.matchIds
  }
  protected fetch(page: number) {
    return getNotes(this.subject ?? '', this.sport, this.sort, page, this)
  }
  /** Other matches are another list. */
  override open() {
    // Must come first: it clears what the list is about, and `super.open` then sets that and
    // loads.
    this.reset()
    super.open()
  }

  protected override widen() {
    super.widen()
    this.sort = 'weight'
  }
  sortBy(sort: NoteSort) {
    if (sort === this.sort) return
    this.sort = sort
    // Called without the pulled flag, which would widen the list and undo the new order.
    void this.reload()
  }

  get emptyText(): string {
    if (this.isFollow && this.isPromotion) return '您关注的专家暂无优惠，去看看其他内容吧！'
    if (this.isPromotion) return '暂时还没有优惠笔记，再等等'
    return this.isFollow ? '您关注的专家暂未更新，去看看其他态度吧！' : '暂无态度'
  }
}
