import { shallowReactive, toRaw } from 'vue'
import { told } from '@/shell/requests/deeds'
import type { PagedList } from '@/shell/requests/PagedList'
import type { Reply } from '@/shell/requests/request'
import { is } from '@/shell/requests/values'
import type { FeedItem } from './entity'

/** How long a card takes to fold up. */
const FOLDING = 200

const leaving = shallowReactive(new Set<FeedItem>())
export const isLeaving = (item: FeedItem) => leaving.has(toRaw(item))

/** Takes an item out of its list at once; it comes back if the servers refuse. */
export async function takeOut(list: PagedList<FeedItem>, shown: FeedItem, request: Promise<Reply<unknown>>) {
  const item = toRaw(shown)
  leaving.add(item)
  await new Promise(done => setTimeout(done, FOLDING))
  leaving.delete(item)
  const at = list.items.indexOf(item)
  if (at >= 0) list.items.splice(at, 1)
  const reply = await told(request)
  if (reply.ok) return
  const isThere = list.items.some(({ feed_id }) => is(feed_id, item.feed_id))
  if (at >= 0 && !isThere) list.items.splice(at, 0, item)
}
