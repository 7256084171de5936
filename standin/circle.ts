import type { setFollowed } from '@/circle/follow'
import { needUser, type Area, type InfoOf } from './answer'
import type { User } from './world/users'

/** How `user` stands to another, as the app knows it: 1 and 2 mean that he follows him, 2 and 3 that he is followed. */
export const relationOf = (user: User | undefined, other: User) => {
  const isFollowed = Boolean(user && other.follows.has(user.id))
  return user?.follows.has(other.id) ? (isFollowed ? 2 : 1) : isFollowed ? 3 : 0
}

export default {
  '/user/relation/follow/': (request): InfoOf<typeof setFollowed> => {
    const user = needUser(request)
    const { type, uid = '' } = request.params
    if (type === 'createFollow') user.follows.add(uid)
    else user.follows.delete(uid)
    const other = request.world.users.byId(uid)
    return { relationType: other ? relationOf(user, other) : 0, uid }
  },
} satisfies Area
