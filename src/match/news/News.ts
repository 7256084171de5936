/*
 * Lists a match's articles page by page, for whichever sport the constructor is given. The list
 * does the fetching: `load` and `reload` both end in `list.reload`, and `loads` shows that list's
 * waiting in place of the tab's own.
 */
import { getEntityType } from '@/circle/entity'
import { PagedList } from '@/shell/PagedList'
import { PostsTab } from '../notes/PostsTab'
import type { ShownMatch } from '../ShownMatch'
import { getArticles, type Article, type NewsOf } from './api'

const PAGE_SIZE = 10

/** The articles on the match. */
export class News extends PostsTab<Article> {
  readonly list: PagedList<Article>
  protected readonly liking = ['is_like', 'like_num'] as const

  constructor(
    match: ShownMatch,
    sport: NewsOf,
    protected readonly event: string,
  ) {
    super(match)
    this.list = new PagedList<Article>({
      // Asks for as many articles as `size` below tells the list to expect, so both must keep
      // using `PAGE_SIZE`.
      fetch: page => getArticles(sport, match.id, page, PAGE_SIZE),
      size: PAGE_SIZE,
      refusal: 'none',
    })
  }

  protected subjectOf({ id, type, comment_num }: Article) {
    return { id, kind: getEntityType(type), comments: comment_num }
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
