import { Loader } from '@/shell/requests/Loader'
import { publishPage } from '@/shell/pages/Page'
import { requireLogin, requireMobile } from '@/shell/session/session'
import { is } from '@/shell/requests/values'
import { getComments, setCommentPermission, type Comment } from '../api'
import { asComment, getRelationCommentInfo, permissions } from '../comments'
import { likeOfComment, tapLike } from '../like'
import { compose } from '../links'
import AnswerPageView from './AnswerPage.vue'
import { PAGE_SIZE, TalkPage } from './TalkPage'

/** One answer of a talk, with the comments on it. */
export class AnswerPage extends TalkPage<Comment> {
  readonly pageId = 'circle_sharejointalkdetailmain'
  readonly event = 'shoufaweibo'
  private readonly setting = new Loader({ refusal: 'none' })

  /** What the comment field says, and whether the user may write. */
  get rule() {
    const { user_relation, close_comment } = this.info ?? {}
    return getRelationCommentInfo(user_relation, close_comment, this.isMine)
  }
  get permission() {
    return permissions.find(({ code }) => is(this.info?.close_comment || 0, code)) ?? permissions[0]
  }

  protected fetch(page: number) {
    return getComments('weibo', this.entityId, page, PAGE_SIZE, 'like')
  }

  async setPinglunType(code: number) {
    const { info } = this
    if (!info) return
    const reply = await this.setting.load(setCommentPermission('weibo', info.feed_id, code))
    if (reply?.ok) info.close_comment = code
  }

  likeComment(comment: Comment) {
    tapLike(likeOfComment(comment.id, comment))
  }
  toPinglun() {
    if (this.rule.pass) this.write()
  }
  /** A comment, or an answer to one. */
  write(answered?: Comment) {
    const { info } = this
    if (!info) return
    const comment = asComment(this.list.items, () => this.info, answered)
    compose(
      {
        mode: answered ? 'reply' : 'comment',
        id: info.feed_id,
        kind: 'weibo',
        ...comment,
        sent: (id, text) => {
          comment.sent(id, text)
          this.toList = true
        },
      },
      answered ? requireMobile : requireLogin,
    )
  }
}

export default publishPage('ShareJoinTalkDetailController', new AnswerPage(), AnswerPageView)
