import type * as api from '../src/people/api'
import type { getMessages, MessageKind } from '../src/messages/api'
import { needUser, pass, refuse, type Area, type AnswerOf, type Request } from './answer'
import { communityOf, type Item } from './posts/community'
import { feedRecord } from './posts/records'
import { relationOf } from './posts/relation'
import { messagesOf } from './people/messages'
import { numberOf } from './scores/common'
import type { World } from './world'
import { dayOf } from './world/time'
import { levelOf, type User } from './world/users'

export const page = <T>(list: readonly T[], number: string | undefined, size: string | undefined) =>
  list.slice((Number(number) - 1) * Number(size), Number(number) * Number(size))

// ---- users ----

/** Whom a request is about. */
function ownerOf({ world, params }: Request, id = params.owner_id): User {
  const owner = world.users.byId(id)
  if (!owner) throw refuse(1, '用户不存在')
  return owner
}

/** The same for the same user, from 0 on. */
export const traitOf = ({ id }: User, count: number) => (Number(id) * 7) % count

const STRENGTHS = [
  { continent_id: 3, name: '巴甲', rate: '74%' },
  { continent_id: 4, name: '日职', rate: '61%' },
  { continent_id: 1, name: '英超', rate: '68%' },
]

export function profile(request: Request): AnswerOf<typeof api.getProfile> {
  const { user, world } = request
  const owner = ownerOf(request)
  return {
    avatar: owner.avatar,
    atteNum: owner.follows.size,
    fansNum: world.users.fansOf(owner).length,
    owner_level: levelOf(owner),
    owner_desc: '足球专栏作者，近10场命中8场',
    relation: relationOf(user, owner),
    strongLeague: STRENGTHS[traitOf(owner, 4) - 1] ?? [],
    scoreDesc: `做单成绩超过${60 + traitOf(owner, 37)}%的Tomvi`,
  }
}

/** What others have published; the user's own lists are told elsewhere. */
const published = (isShown: (item: Item, type: string) => unknown) => (request: Request) => {
  const { p, n, entity_type = '', type = '' } = request.params
  const owner = ownerOf(request)
  if (owner === request.user) return pass
  const items = communityOf(request.world).items.filter(
    item => item.author === owner && !item.answers && isShown(item, entity_type || type),
  )
  return page(items, p, n).map(item => feedRecord(request, item)) satisfies AnswerOf<typeof api.getItems>
}

const follows = (find: (world: World, owner: User) => readonly User[]) => (request: Request) => {
  const { world, params } = request
  const users = find(world, ownerOf(request, params.user_id))
  const viewer = world.users.byId(params.owner_id)
  return {
    count: users.length,
    page: Number(params.page),
    list: page(users, params.page, params.page_size).map(other => ({
      user_id: other.id,
      UserName: other.name,
      user_img: other.avatar,
      user_level: levelOf(other),
      relation: relationOf(viewer, other),
    })),
  } satisfies AnswerOf<typeof api.getFollows>
}

// ---- how their tickets came off ----

const LEAGUES = ['英超', '西甲', '德甲', '意甲', '日职', '巴甲']
const TYPES = [
  ['3', '主优比赛'],
  ['1', '均势比赛'],
  ['0', '客优比赛'],
  ['4', '让球比赛'],
] as const
const outcome = (at: number, total = 24) => ({
  return: `${124 - at * 13}%`,
  total_num: total - at * 4,
  prize_num: Math.round((total - at * 4) * (0.62 - at * 0.07)),
})

function bill(request: Request): AnswerOf<typeof api.getBill> {
  needUser(request)
  const { world, params } = request
  const now = dayOf(world.now).replaceAll('-', '').slice(0, 6)
  const date = params.cycle || now
  const before = new Date(Date.UTC(Number(date.slice(0, 4)), Number(date.slice(4)) - 2, 1))
  // Two months ago he had not begun yet.
  const isNew = Number(date) < Number(now) - 1 && date.slice(0, 4) === now.slice(0, 4)
  const month = (date: string, saved: number, won: number) => ({
    date,
    rank_desc: '本月盈利超过72%的彩友',
    save: { total_num: saved, prize_num: won, total_money: saved * 24, prize: won * 86.5 },
    pay: { total_num: 0, prize_num: 0, total_money: 0, prize: 0 },
  })
  if (isNew) return { score: [month(date, 0, 0), month('', 0, 0)] }
  return {
    score: [
      month(date, date === now ? 18 : 11, date === now ? 5 : 2),
      month(before.toISOString().slice(0, 7).replace('-', ''), date === now ? 11 : 0, date === now ? 2 : 0),
    ],
    league: LEAGUES.slice(0, 4).map((leagueCn, at) => ({ leagueCn, ...outcome(at) })),
    lottery: ['竞彩足球', '双色球'].map((lottery_type_cn, at) => ({
      lottery_type_cn,
      ...outcome(at * 2, 14),
    })),
    match: TYPES.map(([, matchTypeCn], at) => ({ matchTypeCn, ...outcome(at) })),
  }
}

function results(request: Request): AnswerOf<typeof api.getResults> {
  const owner = ownerOf(request)
  const hasPicked = traitOf(owner, 4) > 0
  return {
    user_avatar: owner.avatar,
    user_level: levelOf(owner),
    score: { ...outcome(0, 86), rank_desc: `做单成绩超过${60 + traitOf(owner, 37)}%的Tomvi` },
    league: hasPicked
      ? {
          league_num_cn: `投过${LEAGUES.length}个赛事`,
          list: LEAGUES.slice(0, 3).map((leagueCn, at) => ({
            rank: at + 1,
            leagueCn,
            league: numberOf(leagueCn),
            logo: '',
            ...outcome(at),
          })),
        }
      : [],
    match: hasPicked
      ? {
          match_num_cn: '投过86场比赛',
          list: TYPES.slice(0, 3).map(([matchType, matchTypeCn], at) => ({
            matchType,
            matchTypeCn,
            ...outcome(at),
          })),
        }
      : [],
  }
}

const groupResults = ({ params }: Request): AnswerOf<typeof api.getGroupResults> =>
  (params.type === 'league' ? LEAGUES : TYPES.map(([, name]) => name)).map((entity_name, at) => {
    const { total_num: num, prize_num: hit_num } = outcome(at)
    return { ranking: at + 1, entity_name, num, hit_num, avg_return: `${(124 - at * 12.2).toFixed(2)}%` }
  })

// ---- messages ----

/** What is told is read from then on. */
function messages(request: Request): AnswerOf<typeof getMessages> {
  const user = needUser(request)
  const { type, p, n } = request.params
  const all = messagesOf(request.world)
  const list = page(all.of(user, type), p, n).map(message => ({ ...message }))
  for (const message of all.of(user, type)) message.is_read = 1
  user.unread = all.unread(user)
  const count = (kind: MessageKind) => all.unread(user, kind)
  return { count: { base: count('base'), sns: count('sns'), like: count('like') }, list }
}

export default {
  'mc.user.user.getUserID': ({ world, params }): AnswerOf<typeof api.getUserId> => {
    const user = world.users.byName(params.UserName)
    if (!user) throw refuse(1, '用户不存在')
    return { UserID: user.id }
  },
  'mc.user.userinfo.getuserimg': (request): AnswerOf<typeof api.getAvatar> => ({
    user_img: `${ownerOf(request, request.params.user_id).avatar}?v=1`,
  }),
  'mc.user.relation.getfollowfromlist': follows(({ users }, owner) => users.fansOf(owner)),
  'mc.user.relation.getfollowtolist': follows((world, owner) =>
    world.users.all.filter(({ id }) => owner.follows.has(id)),
  ),
  '/user/member/info/': request => (ownerOf(request) === request.user ? pass : profile(request)),
  '/member/center/feedlist/': published(
    ({ shared, text }, type) => type !== 'match_note' || (shared?.type === type && text === undefined),
  ),
  '/member/center/chargesentity/': published(({ shared }) => shared?.fee),
  '/member/center/wagerlist': published(({ shared }) => shared?.type === 'wager'),
  '/member/center/newslist/': published(({ shared }) => shared?.type === 'news'),

  '/user/account/bill/': bill,
  '/user/score/myscore/': results,
  '/user/score/group/': groupResults,
  '/user/message/list/': messages,
} satisfies Area
