import { reactive, toRaw } from 'vue'
import { tip } from '@/shell/dialogs/dialogs'
import { NO_ANSWER } from '@/shell/requests/Loader'
import type { Reply } from '@/shell/requests/request'
import { requireLogin, session } from '@/shell/session/session'
import { is, type Flag, type Numeric } from '@/shell/requests/values'
import { likeComment, likeEntity } from './api'
import { standingOf, subjectOf, type FeedItem } from './entity'

/** Something with a like button. */
export interface Likeable {
  /** Which likes are the same. */
  readonly key: object
  readonly isLiked: boolean
  /** Shows the like, or takes it away, and changes the count beside it. */
  mark(isLiked: boolean): void
  /** Turns the like over on the servers; gives how it stands there now. */
  send(): Promise<Reply<boolean>>
}

const settling = new Set<object>()

/**
 * Turns a like over at once and tells the servers behind it; it turns back if they refuse. Taps that come while
 * they are being told are summed up. The servers may have known better how it stood: then they are told again.
 */
async function toggleLike(like: Likeable) {
  like.mark(!like.isLiked)
  if (settling.has(like.key)) return
  settling.add(like.key)
  let isKnown: boolean
  let reply: Reply<boolean>
  let tries = 0
  do {
    const wanted = like.isLiked
    reply = await like.send()
    isKnown = reply.ok ? reply.info : !wanted
    tries = like.isLiked === wanted ? tries + 1 : 0
  } while (reply.ok && like.isLiked !== isKnown && tries < 2)
  settling.delete(like.key)
  if (like.isLiked === isKnown) return
  like.mark(isKnown)
  if (!reply.ok) tip(reply.code_str || NO_ANSWER)
}

/** The tap on a like button; a guest logs in first. */
export const tapLike = (like: Likeable) => requireLogin(() => void toggleLike(like))

type Counter = 'count_like' | 'count_weibo_talk_like'

/** The like of whatever tells in `flag` whether the user likes it; `counted` keeps how many do. */
export function likeable<F extends string, C extends string>(
  marked: { [K in F]?: Flag },
  flag: F,
  counted: { [K in C]?: Flag },
  counter: C,
  send: Likeable['send'],
): Likeable {
  return {
    key: toRaw(marked),
    get isLiked() {
      return is(marked[flag], 1)
    },
    mark(isLiked) {
      Object.assign(marked, { [flag]: isLiked ? 1 : 0 })
      const count = Number(counted[counter]) || 0
      Object.assign(counted, { [counter]: Math.max(0, count + (isLiked ? 1 : -1)) })
    },
    send,
  }
}

/** The like of a list's item; first posts of a talk have a count of their own. */
export function likeOf(record: FeedItem, counter: Counter = 'count_like'): Likeable {
  const item = reactive(record)
  const { id, kind } = subjectOf(item)
  return likeable(standingOf(item), 'is_like', item, counter, () => likeEntity(kind, id))
}

/** The like of a comment. */
export function likeOfComment(id: Numeric, record: { is_like?: Flag; count_like?: Flag }): Likeable {
  const comment = reactive(record)
  return likeable(comment, 'is_like', comment, 'count_like', () => likeComment(id, session.userId))
}
