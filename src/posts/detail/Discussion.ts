import type { Numeric } from '@/shell/requests/values'
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { showButtomPopPanel } from '@/shell/native/sheets'
import { getComments, type Comment } from '../api'
import { asComment } from '../comments'
import type { FeedItem, Subject } from '../entity'
import { likeOfComment, tapLike } from '../like'
import { compose, report } from '../links'
import { asUser } from './asUser'

/** The page that shows the comments. */
interface Host {
  readonly event: string
  /** What they are listed under. */
  readonly entityId: Numeric
  readonly entityType: string
  /** What is commented on: of a relay, the relayer's own words. */
  readonly subject: Pick<Subject, 'id' | 'kind'> | undefined
  /** The author lets the user comment, as far as the page knows. */
  readonly mayComment: boolean
  readonly info?: Pick<FeedItem, 'count_comment'>
  load(): unknown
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
      fetch: page => getComments(host.entityType, host.entityId, page, size, order),
    })
  }

  like(comment: Comment) {
    this.count('对评论列表中的评论进行点赞')
    tapLike(likeOfComment(comment.id, comment))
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
    this.withSubject(subject => {
      if (!host.mayComment) return
      compose({
        mode,
        ...subject,
        ...asComment(this.items, () => host.info, answered),
        // A new comment has no likes yet: loaded anew, the first ones might be without it.
        listed: mode === 'comment' ? undefined : () => host.load(),
      })
    })
  }

  private complain({ user_name }: Comment) {
    this.count('投诉评论列表中的评论')
    this.withSubject(({ id, kind }) => report({ entity_type: kind, entity_id: id, entity_user: user_name }))
  }

  private withSubject(then: (subject: Pick<Subject, 'id' | 'kind'>) => void) {
    const { host } = this
    asUser(
      () => host.subject && then(host.subject),
      () => void host.load(),
    )
  }
  private count(label: string) {
    clickEvent(this.host.event, label)
  }
}
