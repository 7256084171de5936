import type { Component } from 'vue'
import type { MatchBetPage } from '../page/MatchBetPage'
import type { BetPlay, Side } from '../page/play'
import { Controller } from '@/shell/pages/Controller'
import { PagedList } from '@/shell/requests/PagedList'
import type { Reply } from '@/shell/requests/request'
import { onSessionEnd, requireLogin } from '@/shell/session/session'
import type { ListState } from '@/ui/lists/list'
import type { Narrowing } from '../basketball/api'

/** The betting page beside whose matches a list stands. */
export type Host = Pick<MatchBetPage, 'matchIds' | 'LotteryNo' | 'isActive' | 'show'> & {
  readonly play: Pick<BetPlay, 'sport'>
}

/** What users share on the matches of a betting page. It is loaded when it is first seen. */
export abstract class SharedList<T> extends Controller implements Side, ListState<T>, Narrowing {
  abstract readonly name: string
  abstract readonly event: string
  abstract readonly pane: Component

  isFollow = false
  isPromotion = false
  private readonly list = new PagedList<T>({ fetch: page => this.fetch(page), size: 10, refusal: 'none' })
  /** The subject that the list was loaded for. */
  private loaded = ''

  constructor(protected readonly host: Host) {
    super()
    onSessionEnd(() => this.reset())
  }

  protected abstract fetch(page: number): Promise<Reply<readonly T[]>>
  /** What of the page it is about; nothing while that isn't known yet. */
  protected abstract readonly subject: string | undefined
  abstract readonly emptyText: string

  get items() {
    return this.list.items
  }
  get state() {
    return this.list.state
  }

  /** There is something to load before it can be seen. */
  get isDue() {
    return this.subject !== undefined && (this.state === 'idle' || this.loaded !== this.subject)
  }
  open() {
    this.loaded = this.subject ?? ''
    void this.list.reload()
  }

  /** Pulled down, it shows everything again. */
  reload(isPulled = false) {
    if (isPulled) this.widen()
    return this.list.reload(isPulled)
  }
  more() {
    return this.list.more()
  }

  reset() {
    this.widen()
    this.list.reset()
  }
  protected widen() {
    this.isFollow = false
    this.isPromotion = false
  }

  toggleFollow() {
    requireLogin(() => {
      if (!this.host.isActive) this.host.show()
      this.isFollow = !this.isFollow
      void this.list.reload()
    })
  }
  togglePromotion() {
    this.isPromotion = !this.isPromotion
    void this.list.reload()
  }
}
