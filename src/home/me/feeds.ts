import { getOwnItems } from './api'

/** A part of a feed that the user can have alone. */
export interface Choice {
  id: string
  text: string
  /** What the feed's tab is called while it is chosen. */
  title: string
  emptyText?: string
  event: string
}
export interface FeedKind {
  title: string
  fetch: (page: number, choice: string) => ReturnType<typeof getOwnItems>
  choices?: readonly Choice[]
  emptyText: string
  /** Shows what others buy while there is nothing. */
  suggests?: boolean
  /** Marks what only the user himself can see. */
  marksPrivate?: boolean
}

const ticketsOf = (id: string, text: string, title = text): Choice => ({ id, text, title, event: '点击推单' })

/** Whatever the user has published. */
export const everything: FeedKind = {
  title: '动态',
  fetch: (page, choice) =>
    getOwnItems(choice === 'charges' ? 'chargesentity/' : 'feedlist/', page, { entity_type: choice }),
  choices: [
    { id: 'dongtai', text: '我的动态', title: '动态', event: '点击我的动态' },
    {
      id: 'charges',
      text: '我收费的内容',
      title: '收费',
      emptyText: '您未发表过收费内容',
      event: '点击我收费的内容',
    },
  ],
  emptyText: '分享的比赛态度、竞彩选单\n发表的文章、转评的内容\n都将在这里展示',
}
const bought: FeedKind = {
  title: '已购',
  fetch: page => getOwnItems('chargesentity/', page, { entity_type: 'paid' }),
  emptyText: '您还没有过付费内容',
  suggests: true,
}
/** Shared tickets. */
export const tickets: FeedKind = {
  title: '推单',
  fetch: (page, type) => getOwnItems('wagerlist', page, { type }),
  choices: [
    ticketsOf('all', '全部', '推单'),
    ticketsOf('jingcai', '竞彩'),
    ticketsOf('zucai', '足球14场'),
    ticketsOf('ren9', '足球任选9'),
  ],
  emptyText: '分享的选单将会在这里展示',
}
const notes: FeedKind = {
  title: '态度',
  fetch: page => getOwnItems('feedlist/', page, { entity_type: 'match_note' }),
  emptyText: '分享的比赛态度将会在这里展示',
  marksPrivate: true,
}
const articles: FeedKind = {
  title: '文章',
  fetch: page => getOwnItems('newslist/', page),
  emptyText: '发表的文章将会在这里展示',
}

/** The user's own lists in the order of their tabs. */
export const feeds = [everything, bought, tickets, notes, articles]
