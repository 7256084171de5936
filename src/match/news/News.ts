import { reactive } from 'vue'
import { likeEntity } from '@/circle/api'
import { getEntityType } from '@/circle/entity'
import { likeable, tapLike } from '@/circle/like'
import { compose, openPost } from '@/circle/links'
import { PagedList } from '@/shell/PagedList'
import { clickEvent } from '@/shell/records'
import { requireMobile } from '@/shell/session'
import { MatchTab } from '../MatchTab'
import type { ShownMatch } from '../ShownMatch'
import { getArticles, type Article, type NewsOf } from './api'

const PAGE_SIZE = 10

/** What has been written on the match. */
export class News extends MatchTab {
  protected override readonly isPersonal = true
  readonly list: PagedList<Article>

  constructor(
    match: ShownMatch,
    sport: NewsOf,
    /** What its taps are counted under. */
    private readonly event: string,
  ) {
    super()
    this.list = new PagedList<Article>({
      fetch: page => getArticles(sport, match.id, page, PAGE_SIZE),
      size: PAGE_SIZE,
      refusal: 'none',
    })
  }

  override get loads() {
    return [this.list.loader]
  }
  load(isPulled = false) {
    return this.list.reload(isPulled)
  }

  read({ id, type }: Article, toComments = false) {
    openPost(id, getEntityType(type), toComments)
  }
  like(record: Article) {
    clickEvent(this.event, '点赞')
    const article = reactive(record)
    const { id, type } = article
    tapLike(likeable(article, 'is_like', article, 'like_num', () => likeEntity(getEntityType(type), id)))
  }
  /** Where there are comments already, they are shown first. */
  comment(article: Article) {
    clickEvent(this.event, '点评论')
    if (Number(article.comment_num)) requireMobile(() => this.read(article, true))
    else this.write('comment', article)
  }
  relay(article: Article) {
    clickEvent(this.event, '点转发')
    this.write('relay', article)
  }
  private write(mode: 'comment' | 'relay', { id, type }: Article) {
    compose({ mode, id, kind: getEntityType(type), listed: () => void this.load() })
  }
}
