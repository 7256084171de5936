import { callPath, device, envelope, source, user, type Reply } from '@/shell/request'
import { is, type Flag } from '@/project/record'
import type { Id, Kind } from './entity'

/** What changes something is never answered from a cache. */
const changing = { fresh: true }
const posted = { post: true }

// ---- likes ----

/** Gives whether the user likes it now: each request turns it over. */
function readLike(body: unknown): Reply<boolean> {
  const reply = envelope<{ status?: Flag } | undefined>(body)
  if (!reply.ok) return reply
  const { status } = body as { status?: Flag }
  return { ...reply, info: is(status ?? reply.info?.status, 1) }
}
export const likeEntity = (type: Kind | '', id: Id) =>
  callPath<boolean>(
    '/user/entity/like/',
    { type, id, ...source(), ...device(), ...user() },
    { ...changing, read: readLike },
  )
export const likeComment = (com_id: Id, user_id: Id) =>
  callPath<boolean>(
    '/user/group/like/',
    { com_id, user_id, ...source(), ...device(), ...user() },
    { ...posted, read: readLike },
  )

// ---- items of a timeline ----

/** Takes another user's item out of the user's timeline. */
export const hideItem = (id: Id) =>
  callPath<unknown>('/user/entity/delsharing/', { id, ...source(), ...device(), ...user() }, posted)
export const deleteItem = (id: Id) =>
  callPath<unknown>('/user/entity/delfeed/', { id, ...source(), ...device(), ...user() }, posted)
