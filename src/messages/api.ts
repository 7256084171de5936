import { author } from '@/readers/author'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askPath, fresh, user } from '@/shell/requests/request'

export type MessageKind = 'base' | 'sns' | 'like'

function readMessage(
  it: Wire<'id' | 'type' | 'sub_type' | 'msg' | 'title' | 'create_time' | 'is_read' | 'user_level'> & {
    operator?: Many<Wire<'id' | 'name' | 'avatar'>>
    msg_data?: Maybe<Wire<'type' | 'entity_id' | 'entity_type' | 'url_key'>>
  },
) {
  const authors = list(it.operator, ({ id, name, avatar }) => author(id, name, avatar, it.user_level))
  const about = one(it.msg_data, found => found) ?? {}
  return {
    id: text(it.id),
    kind: text(it.type),
    /** What it tells of: a post, a group, a letter … */
    topic: text(it.sub_type),
    /** Who has done it; of several the last one is named. */
    author: authors.at(-1),
    authors: authors.length,
    text: text(it.msg),
    /** The words of a letter. */
    letter: text(it.title),
    time: text(it.create_time),
    isRead: flag(it.is_read),
    /** What it leads to; `type` says more of that, or what has happened in a group. */
    about: {
      id: text(about.entity_id),
      kind: text(about.entity_type),
      type: text(about.type),
      urlKey: text(about.url_key),
    },
  }
}
export type Message = ReturnType<typeof readMessage>

const readMessages = (it: { count?: Maybe<Wire<MessageKind>>; list?: Many<WireOf<typeof readMessage>> }) => {
  const { base, sns, like } = one(it.count, found => found) ?? {}
  return {
    /** How many of each kind are unread. */
    unread: { base: number(base) ?? 0, sns: number(sns) ?? 0, like: number(like) ?? 0 },
    messages: list(it.list, readMessage),
  }
}
export type Messages = ReturnType<typeof readMessages>
export const getMessages = (type: MessageKind, p: number, n: number) =>
  askPath('/user/message/list/', { type, p, n, ...user() }, readMessages, fresh)
