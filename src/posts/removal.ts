import { shallowReactive } from 'vue'
import { agrees } from '@/shell/dialogs/dialogs'
import { told } from '@/shell/requests/deeds'
import type { PagedList } from '@/shell/requests/PagedList'
import type { Reply } from '@/shell/requests/request'
import type { Post } from './post'

/** How long a card takes to fold up. */
const FOLDING = 200

const leaving = shallowReactive(new Set<Post>())
export const isLeaving = (post: Post) => leaving.has(post)

/** Takes a post out of its list at once; it comes back if the servers refuse. */
export async function takeOut(list: PagedList<Post>, post: Post, request: Promise<Reply<unknown>>) {
  leaving.add(post)
  await new Promise(done => setTimeout(done, FOLDING))
  leaving.delete(post)
  const at = list.items.indexOf(post)
  if (at >= 0) list.items.splice(at, 1)
  const reply = await told(request)
  // A page that has come meanwhile may still have had it.
  const now = list.items.findIndex(({ id }) => id === post.id)
  if (reply.ok && now >= 0) list.items.splice(now, 1)
  if (!reply.ok && now < 0 && at >= 0) list.items.splice(at, 0, post)
}

/** Whoever deletes a question that money stands on is told what becomes of it. */
export function agreesToDelete({ words, answers }: Post) {
  const question = '确认删除此动态？'
  if (words?.bounty?.state !== 'running') return agrees(question)
  return agrees(answers ? '悬赏结束后自动派发' : '悬赏解冻后退回余额', { title: question })
}
