/*
 * Answers the requests about both odds products: what is bought, warnings, analyses, lists, saved
 * matches and past success. `operations` builds the same set of answers for each product, and
 * `productAnswers` merges them with a few shared ones. Warnings are worked out anew on each
 * request from a random part named after product and match, so lists, sections and records agree
 * only while the same name gives the same draws. The purchase decides which fields a section shows
 * and who may save a match. The saved matches are the one thing written here, kept per world.
 */
import type {
  getBoard,
  getHits,
  getIssues,
  getRecords,
  getRules,
  getSection,
  getSections,
  getWarnedMatches,
  getWarnings,
  PurchaseWire,
  SectionWire,
  WarnedWire,
  WarningWire,
} from '../../src/products/odds/api'
import { needUser, perWorld, refuse, type Area, type AnswerOf, type Request } from '../answer'
import { matchOf } from '../matches/common'
import { finalScore } from '../matches/past'
import { byChance, endOf, likeliest, percentOf } from '../products/results'
import type { World } from '../world'
import { standing, type Match } from '../world/matches'
import { DAY, dayOf, timeText } from '../world/time'
import { lowered, paidBy } from '../wallet/orders'
import { fendri, korrin } from './analyses'

const products = { fendri, korrin }
type ProductKey = keyof typeof products
/**
 * These are the prefixes of order types, as in `Fendri_Month`. They have to match what orders
 * carry, or nothing counts as bought.
 */
const NAMES = { fendri: 'Fendri', korrin: 'Korrin' }
const PRICES = { fendri: { month_price: 68, match_price: 12 }, korrin: { month_price: 58, match_price: 10 } }
const MONTH = 30
const NOT_BOUGHT = -10004

/** "user/product/edition/match" */
const collectedOf = perWorld(() => new Set<string>())

function purchaseOf(request: Request, product: ProductKey): PurchaseWire {
  const { user, world, params } = request
  const matchId = params.MatchID ?? params.match_id
  // The match id may come under either of two parameter names. Without one, only an order for the
  // month can make `is_buy` true.
  const bought = paidBy(user, world)
  // Without an id any order of that term will do; with one, the order has to be for that very
  // match.
  const has = (term: string, id?: string) =>
    bought.some(
      ({ request: { params: order } }) =>
        order.type === `${NAMES[product]}_${term}` && (id === undefined || order.id === id),
    )
  const now = Math.floor(world.now.getTime() / 1000)
  const isMonthly = has('Month')
  const { month_price: former } = PRICES[product]
  const part = lowered[`${NAMES[product]}_Month`]
  // The lowered part is a fraction of the price: 0.8 on 68 gives a discount of 8 and a discount
  // price of 54.40. Without one, `month_discount` falls back to an empty list.
  const sale = part && {
    discount: part * 10,
    price: former,
    discount_price: (former * part).toFixed(2),
    end_time: now + 93784,
    now,
  }
  return {
    ...PRICES[product],
    is_buy: isMonthly || (matchId !== undefined && has('Match', matchId)),
    type: `${NAMES[product]}_${isMonthly ? 'Month' : 'Match'}`,
    end_day: isMonthly ? MONTH : 8,
    month_discount: sale || [],
    match_discount: [],
    time: now,
  }
}

/** There is more to warn of where a result is likely. */
function warningsOf(product: ProductKey, match: Match, { random }: World) {
  // The part is named after product and match only, not the user or the request. Changing the name
  // changes the warnings of past matches too, and with them the success rates.
  const chance = random.part(`${product}/${match.id}`)
  // The first entry's chance has to be above one half: 0.51 draws one to three warnings, exactly
  // 0.5 none or one. With no entry it counts as 0.
  const isLikely = (byChance(match)[0]?.chance ?? 0) > 0.5
  return chance.some(products[product].warnings, isLikely ? chance.whole(1, 3) : chance.whole(0, 1))
}

/** The matches of the last days that a product has warned of, the newest first, and whether it was right. */
function reviewed(product: ProductKey, world: World, days: number) {
  const { matches, now } = world
  // Counts back from the current day, which is included: 3 days means today and the two before.
  // Each day is reversed by itself so that the joined list runs backwards throughout.
  return Array.from({ length: days }, (_, at) => matches.on(matches.day(-at)).toReversed())
    .flat()
    .flatMap(match => {
      // Matches without a result yet, or without a warning, are dropped. A hit means that the
      // likeliest result came true, so all warnings of one match are right or wrong together.
      const [warnings, end] = [warningsOf(product, match, world), endOf(match, now)]
      return end && warnings.length ? [{ match, warnings, isHit: end === likeliest(match) }] : []
    })
}
type Reviewed = ReturnType<typeof reviewed>
const recordOf = (matches: Reviewed) => {
  const hits = matches.filter(({ isHit }) => isHit).length
  return { num: matches.length, hits, rate: percentOf(hits, matches.length) }
}
/**
 * A match counts once per type or analysis, even if two of its warnings belong to the same
 * analysis.
 */
const warnedOf = (matches: Reviewed, type: string) =>
  matches.filter(({ warnings }) => warnings.some(warning => warning.type === type))
/** Those that an analysis has warned of. */
const warnedBy = (matches: Reviewed, key: string) =>
  matches.filter(({ warnings }) => warnings.some(warning => warning.of === key))

function warned(request: Request, product: ProductKey, match: Match): WarnedWire {
  const { world, user, params } = request
  const { phase, full } = standing(match, world.now)
  // Before the start both goals are -1, sent as text, to tell "no score yet" from 0:0. The status
  // is 0 before, 1 while the match is on and 2 once it is over.
  const goals = phase === 'before' ? [-1, -1] : full
  const warnings = warningsOf(product, match, world)
  return {
    match_id: match.id,
    serial_no: match.orderCn,
    league_name: match.league.name,
    bet_time: timeText(match.starts).slice(5, 16),
    warningCount: warnings.length,
    host_name: match.home.name,
    guest_name: match.away.name,
    host_goals: String(goals[0]),
    guest_goals: String(goals[1]),
    warning: warnings,
    warningType: warnings.map(({ type }) => type),
    match_time: timeText(match.starts),
    match_time_short: timeText(match.starts).slice(5, 16),
    match_status: phase === 'before' ? 0 : phase === 'over' ? 2 : 1,
    is_preserve: Number(collectedOf(world).has([user?.id, product, params.type, match.id].join('/'))),
  }
}

const issuesOf = ({ world }: Request) =>
  [0, 1, 2, 3].map(days => dayOf(new Date(Date.parse(world.matches.day()) - days * DAY)))

function list(request: Request, product: ProductKey): AnswerOf<typeof getWarnedMatches> {
  const { world, params } = request
  // An empty `lottery_no` also falls back to the current day, since `||` is used and not `??`.
  const found = world.matches
    .on(params.lottery_no || world.matches.day())
    .map(match => warned(request, product, match))
    .filter(({ warningCount }) => Number(warningCount) > 0)
  // The success rates come from the last three days whichever day is asked for, while `count`
  // refers to the day listed.
  const past = reviewed(product, world, 3)
  const kinds = products[product].warnings
    .map(({ type, name }) => {
      const count = found.filter(({ warningType }) => Object.values(warningType || []).includes(type)).length
      const { num, hits, rate } = recordOf(warnedOf(past, type))
      // The rate is text with a percent sign. The sort reads it back with `parseInt`, which stops
      // at the sign and ignores decimals; equal rates keep the order in which the product declares
      // its warnings.
      return { type, name, count, hit_rate: `${rate}%`, num, hit_num: hits }
    })
    .toSorted((a, b) => parseInt(b.hit_rate) - parseInt(a.hit_rate))
  // The first three kinds appear in both `top_three` and `rank1`. Fendri's six kinds leave two for
  // `rank2`, Korrin's four leave it empty.
  return { top_three: kinds.slice(0, 3), rank1: kinds.slice(0, 4), rank2: kinds.slice(4), list: found }
}

function collection(request: Request, product: ProductKey): readonly WarnedWire[] {
  const { world, user, params } = request
  // The closing slash keeps edition 1 from matching keys of edition 10, and what follows it is the
  // match id. The parts have to stand in the same order as in `collect` and `warned`.
  const start = `${[user?.id, product, params.type].join('/')}/`
  // A set keeps the order of insertion, so what was saved first comes first. Ids that the world
  // doesn't know are left out.
  return [...collectedOf(world)].flatMap(key => {
    const match = key.startsWith(start) ? world.matches.byId(key.slice(start.length)) : undefined
    return match ? [warned(request, product, match)] : []
  })
}
const collect = (product: ProductKey, isOn: boolean) => (request: Request) => {
  const { id } = needUser(request)
  // Asking with empty parameters hides the match id, so having bought just this match is not
  // enough to save it: it takes the month.
  if (!purchaseOf({ ...request, params: {} }, product).is_buy) throw refuse(NOT_BOUGHT, '请先购买')
  const key = [id, product, request.params.type, matchOf(request).id].join('/')
  // Saving twice or removing what isn't there changes nothing.
  if (isOn) collectedOf(request.world).add(key)
  else collectedOf(request.world).delete(key)
}

/** Who hasn't paid gets what everybody may see, and how the warnings have come off. */
function section(request: Request, product: ProductKey, key: string): SectionWire {
  const { analyses, open, warnings } = products[product]
  const match = matchOf(request)
  // Each analysis draws from a part of its own, so a change to one leaves the others' values
  // alone. An unknown key gives an empty record.
  const data = analyses[key]?.(match, request.world.random.part(`${product}/${key}/${match.id}`)) ?? {}
  const { num, hits, rate } = recordOf(warnedBy(reviewed(product, request.world, 7), key))
  const replay = `近7日预警${num}场，命中${hits}场，成功率${rate}%`
  // All warnings of the analysis are listed further down, and `show` tells which of them this
  // match has raised.
  const shown = warningsOf(product, match, request.world).map(({ type }) => type)
  const isHeld = purchaseOf(request, product).is_buy
  // Fields are picked by name. Without a purchase, `qushiyidong` shows `avg_99_odds` but not
  // `core_company_odds`, and an analysis without an open field gives just the replay text.
  const forAll = Object.fromEntries(Object.entries(data).filter(([name]) => open.includes(name)))
  return {
    warning_info: warnings
      .filter(warning => warning.of === key)
      .map(({ type, name }): WarningWire => ({ type, name, show: shown.includes(type) })),
    data_info: { ...(isHeld ? data : forAll), replay },
  }
}
function reading(request: Request, product: ProductKey) {
  // Without a type, or with `all`, the answer holds every section by its key; any other type gives
  // that one section directly.
  const { type = 'all' } = request.params
  const buy = purchaseOf(request, product)
  if (type !== 'all')
    return { buy, data: section(request, product, type) } satisfies AnswerOf<typeof getSection>
  const keys = Object.keys(products[product].analyses)
  const data = Object.fromEntries(keys.map(key => [key, section(request, product, key)]))
  return { buy, data } satisfies AnswerOf<typeof getSections>
}

const told = ({ match }: Reviewed[number]) => {
  // Expects a match from `reviewed`, which lets through only those that have a result.
  const [home_goals, away_goals] = finalScore(match)
  return {
    home_name: match.home.name,
    home_goals,
    away_goals,
    away_name: match.away.name,
    match_time: timeText(match.starts).slice(5, 10),
  }
}

/**
 * The newest four hits of three days. The first warning is there to take because `reviewed` drops
 * matches without any.
 */
const hits = ({ world }: Request, product: ProductKey): AnswerOf<typeof getHits> =>
  reviewed(product, world, 3)
    .filter(({ isHit }) => isHit)
    .slice(0, 4)
    .map(found => ({ warning_info: found.warnings[0], match_info: told(found) }))

const records = ({ world }: Request, product: ProductKey): AnswerOf<typeof getRecords> =>
  Object.fromEntries(
    Object.keys(products[product].analyses).map(key => {
      const { hits, rate } = recordOf(warnedBy(reviewed(product, world, 7), key))
      return [key, `近7日命中<b>${hits}</b>场，成功率<b>${rate}%</b>`]
    }),
  )

const rules = ({ world }: Request, product: ProductKey): AnswerOf<typeof getRules> => [
  {
    name: '核心预警',
    list: products[product].warnings.slice(0, 3).map(({ name, type }) => {
      // Goes back 30 days for each of the product's first three warnings. Only Korrin also lists
      // up to four of the matches found, hit or not.
      const past = warnedOf(reviewed(product, world, 30), type)
      const { num, hits } = recordOf(past)
      return {
        name,
        condition: '相关指标达到预警线时触发',
        source: '百家公司与核心公司的实时数据',
        replay: `近30日预警<b>${num}</b>场，命中<b>${hits}</b>场`,
        matchs:
          product === 'korrin'
            ? past.slice(0, 4).map(found => ({ ...told(found), warning_hit: found.isHit ? 1 : 0 }))
            : [],
      }
    }),
  },
]

const SAID = [
  '预警很准，昨天的平局就是看赔率异动抓到的。',
  '请问5小时赔率是从什么时候开始算的？',
  '希望能多一些小联赛。',
  '包月用了两个月，省了不少看盘的时间。',
]
const board = ({ world, params }: Request): AnswerOf<typeof getBoard> =>
  Array.from({ length: params.page === '1' ? 20 : 7 }, (_, at) => {
    // The experts take turns. With none at all the index is NaN and the writer undefined, hence
    // the fallbacks below.
    const writer = world.users.experts[at % world.users.experts.length]
    return {
      UserAvatar: writer?.avatar,
      UserName: writer?.name ?? '',
      AddTime: timeText(new Date(world.now.getTime() - at * 7e6)).slice(0, 16),
      MessageContent: SAID[at % SAID.length] ?? '',
      ReplyInfo: at % 4 === 1 ? { UserName: 'Zorvik团队', MessageContent: '从开赛前5小时开始计算。' } : [],
    }
  })

const operations = (product: ProductKey): Area => ({
  [`mc.data.${product}.ispay`]: request => purchaseOf(request, product),
  [`mc.data.${product}.getpaycount`]: () => (product === 'fendri' ? 3286 : 2175),
  [`/soccer/${product}/getwarning/`]: (request): AnswerOf<typeof getWarnings> =>
    warningsOf(product, matchOf(request), request.world),
  [`/soccer/${product}/getdata`]: request => reading(request, product),
  [`/soccer/${product}/getlist/`]: request => list(request, product),
  [`/soccer/${product}/preservelist/`]: request => collection(request, product),
  // Counts the same list, so it too is limited to the edition asked for.
  [`/soccer/${product}/preservecount/`]: request => collection(request, product).length,
  [`/soccer/${product}/preserve/`]: collect(product, true),
  [`/soccer/${product}/unpreserve/`]: collect(product, false),
  [`/soccer/${product}/getreplay`]: request => records(request, product),
  [`/soccer/${product}/zorvik`]: request => hits(request, product),
  [`/soccer/${product}/replaylist`]: request => rules(request, product),
})

/**
 * Later entries replace earlier ones of the same name, so keys have to differ between the
 * products. In the history list only the first value, the current day, has its name marked as
 * today.
 */
export const productAnswers: Area = {
  'mc.data.fendri.getdata': request => reading(request, 'fendri'),
  ...operations('fendri'),
  ...operations('korrin'),
  '/jingcai/common/getHistoryNo/': (request): AnswerOf<typeof getIssues> =>
    issuesOf(request).map((value, at) => ({ value, name: at ? value : `${value} 今日` })),
  'mc.data.odds.AnalyseCommentList': board,
  'mc.data.ah.AnalyseCommentList': board,
  'mc.data.odds.AnalyseCommentCount': () => 27,
  'mc.data.ah.AnalyseCommentCount': () => 27,
}
