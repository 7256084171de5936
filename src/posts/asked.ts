/*
 * What is asked before a screen opens. It comes with the links to the screens, and all else that is asked with
 * the screens themselves.
 */
import { text, type Raw } from '@/shell/requests/read'
import { askPath, device, envelope, nothing, source, user, type Reply } from '@/shell/requests/request'
import type { Subject } from './kinds'

/** Whether the user may comment, told by a refusal when he may not. */
export const mayComment = ({ kind: type, id }: Subject) =>
  askPath('/sns/entity/iscomment/', { id, type, ...source(), ...device(), ...user() }, nothing, {
    post: true,
  })

/** These operations say in `msg` why they refuse. */
function toldInMsg<T>(body: unknown): Reply<T> {
  const reply = envelope<T>(body)
  if (reply.ok || reply.code === undefined) return reply
  const { msg } = (body ?? {}) as { msg?: unknown }
  return { ...reply, code_str: typeof msg === 'string' ? msg : reply.code_str }
}
/** 1: the first post of a talk. 2 and 3: any other. */
export const getPostType = (id: string) =>
  askPath('/sns/entity/getweibotype', { id }, (it: Raw) => text(it), { unwrap: toldInMsg })
/** The lottery of a shared ticket. */
export const getTicketType = (id: string) =>
  askPath('/sns/entity/getwagertype', { id }, (it: Raw) => text(it), { unwrap: toldInMsg })
