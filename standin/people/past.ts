import type { Community, Shared } from '../posts/community'
import { shareArticle, shareNote, shareTicket } from '../posts/shared'
import { OWN_POSTS } from '../posts/texts'
import { isSports } from '../tickets/sports'
import type { World } from '../world'
import { HOUR } from '../world/time'
import type { User } from '../world/users'

/** What the demo user has published before, and what others have made of it. */
export function addPast(community: Community, world: World) {
  const { demo: owner, experts } = world.users
  const posts = OWN_POSTS.map(([text, ...pictures]) => ({ text, pictures }))
  const shared = sharedThings(world, owner).map(shared => ({
    shared,
    ...(shared.ticket && { at: shared.ticket.madeAt }),
  }))
  const ago = (hours: number) => new Date(world.now.getTime() - hours * HOUR)
  const published = [...shared, ...posts].map((item, i) =>
    community.publish(owner, { at: ago(i * i + 1), ...item }),
  )
  community.items.sort((a, b) => b.at.getTime() - a.at.getTime())

  const [first] = experts
  const post = published.at(-posts.length)
  if (first && post) {
    community.comment(post, first, '说得有道理，学习了').at = ago(0.2)
    for (const { id } of experts.slice(2, 6)) post.likes.add(id)
  }
  published.findLast(({ shared }) => shared?.type === 'match_note')?.relayers.push(...experts.slice(2, 5))
}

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
