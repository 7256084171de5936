import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import type { Answer } from '@/shell/requests/request'
import type { Article } from './api'
import ArticlePageView from './ArticlePage.vue'

/** A page to read: one text, or several one below the other. */
export class ArticlePage extends Page {
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  title = ''
  private id = ''
  articles: readonly Article[] | undefined

  constructor(
    readonly pageId: string,
    private readonly fetch: (id: string) => Answer<readonly Article[]>,
  ) {
    super()
  }

  /** Opens the text `id`; `log` is what the visit is counted as, where it is. */
  async read(id: string, title: string, log = '') {
    this.resetDefault()
    this.show()
    if (log) ggLog(log)
    this.id = id
    this.title = title
    await this.load()
  }

  async load(isPulled = false) {
    const reply = await this.loader.load(this.fetch(this.id), busy(isPulled))
    if (reply?.ok) this.articles = reply.info
  }
}

export const articlePage = (alias: string, pageId: string, fetch: ArticlePage['fetch']) =>
  publishPage(alias, new ArticlePage(pageId, fetch), ArticlePageView)
