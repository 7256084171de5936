import { openMatch } from '@/betting/page/openMatch'
import { open } from '@/shell/pages/open'
import { gotoGameWebView } from '@/shell/native/webview'
import { kindOf } from '@/posts/kinds'
import { openGroup, openPost, openUser } from '@/posts/links'
import type { Message } from '@/people/api'

/** Who has done what a message tells; of several the last one is named. */
export function operatorOf({ operator = [] }: Message) {
  const last = operator.at(-1)
  return last && { ...last, label: operator.length > 1 ? `${last.name}等${operator.length}人` : last.name }
}

/** Where a message leads. */
export interface MessageLink {
  /** Opens what it is about. */
  open: () => unknown
  /** What a tap on it is counted as. */
  event?: string
  /** The messages are the same afterwards. */
  changesNothing?: boolean
}
type Lead = (message: Message, data: NonNullable<Message['msg_data']>) => MessageLink | undefined

const toPost: Lead = ({ sub_type }, { entity_id = '' }) => ({
  open: () => openPost(entity_id, kindOf(sub_type)),
})

const groupEvents: Readonly<Partial<Record<string, string>>> = {
  Apply: '点击申请加入小组消息',
  NoPass: '点击申请创建小组审核不通过消息',
  Agree: '点击申请加入小组审核通过消息',
  Refuse: '点击申请加入小组审核不通过消息',
  Remove: '点击被小组移除的消息',
  Review: '点击申请创建小组审核通过消息',
}

const leads: Readonly<Partial<Record<string, Lead>>> = {
  news: toPost,
  match_note: toPost,
  wager: toPost,
  link: toPost,
  weibo: toPost,
  reward: (_message, { entity_id = '', type }) => ({ open: () => openPost(entity_id, kindOf(type)) }),
  group: (_message, { entity_id = '', type = '' }) => ({
    event: groupEvents[type],
    open: () => {
      if (type === 'Apply') void open(import('@/groups/GroupMembers'), page => page.setData(2, entity_id))
      else if (type !== 'NoPass') void openGroup(entity_id)
    },
  }),
  space: message => {
    const user = operatorOf(message)
    return user && { open: () => openUser(user.name, user.id) }
  },
  message: ({ id }) => ({
    event: '点击留言回复消息',
    open: () => open(import('@/account/feedback/ThreadPage'), page => page.getFeedBackDetailsData(id)),
  }),
  invited: (_message, { entity_type, entity_id = '' }) =>
    entity_type === 'soccer_match' ? { open: () => openMatch('football', 'notes', entity_id) } : undefined,
  letter: ({ title = '' }, { url_key }) =>
    url_key
      ? { open: () => gotoGameWebView(url_key), changesNothing: true }
      : {
          event: '点击私信消息',
          open: () =>
            open(import('@/help/HelpPage'), page =>
              page.setData('zhanneisixin', { '': [`Pimbo：${title}`] }),
            ),
          changesNothing: true,
        },
  wallet: () => ({
    open: () => open(import('@/wallet/WalletPage'), page => page.getData()),
    changesNothing: true,
  }),
}

/** Messages that nobody knows lead nowhere. */
export const linkOf = (message: Message) => leads[message.sub_type]?.(message, message.msg_data ?? {})
