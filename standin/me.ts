import type { getPopular } from '../src/people/me/api'
import type { PostWire } from '../src/posts/post'
import { needUser, perWorld, reply, type Area, type AnswerOf, type Request } from './answer'
import { communityOf, type EntityData, type Item, type Shared } from './posts/community'
import { feedRecord } from './posts/records'
import { shareArticle, shareNote, shareTicket } from './posts/shared'
import { OWN_POSTS } from './posts/texts'
import { page, profile } from './people'
import { isSports } from './tickets/sports'
import { hasPaid } from './wallet/orders'
import type { World } from './world'
import type { User } from './world/users'

type Items = readonly PostWire[]

const HOUR = 3600_000

/** Only the demo user has published something before; he stands among all that users write. */
const pastOf = perWorld(world => {
  const [owner] = world.users.all
  if (!owner) return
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
  const find = (lotteryType: string, isWanted: (prize: number) => boolean) =>
    own
      .filter(ticket => ticket.lotteryType === lotteryType)
      .map(ticket => shareTicket(world, ticket))
      .filter(({ data }) => isWanted(Number(data.wager_prize)))
      .slice(0, 1)
  return [
    ...find('SportterySoccerMix', prize => prize === -1),
    ...find('SportteryNWDL', prize => prize > 0).map(ticket => Object.assign(ticket, { fee: 8, buyers: 17 })),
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

const listed = (request: Request, items: readonly Item[]): Items =>
  page(items, request.params.p, request.params.n).map(item => feedRecord(request, item))
/** What the user has published himself. */
function own(isShown: (item: Item) => unknown) {
  return (request: Request): Items => {
    const user = needUser(request)
    pastOf(request.world)
    const { items } = communityOf(request.world)
    const isOwn = (item: Item) => item.author === user && item.answers === undefined
    return listed(
      request,
      items.filter(item => isOwn(item) && isShown(item)),
    )
  }
}

/** What others sell and the user has paid for. */
function bought(request: Request): Items {
  const user = needUser(request)
  const { items, aside } = communityOf(request.world)
  const paid = [...items, ...aside].filter(
    ({ shared, text }) => shared && text === undefined && hasPaid(request.world, user, 'read', shared),
  )
  return listed(request, paid)
}

const LOTTERIES: Readonly<Record<string, RegExp>> = {
  jingcai: /^Sporttery/,
  zucai: /^ToTo/,
  ren9: /^NineToTo/,
}
const isTicket = ({ shared }: Item, type = 'all') =>
  shared?.type === 'wager' &&
  (type === 'all' || ('lottery_type' in shared.data && LOTTERIES[type]?.test(shared.data.lottery_type)))

function popular(request: Request): AnswerOf<typeof getPopular> {
  const item = communityOf(request.world).items.find(
    ({ shared, text }) => shared?.type === 'match_note' && shared.fee && text === undefined,
  )
  const entity = item && feedRecord(request, item).entity
  if (!entity) return []
  const { match_time = '' } = (item.shared?.data ?? {}) as EntityData['match_note']
  return [
    {
      entity: { ...entity, create_time: match_time.slice(5, 16) },
      return: '186%',
      percent: '92%',
    },
  ]
}

export default {
  '/user/member/info/': request => (request.user ? profile(request) : reply({ error: 'invalid_token' })),
  '/member/center/feedlist/': request =>
    own(({ shared, text }) =>
      request.params.entity_type === 'match_note'
        ? shared?.type === 'match_note' && text === undefined
        : true,
    )(request),
  '/member/center/chargesentity/': request =>
    request.params.entity_type === 'paid' ? bought(request) : own(({ shared }) => shared?.fee)(request),
  '/member/center/wagerlist': request => own(item => isTicket(item, request.params.type))(request),
  '/member/center/newslist/': own(({ shared }) => shared?.type === 'news'),
  '/member/center/getmostpopularnote/': popular,
} satisfies Area
