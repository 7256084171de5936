import type { Numeric } from '@/shell/requests/values'
import { callPath, device, source, user } from '@/shell/requests/request'

export const follows = (relation: Numeric) => ['1', '2'].includes(String(relation))

export const relationName = (relation: Numeric) =>
  follows(relation) ? (String(relation) === '2' ? '互相关注' : '已关注') : '关注'

export const setFollowed = (uid: string, isFollowed: boolean) =>
  callPath<{ relationType: Numeric; uid: string }>(
    '/user/relation/follow/',
    {
      type: isFollowed ? 'createFollow' : 'removeFollow',
      uid,
      ...source(),
      ...device(),
      ...user(),
    },
    { fresh: true },
  )
