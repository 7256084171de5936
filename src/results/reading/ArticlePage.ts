import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import type { Reply } from '@/shell/requests/request'
import type { Numeric } from '@/shell/requests/values'
import ArticlePageView from './ArticlePage.vue'

export interface Article {
  title: string
  date: string
  /** With markup. */
  body: string
}

interface Reading<Info> {
  pageId: string
  fetch: (id: Numeric) => Promise<Reply<Info>>
  articles: (info: Info) => readonly Article[]
}

/** A page to read: one text, or several one below the other. */
export class ArticlePage<Info> extends Page {
  readonly pageId: string
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  title = ''
  private id: Numeric = ''
  articles: readonly Article[] | undefined

  constructor(private readonly reading: Reading<Info>) {
    super()
    this.pageId = reading.pageId
  }

  /** Opens the text `id`; `log` is what the visit is counted as, where it is. */
  async read(id: Numeric, title: string, log = '') {
    this.show()
    if (log) ggLog(log)
    Object.assign(this, { id, title })
    await this.load()
  }

  async load() {
    const reply = await this.loader.load(this.reading.fetch(this.id))
    if (reply?.ok) this.articles = this.reading.articles(reply.info)
  }
}

export const articlePage = <Info>(alias: string, reading: Reading<Info>) =>
  publishPage(alias, new ArticlePage(reading), ArticlePageView)
