import { shallowReactive } from 'vue'
import { readRelation, type Relation } from '@/readers/author'
import { told } from '@/shell/requests/deeds'
import type { Wire } from '@/shell/requests/read'
import { askPath, device, source, user } from '@/shell/requests/request'
import { onSessionEnd } from '@/shell/session/session'

const NAMES: Readonly<Record<Relation, string>> = { none: '关注', follows: '已关注', mutual: '互相关注' }
export const relationName = (relation: Relation) => NAMES[relation]

/** What answers have told of how the user is to others, and what holds since then. */
const changes = shallowReactive(new Map<string, readonly [told: Relation, since: Relation]>())
onSessionEnd(() => changes.clear())

export const setRelation = (id: string, told: Relation, since: Relation) =>
  void changes.set(id, [told, since])
/** How the user is to somebody of whom an answer has `told` it, however long ago. */
export function relationTo(id: string, told: Relation): Relation {
  const [before, since] = changes.get(id) ?? []
  return since && told === before ? since : told
}

/** Gives how the user is to him then. */
export const sendFollow = (uid: string, isFollowed: boolean) =>
  askPath(
    '/user/relation/follow/',
    {
      type: isFollowed ? 'createFollow' : 'removeFollow',
      uid,
      ...source(),
      ...device(),
      ...user(),
    },
    (it: Wire<'relationType' | 'uid'>) => readRelation(it.relationType),
    { post: true },
  )

/**
 * Follows somebody or, if the user `is` his follower already, does so no longer. It shows at once wherever he
 * stands, and turns back if the servers refuse.
 */
export async function toggleFollow(id: string, is: Relation) {
  const isFollowed = is === 'none'
  const before = changes.get(id)
  setRelation(id, is, isFollowed ? 'follows' : 'none')
  const reply = await told(sendFollow(id, isFollowed))
  if (reply.ok) setRelation(id, is, reply.info)
  else if (before) changes.set(id, before)
  else changes.delete(id)
  return reply.ok
}
