import type { getBanners, getProducts, getPurchases } from '../src/products/api'
import type { getOwnership, getPeriods, getPrices, OfferWire } from '../src/products/data/api'
import type { readPick, readPicks, getTodaysBankers } from '../src/products/data/bankers'
import type { MatchWire } from '../src/products/data/product'
import type { readStreaks } from '../src/products/data/Quorline'
import type { readUpset, readUpsets } from '../src/products/data/upsets'
import type { WireOf } from '../src/shell/requests/read'
import { needUser, perWorld, refuse, type Area, type AnswerOf, type Request } from './answer'
import { matchOf, worth } from './matches/common'
import { ordersOf } from './wallet/orders'
import { standing, type Match } from './world/matches'
import type { Random } from './world/random'
import { clockOf, DAY, timeText } from './world/time'

// ---- buying ----

/** Yuan a month. */
const PRICES: Readonly<Record<string, number>> = {
  tuscal: 38,
  mervane: 28,
  quorline: 28,
  pelvoss: 48,
  dravik: 48,
  korrin: 58,
  fendri: 68,
}
/** The product that is cheaper for a while, and until when; a test may change it. */
export const saleOf = perWorld(world => ({
  type: 'mervane',
  ends: new Date(world.now.getTime() + 1.2 * DAY),
}))

const has = ({ user, world }: Request, type: string) =>
  [...ordersOf(world).values()].some(
    order => order.isPaid && order.user === user && order.request.params.type === `goods_${type}`,
  )

function offers({ world }: Request, type: string): readonly OfferWire[] {
  const month = PRICES[type]
  if (!month) return []
  const sale = saleOf(world)
  const seconds = (date: Date) => Math.floor(date.getTime() / 1000)
  const isOn = sale.type === type && sale.ends > world.now
  const offer = (id: string, price: number, unit: string, name: string): OfferWire => ({
    entity_id: id,
    entity_type: `goods_${type}`,
    price,
    unit,
    desc: `${type.charAt(0).toUpperCase()}${type.slice(1)}${name}`,
    discount_info: [],
  })
  const monthly = offer('1', isOn ? month / 2 : month, '月', '包月付费')
  return [
    isOn
      ? {
          ...monthly,
          discount_info: { price: month, discount: 5, end_time: seconds(sale.ends), now: seconds(world.now) },
        }
      : monthly,
    ...(type === 'korrin' || type === 'fendri' ? [] : [offer('3', month * 2.5, '季', '包季付费')]),
  ]
}
const buyers = ({ world }: Request, type: string) => world.random.part(`buyers/${type}`).whole(800, 6000)

const productOffer = (request: Request, type: string) => ({
  type,
  pay_count: buyers(request, type),
  is_discount: offers(request, type).some(({ discount_info }) => discount_info && 'now' in discount_info)
    ? 'Y'
    : 'N',
  price: type in PRICES ? offers(request, type) : [{ price: 0, unit: '月' }],
})

// ---- matches ----

/** Those that an edition tells of now. */
function matchesOf({ params, world }: Request): readonly Match[] {
  const edition = params.match_type ?? params.type
  if (edition === 'zucai') return issueOf(world)?.matches ?? []
  return world.matches.on(params.lotteryNo ?? world.matches.day())
}
const issueOf = (world: Request['world']) => world.pools.coming(1)[0]

/** Which matches a user has marked, by the product and the match. */
const marksOf = perWorld(() => new Set<string>())
const markKey = ({ user }: Request, type: string, match: string) => `${user?.id}/${type}/${match}`

function common(request: Request, type: string, match: Match): MatchWire {
  const { phase, full } = standing(match, request.world.now)
  const [host_goals, guest_goals] = phase === 'before' ? [-1, -1] : full
  return {
    match_id: match.id,
    serial_no: match.orderCn,
    league_name: match.league.name,
    bet_time: `${timeText(match.starts).slice(5, 10)} ${clockOf(match.starts)}`,
    host_name: match.home.name,
    guest_name: match.away.name,
    host_goals,
    guest_goals,
    is_preserve: marksOf(request.world).has(markKey(request, type, match.id)) ? 1 : 0,
  }
}

const share = (random: Random, from = 0.2, to = 0.9) => random.between(from, to).toFixed(2)
const yield3 = (make: () => string) => [make(), make(), make()]
const RESULTS = ['胜', '平', '负'] as const
const HIDDEN = '付费可看'

function upset(request: Request, match: Match): WireOf<typeof readUpset> {
  const random = request.world.random.part(`mervane/${match.id}`)
  const value = random.between(1.5, 6.2)
  const option = match.expected[0] > match.expected[1] ? '客胜' : '主胜'
  return {
    ...common(request, 'mervane', match),
    predict_option: [random.chance(0.3) ? '平局' : option],
    return_rate: random.between(2.6, 5.4).toFixed(2),
    lengmen_exponent: value.toFixed(1),
    is_lengyi: value > 4 ? 1 : 0,
    is_jingxuan: value > 5 ? 1 : 0,
  }
}
function pick(request: Request, match: Match): WireOf<typeof readPick> {
  const random = request.world.random.part(`tuscal/${match.id}`)
  const [home, away] = match.expected
  const goals = [Math.round(home), Math.round(away)]
  return {
    ...common(request, 'tuscal', match),
    predict_option: [home > away ? '主胜' : '客胜'],
    score_option: [`${goals[0]}:${goals[1]}`, `${(goals[0] ?? 0) + 1}:${goals[1]}`],
    renqi_pro: share(random),
    leida_exponent: random.whole(42, 96),
  }
}
function streak(request: Request, match: Match) {
  const random = request.world.random.part(`quorline/${match.id}`)
  const isOpen = has(request, 'quorline')
  const result = random.pick(RESULTS)
  return {
    ...common(request, 'quorline', match),
    team: random.pick(['主队', '客队']),
    zhanji: `${random.whole(2, 6)}连${result}`,
    statistic: isOpen ? yield3(() => String(random.whole(0, 9))).join('_') : HIDDEN,
    gailv: result === '胜' ? '不胜率' : '反弹率',
    fantan_pro: isOpen ? random.whole(22, 88) : HIDDEN,
  }
}
function forecast(request: Request, type: string, match: Match) {
  const random = request.world.random.part(`${type}/${match.id}`)
  const isOpen = has(request, type)
  const [home, away] = match.expected
  const option = `${home > away ? 3 : ''}${Math.abs(home - away) < 0.4 ? 1 : ''}${home > away ? '' : 0}`
  const { phase, full } = standing(match, request.world.now)
  const result = full[0] > full[1] ? '3' : full[0] === full[1] ? '1' : '0'
  const shares = () => yield3(() => random.between(-9, 24).toFixed(1))
  return {
    ...common(request, type, match),
    avg_99: match.odds.SportteryNWDL,
    predict_option: isOpen ? option : '付费可见',
    is_hit: isOpen && phase === 'over' && option.includes(result) ? 1 : 0,
    ...(type === 'pelvoss'
      ? {
          kelly_variance: yield3(() => random.between(0.1, 9).toFixed(2)),
          kelly_dispersion: isOpen ? shares() : [],
        }
      : {
          shengfu_exponent: isOpen ? yield3(() => random.between(1, 9).toFixed(2)) : [],
          shengfucha: isOpen ? shares() : [],
        }),
  }
}

/** One page of a list in the order that was asked for. */
function pageOf<T>(
  { params }: Request,
  rows: readonly T[],
  values: Readonly<Record<string, (row: T) => unknown>>,
) {
  const [name = '', direction] = (params.sort ?? params.order ?? '').split('_')
  const value = values[name]
  const way = direction === 'asc' ? 1 : -1
  const sorted = value ? rows.toSorted((a, b) => way * (Number(value(a)) - Number(value(b)))) : rows
  const at = Number(params.page ?? 1) - 1
  return sorted.slice(at * 80, at * 80 + 80)
}

function upsets(request: Request): WireOf<typeof readUpsets> {
  const all = matchesOf(request).map(match => upset(request, match))
  const above = (least: number) =>
    all.filter(({ lengmen_exponent }) => Number(lengmen_exponent) > least).length
  const average = all.reduce((sum, row) => sum + Number(row.lengmen_exponent), 0) / (all.length || 1)
  const past = [-1, -2].flatMap(days => request.world.matches.on(request.world.matches.day(days)))
  return {
    lottery_no: issueOf(request.world)?.no,
    cold: has(request, 'mervane') ? pageOf(request, all, { cold: row => row.lengmen_exponent }) : [],
    replay: past.map(match => upset(request, match)).filter(({ is_jingxuan }) => is_jingxuan),
    head: { cold_avg: average.toFixed(1), lengyi_count: above(4), jingxuan_count: above(5) },
  }
}

const KINDS = ['redan', 'niudan', 'bodan'] as const
const perKind = <T>(make: (at: number) => T) => ({ redan: make(0), niudan: make(1), bodan: make(2) })

function review(request: Request) {
  const { world, params } = request
  const random = world.random.part('bankers')
  const record = (num: number) => {
    const hit_num = random.whole(Math.floor(num / 2), num)
    return { num, hit_num, hit_rate: hit_num / num, max_continue_hit: Math.ceil(hit_num / 2) + 1 }
  }
  const day = (days: number) => {
    const run_date =
      params.type === 'zucai' ? (world.pools.past(7)[days - 1]?.no ?? '') : world.matches.day(-days)
    const matches = world.matches.on(world.matches.day(-days))
    return {
      run_date,
      ...perKind(at =>
        random.chance(0.1)
          ? []
          : {
              match_id: matches[at]?.id ?? '',
              is_hit: random.chance(0.7) ? 1 : 0,
              leida_exponent: random.whole(70, 96),
            },
      ),
    }
  }
  return {
    replay: perKind(() => ({ cycle_7: record(7), cycle_10: record(10) })),
    replayList: Array.from({ length: 7 }, (_, at) => day(at + 1)),
  }
}
function picks(request: Request): WireOf<typeof readPicks> {
  const all = matchesOf(request).map(match => pick(request, match))
  const hot = all.filter(({ renqi_pro }) => Number(renqi_pro) > 0.6).length
  return {
    lottery_no: issueOf(request.world)?.no,
    radar: has(request, 'tuscal') ? pageOf(request, all, { radar: row => row.leida_exponent }) : [],
    sandan: review(request),
    head: { danqi_avg: 0.58, hot_count: hot, sandan_hit: 2 },
  }
}
function todaysBankers(request: Request): AnswerOf<typeof getTodaysBankers> {
  if (!has(request, 'tuscal')) throw refuse(-10004, '付费后可见')
  const best = matchesOf(request).slice(0, KINDS.length)
  const banker = (at: number) => {
    const match = best[at]
    return match ? { match_id: match.id, team_name: match.home.name, leida_exponent: 94 - at * 5 } : []
  }
  return { lottery_no: issueOf(request.world)?.no, ...perKind(banker) }
}

function streaks(request: Request): WireOf<typeof readStreaks> {
  const all = matchesOf(request)
    .filter((_, at) => at % 2 === 0)
    .map(match => streak(request, match))
  return {
    head: [all.length, Math.ceil(all.length / 2), Math.ceil(all.length / 5)],
    list: pageOf(request, all, { gailv: row => row.fantan_pro }),
  }
}

const kindOf = ({ expected: [home, away] }: Match) =>
  Math.abs(home - away) < 0.35 ? 'draw' : home > away ? 'home' : 'away'
const forecasts = (type: string) => (request: Request) => {
  const matches = matchesOf(request)
  const wanted = request.params.order?.split(',')
  const random = request.world.random.part(`${type}/rates`)
  const issues = request.world.pools.past(3)
  return {
    head: issues.map(({ no }) => [random.whole(64, 96), random.whole(18, 40), no]),
    tags: ['draw', 'home', 'away'].map(kind => matches.filter(match => kindOf(match) === kind).length),
    list: pageOf(
      request,
      matches
        .filter(match => !wanted || wanted.includes(kindOf(match)))
        .map(match => forecast(request, type, match)),
      {},
    ),
    lottery_no: issueOf(request.world)?.no,
  }
}

const periods =
  (isRate: boolean) =>
  ({ params, world }: Request): AnswerOf<typeof getPeriods> => {
    const random = world.random.part('periods')
    const num = () => (isRate ? random.whole(62, 98) : random.whole(8, 20))
    const names =
      params.type === 'zucai'
        ? [...world.pools.coming(1), ...world.pools.past(9)].map(({ no }) => no)
        : Array.from({ length: 10 }, (_, at) => world.matches.day(-at))
    return names.map(lotteryNo => ({ lotteryNo, num: num() }))
  }

/** What speaks for the advice on one match. */
const factors =
  (type: string, describe: (request: Request, match: Match) => object) => (request: Request) => {
    if (!has(request, type)) throw refuse(-10004, '付费后可见')
    const match = matchOf(request)
    const random = request.world.random.part(`factors/${match.id}`)
    const names = [
      'zhuke_pro',
      'yidong_odds_pro',
      'jiaofeng_pro',
      'zhuangtai_pro',
      'avg_odds_pro',
      'expert_pro',
    ]
    return { ...Object.fromEntries(names.map(name => [name, share(random)])), ...describe(request, match) }
  }

// ---- marked matches ----

const marked = (type: string, describe: (request: Request, match: Match) => object) => (request: Request) => {
  needUser(request)
  const prefix = markKey(request, type, '')
  return [...marksOf(request.world)]
    .filter(key => key.startsWith(prefix))
    .flatMap(key => request.world.matches.byId(key.slice(prefix.length)) ?? [])
    .map(match => describe(request, match))
}
const mark = (isMarked: boolean) => (request: Request) => {
  needUser(request)
  const { type = '', match_id = '' } = request.params
  if (!has(request, type)) throw refuse(-10004, '付费后可见')
  const key = markKey(request, type, match_id)
  if (isMarked) marksOf(request.world).add(key)
  else marksOf(request.world).delete(key)
  return []
}

const teamWorth = (request: Request) =>
  matchesOf(request).map(match => {
    const random = request.world.random.part(`holtren/${match.id}`)
    const millions = (euros: number) => `${(euros / 1e6).toFixed(1)}M`
    const [missing, others] = [random.whole(0, 4), random.whole(0, 4)]
    const [home, draw, away] = match.odds.SportteryNWDL
    return {
      ...common(request, 'holtren', match),
      homeTeamPrice: millions(worth(match.home)),
      awayTeamPrice: millions(worth(match.away)),
      home,
      draw,
      away,
      homePrice: millions((worth(match.home) * missing) / 25),
      awayPrice: millions((worth(match.away) * others) / 25),
      homeweaknumber: missing,
      awayweaknumber: others,
    }
  })

const PRODUCTS = [
  'tuscal',
  'mervane',
  'korrin',
  'fendri',
  'pelvoss',
  'dravik',
  'quorline',
  'holtren',
  'zembo',
]

export default {
  '/jingcai/common/isbuy': (request): AnswerOf<typeof getOwnership> => {
    needUser(request)
    return { is_buy: has(request, request.params.type ?? '') }
  },
  '/jingcai/common/paycount': (request): AnswerOf<typeof getPrices> => {
    const { type = '' } = request.params
    const { is_discount, pay_count = 0 } = productOffer(request, type)
    return [{ is_discount, pay_count, price: offers(request, type) }]
  },
  '/jingcai/common/preservecount': request => marked(request.params.type ?? '', () => ({}))(request).length,
  '/jingcai/common/preserve': mark(true),
  '/jingcai/common/unpreserve': mark(false),

  '/jingcai/cold/getlist': upsets,
  '/jingcai/cold/getdetail': factors('mervane', upset),
  '/jingcai/cold/preservelist': marked('mervane', upset),
  '/jingcai/radar/getlist': picks,
  '/jingcai/radar/getdetail': factors('tuscal', pick),
  '/jingcai/radar/preservelist': marked('tuscal', pick),
  '/jingcai/radar/currentsandan': todaysBankers,
  '/jingcai/rebound/getlist': streaks,
  '/jingcai/rebound/getzhanjilist': periods(false),
  '/jingcai/rebound/preservelist': marked('quorline', streak),
  '/jingcai/spread/getlist': forecasts('pelvoss'),
  '/jingcai/spread/getzhanjilist': periods(true),
  '/jingcai/spread/preservelist': marked('pelvoss', (request, match) => forecast(request, 'pelvoss', match)),
  '/jingcai/shenglv/getlist': forecasts('dravik'),
  '/jingcai/shenglv/getzhanjilist': periods(true),
  '/jingcai/shenglv/preservelist': marked('dravik', (request, match) => forecast(request, 'dravik', match)),
  '/jingcai/price/getlist': teamWorth,

  '/jingcai/betting/getlist/': (request): AnswerOf<typeof getProducts> =>
    PRODUCTS.map(type => productOffer(request, type)),
  '/jingcai/betting/getbanner/': (): AnswerOf<typeof getBanners> => [
    { type: 'tuscal', url: '/pictures/goods-tuscal.svg' },
    { type: 'pelvoss', url: '/pictures/goods-pelvoss.svg' },
  ],
  '/jingcai/betting/mypurchased': (request): AnswerOf<typeof getPurchases> => {
    const list = PRODUCTS.filter(type => has(request, type))
    const until = timeText(new Date(request.world.now.getTime() + 30 * DAY)).slice(0, 10)
    return {
      list: list.map(type => ({ ...productOffer(request, type), end_time: `${until}到期` })),
      recommend: list.length ? [] : [productOffer(request, 'mervane')],
    }
  },
} satisfies Area
