import type { Component } from 'vue'
import type { MatchBetPage } from '../page/MatchBetPage'
import type { Side } from '../page/play'
import { Controller } from '@/shell/pages/Controller'
import { PagedList } from '@/shell/requests/PagedList'
import type { Answer } from '@/shell/requests/request'
import { onSessionEnd, requireLogin } from '@/shell/session/session'
import type { ListState } from '@/ui/lists/list'
import type { Narrowing } from './api'

/** The betting page beside whose matches a list stands. */
export type Host = Pick<MatchBetPage, 'matchIds' | 'LotteryNo' | 'isActive' | 'show'>

/** What users share on the matches of a betting page. */
export abstract class SharedList<T extends { id: string }>
  extends Controller
  implements Side, ListState<T>, Narrowing
{
  abstract readonly name: string
  abstract readonly event: string
  abstract readonly pane: Component
  isFollow = false
  isPromotion = false
  private readonly list = new PagedList<T>({
    fetch: page => this.fetch(page),
    size: 10,
    idOf: ({ id }) => id,
    refusal: 'none',
  })
  /** What the list is about; nothing before it was seen. */
  private about: string | undefined

  constructor(protected readonly host: Host) {
    super()
    onSessionEnd(() => this.reset())
  }

  protected abstract fetch(page: number): Answer<readonly T[]>
  /** What the page is about; nothing while that isn't known yet. */
  protected abstract readonly subject: string | undefined
  abstract readonly emptyText: string

  get items() {
    return this.list.items
  }
  get state() {
    return this.list.state
  }
  get loader() {
    return this.list.loader
  }

  /** There is something else to load before the list can be seen. */
  get isDue() {
    return this.subject !== undefined && this.about !== this.subject
  }
  open() {
    this.about = this.subject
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
    this.about = undefined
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
