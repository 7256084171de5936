import { readRelation, setRelation, type Relation } from '@/readers/relations'
import { tip } from '@/shell/dialogs/dialogs'
import { toAsker, told } from '@/shell/requests/deeds'
import type { Wire } from '@/shell/requests/read'
import { askPath, device, post, source, user, type Reply } from '@/shell/requests/request'
import { onSessionEnd } from '@/shell/session/session'

const NAMES: Readonly<Record<Relation, string>> = { none: '关注', follows: '已关注', mutual: '互相关注' }
export const relationName = (relation: Relation) => NAMES[relation]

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
    post,
  )

/** What is on its way about a user. The next tap on him waits for it, since the last one is to count. */
const underway = new Map<string, Promise<Reply<Relation>>>()
onSessionEnd(() => underway.clear())

/**
 * Follows somebody or, if the user `is` his follower already, does so no longer. It shows at once wherever he
 * stands, and turns back if the servers refuse; the user hears how it ended.
 */
export async function toggleFollow(id: string, is: Relation) {
  const isFollowed = is === 'none'
  setRelation(id, isFollowed ? 'follows' : 'none')
  const earlier = underway.get(id)
  const request = earlier
    ? toAsker(earlier).then(() => sendFollow(id, isFollowed))
    : sendFollow(id, isFollowed)
  underway.set(id, request)
  const reply = await told(request)
  if (underway.get(id) === request) {
    underway.delete(id)
    // What was asked for while the servers were told may still not know.
    setRelation(id, reply.ok ? reply.info : is)
  }
  if (reply.ok) tip('设置成功')
  return reply.ok
}
