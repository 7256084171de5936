import { kindOf } from '@/posts/kinds'
import { PagedList } from '@/shell/requests/PagedList'
import type { Reply } from '@/shell/requests/request'
import { PostsTab } from '@/opinions/PostsTab'
import type { Article } from './api'

/** Articles on a match or a league. */
export abstract class Articles extends PostsTab<Article> {
  readonly list: PagedList<Article>
  protected readonly liking = ['is_like', 'like_num'] as const

  constructor(size: number, ask: (page: number, size: number) => Promise<Reply<readonly Article[]>>) {
    super()
    this.list = new PagedList<Article>({ fetch: page => ask(page, size), size, refusal: 'none' })
  }

  protected subjectOf({ id, type, comment_num }: Article) {
    return { id, kind: kindOf(type), comments: comment_num }
  }
  override get loads() {
    return [this.list.loader]
  }
  load(isPulled = false) {
    return this.reload(isPulled)
  }
  protected reload(isPulled = false) {
    return this.list.reload(isPulled)
  }
}
