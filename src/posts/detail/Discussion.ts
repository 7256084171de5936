import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { getComments, type Comment } from '../api'
import { asComment } from '../comments'
import type { Subject } from '../kinds'
import { likeRemark } from '../like'
import { compose, report } from '../links'
import type { Post } from '../post'
import { asUser } from '@/shell/session/asUser'

/** The page that shows the comments. */
interface Host {
  readonly event: string
  /** What they are listed under. */
  readonly opened: Subject
  /** What is commented on. */
  readonly subject: Subject
  /** What complaints about a comment name. */
  readonly reported: Subject
  /** The author lets the user comment, as far as the page knows. */
  readonly mayComment: boolean
  readonly info?: Pick<Post, 'subject' | 'comments'>
  load(): unknown
  /** Brings the newest comment into sight. */
  toTop(): unknown
}

const COUNTED = { comment: '点击评论', relay: '点击转发', reply: '点击回复' }

/** The comments on a post, and all that a user can do there. */
export class Discussion extends PagedList<Comment> {
  constructor(
    private readonly host: Host,
    size: number,
    order?: 'like',
  ) {
    super({
      size,
      refusal: 'none',
      fetch: page => getComments(host.opened, page, size, order),
      idOf: ({ id }) => id,
    })
  }

  like(comment: Comment) {
    this.count('对评论列表中的评论进行点赞')
    likeRemark(comment)
  }

  async showMenu(comment: Comment) {
    this.count('点击评论列表中的评论')
    const chosen = await showButtomPopPanel([
      { itemId: 'reply', text: '回复' },
      { itemId: 'report', text: '投诉' },
    ])
    if (chosen === 'reply') this.reply(comment)
    if (chosen === 'report') this.complain(comment)
  }
  reply(comment: Comment) {
    this.count('对评论列表中的评论进行回复')
    this.write('reply', comment)
  }

  /** A comment, an answer to one, or a relay, which may be a comment at the same time. */
  write(mode: keyof typeof COUNTED, answered?: Comment) {
    this.count(COUNTED[mode])
    const { host } = this
    this.asUser(() => {
      if (!host.mayComment) return
      const comment = asComment(this.items, () => host.info, answered)
      compose({
        mode,
        subject: host.subject,
        ...comment,
        reveal: () => host.toTop(),
        // A new comment has no likes yet: loaded anew, the first ones might be without it.
        listed: mode === 'comment' ? undefined : () => host.load(),
      })
    })
  }

  private complain({ author }: Comment) {
    this.count('投诉评论列表中的评论')
    const { id, kind } = this.host.reported
    this.asUser(() => report({ entity_type: kind, entity_id: id, entity_user: author.name }))
  }

  private asUser(then: () => void) {
    asUser(then, () => void this.host.load())
  }
  private count(label: string) {
    clickEvent(this.host.event, label)
  }
}
