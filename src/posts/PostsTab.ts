import type { Post } from './post'
import { likePost } from './like'
import { compose, openPost } from './links'
import { PageTab } from '@/shell/pages/PageTab'
import { clickEvent } from '@/shell/statistics'
import { requireMobile } from '@/shell/session/session'

/** What was written, and what others have made of it. */
export type Written = Pick<Post, 'subject' | 'isLiked' | 'likes' | 'comments' | 'relays'>

/** What users have written on a match or a league, to be read, liked, commented and relayed. */
export abstract class PostsTab<T extends Written> extends PageTab {
  protected override readonly isPersonal: boolean = true
  abstract readonly list: { reset(): void; refresh(): unknown }
  /** What taps are counted under. */
  protected abstract readonly event: string

  override expire() {
    super.expire()
    this.list.reset()
  }

  read({ subject }: T, toComments = false) {
    openPost(subject.id, subject.kind, toComments)
  }
  like(post: T) {
    clickEvent(this.event, '点赞')
    likePost(post)
  }
  /** Where there are comments already, they are shown first. */
  comment(post: T) {
    if (post.comments) this.join('点评论', () => this.read(post, true))
    else this.write('comment', post)
  }
  relay(post: T) {
    this.write('relay', post)
  }
  protected write(mode: 'comment' | 'relay', post: T) {
    const { subject } = post
    this.join(mode === 'comment' ? '点评论' : '点转发', () =>
      compose({
        mode,
        subject,
        sent: () => post[mode === 'comment' ? 'comments' : 'relays']++,
        listed: () => this.list.refresh(),
      }),
    )
  }
  /** Only the taps of those who may write are counted. */
  private join(label: string, act: () => void) {
    requireMobile(() => {
      clickEvent(this.event, label)
      act()
    })
  }
}
