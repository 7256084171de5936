import { appIcon } from '@/shell/native/share'
import { text } from '@/shell/requests/read'
import { getEntityType, hasPost, type EntityData, type FeedItem } from '../entity'
import type { PostCard } from '../share'
import { isPools } from '../wager'

type Cards = { readonly [K in keyof EntityData]?: (data: EntityData[K], item: FeedItem) => PostCard }

/** What outside apps show of an article, a match note or a ticket; the rest is told of alike. */
const cards: Cards = {
  news: ({ title = '', brief = '', img }) => ({ title, text: brief, imgUrl: img ?? appIcon() }),
  match_note: ({ home_name, away_name, league_logo }) => ({
    title: 'Quelra笔记',
    text: `亲们，我分享了一条 ${home_name} VS ${away_name} 的比赛笔记，大家怎么看？`,
    imgUrl: league_logo ?? appIcon(),
  }),
  wager: (ticket, { wager_info }) => ({
    title: 'Quelra选单',
    text: isPools(ticket)
      ? `亲们,我分享了一个${text(wager_info?.LotteryTypeCN)}选单，你有兴趣来一注吗？`
      : `亲们,我分享了一个回报率为${ticket.huibao}倍的Quelra选单，你有兴趣来一注吗？`,
    imgUrl: appIcon(),
  }),
}

export function cardOf(item: FeedItem): PostCard | undefined {
  const { type, data } = item.entity ?? {}
  if (hasPost(item) || !data) return undefined
  return cards[getEntityType(type) as keyof EntityData]?.(data as never, item)
}
