import { PagedList } from '@/shell/requests/PagedList'
import { Page, publishPage } from '@/shell/pages/Page'
import { news } from '@/shell/session/unread'
import { clickEvent } from '@/shell/statistics'
import { openUser } from '@/posts/links'
import { getMessages, type Message, type MessageKind, type Messages } from './api'
import MessageCenterView from './MessageCenter.vue'
import { linkOf } from './messageLinks'

const SIZE = 20

/** What others have done that concerns the user: answers and invitations, new followers, likes. */
export class MessageCenter extends Page {
  readonly pageId = 'mine_messagecenter'
  override readonly visit = 'xiaoxitixing'
  kind: MessageKind = 'base'
  unread: Record<MessageKind, number> = { base: 0, sns: 0, like: 0 }
  readonly list = new PagedList<Message, Messages>({
    size: SIZE,
    refusal: 'none',
    fetch: page => getMessages(this.kind, page, SIZE),
    learn: ({ unread }) => (this.unread = unread),
    rows: ({ messages }) => messages,
    idOf: ({ id }) => id,
  })
  /** A message was opened: it is read by now, and what it is about may have changed. */
  private isOld = false

  getData() {
    this.resetDefault()
    news.unread = 0
    this.show()
    this.select('base')
  }
  select(kind: MessageKind) {
    if (kind !== this.kind) this.list.reset()
    this.kind = kind
    this.unread[kind] = 0
    void this.list.reload()
  }

  /** Back from what a message led to. */
  override comeBack() {
    super.comeBack()
    if (this.isOld) void this.list.reload(true)
    this.isOld = false
  }

  openAuthor({ author }: Message) {
    if (author) void openUser(author.name, author.id)
  }
  openMessage(message: Message) {
    const { open, event, changesNothing } = linkOf(message) ?? {}
    if (event) clickEvent('xiaoxizhongxin', event)
    if (!open) return
    this.isOld = !changesNothing
    open()
  }
}

export default publishPage('MessageCenterController', new MessageCenter(), MessageCenterView)
