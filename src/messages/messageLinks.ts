/*
 * Turns a message into what a tap on it does. `linkOf` picks a lead by the message's topic, and
 * the lead builds a link from the message without opening anything yet. The message center then
 * counts the event, if there is one, calls `open`, and reloads its list on return unless the link
 * says that nothing changes.
 */
import { openMatch } from '@/matches/openMatch'
import { open } from '@/shell/pages/open'
import { gotoGameWebView } from '@/shell/native/webview'
import { kindOf } from '@/posts/kinds'
import { openGroup, openPost, openUser } from '@/posts/links'
import type { Message } from './api'

/** What a tap on a message does. */
interface MessageLink {
  /** Opens what it is about; some only tell something. */
  open?: () => unknown
  /** What the tap is counted as. */
  event?: string
  /** The messages are the same afterwards. */
  changesNothing?: boolean
}
type Lead = (message: Message) => MessageLink | undefined

const toPost: Lead = ({ topic, about }) => ({ open: () => openPost(about.id, kindOf(topic)) })

/**
 * A type that isn't listed here gives no event, so the group still opens but the tap isn't
 * counted.
 */
const groupEvents: Readonly<Partial<Record<string, string>>> = {
  Apply: '点击申请加入小组消息',
  NoPass: '点击申请创建小组审核不通过消息',
  Agree: '点击申请加入小组审核通过消息',
  Refuse: '点击申请加入小组审核不通过消息',
  Remove: '点击被小组移除的消息',
  Review: '点击申请创建小组审核通过消息',
}
/**
 * Gives the opener rather than calling it. With "NoPass" there is none, so that tap is counted but
 * leads nowhere; "Apply" leads to the members instead of the group.
 */
function toGroup({ id, type }: Message['about']) {
  if (type === 'NoPass') return undefined
  if (type !== 'Apply') return () => openGroup(id)
  return () => open(import('@/groups/GroupMembers'), page => page.setData(2, id))
}

const leads: Readonly<Partial<Record<string, Lead>>> = {
  news: toPost,
  match_note: toPost,
  wager: toPost,
  link: toPost,
  weibo: toPost,
  // The kind of post comes from `about.type` here, since the topic only says "reward".
  reward: ({ about }) => ({ open: () => openPost(about.id, kindOf(about.type)) }),
  group: ({ about }) => ({ event: groupEvents[about.type], open: toGroup(about) }),
  space: ({ author }) => author && { open: () => openUser(author.name, author.id) },
  message: ({ id }) => ({
    event: '点击留言回复消息',
    open: () => open(import('@/account/feedback/ThreadPage'), page => page.getFeedBackDetailsData(id)),
  }),
  // An invitation to anything but a football match has no link at all.
  invited: ({ about }) =>
    about.kind === 'soccer_match' ? { open: () => openMatch('football', 'notes', about.id) } : undefined,
  // With a `urlKey` the web view opens and no event is counted; without one the letter's own words
  // are shown.
  letter: ({ letter, about }) =>
    about.urlKey
      ? { open: () => gotoGameWebView(about.urlKey), changesNothing: true }
      : {
          event: '点击私信消息',
          open: () =>
            open(import('@/help/HelpPage'), page =>
              page.setData('zhanneisixin', { '': [`Pimbo：${letter}`] }),
            ),
          changesNothing: true,
        },
  wallet: () => ({
    open: () => open(import('@/wallet/WalletPage'), page => page.getData()),
    changesNothing: true,
  }),
}

/** Messages that nobody knows lead nowhere. */
export const linkOf = (message: Message) => leads[message.topic]?.(message)
