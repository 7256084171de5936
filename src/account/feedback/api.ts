import { config } from '@/shell/config'
import { flag, list, text, type Many, type Raw, type Wire, type WireOf } from '@/shell/requests/read'
import { askMethod, askPath, envelope, user, type Reply } from '@/shell/requests/request'
import { deedKind } from '@/shell/requests/deeds'

const readReply = (
  it: Wire<'type' | 'content' | 'time' | 'is_pic' | 'is_ask'> & { imgList?: Many<Raw> },
) => ({
  /** From the operators; anything else is the user's. */
  isAnswer: it.type === 'answer',
  content: text(it.content),
  time: text(it.time),
  /** Lists tell only that there are pictures. */
  hasPictures: flag(it.is_pic),
  pictures: list(it.imgList, text),
  mayAsk: flag(it.is_ask),
})
export type FeedbackReply = ReturnType<typeof readReply>
export type ReplyWire = WireOf<typeof readReply>

const readHead = (it: Wire<'Type' | 'TypeCn' | 'Qtime' | 'station_name' | 'ProjectId'>) => ({
  /** About a store that has handled a ticket. */
  isComplaint: it.Type === 'ruvo',
  kind: text(it.TypeCn),
  time: text(it.Qtime),
  store: text(it.station_name),
  ticket: text(it.ProjectId),
})
const readItem = (
  it: WireOf<typeof readHead> &
    Wire<'id' | 'Question' | 'is_pic'> & { reply_list?: Many<WireOf<typeof readReply>> },
) => ({
  ...readHead(it),
  id: text(it.id),
  content: text(it.Question),
  hasPictures: flag(it.is_pic),
  pictures: [],
  replies: list(it.reply_list, readReply),
})
const readThread = (
  it: WireOf<typeof readHead> &
    Wire<'content'> & { imgList?: Many<Raw>; reply?: Many<WireOf<typeof readReply>> },
) => ({
  ...readHead(it),
  content: text(it.content),
  hasPictures: false,
  pictures: list(it.imgList, text),
  replies: list(it.reply, readReply),
})
export type ItemWire = WireOf<typeof readItem>
export type ThreadWire = WireOf<typeof readThread>
/** What a user has written to the operators, and what was answered. */
export type FeedbackThread = ReturnType<typeof readThread>
export type FeedbackItem = FeedbackThread & { readonly id: string }

/** For replies whose content stands in a field of its own, beside the code. */
const contentIn =
  <W>(field: string) =>
  (body: unknown): Reply<W> => {
    const reply = envelope<W>(body)
    return reply.ok ? { ...reply, info: (body as Record<string, W>)[field] as W } : reply
  }
const readItems = (it: Many<WireOf<typeof readItem>>): readonly FeedbackItem[] => list(it, readItem)
/** What the user writes to the operators, in whatever list it stands then. */
export const letters = deedKind('feedback')
export const getFeedback = () => askPath('/user/message/feedback/', user(), readItems)
export const getComplaints = () =>
  askMethod('mc.user.service.getcomplaintlist', user(), readItems, {
    unwrap: contentIn('code_str'),
  })
/** One whose record is empty doesn't exist. */
export const getThread = (id: string) =>
  askMethod(
    'mc.user.service.message',
    { id, channelid: config.channelid, ...user() },
    (it: WireOf<typeof readThread>) => (it.TypeCn ? readThread(it) : undefined),
    { unwrap: contentIn('message') },
  )
