/*
 * Answers the requests for experts' tips: rankings, notes on matches, shared tickets, pools,
 * articles and the front page. `Tips` puts single items on the world's shelf, and the list
 * functions combine them with an expert's identity and figures. Choices come from positions and
 * ids by plain arithmetic instead of fresh chance, so a list keeps its pattern from one request to
 * the next. The front page draws on the same helpers as the lists, and the table at the end ties
 * paths to functions.
 */
import type { getArticles, getFrontPage, getTags } from '../src/tips/api'
import type { SureWire } from '../src/tips/detail/ConfidentTips'
import type { HotMatchWire } from '../src/tips/detail/HotFive'
import type { NoteWire, PoolsWire, readExpert, TicketWire } from '../src/tips/tip'
import type { WireOf } from '../src/shell/requests/read'
import { pageOf, perWorld, type Area, type AnswerOf, type Request } from './answer'
import { tipsterOf } from './people/results'
import type { Shared } from './posts/community'
import { priceOf } from './posts/records'
import { poolsFormOf } from './posts/shared'
import { shelfOf } from './posts/shelf'
import { pickedOf } from './tickets/sports'
import { hasPaid } from './wallet/orders'
import type { World } from './world'
import type { Match } from './world/matches'
import { authorOf, hitsOf, type User } from './world/users'

/** Title, picture, price in yuan, and the tag that it stands under beside "推荐". */
const ARTICLES: readonly (readonly [title: string, price: number, tag: 'football' | 'numbers'])[] = [
  ['临场半小时看什么：赔率、首发、天气，一个都不能少', 3, 'football'],
  ['2串1 怎么配：一场稳的带一场看得懂的', 0, 'football'],
  ['大乐透后区只看两个指标，够用了', 8, 'numbers'],
  ['让一球的平局，为什么总被低估', 6, 'football'],
  ['双色球三区比：均衡走势能走几期', 0, 'numbers'],
  ['杯赛周后的联赛，体能账要这样算', 3, 'football'],
  ['任选九设胆的三条规矩', 12, 'football'],
  ['3D 胆码：从和值倒推，少走弯路', 0, 'numbers'],
  ['客场龙和主场虫，半年数据说了什么', 5, 'football'],
  ['单关还是过关：先看你能接受几次不中', 0, 'football'],
  ['奖金优化的三种策略，分别适合谁', 8, 'football'],
  ['升盘降水与降盘升水，新手只需记住一句', 0, 'football'],
  ['大乐透冷号回补：两年数据的答案', 3, 'numbers'],
  ['德比战不看排名看什么', 0, 'football'],
]

/** What experts recommend today. */
class Tips {
  readonly experts: readonly User[]
  readonly articles: readonly Shared<'news'>[]

  constructor(private readonly world: World) {
    this.experts = world.users.experts
    // The order has to stay that of `ARTICLES`, because `articles` looks up the tag there by
    // position. Number articles get picture 2, the others 1 at odd and 3 at even positions. A
    // price of 0 becomes no fee at all.
    this.articles = ARTICLES.map(([title, fee, tag], i) => {
      const data = { title, brief: title, img: `/pictures/news-${tag === 'numbers' ? 2 : i % 2 ? 1 : 3}.svg` }
      return shelfOf(world).article(52001 + i, this.expert(i * 5), data, { fee: fee || undefined })
    })
  }

  expert(at: number): User {
    // Wraps round, so any whole number from 0 up will do: with 12 experts, 14 gives the third.
    // With none the remainder is NaN, nothing is found and the error is thrown.
    const expert = this.experts[at % this.experts.length]
    if (!expert) throw new Error('The world has no experts')
    return expert
  }

  /** Figures that are the same whenever they are asked for. */
  figure({ id }: User, name: string, min: number, max: number) {
    return this.world.random.part(`tips/${name}/${id}`).whole(min, max)
  }

  note(owner: User, match: Match): NoteWire {
    // One sum in three costs money: id 10 and match number 3 make 13, which leaves 1, so that note
    // is paid. An id that isn't numeric gives NaN and thus a free note.
    const isPaid = (Number(owner.id) + match.number) % 3 === 1
    // The match id serves as the figure's name, which gives an expert a separate number of buyers
    // for each match.
    const terms = isPaid ? { fee: 8, buyers: this.figure(owner, match.id, 8, 180) } : {}
    const note = shelfOf(this.world).note(match, owner, terms)
    const names = { home_name: match.home.name, away_name: match.away.name }
    const { count_buy } = priceOf(this.world, note)
    return { entity_id: note.id, league_name: match.league.name, ...names, count_buy }
  }

  /**
   * `no` decides everything but owner and size: the shelf key, where the choice of matches starts
   * and whether the ticket costs anything. Callers keep to number ranges of their own (0, 100,
   * 200, 300, 401 and up) so that their keys don't collide.
   */
  ticket(no: number, owner: User, size: number) {
    const plan = { lotteryType: 'SportterySoccerMix', size, from: (no * 3) % 20 }
    // Odd numbers are free. Even ones cost 8 and have 8 to 97 buyers: for 4, 116 % 90 is 26, which
    // makes 34.
    const terms = no % 2 ? {} : { fee: 8, buyers: 8 + ((no * 29) % 90) }
    const shared = shelfOf(this.world).ticket(`tips/${no}`, owner, plan, terms)
    const { id, ticket, data } = shared
    const offers = ticket ? pickedOf(ticket, this.world).map(({ offer }) => offer.match) : []
    // The match that closes first sets the deadline for the whole ticket.
    const closes = Math.min(...offers.map(match => match.closes.getTime()))
    // `last_time` is a span in whole seconds and not a point in time. A pass type such as '2_1'
    // becomes '2串1', and no more than the first two different leagues are named.
    return {
      entity_id: id,
      huibao: data.huibao,
      lottery_type_cn: data.lottery_name,
      last_time: Math.round((closes - this.world.now.getTime()) / 1000),
      pass_type_cn: String(data.pass_type).replaceAll('_', '串'),
      league_list: [...new Set(offers.map(({ league }) => league.name))].slice(0, 2).join('、'),
      match_seq_count: data.match_count,
      count_buy: priceOf(this.world, shared).count_buy,
    } satisfies TicketWire
  }

  pools(no: number, owner: User, lotteryType: 'ToTo' | 'NineToTo') {
    const size = lotteryType === 'ToTo' ? 14 : 9
    // At least one double and at most half the matches, rounded down: 1 to 7 of 14, or 1 to 4 of
    // 9. For `no` 9 that is 3 and 2.
    const plan = { lotteryType, size, doubles: 1 + (no % (size >> 1)) }
    // The lottery type is part of the key, so both pools can use the same `no`. No terms are
    // passed here, unlike for notes and tickets.
    const { id, data } = shelfOf(this.world).ticket(`tips/${lotteryType}/${no}`, owner, plan)
    const { wager_single_count, wager_double_count, wager_money, lottery_name, lottery_no } = data
    return {
      entity_id: id,
      wager_single_count,
      wager_double_count,
      wager_money,
      lottery_type_cn: lottery_name,
      lottery_no,
    } satisfies PoolsWire
  }
}
const tipsOf = perWorld(world => new Tips(world))

/** `count` experts, beginning somewhere else for each list, with what the list tells of them. */
function experts<T>(
  { world }: Request,
  from: number,
  count: number,
  of: (expert: User, at: number, tips: Tips) => T,
) {
  const tips = tipsOf(world)
  // `at` is the place in this list, not the expert's own index. What `of` returns is spread last
  // and wins over the author's fields. A count beyond the number of experts repeats them from the
  // start.
  return Array.from({ length: count }, (_, at) => {
    const expert = tips.expert(from + at)
    return { ...authorOf(expert), ...of(expert, at, tips) }
  })
}
const times = <T>(count: number, make: (at: number) => T) =>
  Array.from({ length: count }, (_, at) => make(at))
/**
 * Wraps round the matches now on sale, so the same `at` can mean another match once one of them
 * closes. Without any on sale, every answer that needs a match fails with this error.
 */
const matchAt = ({ matches }: World, at: number) => {
  const offered = matches.onSale()
  const match = offered[at % offered.length]
  if (!match) throw new Error('No match is on sale')
  return match
}

/**
 * The front page cuts its best five and best three from the top, so it relies on this descending
 * order. Equal records keep the order of the world's experts.
 */
const ranking = ({ world }: Request): WireOf<typeof readExpert>[] => {
  const tips = tipsOf(world)
  return tips.experts
    .map(expert => ({
      ...authorOf(expert),
      repeat_buy_record: Math.round(tipsterOf(expert, world).returning / 10),
      hit_record: hitsOf(expert),
    }))
    .toSorted((a, b) => b.repeat_buy_record - a.repeat_buy_record)
}

/**
 * Matches are spread by place: with `from` 0, the expert at place 2 starts at match 6 and goes on
 * with 8 and 10. Experts may share a match.
 */
const notesOf =
  (request: Request, from: number, count: (at: number) => number) => (expert: User, at: number, tips: Tips) =>
    times(count(at), i => tips.note(expert, matchAt(request.world, from + at * 3 + i * 2)))

/** What speaks for an expert, by the kind of his tips: the front page tells the same as the lists. */
const praises = {
  Match_Note: (expert: User) => ({ entity_type: 'Match_Note' as const, hit_num: hitsOf(expert) }),
  Lottery_Wager(expert: User, world: World) {
    const { of, won } = tipsterOf(expert, world).last
    // Scales the last results to a count out of ten: 7 won of 12 give 5.83, so 6.
    return { entity_type: 'Lottery_Wager' as const, hit_num: Math.round((10 * won) / of) }
  },
  '2_1'(expert: User, world: World) {
    // The renaming matters: `of` is the number tried and `won` the number hit.
    const { of: num, won: hit_num } = tipsterOf(expert, world).pairs
    return { num, hit_num }
  },
  hight(expert: User, world: World) {
    const { longshots, highest } = tipsterOf(expert, world)
    return { hit_num: longshots, highest_return: highest.toFixed(1) }
  },
  bonus: (expert: User, world: World) => ({ avg_return_rate: `${tipsterOf(expert, world).spread}%` }),
  single(expert: User) {
    // Between 60 and 79, taken from the id. Id 7 gives 67, and with `singles` at 80 percent 53.6
    // is rounded to 54 hits.
    const num = 60 + (Number(expert.id) % 20)
    return { num, hit_num: Math.round((num * poolsFormOf(expert, 'ToTo').singles) / 100) }
  },
}

/** Those who have won with long shots, the luckiest first. */
const bravest = (world: World) =>
  world.users.experts
    .map(expert => ({ expert, count: tipsterOf(expert, world).longshots }))
    .filter(({ count }) => count > 0)
    .toSorted((one, other) => other.count - one.count)
    .map(({ expert }) => expert)

/**
 * Looked up by the request's `type`. Each entry builds its list anew when called.
 */
const noteLists: Record<string, (request: Request) => unknown> = {
  // The number of notes alternates between 1 and 3 down the list.
  swordsman: request =>
    experts(request, 0, 10, (expert, at, tips) => ({
      repurchase_rate: `${tipsterOf(expert, request.world).returning}%`,
      author_comment_rate: `${tipsterOf(expert, request.world).answered}%`,
      list: notesOf(request, 0, place => 1 + ((place * 2) % 4))(expert, at, tips),
    })),
  // The current run falls from 11 to 4 while the longest lies between 12 and 15, so the longest is
  // never below the current one. Change these numbers together.
  talent: request =>
    experts(request, 5, 8, (expert, at, tips) => ({
      last_continue_hit: 11 - at,
      max_contine_hit: 12 + (at % 4),
      hit_rate: `${hitsOf(expert) * 10}%`,
      list: notesOf(request, 100, place => 1 + (place % 3))(expert, at, tips),
    })),
  // Grouped by match instead of by expert, so it doesn't go through `experts`.
  tiger: ({ world }): HotMatchWire[] => {
    const tips = tipsOf(world)
    // Takes every second match on sale, with popularity falling from 9820 to 4340.
    return times(5, at => {
      const match = matchAt(world, at * 2)
      return {
        match_id: match.id,
        league_name: match.league.name,
        home_name: match.home.name,
        home_rank: match.home.rank,
        away_name: match.away.name,
        away_rank: match.away.rank,
        renqi: 9820 - at * 1370,
        list: times([3, 5, 2, 0, 1][at] ?? 0, i => {
          // The fourth match gets an empty list, so whoever shows these has to cope with a match
          // without experts.
          const expert = tips.expert(at * 3 + i)
          return {
            ...authorOf(expert),
            entity_id: tips.note(expert, match).entity_id,
            hit_rate_type: (['league', 'home', 'away'] as const)[i % 3] ?? 'league',
            hit_rate: `${tips.figure(expert, 'match', 58, 91)}%`,
          }
        }),
      }
    })
  },
}

/**
 * The bases 0, 100 and 200 keep the numbers of these lists apart. Within a list the step of 3 or 4
 * per expert is at least as large as the most items one expert gets, so neighbours don't overlap
 * either.
 */
const ticketLists: Record<string, (request: Request) => unknown> = {
  '2_1': request =>
    experts(request, 2, 8, (expert, at, tips) => ({
      ...praises['2_1'](expert, request.world),
      list: times(1 + (at % 3), i => tips.ticket(at * 3 + i, expert, 2)),
    })),
  // As long as the number of experts with a long shot won, so it may be empty. Sizes alternate
  // between 4 and 5.
  hight: ({ world }) =>
    bravest(world).map((expert, at) => ({
      ...authorOf(expert),
      ...praises.hight(expert, world),
      list: times(1 + (at % 2), i => tipsOf(world).ticket(100 + at * 3 + i, expert, 4 + (at % 2))),
    })),
  // The experts get 2, 3 and 1 tickets in turn.
  bonus: request =>
    experts(request, 7, 6, (expert, at, tips) => ({
      ...praises.bonus(expert, request.world),
      list: times(1 + ((at + 1) % 3), i => tips.ticket(200 + at * 3 + i, expert, 3)),
    })),
  '14_1': request =>
    experts(request, 1, 7, (expert, at, tips) => ({
      hit_num: poolsFormOf(expert, 'ToTo').hits,
      list: times(1 + (at % 4), i => tips.pools(at * 4 + i, expert, 'ToTo')),
    })),
  // Every expert's first and third pool are 'ToTo', the second is 'NineToTo'.
  single: request =>
    experts(request, 3, 7, (expert, at, tips) => ({
      ...praises.single(expert),
      list: times(1 + (at % 3), i => tips.pools(100 + at * 4 + i, expert, i % 2 ? 'NineToTo' : 'ToTo')),
    })),
  '9_1': request =>
    experts(request, 6, 7, (expert, at, tips) => ({
      hit_num: poolsFormOf(expert, 'NineToTo').hits,
      list: times(1 + (at % 4), i => tips.pools(200 + at * 4 + i, expert, 'NineToTo')),
    })),
}

/** How many tips there are whose buyers can get their money back. */
const SURE = 24
/**
 * Tickets stand at odd places and notes at even ones, 12 of each. Place 5 holds ticket 305 with 2
 * + 5 % 3 = 4 matches. The praise spread into an entry also brings the `entity_type` that the
 * filter reads.
 */
function sureTips(request: Request): readonly SureWire[] {
  const { world } = request
  const all = experts(request, 0, SURE, (expert, at, tips) =>
    at % 2
      ? { ...praises.Lottery_Wager(expert, world), ...tips.ticket(300 + at, expert, 2 + (at % 3)) }
      : { ...praises.Match_Note(expert), ...tips.note(expert, matchAt(world, at)) },
  )
  // A missing or unknown type leaves this undefined, and then nothing is filtered out.
  const wanted = { note: 'Match_Note', wager: 'Lottery_Wager' }[request.params.type ?? '']
  // Filtering comes before paging; the other way round, pages would come out short.
  return pageOf(
    all.filter(({ entity_type }) => !wanted || entity_type === wanted),
    request,
  )
}

function articles(request: Request): AnswerOf<typeof getArticles> {
  const { world, user, params } = request
  // `at` has to be the place in the full list, as both the tag and the read count hang on it, so
  // filtering waits until afterwards. At place 6 the count is 472 % 420 = 52.
  const found = tipsOf(world).articles.map((shared, at) => ({
    entity_id: shared.id,
    title: shared.data.title ?? '',
    thumbnail: shared.data.img,
    ...authorOf(shared.owner),
    count_read: (at * 71 + 46) % 420,
    price: shared.fee ?? 0,
    is_paid: hasPaid(world, user, 'read', shared),
    tag: ARTICLES[at]?.[2],
  }))
  // Types that aren't tags. Anything else is compared with the article's tag, so an unknown or
  // missing type finds no articles.
  const isWanted: Record<string, (article: (typeof found)[number]) => boolean> = {
    recommend: () => true,
    free: ({ price }) => price === 0,
    paid: ({ is_paid }) => is_paid,
  }
  return pageOf(found.filter(isWanted[params.type ?? ''] ?? (({ tag }) => tag === params.type)), request)
}

function frontPage(request: Request): AnswerOf<typeof getFrontPage> {
  const { world } = request
  const tips = tipsOf(world)
  const best = ranking(request)
  const names = (from: number) => times(5, at => authorOf(tips.expert(from + at)))
  type Kind = '2_1' | 'hight' | 'bonus' | 'Lottery_Wager'
  // Unless an expert is given, `no` picks the expert as well as the ticket. The 'hight' cards pass
  // one in, since their praise needs somebody who has won with long shots.
  const ticket = (no: number, size: number, kind: Kind, expert = tips.expert(no)) => {
    const { entity_id, huibao, league_list } = tips.ticket(no, expert, size)
    return {
      ...authorOf(expert),
      ...praises[kind](expert, world),
      entity_id,
      huibao,
      league_list,
      match_count: size,
    }
  }
  const note = (at: number, match: Match) => {
    const expert = tips.expert(at)
    return { ...authorOf(expert), ...praises.Match_Note(expert), ...tips.note(expert, match) }
  }
  // Here `no` stands for both pool and expert, so the 'single' cards below must praise the expert
  // of that same number.
  const pools = (no: number, lottery: 'ToTo' | 'NineToTo') => {
    const { entity_id, lottery_no, lottery_type_cn } = tips.pools(no, tips.expert(no), lottery)
    return {
      ...authorOf(tips.expert(no)),
      hit_num: poolsFormOf(tips.expert(no), lottery).hits,
      entity_id,
      lottery_no,
      lottery_type_cn,
    }
  }
  const logo = (at: number) => `/pictures/avatar-${at}.svg`
  // `head` holds short teasers and `list` the cards themselves. The swordsman and talent teasers
  // start at the same experts as the full lists and repeat their matches and runs, so change both
  // places together.
  return {
    head: [
      {
        type: 'swordsman',
        logo: logo(2),
        list: names(0).map(({ user_name }, at) => ({
          user_name,
          home_name: matchAt(world, at * 3).home.name,
        })),
      },
      {
        type: 'tiger',
        logo: logo(4),
        list: names(3).map(({ user_name }, at) => {
          // Steps by 2 like the full tiger list, so both show the same matches.
          const { league, home } = matchAt(world, at * 2)
          return { league_name: league.name, home_name: home.name, user_name }
        }),
      },
      {
        type: 'talent',
        logo: logo(8),
        list: names(5).map(({ user_name }, at) => ({ user_name, continue_hit: 11 - at })),
      },
      { type: 'news', list: tips.articles.slice(0, 5).map(({ data }) => ({ title: data.title ?? '' })) },
      { type: 'expert', logo: logo(6), list: best.slice(0, 5) },
    ],
    list: [
      {
        type: 'confidence',
        list: [
          note(0, matchAt(world, 0)),
          ticket(401, 2, 'Lottery_Wager'),
          note(2, matchAt(world, 4)),
          ticket(403, 3, 'Lottery_Wager'),
        ],
      },
      { type: '2_1', list: times(3, at => ticket(410 + at, 2, '2_1')) },
      {
        type: 'hight',
        list: bravest(world)
          .slice(0, 2)
          .map((expert, at) => ticket(420 + at, 4, 'hight', expert)),
      },
      { type: 'expert', list: best.slice(0, 3) },
      {
        type: 'news',
        list: tips.articles.slice(0, 3).map(({ id, owner, data }) => ({
          ...authorOf(owner),
          entity_id: id,
          title: data.title ?? '',
        })),
      },
      {
        type: 'bonus',
        list: times(2, at => ticket(430 + at, 3, 'bonus')),
      },
      { type: '14_1', list: times(2, at => pools(300 + at, 'ToTo')) },
      { type: '9_1', list: times(1, at => pools(310 + at, 'NineToTo')) },
      {
        type: 'single',
        list: times(2, at => ({ ...pools(320 + at, 'ToTo'), ...praises.single(tips.expert(320 + at)) })),
      },
    ],
  }
}

/**
 * The note and wager paths pick their list by `type` and answer undefined for one that isn't in
 * the table. The tag for bought articles is offered only when the request has a user.
 */
export default {
  '/czhd/home/index': frontPage,
  '/czhd/expert/getlist': ranking,
  '/czhd/news/getlist': articles,
  '/czhd/news/gettaglist': ({ user }): AnswerOf<typeof getTags> => [
    { type: 'recommend', title: '推荐' },
    { type: 'free', title: '免费' },
    { type: 'football', title: '竞彩足彩' },
    { type: 'numbers', title: '数字彩' },
    ...(user ? [{ type: 'paid', title: '已购' }] : []),
  ],
  '/czhd/note/getlist': request => noteLists[request.params.type ?? '']?.(request),
  '/czhd/wager/getlist': request => ticketLists[request.params.type ?? '']?.(request),
  '/czhd/confidence/getlist': sureTips,
} satisfies Area
