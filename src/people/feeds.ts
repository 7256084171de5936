/*
 * Describes the lists of a user's page as plain data: their texts, the parts that can be chosen,
 * and a fetch that turns owner, page and choice into a request. Feed holds the state and calls
 * fetch with the chosen part's id, or with an empty string before any choice, so a kind with
 * choices must cope with both.
 */
import type { Post } from '@/posts/post'
import type { Answer } from '@/shell/requests/request'
import { getItems } from './api'

/** A part of a feed that can be had alone. */
export interface Choice {
  id: string
  text: string
  /** What the feed's tab is called while it is chosen. */
  title: string
  /**
   * Without it the feed's own text is shown.
   */
  emptyText?: string
  event: string
}
export interface FeedKind {
  title: string
  fetch: (owner: string, page: number, choice: string) => Answer<readonly Post[]>
  /**
   * The first is marked as chosen until the user picks one, so it should match what fetch gives
   * for an empty choice.
   */
  choices?: readonly Choice[]
  emptyText: string
}

const part = (id: string, text: string, title: string, emptyText?: string): Choice => ({
  id,
  text,
  title,
  emptyText,
  event: `点击${text}`,
})
/**
 * The event comes after the spread, so it replaces the one that part builds from the text.
 */
const ofTickets = (id: string, text: string, title: string): Choice => ({
  ...part(id, text, title),
  event: '点击推单',
})

/**
 * These ids are asked for under another path: "paid" goes to chargesentity/, "dongtai" and an
 * empty choice to feedlist/.
 */
const PAID = ['charges', 'paid']
const charged = 'TA未发表过收费内容'

/** Whatever a user has published; he himself also finds there what he has paid for. */
export const everythingOf = (isOwn: boolean): FeedKind => ({
  title: '动态',
  fetch: (owner, page, choice) =>
    getItems(owner, PAID.includes(choice) ? 'chargesentity/' : 'feedlist/', page, { entity_type: choice }),
  choices: isOwn
    ? [
        part('dongtai', '我的动态', '动态'),
        { ...part('charges', '我收费的内容', '收费', charged), event: '点击我的收费内容' },
        { ...part('paid', '我付费的内容', '付费', 'TA还没有付过费的内容'), event: '点击我的付费内容' },
      ]
    : [part('dongtai', 'TA的动态', '动态'), part('charges', 'TA收费的内容', '收费', charged)],
  emptyText: '分享的比赛态度、竞彩选单\n发表的文章、转评的内容\n都将在这里展示',
})
/** Shared tickets. */
export const tickets: FeedKind = {
  title: '推单',
  // An empty choice is sent as "all", the id of the first entry.
  fetch: (owner, page, type) => getItems(owner, 'wagerlist', page, { type: type || 'all' }),
  choices: [
    ofTickets('all', '全部', '推单'),
    ofTickets('jingcai', '竞彩', '竞彩'),
    ofTickets('zucai', '足球14场', '胜负彩'),
    ofTickets('ren9', '足球任选9', '任选九'),
  ],
  emptyText: '分享的选单将会在这里展示',
}
export const notes: FeedKind = {
  title: '态度',
  fetch: (owner, page) => getItems(owner, 'feedlist/', page, { entity_type: 'match_note' }),
  emptyText: '分享的比赛态度将会在这里展示',
}
export const articles: FeedKind = {
  title: '文章',
  fetch: (owner, page) => getItems(owner, 'newslist/', page),
  emptyText: '发表的文章将会在这里展示',
}
