/*
 * Builds what the home page shows: its configuration, banners, recommended sections, news, matches
 * for reference and the table of lotteries. Most cards follow one path: `focus` picks the matches,
 * `expert` or the order of luck picks the writer, and the shelf is asked for a note, ticket or
 * article, whose id and figures go into the card. Fixed texts stand in tables, where an entry's
 * index often sets its id, writer or terms too, so that reordering a table changes more than the
 * order. `luckyNotes` feeds both the banners and a section.
 */
import type { getReferenceMatches } from '../src/betting/page/api'
import type { getBanners, getHomeConfig, getLotteries, getRecommendations, NewsWire } from '../src/home/api'
import type { getModuleItems, getModules } from '../src/home/modules'
import type { SectionWire } from '../src/home/sections'
import { jackpotText } from '../src/rules/jackpot'
import { communityOf, type Shared } from './posts/community'
import { feedRecord, priceOf } from './posts/records'
import { relationOf } from './posts/relation'
import { shelfOf } from './posts/shelf'
import type { TicketPlan } from './tickets/make'
import { ranked } from './trends/forecasters'
import { pageOf, type Area, type AnswerOf, type Request } from './answer'
import type { World } from './world'
import type { Draw } from './world/draws'
import { standing, type AnyMatch } from './world/matches'
import { clockOf, dayOf, noonOf, weekday, weekdayName } from './world/time'
import { authorOf, hitsOf, levelOf, luckOf, type User } from './world/users'

/** The matches that most people will watch next. */
const focus = ({ matches }: World, count: number) =>
  matches
    .onSale(2)
    .toSorted((a, b) => a.home.rank + a.away.rank - b.home.rank - b.away.rank)
    .slice(0, count)
const pair = ({ home, away }: AnyMatch<string>) => ({ home_name: home.name, away_name: away.name })
const when = (world: World, { starts }: AnyMatch<string>) =>
  `${dayOf(starts) === dayOf(world.now) ? '今天' : weekdayName(starts)} ${clockOf(starts)}`

function config({ world }: Request): AnswerOf<typeof getHomeConfig> {
  const { matches, beijing, pools, draws } = world
  // `pool` is undefined when no pool is coming. `pool?.jackpot` is then undefined too, and JSON
  // leaves the property out.
  const [pool] = pools.coming(1)
  const football = matches.onSale()
  const jackpot = (lottery: 'SSQ' | 'SuperLotto') => draws.jackpot(lottery)
  return {
    livecenter_status: 1,
    showAds: '0',
    isFastScroll: false,
    ruvo: { switch: 'Y', url: '/ruvo-site/join' },
    ios_info: { partner: 0 },
    deputeDesc:
      '彩店为您出票：<a class="jsGoLotteryStoreListTop" style="color: #1677d2">附近彩店</a>　' +
      '<a class="jsGoLotteryStoreSearch" style="color: #1677d2">搜彩店</a>',
    lottery_info: [
      [],
      [],
      [
        { name: 'SportterySoccerMix', name_cn: '竞彩足球', match_num: football.length },
        { name: 'SportteryBasketMix', name_cn: '竞彩篮球', match_num: matches.basketballOnSale().length },
        { name: 'SSQ', name_cn: '双色球', pool: jackpot('SSQ') },
        { name: 'SuperLotto', name_cn: '大乐透', pool: jackpot('SuperLotto') },
        { name: 'WDL', name_cn: '北京单场', match_num: beijing.issue().length },
        { name: 'ToTo', name_cn: '胜负彩', pool: pool?.jackpot },
        { name: 'SportteryOne', name_cn: '猜一场' },
        { name: 'P3', name_cn: '排列3' },
        { name: '3D', name_cn: '福彩3D' },
        { name: 'MORE', name_cn: '更多' },
      ],
    ],
  }
}

// ---- banners ----

/** The newest result, with the jackpot of the draw to come. */
const drawBanner = ({ no, zones, drawnAt }: Draw, jackpot: number) => ({
  LotteryNo: no,
  LotteryResult: zones.join('|'),
  NowEndtimeCn: `${weekdayName(drawnAt)} ${clockOf(drawnAt)} 开出`,
  NowPoolCn: `奖池 ${jackpotText(jackpot)}`,
})

/** The last matches that are over, as lines such as "伦敦 2:1 利物浦". */
function results(world: World): string[] {
  // Today comes before yesterday and each day is reversed, so the latest match is first as long as
  // `on` lists a day by time. The standing is kept beside its match because the filter and the
  // text both need it.
  const over = [0, -1]
    .flatMap(days => world.matches.on(world.matches.day(days)).toReversed())
    .map(match => ({ match, at: standing(match, world.now) }))
    .filter(({ at }) => at.phase === 'over')
  return over.slice(0, 3).map(({ match, at }) => `${match.home.name} ${at.full.join(':')} ${match.away.name}`)
}

const TYPES = ['adsSSQLive', 'adsSportteryLive', 'matchNoteAds', 'adsSuperLottoLive', 'adsWager']

function banners({ world, params }: Request): AnswerOf<typeof getBanners> {
  const { draws } = world
  const [ssq] = draws.past('SSQ', 1)
  const [superLotto] = draws.past('SuperLotto', 1)
  // The default `{}` covers a world with no match in focus: `match` and `note` are then undefined,
  // the texts below use their fallbacks, and `hotInfo` is left out.
  const [{ match, note } = {}] = luckyNotes(world)
  const list = {
    0: {
      note_id: note?.id ?? '',
      user_id: note?.owner.id ?? '',
      user_type: '金牌作者',
      max_continue_hit: 9,
      home_name: match?.home.name ?? '',
    },
    adsSSQLive: ssq && drawBanner(ssq, draws.jackpot('SSQ')),
    adsSuperLottoLive: superLotto && drawBanner(superLotto, draws.jackpot('SuperLotto')),
    adsSportteryLive: { desc: results(world) },
    adsWager: { pic: '/pictures/banner-1.svg', name: 'adsWager' },
    admybet: [],
    state: 0,
  }
  // `params.type` narrows `typelist` alone; `list` carries the same entries whatever was asked
  // for.
  return {
    typelist: params.type ? [params.type] : TYPES,
    list,
    hotInfo: match && { type: 'match', info: { HomeName: match.home.name, AwayName: match.away.name } },
  }
}

// ---- what is recommended ----

const ARTICLES = [
  '大乐透走势：后区奇偶比连续四期 1:1，这期怎么看？',
  '周末焦点战前瞻：榜首之争，谁的防线先松动',
  '2串1 还是 3串4？一张表看懂过关方式',
  '双色球冷号回补，这 5 个红球值得留意',
  '篮彩大小分：背靠背的球队真的打不动吗',
]
/**
 * The position counts: the first talk gets the bounty, and the ids are 90001 plus the index, so an
 * entry put in front changes both.
 */
const TALKS = ['今晚你最看好哪场？留下你的比分', '聊聊你中过的最大一注']

/** What the best forecaster of a lottery says of the next draw, for how much, and what he is good at. */
const FORECASTS = [
  { type: 'SSQ', title: '双色球：本期红球重心偏后，大号优先', fee: 18, skill: '红球20码', measure: 'hong20' },
  { type: 'SuperLotto', title: '大乐透：前区三区比看好 2:2:1', fee: 0, skill: '后区6码', measure: 'hou6' },
  { type: '3D', title: '3D：和值 13 附近，胆码 4', fee: 8, skill: '近7期胆码命中6期' },
] as const
/**
 * Fees are in yuan, and 0 means free. The index makes the shelf keys `home/0` to `home/3` and
 * selects the writer, and the first entry alone gets the rebate.
 */
const TICKETS: readonly (readonly [TicketPlan, fee: number])[] = [
  [{ lotteryType: 'SportterySoccerMix', size: 2 }, 8],
  [{ lotteryType: 'SportterySoccerMix', size: 3, from: 2, isSpread: true }, 0],
  [{ lotteryType: 'SportteryBasketMix', size: 2 }, 18],
  [{ lotteryType: 'SportteryNWDL', size: 2, from: 5 }, 0],
]

/**
 * The index wraps round: with 10 experts, 12 gives 12 % 10 = 2. There has to be at least one
 * expert, since the cast hides the undefined that an empty list would give.
 */
const expert = ({ users }: World, i: number) => users.experts[i % users.experts.length] as User
/**
 * Terms of sale by position, one for each lucky note; the length also says how many matches are
 * taken. In the second, 28 is the former price of what costs 18 now, and the third sets no terms.
 */
const LUCKY = [{ fee: 8, buyers: 64 }, { fee: 18, former: 28, promotion: 'discount', buyers: 121 }, {}]
/** What the users of most luck say of the matches in focus. */
function luckyNotes(world: World) {
  // Sorted as a copy, because `expert` and the `user` section pick from `experts` by position.
  const luckiest = world.users.experts.toSorted((a, b) => luckOf(b) - luckOf(a))
  return focus(world, LUCKY.length).map((match, i) => ({
    match,
    note: shelfOf(world).note(match, luckiest[i] as User, LUCKY[i]),
  }))
}

export function sections({ world, user }: Request): SectionWire[] {
  const shelf = shelfOf(world)
  // Cut up by position: matches 0 to 2 go to `match_note` and 3 to 5 to `discount_region`, so that
  // no match is in both. With three or fewer in focus the second list is empty.
  const matches = focus(world, 8)
  // `price` and `original_price` come after the spreads so that they win over properties of the
  // same name. Without a fee the price is 0.
  const priced = (shared: Shared) => ({
    ...authorOf(shared.owner),
    ...priceOf(world, shared),
    price: shared.fee ?? 0,
    original_price: shared.former,
  })
  return [
    {
      type: 'match_note',
      id: 4,
      title: '高手看法',
      is_more: 'Y',
      list: matches.slice(0, 3).map((match, i) => {
        const { id, owner, data } = shelf.note(match, expert(world, i + 2))
        return {
          id,
          match_id: match.id,
          title: `${match.league.name} · ${match.home.name} VS ${match.away.name}`,
          time_str: when(world, match),
          user_name: owner.name,
          content: data.share?.content,
        }
      }),
    },
    {
      type: 'lucky',
      id: 1,
      title: '手气最旺',
      list: luckyNotes(world).map(({ match, note }) => {
        return {
          ...priced(note),
          ...pair(match),
          note_id: note.id,
          lately_m_n: `近10中${hitsOf(note.owner)}`,
          user_luck: luckOf(note.owner),
          time: when(world, match),
        }
      }),
    },
    {
      type: 'discount_region',
      id: 2,
      title: '特惠专区',
      list: matches.slice(3, 6).map((match, i) => {
        // Terms by position: 0 has a rebate, fee 6 and 212 buyers; 1 a former price of 28, fee 10
        // and 141 buyers; 2 a former price of 38, fee 14 and 70 buyers. A fourth match would get
        // 212 - 213 = -1 buyers, so the slice and these formulas belong together.
        const terms = i === 0 ? { promotion: 'fans_rebate' } : { former: 18 + i * 10, promotion: 'discount' }
        const note = shelf.note(match, expert(world, i + 6), {
          ...terms,
          fee: 6 + i * 4,
          buyers: 212 - i * 71,
        })
        return {
          ...priced(note),
          ...pair(match),
          note_id: note.id,
          match_time: when(world, match),
        }
      }),
    },
    {
      type: 'num_decision',
      id: 3,
      title: '数字彩预测',
      list: FORECASTS.map((forecast, i) => {
        const { type, title, fee, skill } = forecast
        // Only entries with a `measure` can be ranked. For 3D `best` stays empty, so the writer is
        // the expert at 2 + 4 = 6 (wrapped if need be), and `zhanji` is the bare skill.
        const best = 'measure' in forecast ? ranked(forecast.type, forecast.measure, world) : []
        const writer = best[0]?.expert ?? expert(world, i + 4)
        // The record below is looked up for the `owner` that the shelf names, not for `writer`, so
        // the name and the figure shown belong to the same person. The ids follow the position:
        // 80001 to 80003.
        const { id, owner } = shelf.article(80001 + i, writer, { title, brief: title }, { fee })
        return {
          ...authorOf(owner),
          news_id: id,
          type,
          zhanji: skill + (best.find(({ expert }) => expert === owner)?.record ?? ''),
          is_promote: i === 0 ? ('Y' as const) : ('N' as const),
          title,
          price: fee,
        }
      }),
    },
    {
      type: 'wager',
      id: 5,
      title: '人气选单',
      is_more: 'Y',
      list: TICKETS.map(([plan, fee], i) => {
        // `fee || undefined` turns a free ticket's 0 into no fee at all.
        const ticket = shelf.ticket(`home/${i}`, expert(world, i + 6), plan, {
          fee: fee || undefined,
          promotion: i === 0 ? 'fans_rebate' : '',
        })
        const { lottery_name, match_count, pass_type, wager_count, huibao } = ticket.data
        // `price` has to stay behind `...priced(ticket)`, whose price is in yuan: a fee of 8 goes
        // out as 800. In `pass_type`, 2_1 becomes 2串1.
        return {
          ...priced(ticket),
          id: ticket.id,
          lottery_name,
          match_count,
          pass_type: String(pass_type).replaceAll('_', '串'),
          wager_count,
          return: huibao,
          // In fen.
          price: fee * 100,
        }
      }),
    },
    {
      type: 'user',
      id: 6,
      title: '值得关注',
      is_more: 'Y',
      list: world.users.experts.slice(4, 10).map(expert => ({
        user_id: expert.id,
        user_name: expert.name,
        avatar: expert.avatar,
        fans_num: world.users.fansOf(expert).length,
        user_level: levelOf(expert),
        relation: relationOf(user, expert),
      })),
    },
    {
      type: 'decision',
      id: 7,
      title: '决策工具',
      list: [
        { type: 'fendri', title: '欧赔差异一眼看清' },
        { type: 'korrin', title: '相似盘口的历史赛果' },
        { type: 'dravik', title: '模型给出的胜率' },
        { type: 'tuscal', title: '大额成交的方向' },
      ],
    },
    {
      type: 'hot_topic',
      id: 8,
      title: '热门话题',
      list: TALKS.map((title, i) => ({
        weibo_id: 90001 + i,
        title,
        bounty: i === 0 ? { status: 1, target: 1, price: 88 } : undefined,
      })),
    },
    {
      type: 'news',
      id: 9,
      title: '彩市资讯',
      is_more: 'Y',
      list: ARTICLES.map((title, i) => {
        // One picture number for each article; a sixth article would need a sixth number here, or
        // its address ends in news-undefined.svg.
        const img = `/pictures/news-${[2, 1, 3, 2, 4][i]}.svg`
        // These ids run from 50001 to 50005; the notices start at 50011, which leaves room for ten
        // articles before the two ranges meet.
        const { id, data, likes } = shelf.article(50001 + i, expert(world, i + 1), {
          title,
          img,
          brief: title,
        })
        return { id, title: data.title, img: data.img, count_like: likes.size }
      }),
    },
  ]
}

/** They aren't named: of those who are, everybody can see what they have won. */
const WINNERS = [
  '彩友6218 竞彩足球 3串1 中奖 8,642元',
  '彩友0735 双色球 三等奖 3,000元',
  '彩友4481 竞彩篮球 2串1 中奖 1,276元',
]

function recommendations(request: Request): AnswerOf<typeof getRecommendations> {
  const { world } = request
  const notice = WINNERS.map((prize, i) => {
    const title = `恭喜 ${prize}`
    return { id: shelfOf(world).article(50011 + i, expert(world, i), { title, brief: title }).id, title }
  })
  return { notice, recommend: sections(request) }
}

// ---- matches to read about while nothing is on sale ----

function referenceMatches({ world, params }: Request): AnswerOf<typeof getReferenceMatches> {
  const isFootball = params.sportId === '1'
  return [0, 1].flatMap(days => {
    const day = world.matches.day(days)
    const all: AnyMatch<string>[] = isFootball ? world.matches.on(day) : world.matches.basketballOn(day)
    const list = all.filter(match => match.closes > world.now).slice(0, 8)
    // `flatMap` flattens one level, so an empty array leaves the day out, and the object wrapped
    // in an array below adds one.
    if (!list.length) return []
    const date = noonOf(day)
    return [
      {
        week: `星期${'日一二三四五六'[weekday(date)]}`,
        date: day.slice(5),
        count: list.length,
        list: list.map(({ id, league, home, away, starts, odds }) => {
          // Football has three odds, in the order home, draw, away; basketball uses two, so there
          // `second` is the away side. Odds that are missing become empty strings.
          const [first = '', second = '', third = ''] =
            odds[isFootball ? 'SportteryNWDL' : 'SportteryWL'] ?? []
          return {
            matchId: id,
            leagueName: league.name,
            color: league.colour,
            startTime: clockOf(starts),
            homeName: home.name,
            awayName: away.name,
            odds: isFootball ? { home: first, draw: second, away: third } : { home: first, away: second },
          }
        }),
      },
    ]
  })
}

// ---- all lotteries ----

/** Code, name, return rate, top prize, description, and the plays by code. */
const LOTTERIES: readonly [string, string, number, string, string, Record<string, string>][] = [
  [
    'SportteryWDL',
    '竞彩足球',
    73,
    '100万',
    '每天数十场比赛，看准一场也能买',
    {
      SportteryWDL: '胜平负',
      SportterySoccerMix: '混合过关',
      SportteryScore: '比分',
      SportteryTotalGoals: '总进球',
      SportteryHalfFull: '半全场',
      SportteryOne: '猜一场',
    },
  ],
  [
    'SportteryBasketMix',
    '竞彩篮球',
    73,
    '100万',
    '胜负、让分、大小分、胜分差，四种玩法任意搭配',
    { SportteryBasketMix: '混合投注' },
  ],
  [
    'WDL',
    '北京单场',
    65,
    '500万',
    '赔率开赛后才定，最多 15 场过关',
    { WDL: '胜平负', Score: '比分', TotalGoals: '总进球', WL: '胜负过关' },
  ],
  [
    'ToTo',
    '传统足彩',
    64,
    '500万',
    '14 场比赛猜胜平负，2 元可中 500 万',
    { ToTo: '14场胜负彩', NineToTo: '任选9' },
  ],
  [
    'SSQ_P',
    '双色球',
    51,
    '1000万',
    '每周二、四、日开奖',
    { SSQ_P: '普通投注', SSQ_D: '定胆投注', SSQ_L: '拉靓号' },
  ],
  [
    'SuperLotto_P',
    '大乐透',
    51,
    '1800万',
    '每周一、三、六开奖，追加多得八成',
    { SuperLotto_P: '普通投注', SuperLotto_D: '定胆投注', SuperLotto_L: '拉靓号' },
  ],
  ['P3_P', '排列3', 53, '1040元', '每天开奖，三个数字按顺序猜中', { P3_P: '直选', P3_C: '组选' }],
  ['3D_P', '福彩3D', 53, '1040元', '每天开奖，三个数字按顺序猜中', { '3D_P': '直选', '3D_C': '组选' }],
  ['P5', '排列5', 50, '10万', '每天开奖，五个数字全中得 10 万', {}],
  ['P7', '七星彩', 50, '500万', '每周二、五、日开奖', {}],
  [
    'GDSYY_R5',
    '广东11选5',
    59,
    '540元',
    '10 分钟一期，每天 84 期',
    Object.fromEntries([...'二三四五六七八'].map((name, i) => [`GDSYY_R${i + 2}`, `任选${name}`])),
  ],
]

/**
 * The plays keep the order they are written in, as object keys that aren't whole numbers do; a
 * code such as 12 would jump to the front. P5 and P7 have no plays and get an empty `sublist`.
 */
const lotteries = (): AnswerOf<typeof getLotteries> =>
  LOTTERIES.map(([name, nameCn, prizeRate, maxPrize, desc, plays]) => ({
    name,
    nameCn,
    prizeRate,
    maxPrize,
    desc,
    sublist: Object.entries(plays).map(([name, nameCn]) => ({ name, nameCn })),
  }))

// ---- news, and the lists behind the sections ----

const HEADLINES: readonly ((match: AnyMatch<string>) => string)[] = [
  ({ home, away }) => `${home.name}主场迎战${away.name}，谁能先打破僵局`,
  ({ league, home }) => `${league.name}前瞻：${home.name}伤兵归队，主帅称目标是三分`,
  ({ home, away }) => `数据看${home.name}对${away.name}：近六次交手五次有进球`,
  ({ league, away }) => `${away.name}客场连胜终结在望？${league.name}本轮看点`,
]
/**
 * Looks for a part of the league's name. `news` leaves these football matches out unless the tag
 * is stype_201.
 */
const isAtHome = ({ league }: AnyMatch<string>) => /日职|韩职|澳超/.test(league.name)

/** The articles that each tag of the news-only home has, the newest first. */
export function news(request: Request): NewsWire[] {
  const { world, params } = request
  const { matches } = world
  // stype_202 gives basketball, stype_201 all football on sale, and another tag, or none, football
  // without the leagues of `isAtHome`.
  const all: readonly AnyMatch<string>[] =
    params.tag_id === 'stype_202'
      ? matches.basketballOnSale()
      : matches.onSale().filter(match => params.tag_id === 'stype_201' || !isAtHome(match))
  // The cut to 34 comes before paging, so all pages together hold no more than that.
  return pageOf(all.slice(0, 34), request).map(match => {
    // The match number picks headline and picture, so a match keeps both from one request to the
    // next: for number 6, 6 % 4 = 2 gives the third headline and news-3.svg. A fifth headline
    // would end their going in step.
    const title = HEADLINES[match.number % HEADLINES.length]?.(match) ?? ''
    const img = `/pictures/news-${(match.number % 4) + 1}.svg`
    const brief = `${match.league.name} · ${when(world, match)}`
    const writer = expert(world, match.number)
    // The article's id is made from the match's: 1001 becomes 521001. The match id must consist of
    // digits, or `Number` gives NaN. Beginning with 52 keeps these ids apart from those counted up
    // from 50001, 50011 and 80001.
    const { id } = shelfOf(world).article(Number(`52${match.id}`), writer, { title, img, brief })
    return { entity_id: id, title, thumbnail: img, brief }
  })
}

const modules: AnswerOf<typeof getModules> = [
  { id: 4, title: '高手看法', type: 'match_note' },
  { id: 5, title: '人气选单', type: 'wager' },
  { id: 9, title: '彩市资讯', type: 'news' },
  { id: 10, title: '彩友动态', type: 'weibo' },
]
function moduleItems(request: Request): AnswerOf<typeof getModuleItems> {
  const { type } = request.params
  const { feed } = communityOf(request.world)
  // Filtered before paging, so that items of other types don't take up places on a page. For weibo
  // whatever has a text counts, even an empty one; other types go by what was shared.
  return pageOf(
    feed.filter(({ shared, text }) => (type === 'weibo' ? text !== undefined : shared?.type === type)),
    request,
  ).map(item => feedRecord(request, item))
}

export default {
  '/sns/home/getnewslist': news,
  '/sns/entity/modulelist/': () => modules,
  '/sns/entity/recommendlist/': moduleItems,
  'mc.activities.home.homepage': config,
  'mc.activities.sys.getads': banners,
  '/sns/home/recommend/': recommendations,
  'mc.data.schedule.RecommendScheduleList': referenceMatches,
  '/lottery/data/': lotteries,
} satisfies Area
