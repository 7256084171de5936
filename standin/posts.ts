import type * as api from '../src/posts/api'
import type { getOwnTickets } from '../src/posts/compose/api'
import type { sendFollow } from '../src/posts/follow'
import type { Kind } from '../src/posts/kinds'
import { needUser, pageOf, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { messagesOf } from './people/messages'
import { communityOf, type Item, type Shared } from './posts/community'
import { groupsOf } from './posts/groups'
import { commentRecord, feedRecord, thingOf, tippersOf } from './posts/records'
import { relationOf } from './posts/relation'
import { shareTicket } from './posts/shared'
import { itemAbout } from './discussion/things'
import { recordOf } from './tickets/record'
import type { World } from './world'
import { countInYear, DAY, dayOf, timeText, weekday } from './world/time'
import { sharedId } from './world/tickets'
import { authorOf, hitsText, levelOf, type User } from './world/users'

export { relationOf }

type FeedInfo = AnswerOf<typeof api.getFeed>

function toggle(likes: Set<string>, { id }: User) {
  if (!likes.delete(id)) likes.add(id)
  return reply({ code: 0, code_str: '', status: likes.has(id) ? 1 : 0 })
}

function find(request: Request, id = request.params.id, type = request.params.type): Item {
  const isPost = !type || type === 'weibo'
  const item = isPost ? communityOf(request.world).byId(id) : itemAbout(request, type, id)
  if (!item) throw refuse(2, '该内容已被删除')
  return item
}

// ---- timelines ----

function firstPosts(request: Request): FeedInfo {
  const { sortKey } = request.params
  const { talks } = communityOf(request.world)
  const sorted = {
    time: talks,
    bounty: talks.filter(({ bounty }) => bounty),
    weight: talks.toSorted((a, b) => b.likes.size - a.likes.size),
  }[sortKey ?? 'time']
  return pageOf(sorted ?? [], request).map(item => feedRecord(request, item))
}

function newest(request: Request): FeedInfo {
  const { position, fromId = '' } = request.params
  const author = needUser(request)
  const community = communityOf(request.world)
  const list = { cicle: community.feed, original: community.talks, talk: community.answersOf(fromId) }
  const item = list[position as api.NewestOf].find(item => item.author === author)
  return item ? [feedRecord(request, item)] : []
}

function remove(request: Request) {
  const user = needUser(request)
  const item = find(request)
  if (item.author !== user) throw refuse(3, '只能删除自己的动态')
  const { items } = communityOf(request.world)
  items.splice(items.indexOf(item), 1)
}

// ---- talks ----

function answers(request: Request): FeedInfo {
  const { weiboId = '', sortKey } = request.params
  const list = communityOf(request.world).answersOf(weiboId)
  const sorted = sortKey === 'like' ? list.toSorted((a, b) => b.likes.size - a.likes.size) : list
  return pageOf(sorted, request).map(item => feedRecord(request, item))
}

function chooseBest(request: Request) {
  const talk = find(request, request.params.first_weibo_id)
  const answer = find(request, request.params.talk_weibo_id)
  if (!talk.bounty || talk.author !== needUser(request)) throw refuse(3, '只有提问者可以选择最佳答案')
  if (talk.bounty.status !== 1) throw refuse(4, '悬赏已经结束')
  talk.bounty.status = 2
  answer.prize = Number(talk.bounty.price)
}

/** What the shell's editor publishes: a talk, or an answer to one. */
function talk(request: Request) {
  const { id = '', title = '', content = '' } = request.params
  communityOf(request.world).publish(needUser(request), {
    text: content,
    ...(id ? { answers: id } : { title }),
  })
}

// ---- writing ----

const MAY_NOT: Readonly<Record<number, string>> = { 1: '评论已关闭', 2: '相互关注可评论', 3: '关注可评论' }

function checkComment(request: Request) {
  const user = needUser(request)
  if (request.params.type === 'group') return
  const { author, permission } = find(request)
  const relation = relationOf(user, author)
  const may = [true, false, relation === 2, relation === 1 || relation === 2][permission]
  if (!may && (author !== user || permission === 1)) throw refuse(6, MAY_NOT[permission] ?? '')
}

function comment(request: Request) {
  const { id, type, content = '', user_name } = request.params
  const user = needUser(request)
  if (type === 'group') return 1
  const text = user_name ? `回复@${user_name}:${content}` : content
  const { world } = request
  const item = find(request, id, type)
  if (item.author !== user)
    messagesOf(world).tell(item.author, user, `评论了您的动态：“${text}”`, thingOf(item))
  return communityOf(world).comment(item, user, text).id
}

const FOOTBALL = /^Sporttery(?!.*(Basket|HWL|BS|WS))/

const ownFootball = (request: Request) =>
  request.world.tickets
    .of(needUser(request).id)
    .filter(({ lotteryType }) => FOOTBALL.test(lotteryType))
    .toReversed()

/** The user's football tickets as they can be attached to a post. */
const ownTickets = (request: Request): AnswerOf<typeof getOwnTickets> =>
  ownFootball(request).map(ticket => {
    const { world } = request
    const { id, data } = shareTicket(world, ticket)
    const { LotteryTypeCN, subType, GoodsStat } = recordOf(ticket, world)
    const prize = Number(data.wager_prize)
    const earlier = communityOf(world).sharedById(id, 'wager')
    return {
      wager_id: id,
      wager_prize: prize,
      prize_return: data.huibao,
      lottery_type_cn: LotteryTypeCN,
      match_num: data.match_count,
      pass_type_cn: subType,
      wager_count: data.wager_count,
      is_shared: earlier ? 1 : 0,
      fee: earlier?.fee,
      allow_buy: GoodsStat === 'on' ? 'yes' : 'no',
      create_time: timeText(ticket.madeAt),
      status_cn: prize > 0 ? '已中奖' : prize ? '待开奖' : '未中奖',
      wager_money: ticket.money,
    }
  })
function sharedTicket(request: Request, wagerId: string): Shared | undefined {
  const { fee, promotion_type: promotion } = request.params
  const ticket = ownFootball(request).find(ticket => sharedId(ticket) === wagerId)
  return ticket && shareTicket(request.world, ticket, { fee: Number(fee) || undefined, promotion })
}

/** A new post of words, pictures or a ticket, or a relay of what is there. */
function publish(request: Request, { id = '', type = '', content = '' } = request.params) {
  const user = needUser(request)
  const community = communityOf(request.world)
  const relayed = id && type !== 'group' ? (community.byId(id) ?? itemAbout(request, type, id)) : undefined
  if (relayed) relayed.relayers = [user, ...relayed.relayers.filter(other => other !== user)]
  const shared =
    relayed?.shared ??
    community.sharedById(id, type) ??
    (type === 'wager' ? sharedTicket(request, id) : undefined)
  const text = relayed && !shared ? `${content} //@${relayed.author.name}:${relayed.text ?? ''}` : content
  const group = groupsOf(request.world).byId(request.params.share)?.id
  return community.publish(user, { text, shared, group, pictures: type === 'image' ? ['stadium.svg'] : [] })
    .id
}

function relayAndComment(request: Request) {
  const { entity_id: id = '', entity_type: type = '', content = '', user_name = '' } = request.params
  publish(request, { id, type, content })
  return comment({ ...request, params: { id, type, content, user_name } })
}

// ---- users ----

/** What each ranking counts, and what it says of that. */
const RANKINGS = {
  hot: { count: (user: User, { users }: World) => users.fansOf(user).length, say: '粉丝' },
  note: { count: likesFor('match_note'), say: '表态获赞' },
  wager: { count: likesFor('wager'), say: '做单获赞' },
}
/** How often others like what a user has shared of a kind. */
function likesFor(type: Kind) {
  return (user: User, world: World) => {
    const things = communityOf(world).items.flatMap(({ shared }) => shared ?? [])
    const own = new Set(things.filter(shared => shared.type === type && shared.owner === user))
    return [...own].reduce((sum, { likes }) => sum + likes.size, 0)
  }
}

const toRow = ({ user }: Request, other: User, desc: string) => ({
  ...authorOf(other),
  user_level: levelOf(other),
  desc,
  relation: relationOf(user, other),
})
function ranked(request: Request, ranking = 'hot') {
  const { world } = request
  const { count, say } = RANKINGS[ranking as keyof typeof RANKINGS]
  return world.users.experts
    .map(other => ({ other, points: count(other, world) }))
    .filter(({ points }) => points > 0)
    .toSorted((a, b) => b.points - a.points)
    .map(({ other, points }) => toRow(request, other, `${say} ${points}`))
}

function boards(request: Request): AnswerOf<typeof api.getBoards> {
  const five = (ranking: string) => ranked(request, ranking).slice(0, 5)
  const monday = new Date(request.world.now.getTime() - ((weekday(request.world.now) + 6) % 7) * DAY)
  const [from, to] = [monday, new Date(monday.getTime() + 6 * DAY)].map(day =>
    dayOf(day).slice(5).replace('-', '.'),
  )
  const contest = (ranking: string) => ({
    data: five(ranking),
    weak: countInYear(monday, [1]),
    time: `${from}-${to}`,
  })
  return {
    attitude: contest('note'),
    luckey: contest('wager'),
    hot: five('hot'),
    note: five('note'),
    wager: five('wager'),
  }
}

export default {
  '/user/relation/follow/': (request): AnswerOf<typeof sendFollow> => {
    const user = needUser(request)
    const { type, uid = '' } = request.params
    if (type === 'createFollow') user.follows.add(uid)
    else user.follows.delete(uid)
    const other = request.world.users.byId(uid)
    return { relationType: other ? relationOf(user, other) : 0, uid }
  },
  '/user/relation/getrelation/': (request): AnswerOf<typeof api.getRelations> =>
    (request.params.uid ?? '').split(',').flatMap(id => {
      const other = request.world.users.byId(id)
      return other ? { user_id: id, relation: relationOf(request.user, other) } : []
    }),

  '/sns/feed/': (request): FeedInfo =>
    pageOf(communityOf(request.world).feed, request).map(item => feedRecord(request, item)),
  '/sns/feed/GetOriginalWeiboList': firstPosts,
  '/sns/feed/getFirstWeibo/': newest,
  '/sns/feed/recommendUser': ({ world }): AnswerOf<typeof api.getRecommendedUsers> =>
    world.users.experts.slice(0, 8).map((user, i) => ({
      ...authorOf(user),
      has_new_feed: i % 3 === 0 ? 1 : 0,
    })),
  '/user/entity/delfeed/': remove,
  '/user/entity/delsharing/': request => void needUser(request),

  '/user/entity/like/': request => {
    const { shared, text, likes } = find(request)
    return toggle(shared && text === undefined ? shared.likes : likes, needUser(request))
  },
  '/user/group/like/': request => {
    const user = needUser(request)
    const remarks = communityOf(request.world).all.flatMap(({ comments }) => comments)
    return toggle(remarks.find(({ id }) => id === request.params.com_id)?.likes ?? new Set(), user)
  },

  '/sns/entity/detail/': (request): AnswerOf<typeof api.getDetail> =>
    feedRecord(request, find(request), true),
  '/user/info/commentlist/': (request): AnswerOf<typeof api.getComments> => {
    const { comments } = find(request)
    const sorted =
      request.params.s === 'like' ? comments.toSorted((a, b) => b.likes.size - a.likes.size) : comments
    return pageOf(sorted, request).map(remark => commentRecord(request, remark))
  },
  '/sns/entity/closecomment/': request => void (find(request).permission = Number(request.params.status)),

  '/sns/feed/GetTalkWeiboList': answers,
  '/user/entity/setBestWeibo': chooseBest,
  '/user/entity/talk/': talk,

  '/sns/entity/iscomment/': checkComment,
  '/user/group/AddComment/': comment,
  '/user/entity/relay/': request => publish(request),
  '/user/group/RelayAndComment/': relayAndComment,
  'mc.wager.wager.mywager': ownTickets,
  'vd.album.user.cancelpublish': () => undefined,
  '/p2.php/user/entity/relay/': request => publish(request),

  '/user/score/getrandlist/': boards,
  '/user/score/getlist/': (request): AnswerOf<typeof api.getRanking> =>
    pageOf(ranked(request, request.params.type), request),
  '/sns/entity/supportuser/': (request): AnswerOf<typeof api.getTippers> =>
    pageOf(tippersOf(request.world, find(request)), request).map(tipper =>
      toRow(request, tipper, hitsText(tipper)),
    ),
} satisfies Area
