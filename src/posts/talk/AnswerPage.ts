/*
 * Shows one answer of a talk with the comments on it, and lets the user comment, reply, like and
 * set who may comment. Rows come through `fetch`, which the inherited list calls page by page.
 * What the user writes goes from `write`, which checks whether he may, to `compose`, which opens
 * the editor.
 */
import { told } from '@/shell/requests/deeds'
import { publishPage } from '@/shell/pages/Page'
import { requireLogin, requireMobile } from '@/shell/session/session'
import { getComments, setCommentPermission, type Comment } from '../api'
import { asComment, permissions } from '../comments'
import { likeRemark } from '../like'
import { compose } from '../links'
import type { Permission } from '../post'
import AnswerPageView from './AnswerPage.vue'
import { PAGE_SIZE, TalkPage } from './TalkPage'

/** One answer of a talk, with the comments on it. */
export class AnswerPage extends TalkPage<Comment> {
  readonly pageId = 'circle_sharejointalkdetailmain'
  readonly event = 'shoufaweibo'

  get permission() {
    return permissions.find(({ code }) => code === this.info?.permission)
  }

  protected fetch(page: number) {
    return getComments(this.opened, page, PAGE_SIZE, 'like')
  }

  async setPinglunType(code: Permission) {
    const { info } = this
    if (!info) return
    const reply = await told(setCommentPermission(info.subject, code))
    // Set only once the servers agree, so a refusal leaves the old choice showing.
    if (reply.ok) info.permission = code
  }

  likeComment(comment: Comment) {
    this.asUser(() => likeRemark(comment))
  }
  /** A comment, or an answer to one. */
  write(answered?: Comment) {
    // A new comment needs `rule.pass`; a reply to an existing one goes ahead without it.
    this.asUser(() => (answered || this.rule.pass) && this.compose(answered))
  }
  private compose(answered?: Comment) {
    const { info } = this
    if (!info) return
    const comment = asComment(this.list.items, () => this.info, answered)
    compose(
      {
        mode: answered ? 'reply' : 'comment',
        subject: info.subject,
        ...comment,
        reveal: () => void (this.toList = true),
      },
      answered ? requireMobile : requireLogin,
    )
  }
}

export default publishPage('ShareJoinTalkDetailController', new AnswerPage(), AnswerPageView)
