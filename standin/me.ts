import type { getPopular } from '../src/people/me/api'
import type { PostWire } from '../src/posts/post'
import { needUser, perWorld, reply, type Area, type AnswerOf, type Request } from './answer'
import { communityOf, type EntityData, type Item, type Shared } from './posts/community'
import { feedRecord } from './posts/records'
import { NOTES, POSTS } from './posts/texts'
import { profile } from './people'
import { timeText } from './world/time'
import type { World } from './world'

type Items = readonly PostWire[]

const HOUR = 3600_000

/** Only the demo user has published something before; he stands among all that users write. */
const pastOf = perWorld(world => {
  const [owner] = world.users.all
  if (!owner) return
  const community = communityOf(world)
  const posts = POSTS.slice(0, 6).map(([text, ...pictures]) => ({ text, pictures }))
  const shared = sharedThings(world).map(entity => ({
    shared: { ...entity, owner, likes: new Set<string>() },
  }))
  for (const [i, item] of [...shared, ...posts].entries())
    community.publish(owner, { ...item, at: new Date(world.now.getTime() - (i * i + 1) * HOUR) })
  community.items.sort((a, b) => b.at.getTime() - a.at.getTime())
})

const ticket = { lottery_type: 'SportterySoccerMix', lottery_name: '竞彩足球', wager_prize: -1 }

function sharedThings({ matches }: World): Omit<Shared, 'owner' | 'likes'>[] {
  const notes = matches.onSale(2).slice(4, 9)
  return [
    {
      id: '61001',
      type: 'wager',
      data: { ...ticket, match_count: 2, pass_type: '2_1', wager_count: 2, huibao: '6.4' },
    },
    {
      id: '61002',
      type: 'wager',
      data: { ...ticket, match_count: 3, pass_type: '3_1', wager_count: 2, huibao: '9.8', wager_prize: 392 },
      fee: 8,
      buyers: 17,
    },
    {
      id: '61003',
      type: 'wager',
      data: {
        lottery_type: 'NineToTo',
        lottery_name: '任选9',
        lottery_no: '26147',
        wager_money: 32,
        match_count: 9,
        wager_single_count: 5,
        wager_double_count: 4,
        wager_prize: 0,
        hit_num: 7,
      },
    },
    {
      id: '51001',
      type: 'news',
      data: {
        title: '我的 2串1 选场方法：先看赛程，再看盘口',
        brief: '一周双赛的球队容易轮换，盘口没跟着变的时候最值得看。',
        img: '/pictures/news-1.svg',
      },
    },
    ...notes.map(({ id, home, away, starts }, i) => ({
      id: String(71001 + i),
      type: 'match_note' as const,
      data: {
        match_id: id,
        sport_id: 1,
        home_name: home.name,
        away_name: away.name,
        match_time: timeText(starts),
        option: i % 2 ? { wdl: '让平' } : { nwdl: '主胜' },
        content_type: 2,
        share: { content: NOTES[(i + 2) % NOTES.length] ?? '' },
      },
    })),
  ]
}

function items(request: Request, isShown: (item: Item) => unknown): Items {
  const { p, n } = request.params
  const { items } = communityOf(request.world)
  const end = Number(p) * Number(n)
  return items
    .filter(isShown)
    .slice(end - Number(n), end)
    .map(item => feedRecord(request, item))
}
/** What the user has published himself. */
function own(isShown: (item: Item) => unknown) {
  return (request: Request): Items => {
    const user = needUser(request)
    pastOf(request.world)
    return items(request, item => item.author === user && item.answers === undefined && isShown(item))
  }
}

/** The demo user has bought what others sell. */
function bought(request: Request): Items {
  const user = needUser(request)
  if (user.id !== '1001') return []
  const isSold = ({ shared, text }: Item) => shared?.fee && text === undefined && shared.owner !== user
  return items(request, isSold).map(item => ({
    ...item,
    entity: item.entity && { ...item.entity, is_buy: 'Y' },
  }))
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
