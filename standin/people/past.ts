import { perWorld } from '../answer'
import { communityOf, type Shared } from '../posts/community'
import { shareArticle, shareNote, shareTicket } from '../posts/shared'
import { OWN_POSTS } from '../posts/texts'
import { isSports } from '../tickets/sports'
import type { World } from '../world'
import { HOUR } from '../world/time'
import type { User } from '../world/users'

/** Only the demo user has published something before; he stands among all that users write. */
export const pastOf = perWorld(world => {
  const owner = world.users.demo
  const community = communityOf(world)
  const posts = OWN_POSTS.map(([text, ...pictures]) => ({ text, pictures }))
  const shared = sharedThings(world, owner).map(shared => ({
    shared,
    ...(shared.ticket && { at: shared.ticket.madeAt }),
  }))
  for (const [i, item] of [...shared, ...posts].entries())
    community.publish(owner, { at: new Date(world.now.getTime() - (i * i + 1) * HOUR), ...item })
  community.items.sort((a, b) => b.at.getTime() - a.at.getTime())
})

/** Some of his tickets, an article, and what he thinks of matches. */
function sharedThings(world: World, owner: User): Shared[] {
  const { tickets, matches } = world
  const own = tickets.of(owner.id).filter(ticket => isSports(ticket))
  const find = (
    lotteryType: string,
    isWanted: (prize: number) => boolean,
    terms?: Partial<Shared<'wager'>>,
  ) =>
    own
      .filter(ticket => ticket.lotteryType === lotteryType)
      .map(ticket => shareTicket(world, ticket, terms))
      .filter(({ data }) => isWanted(Number(data.wager_prize)))
      .slice(0, 1)
  return [
    ...find('SportterySoccerMix', prize => prize === -1),
    ...find('SportteryNWDL', prize => prize > 0, { fee: 8, buyers: 17 }),
    ...find('NineToTo', prize => prize === 0),
    shareArticle(51001, owner, {
      title: '我的 2串1 选场方法：先看赛程，再看盘口',
      brief: '一周双赛的球队容易轮换，盘口没跟着变的时候最值得看。',
      img: '/pictures/news-1.svg',
    }),
    ...matches
      .onSale(2)
      .slice(4, 9)
      .map(match => shareNote(world, match, owner)),
  ]
}
