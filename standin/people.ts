import type * as api from '../src/people/api'
import type { MessageKind } from '../src/people/api'
import type { getBoardLines } from '../src/tickets/api'
import { needUser, pass, refuse, reply, type Area, type AnswerOf, type Request } from './answer'
import { communityOf, type Item } from './posts/community'
import { feedRecord } from './posts/records'
import { relationOf } from './posts/relation'
import { boardOf, type Entry } from './people/board'
import { linesOf } from './tickets'
import { messagesOf } from './people/messages'
import { recordOf } from './tickets/record'
import { numberOf } from './scores/common'
import type { World } from './world'
import { DAY, dayOf } from './world/time'
import type { User } from './world/users'

const page = <T>(list: readonly T[], number: string | undefined, size: string | undefined) =>
  list.slice((Number(number) - 1) * Number(size), Number(number) * Number(size))
const levelOf = ({ id }: User) => (Number(id) % 4 === 0 ? 1 : 0)

// ---- users ----

/** Whom a request is about. */
function ownerOf({ world, params }: Request, id = params.owner_id): User {
  const owner = world.users.byId(id)
  if (!owner) throw refuse(1, '用户不存在')
  return owner
}
const fansOf = (world: World, { id }: User) => world.users.all.filter(({ follows }) => follows.has(id))

/** The same for the same user, from 0 on. */
const traitOf = ({ id }: User, count: number) => (Number(id) * 7) % count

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
    fansNum: fansOf(world, owner).length,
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
function messages(request: Request): AnswerOf<typeof api.getMessages> {
  const user = needUser(request)
  const { type, p, n } = request.params
  const all = messagesOf(request.world)
  const list = page(all.of(user, type), p, n).map(message => ({ ...message }))
  for (const message of all.of(user, type)) message.is_read = 1
  user.unread = all.unread(user)
  const count = (kind: MessageKind) => all.unread(user, kind)
  return { count: { base: count('base'), sns: count('sns'), like: count('like') }, list }
}

// ---- the board ----

const sum = (buyers: Entry['buyers']) => [...buyers.values()].reduce((total, times) => total + times, 0)

/** What both the board and the ticket's own page tell. */
function boardRecord({ id, owner, ticket, bonus, buyers }: Entry, world: World) {
  const record = recordOf(ticket, world)
  const prizes = record.PrizeTest && 'MaxBouns' in record.PrizeTest ? Number(record.PrizeTest.MaxBouns) : 0
  const money = Number(record.money)
  return {
    record,
    money,
    told: {
      wager_id: id,
      wager_owner_id: owner.id,
      mc_bonus: bonus ? `盈利提成${bonus}%` : '',
      huibao: `${Math.round((prizes / money) * 100)}%`,
      wager_buy_count: buyers.size,
      wager_buy_money: sum(buyers) * money,
    },
  }
}

const SORTS = [
  { type: 'hot', str: '人气', default: 1 },
  { type: 'return', str: '预期回报' },
  { type: 'new', str: '最新' },
]
const history = (owner: User, length: number) =>
  Array.from({ length }, (_, at) => ((Number(owner.id) + at * at + 3) * 5) % 3)

function hotTickets({ world, params }: Request): AnswerOf<typeof api.getHotTickets> {
  const tickets = boardOf(world)
    .entries.filter(({ ticket }) => !recordOf(ticket, world).ProjectStatus)
    .map(entry => {
      const { record, told } = boardRecord(entry, world)
      const { owner, open } = entry
      const stars = 1 + traitOf(owner, 5)
      return {
        ...told,
        user_name: owner.name,
        user_img: owner.avatar,
        prevRank: `上周盈利榜第${1 + traitOf(owner, 30)}名`,
        user_star: `<span style="color:#e8a33d">${'★'.repeat(stars)}</span>`,
        manner_cn: `${record.LotteryTypeCN} ${record.wager?.length}场 ${record.subType}`,
        open_status: open === 'yes' ? 'yes' : 'no',
        buyhistory: history(owner, 10),
      }
    })
  const by = (value: (ticket: (typeof tickets)[number]) => number) =>
    tickets.toSorted((a, b) => value(b) - value(a))
  const orders: Readonly<Record<string, () => typeof tickets>> = {
    return: () => by(({ huibao }) => Number.parseInt(huibao)),
    new: () => tickets,
    hot: () => by(({ wager_buy_count }) => wager_buy_count),
  }
  const sorted = orders[params.sort || 'hot']?.()
  return { page: Number(params.page), list: page(sorted ?? [], params.page, params.limit), sort_list: SORTS }
}

function findEntry({ world, params }: Request): Entry {
  const entry = boardOf(world).find(params.wager_id, params.wager_owner_id)
  if (!entry) throw refuse(2, '选单不存在')
  return entry
}
function sharedTicket(request: Request): AnswerOf<typeof api.getSharedTicket> {
  const entry = findEntry(request)
  const { record, money, told } = boardRecord(entry, request.world)
  const isOver = record.ProjectStatus === 'End'
  const { owner, open, promotion } = entry
  return {
    ...record,
    ...told,
    userName: owner.name,
    open,
    promotion,
    wager_money: money,
    prize: isOver ? Number(record.prize) || 0 : -1,
    stat: [{ desc: record.prizeTimeCn ?? '' }, { desc: '开奖后1小时派奖' }],
    user_history: { prize_str: traitOf(owner, 5) ? '近10单盈利6单' : '', betList: history(owner, 10) },
  }
}
function ownPart(request: Request): AnswerOf<typeof api.getOwnPart> {
  const entry = findEntry(request)
  const { record, money } = boardRecord(entry, request.world)
  const times = entry.buyers.get(needUser(request).id) ?? 0
  const isOver = record.ProjectStatus === 'End'
  return { total_money: times * money, raw_prize: isOver ? (Number(record.prize) || 0) * times : -1 }
}

function share(request: Request): AnswerOf<typeof api.shareTicket> {
  const user = needUser(request)
  const { world, params } = request
  const ticket = world.tickets.get(params.lottery_id ?? '')
  if (!ticket || ticket.userId !== user.id) throw refuse(8, '方案不存在')
  if (recordOf(ticket, world).GoodsStat !== 'on') throw refuse(-3, '已截止')
  const { open = 'sold', mc_bonus, promotion = '' } = params
  const { id } = boardOf(world).add(ticket, open, Number(mc_bonus), promotion)
  return { wager_id: id, user_id: user.id }
}

const ranked = (world: World, viewer: string | undefined, skipped: number) =>
  world.users.all.slice(1 + skipped).map((owner, at) => ({
    owner,
    relation: relationOf(world.users.byId(viewer), owner),
    prize: (Math.round(86420 / (at + 1 + skipped / 3)) / 10).toFixed(2),
  }))

function weekRanking({ world, params }: Request) {
  const weeks = Array.from({ length: 5 }, (_, back) => {
    const last = new Date(world.now.getTime() - back * 7 * DAY)
    const first = new Date(last.getTime() - 6 * DAY)
    return [dayOf(first).slice(5), dayOf(last).slice(5), '', '', String(202651 - back)]
  })
  const back = Math.max(
    0,
    weeks.findIndex(week => week[4] === params.week),
  )
  const list = ranked(world, params.owner_id, back).map(({ owner, relation, prize }, at) => ({
    rank: at + 1,
    user_id: owner.id,
    user_name: owner.name,
    wager_count: 18 - at,
    profit_money: prize,
    relation,
  }))
  return { dateList: weeks, list }
}
const dayRanking = ({ world, params }: Request) =>
  reply({
    list: ranked(world, params.owner_id, 2).map(({ owner, relation, prize }) => ({
      user_name: owner.name,
      wager_owner_id: owner.id,
      wager_prize: prize,
      relation,
    })),
  })

export default {
  'mc.user.user.getUserID': ({ world, params }): AnswerOf<typeof api.getUserId> => {
    const user = world.users.byName(params.UserName)
    if (!user) throw refuse(1, '用户不存在')
    return { UserID: user.id }
  },
  'mc.user.userinfo.getuserimg': (request): AnswerOf<typeof api.getAvatar> => ({
    user_img: `${ownerOf(request, request.params.user_id).avatar}?v=1`,
  }),
  'mc.user.relation.getfollowfromlist': follows(fansOf),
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

  'mc.wager.show.getHotWagerList': hotTickets,
  'mc.wager.show.getLineList': (request): AnswerOf<typeof getBoardLines> =>
    linesOf(findEntry(request).ticket, request.world),
  'mc.wager.show.getWagerInfo': sharedTicket,
  'mc.wager.wager.myWagerPrizeInfo': ownPart,
  'mc.wager.wager.getRandomPromotion': (request): AnswerOf<typeof api.getSharingTerms> => {
    needUser(request)
    return {
      promotion: '看好主队，小玩一手。',
      bonus_str: '本周晒单并盈利的用户，可参与晒单有奖。',
      openList: [
        { type: 'sold', str: '截止后公开' },
        { type: 'yes', str: '全部公开' },
        { type: 'no', str: '不公开' },
      ],
      mc_bonus_default: 5,
      mc_bonus: [0, 10],
      bonus: '5%',
    }
  },
  'mc.wager.wager.createWagerLotteryId': share,
  'mc.wager.show.rank': weekRanking,
  'mc.wager.show.getyesterdaywager': dayRanking,
} satisfies Area
