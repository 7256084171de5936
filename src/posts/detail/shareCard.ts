import { appIcon } from '@/shell/native/share'
import type { Post } from '../post'
import type { PostCard } from '../share'
import { isPools } from '../wager'

/** What outside apps show of an article, a match note or a ticket; the rest is told of alike. */
export function cardOf({ words, shared, ticket }: Post): PostCard | undefined {
  const content = words ? undefined : shared?.content
  if (content?.kind === 'news')
    return { title: content.title, text: content.brief, imgUrl: content.picture || appIcon() }
  if (content?.kind === 'match_note') {
    const { home, away } = content.match
    return {
      title: 'Quelra笔记',
      text: `亲们，我分享了一条 ${home} VS ${away} 的比赛笔记，大家怎么看？`,
      imgUrl: content.leagueLogo || appIcon(),
    }
  }
  if (content?.kind === 'wager') {
    const what = isPools(content) ? (ticket?.lotteryName ?? '') : `回报率为${content.gain}倍的Quelra`
    return {
      title: 'Quelra选单',
      text: `亲们,我分享了一个${what}选单，你有兴趣来一注吗？`,
      imgUrl: appIcon(),
    }
  }
  return undefined
}
