import { callPath, device, source, user } from '@/shell/requests/request'

/** How the user stands to another: 0 and 3 he doesn't follow him, 1 he does, 2 they follow each other. */
export type Relation = number | string

export const follows = (relation: Relation) => ['1', '2'].includes(String(relation))

export const relationName = (relation: Relation) =>
  follows(relation) ? (String(relation) === '2' ? '互相关注' : '已关注') : '关注'

export const setFollowed = (uid: string, isFollowed: boolean) =>
  callPath<{ relationType: Relation; uid: string }>(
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
