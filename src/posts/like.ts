import { toRaw } from 'vue'
import { tip } from '@/shell/dialogs/dialogs'
import { NO_ANSWER } from '@/shell/requests/connection'
import { toAsker } from '@/shell/requests/deeds'
import type { Reply } from '@/shell/requests/request'
import { session } from '@/shell/session/session'
import { likeComment, likeSubject, type Comment } from './api'
import { asUser } from '@/shell/session/asUser'
import type { Post } from './post'

/** Something that users like. */
interface Liked {
  isLiked: boolean
  likes: number
}

const settling = new WeakSet<object>()

function mark(thing: Liked, isLiked: boolean) {
  thing.isLiked = isLiked
  thing.likes = Math.max(0, thing.likes + (isLiked ? 1 : -1))
}

/**
 * Turns a like over at once and tells the servers behind it; it turns back if they refuse. Taps that come while
 * they are being told are summed up. The servers may have known better how it stood: then they are told again.
 */
async function toggle(thing: Liked, send: () => Promise<Reply<boolean>>) {
  mark(thing, !thing.isLiked)
  const key = toRaw(thing)
  if (settling.has(key)) return
  settling.add(key)
  let isKnown: boolean
  let reply: Reply<boolean>
  let tries = 0
  do {
    const wanted = thing.isLiked
    reply = await toAsker(send())
    isKnown = reply.ok ? reply.info : !wanted
    tries = thing.isLiked === wanted ? tries + 1 : 0
  } while (reply.ok && thing.isLiked !== isKnown && tries < 2)
  settling.delete(key)
  if (thing.isLiked === isKnown) return
  mark(thing, isKnown)
  if (!reply.ok) tip(reply.code_str || NO_ANSWER)
}

/** The tap on a like button. Who has to log in first sees what he likes already, and taps again. */
const tapLike = (thing: Liked, send: () => Promise<Reply<boolean>>) => asUser(() => void toggle(thing, send))

export const likePost = (post: Liked & Pick<Post, 'subject'>) =>
  tapLike(post, () => likeSubject(post.subject))
export const likeRemark = (comment: Comment) =>
  tapLike(comment, () => likeComment(comment.id, session.userId))
