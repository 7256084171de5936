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

/** What the user wants of those that the servers are being told of. */
const wishes = new WeakMap<object, boolean>()

function mark(thing: Liked, isLiked: boolean) {
  thing.isLiked = isLiked
  thing.likes = Math.max(0, thing.likes + (isLiked ? 1 : -1))
}

/**
 * Turns a like over at once and tells the servers behind it; it turns back if they refuse. Taps that come while
 * they are being told are summed up. The servers may have known better how it stood: then they are told again.
 * What is loaded meanwhile may not know of it yet, and is no tap.
 */
async function toggle(thing: Liked, send: () => Promise<Reply<boolean>>) {
  mark(thing, !thing.isLiked)
  const key = toRaw(thing)
  const isSettling = wishes.has(key)
  wishes.set(key, thing.isLiked)
  if (isSettling) return
  let isKnown: boolean
  let reply: Reply<boolean>
  let tries = 0
  do {
    const wanted = wishes.get(key) === true
    reply = await toAsker(send())
    isKnown = reply.ok ? reply.info : !wanted
    tries = wishes.get(key) === wanted ? tries + 1 : 0
  } while (reply.ok && wishes.get(key) !== isKnown && tries < 2)
  if (!reply.ok && wishes.get(key) !== isKnown) tip(reply.code_str || NO_ANSWER)
  wishes.delete(key)
  if (thing.isLiked !== isKnown) mark(thing, isKnown)
}

/** The tap on a like button. Who has to log in first sees what he likes already, and taps again. */
const tapLike = (thing: Liked, send: () => Promise<Reply<boolean>>) => asUser(() => void toggle(thing, send))

export const likePost = (post: Liked & Pick<Post, 'subject'>) =>
  tapLike(post, () => likeSubject(post.subject))
export const likeRemark = (comment: Comment) =>
  tapLike(comment, () => likeComment(comment.id, session.userId))
