import { readRelation, type Relation } from '@/readers/author'
import type { Wire } from '@/shell/requests/read'
import { askPath, device, source, user } from '@/shell/requests/request'

const NAMES: Readonly<Record<Relation, string>> = { none: '关注', follows: '已关注', mutual: '互相关注' }
export const relationName = (relation: Relation) => NAMES[relation]

/** Gives how the user is to him then. */
export const setFollowed = (uid: string, isFollowed: boolean) =>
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
