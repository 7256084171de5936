import { reactive } from 'vue'
import { session } from '@/shell/session/session'
import { is, type Numeric } from '@/shell/requests/values'
import type { Comment } from './api'
import type { FeedItem } from './entity'
import { follows } from './follow'
import type { Composing } from './links'

/** Who may comment, in the order in which an author chooses. */
export const permissions = [
  { code: 0, text: '允许评论' },
  { code: 2, text: '相互关注者可评论' },
  { code: 3, text: '关注我的可评论' },
  { code: 1, text: '关闭评论' },
] as const

/** What the comment field says to a user, and whether he may write there. */
export function getRelationCommentInfo(
  relation: Numeric | undefined,
  permission: Numeric | undefined,
  isMe: boolean,
) {
  const refused = (text: string) => ({ text, pass: false })
  if (is(permission, 1)) return refused('评论已关闭')
  if (!isMe && is(permission, 3) && !follows(relation ?? 0)) return refused('关注可评论')
  if (!isMe && is(permission, 2) && !is(relation, 2)) return refused('相互关注可评论')
  return { text: '请输入评论的内容', pass: true }
}

/** What a comment reads: some may not be seen. */
export const shownText = ({ is_open = 1, comment = '' }: Comment) =>
  is(is_open, 1) ? comment : '该内容已隐藏'

/** What the user has just written, as it stands on top until the list is loaded again. */
function ownComment(id: unknown, comment: string): Comment {
  const { UserID = '', UserName = '', Avatar, level } = session.userInfo ?? {}
  return reactive({
    id: typeof id === 'object' ? '' : String(id),
    user_id: UserID,
    user_name: UserName,
    user_img: Avatar,
    user_level: is(level, 1) ? 1 : 0,
    comment,
    create_time_str: '刚刚',
  })
}

/**
 * What the form needs for a comment, or for an answer to one. Once sent, it stands on top of `comments`, and the
 * post counts it.
 */
export function asComment(
  comments: Comment[],
  postOf: () => Pick<FeedItem, 'count_comment'> | undefined,
  answered?: Comment,
) {
  const userName = answered?.user_name ?? ''
  return {
    answered: answered && { userName, text: shownText(answered) },
    sent(id, text) {
      // A relay may come without a word.
      if (!text) return
      comments.unshift(ownComment(id, answered ? `回复@${userName}:${text}` : text))
      const post = postOf()
      if (post) post.count_comment = (Number(post.count_comment) || 0) + 1
    },
  } satisfies Partial<Composing>
}
