import { kindOf } from '@/posts/kinds'
import { openPost, openUser } from '@/posts/links'
import { publish } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent, ggLog } from '@/shell/statistics'
import { onSessionEnd, onSessionStart } from '@/shell/session/session'
import { TabList } from '@/shell/pages/TabList'
import { onPaid } from '@/wallet/payment/pay'
import type { PaymentRequest } from '@/wallet/payment/payment'
import { getArticles, getTags, type Article, type Tag } from './api'

const SIZE = 10
const RECOMMENDED = 'recommend'
const BOUGHT = 'paid'

/** Articles of experts, free or paid, under the tags that the servers choose. */
export class Tricks extends TabList {
  tags: readonly Tag[] = []
  type = RECOMMENDED
  private readonly tagging = new Loader(quiet)
  private isReading = false

  readonly list = new PagedList<Article>({
    fetch: page => {
      if (!this.tags.length && !this.tagging.isLoading) void this.loadTags()
      return getArticles(this.type, page, SIZE)
    },
    size: SIZE,
    refusal: 'none',
  })

  /** The user's own articles are all there at some point, and nobody needs to be told. */
  get foot() {
    return this.type === BOUGHT ? 'none' : 'pull'
  }

  override renew() {
    void this.loadTags()
    return this.load(RECOMMENDED)
  }

  choose({ type, title }: Tag) {
    void this.load(type)
    clickEvent('juezhao', title)
  }

  /** The user's own articles are in front, and there are none. */
  get hasBoughtNone() {
    return this.type === BOUGHT && this.list.state === 'end' && !this.list.items.length
  }
  recommend() {
    void this.load(RECOMMENDED)
  }

  /** The tags depend on who reads, and so do the articles that he has bought. */
  refreshBabelData(hasLoggedOut = false) {
    if (this.list.state === 'idle') return
    void this.loadTags()
    if (this.type === BOUGHT) void this.load(hasLoggedOut ? RECOMMENDED : BOUGHT)
    else if (hasLoggedOut) this.mark(() => false)
  }

  /** Something has been paid for, perhaps one of the articles. */
  bought({ id, type }: PaymentRequest) {
    if (kindOf(type) === 'news') this.mark(article => article.isBought || article.id === String(id))
    this.refreshBabelData()
  }

  read({ id }: Article) {
    this.isReading = true
    void openPost(id, 'news')
  }
  visitAuthor({ author }: Article) {
    this.isReading = true
    void openUser(author.name, author.id)
  }
  /** The user is back from what he has opened here. */
  comeBack() {
    if (this.isReading) ggLog('juezhao')
    this.isReading = false
  }

  private load(type: string) {
    this.list.reset()
    this.type = type
    return this.list.reload()
  }
  private async loadTags() {
    const reply = await this.tagging.load(getTags())
    if (reply?.ok) this.tags = reply.info
  }
  private mark(isBought: (article: Article) => boolean) {
    const { items } = this.list
    items.forEach((article, at) => (items[at] = { ...article, isBought: isBought(article) }))
  }
}

export const tricks = publish('DirovuTrickController', new Tricks())
onSessionStart(() => tricks.refreshBabelData())
onSessionEnd(() => tricks.refreshBabelData(true))
onPaid(request => tricks.bought(request))
