/*
 * Joins a posts tab to a paged list of articles, while subclasses supply the page size and the
 * request that fills it.
 */
import { PostsTab } from '@/posts/PostsTab'
import { PagedList } from '@/shell/requests/PagedList'
import type { Answer } from '@/shell/requests/request'
import type { Article } from './api'

/** Articles on a match or a league. */
export abstract class Articles extends PostsTab<Article> {
  protected readonly event = 'zuqiubisaitaidu'
  readonly list: PagedList<Article>

  constructor(size: number, ask: (page: number, size: number) => Answer<readonly Article[]>) {
    super()
    this.list = new PagedList<Article>({
      // The list is told the same size that it asks for, so the two can't drift apart.
      fetch: page => ask(page, size),
      size,
      idOf: ({ subject }) => subject.id,
      refusal: 'none',
    })
  }

  override get loads() {
    return [this.list.loader]
  }
  load(isPulled = false) {
    return this.list.reload(isPulled)
  }
}
