import type { User } from '../world/users'

/** How `user` stands to another, as the app knows it: 1 and 2 mean that he follows him, 2 and 3 that he is followed. */
export const relationOf = (user: User | undefined, other: User) => {
  const isFollowed = Boolean(user && other.follows.has(user.id))
  return user?.follows.has(other.id) ? (isFollowed ? 2 : 1) : isFollowed ? 3 : 0
}
