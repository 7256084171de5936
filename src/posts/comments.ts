import type { Relation } from '@/readers/relations'
import { session } from '@/shell/session/session'
import { readComment, type Comment } from './api'
import type { Composing } from './compose/modes'
import type { Permission, Post } from './post'

/** Who may comment, in the order in which an author chooses. */
export const permissions: readonly { code: Permission; text: string }[] = [
  { code: 0, text: '允许评论' },
  { code: 2, text: '相互关注者可评论' },
  { code: 3, text: '关注我的可评论' },
  { code: 1, text: '关闭评论' },
]

/** What the comment field says to a user, and whether he may write there. */
export function commentRule(relation: Relation, permission: Permission, isMe: boolean) {
  const refused = (text: string) => ({ text, pass: false })
  if (permission === 1) return refused('评论已关闭')
  if (!isMe && permission === 3 && relation === 'none') return refused('关注可评论')
  if (!isMe && permission === 2 && relation !== 'mutual') return refused('相互关注可评论')
  return { text: '请输入评论的内容', pass: true }
}

/** What the user has just written, as it stands on top until the list is loaded again. */
function ownComment(id: string, comment: string): Comment {
  const me = session.userInfo
  return readComment({
    id,
    user_id: me?.id,
    user_name: me?.name,
    user_img: me?.picture,
    user_level: me?.level,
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
  postOf: () => Pick<Post, 'subject' | 'comments'> | undefined,
  answered?: Comment,
) {
  const userName = answered?.author.name ?? ''
  const about = postOf()?.subject.id
  return {
    answered: answered && { userName, text: answered.text },
    sent(id: string, text: string) {
      // A relay may come without a word.
      if (!text) return
      const post = postOf()
      // Who hasn't waited may be at another post by now, or have loaded the list anew.
      if (post?.subject.id !== about || (id && comments.some(one => one.id === id))) return
      comments.unshift(ownComment(id, answered ? `回复@${userName}:${text}` : text))
      if (post) post.comments++
    },
  } satisfies Partial<Composing>
}
