import { readDiscount } from '@/readers/price'
import {
  flag,
  list,
  number,
  one,
  text,
  type Many,
  type Maybe,
  type Raw,
  type Wire,
  type WireOf,
} from '@/shell/requests/read'
import { askMethod, askPath, nothing, user, type Params } from '@/shell/requests/request'
import { readListed, type Offer } from '../api'
import type { PaymentRequest } from '@/wallet/payment/payment'
import type { Edition } from '../catalogue'
import type { Shelf } from '../Kept'
import type { Right, Till } from '../License'
import type { Analysis, OddsKey, OddsProduct, Warning } from './product'

/** Asks one of the products, as the user who is logged in. */
const ask = <W, T>(product: OddsKey, operation: string, params: Params, read: (info: W) => T) =>
  askPath(`/soccer/${product}/${operation}`, { ...params, ...user() }, read)

// ---- what the user holds, and what it costs ----

type Sale = Maybe<Parameters<typeof readDiscount>[0] & Wire<'discount_price'>>
export type PurchaseWire = Wire<'is_buy' | 'type' | 'end_day' | 'month_price' | 'match_price' | 'time'> & {
  month_discount?: Sale
  match_discount?: Sale
}
/** `matchId` is the match that can be bought, too. */
function readPurchase(it: PurchaseWire, { key, name }: OddsProduct, matchId: string): Right {
  const type = text(it.type)
  const offer = (unit: string, order: PaymentRequest, sale: Sale): Offer | undefined => {
    const discount = one(sale, readDiscount)
    const lowered = discount && one(sale, ({ discount_price }) => number(discount_price))
    const price = lowered ?? number(order.money)
    return price === undefined
      ? undefined
      : {
          unit,
          isMonthly: order === month,
          price,
          discount,
          order: { ...order, spType: key, lowered },
        }
  }
  const match = { id: matchId, type: `${name}_Match`, money: text(it.match_price) }
  const month = { id: 'month', type: `${name}_Month`, money: text(it.month_price) }
  return {
    isHeld: flag(it.is_buy),
    days: number(it.end_day),
    isMonthly: type ? type === `${name}_Month` : undefined,
    offers: [
      matchId ? offer('场', match, it.match_discount) : undefined,
      offer('月', month, it.month_discount),
    ].flatMap(found => found ?? []),
  }
}
/** Whether he holds that very match is told only where it is asked for. */
export const getPurchase = (product: OddsProduct, matchId: string, asksForMatch = matchId !== '') =>
  askMethod(
    `mc.data.${product.key}.ispay`,
    { ...(asksForMatch && { MatchID: matchId }), ...user() },
    (info: PurchaseWire) => readPurchase(info, product, matchId),
  )
/** How many users have the product now. */
const getBuyers = (product: OddsKey) =>
  askMethod(`mc.data.${product}.getpaycount`, {}, (info: Raw) => ({ buyers: number(info) || 1 }))

/** Sells the product by the month and, where one is named, for a match. */
export const tillOf = (product: OddsProduct, matchId = ''): Till => ({
  getRight: () => getPurchase(product, matchId),
  getStock: () => getBuyers(product.key),
})

// ---- the analyses of a match ----

/** Marks what says more only to those who have paid. */
const LOCKED = 'dp-mi'
export type WarningWire = Wire<'type' | 'name' | 'class' | 'show'>
const readWarning = (it: WarningWire): Warning => ({
  type: text(it.type),
  name: text(it.name),
  isLocked: it.class === LOCKED,
  isRaised: flag(it.show),
})

export type SectionWire = { warning_info?: Many<WarningWire>; data_info?: Maybe<Wire<'replay'> & object> }
function readSection(it: SectionWire, analysis: Analysis) {
  const warnings = list(it.warning_info, readWarning)
  const raised = warnings.flatMap(({ type, isRaised }) => (isRaised ? type : []))
  return {
    warnings,
    /** How its warnings have come off lately. */
    record: one(it.data_info, ({ replay }) => text(replay)) ?? '',
    found: one(it.data_info, found => analysis.read(found, raised)),
  }
}
/** What an analysis has found out, and what it warns of. */
export type Section = ReturnType<typeof readSection>

interface ReadingWire<Data> {
  buy?: Maybe<PurchaseWire>
  data?: Maybe<Data>
}
const readReading = <Data extends object, T>(
  { buy, data }: ReadingWire<Data>,
  product: OddsProduct,
  matchId: string,
  read: (data: Data) => T,
) => ({
  right: one(buy, it => readPurchase(it, product, matchId)),
  /** The servers' clock, in seconds. */
  time: one(buy, ({ time }) => number(time)),
  found: one(data, read),
})

export const getWarnings = (product: OddsKey, match_id: string) =>
  ask(product, 'getwarning/', { match_id }, (info: Many<WarningWire>) =>
    list(info, it => ({ ...readWarning(it), isRaised: true })),
  )
const sectionReader =
  (product: OddsProduct, matchId: string, analysis: Analysis) => (info: ReadingWire<SectionWire>) =>
    readReading(info, product, matchId, it => readSection(it, analysis))
export const getSection = (product: OddsProduct, match_id: string, analysis: Analysis) =>
  ask(product.key, 'getdata', { match_id, type: analysis.key }, sectionReader(product, match_id, analysis))
/** The trend once more, on the product's own page on the match. */
export const getTrend = (product: OddsProduct, MatchID: string) =>
  askMethod(
    `mc.data.${product.key}.getdata`,
    { MatchID, type: product.first.key, ...user() },
    sectionReader(product, MatchID, product.first),
  )
/** Those of all analyses, in the product's order. */
export const getSections = (product: OddsProduct, match_id: string) =>
  ask(
    product.key,
    'getdata',
    { match_id, type: 'all' },
    (info: ReadingWire<Readonly<Partial<Record<string, Maybe<SectionWire>>>>>) =>
      readReading(info, product, match_id, data =>
        product.analyses.map(analysis => one(data[analysis.key], it => readSection(it, analysis))),
      ),
  )

// ---- matches with warnings ----

/** Days and pools periods; the first is the present one. */
export const getIssues = (type: Edition) =>
  askPath('/jingcai/common/getHistoryNo/', { type }, (info: Many<Wire<'value' | 'name'>>) =>
    list(info, it => ({ value: text(it.value), text: text(it.name) })),
  )

const readKind = (it: Wire<'type' | 'name' | 'class' | 'count' | 'hit_rate' | 'num' | 'hit_num'>) => ({
  type: text(it.type),
  name: text(it.name),
  isLocked: it.class === LOCKED,
  /** How many matches have it. */
  count: text(it.count),
  /** How it has come off in the last three days. */
  rate: text(it.hit_rate),
  record: `${text(it.num)}场命中${text(it.hit_num)}场`,
})
/** A kind of warning that can be looked for. */
export type WarningKind = ReturnType<typeof readKind>

export type WarnedWire = Parameters<typeof readListed>[0] &
  Wire<'warningCount' | 'match_time' | 'match_status' | 'match_time_short'> & {
    warning?: Many<WarningWire>
    warningType?: Many<Raw>
  }
const readWarned = (it: WarnedWire) => ({
  ...readListed(it),
  league: text(it.league_name),
  /** "2026-12-22 23:30:00" and, as it is shown, "12-22 23:30" */
  startTime: text(it.match_time),
  shortTime: text(it.match_time_short),
  hasBegun: (number(it.match_status) ?? 0) !== 0,
  isOver: number(it.match_status) === 2,
  warnings: list(it.warning, readWarning),
  count: number(it.warningCount) ?? 0,
  /** The kinds of all its warnings. */
  kinds: list(it.warningType, text),
})
export type WarnedMatch = ReturnType<typeof readWarned>

type Kinds = Many<WireOf<typeof readKind>>
const readWarnedMatches = (info: {
  top_three?: Kinds
  rank1?: Kinds
  rank2?: Kinds
  list?: Many<WarnedWire>
}) => ({
  matches: list(info.list, readWarned),
  leading: list(info.top_three, readKind),
  /** By their success, the others after them. */
  ranked: list(info.rank1, readKind),
  others: list(info.rank2, readKind),
})
export type WarnedMatches = ReturnType<typeof readWarnedMatches>
export const getWarnedMatches = (product: OddsKey, type: Edition, lottery_no: string) =>
  ask(product, 'getlist/', { type, lottery_no }, readWarnedMatches)

export const shelfOf = (product: OddsKey, type: Edition): Shelf<WarnedMatch> => ({
  getMatches: () =>
    ask(product, 'preservelist/', { type }, (info: Many<WarnedWire>) => list(info, readWarned)),
  getCount: () => ask(product, 'preservecount/', { type }, (info: Raw) => number(info) ?? 0),
  keep: (match_id, isOn) => ask(product, isOn ? 'preserve/' : 'unpreserve/', { match_id, type }, nothing),
})

// ---- what is told of the product ----

/** By the analysis: how its warnings have come off. Markup. */
export const getRecords = (product: OddsKey) =>
  ask(product, 'getreplay', {}, (info: Readonly<Partial<Record<string, Raw>>>) =>
    Object.fromEntries(Object.entries(info).map(([key, record]) => [key, text(record)])),
  )

type Score = Wire<'home_name' | 'home_goals' | 'away_goals' | 'away_name'>
/** "罗马 3-0 那不勒斯" */
const readScore = (it: Score) =>
  `${text(it.home_name)} ${text(it.home_goals)}-${text(it.away_goals)} ${text(it.away_name)}`

const readHit = (it: { warning_info?: Maybe<WarningWire>; match_info?: Maybe<Score> }) => ({
  warnings: [one(it.warning_info, readWarning)].flatMap(warning => warning ?? []),
  match: one(it.match_info, readScore) ?? '',
})
/** A match on which a warning was right lately. */
export type Hit = ReturnType<typeof readHit>
export const getHits = (product: OddsKey) =>
  ask(product, 'zorvik', {}, (info: Many<WireOf<typeof readHit>>) => list(info, readHit))

type ReviewedWire = Score & { match_time?: Raw; warning_hit?: unknown }
const readReviewed = (it: ReviewedWire) => ({
  time: text(it.match_time),
  match: readScore(it),
  /** Only these numbers say whether the warning was right. */
  mark: it.warning_hit === 1 ? '中' : it.warning_hit === 0 ? '黑' : '',
})
export type ReviewedMatch = ReturnType<typeof readReviewed>
const readRule = (
  it: WarningWire & Wire<'condition' | 'source' | 'replay'> & { matchs?: Many<ReviewedWire> },
) => ({
  warning: readWarning(it),
  condition: text(it.condition),
  source: text(it.source),
  /** Markup. */
  review: text(it.replay),
  matches: list(it.matchs, readReviewed),
})
const readGroup = (it: { name?: Raw; list?: Many<WireOf<typeof readRule>> }) => ({
  name: text(it.name),
  rules: list(it.list, readRule),
})
export type RuleGroup = ReturnType<typeof readGroup>
export const getRules = (product: OddsKey) =>
  ask(product, 'replaylist', {}, (info: Many<WireOf<typeof readGroup>>) => list(info, readGroup))

// ---- what users say of it ----

const readMessage = (
  it: Wire<'UserAvatar' | 'UserName' | 'AddTime' | 'MessageContent'> & {
    ReplyInfo?: Maybe<Wire<'UserName' | 'MessageContent'>>
  },
) => ({
  picture: text(it.UserAvatar),
  name: text(it.UserName),
  time: text(it.AddTime),
  text: text(it.MessageContent),
  answer: one(it.ReplyInfo, reply => ({ name: text(reply.UserName), text: text(reply.MessageContent) })),
})
export type BoardMessage = ReturnType<typeof readMessage>
export const BOARD_PAGE = 20
export const getBoard = (board: OddsProduct['board'], page: number) =>
  askMethod(
    `mc.data.${board}.AnalyseCommentList`,
    { page, limit: BOARD_PAGE },
    (info: Many<WireOf<typeof readMessage>>) => list(info, readMessage),
  )
export const getBoardCount = (board: OddsProduct['board']) =>
  askMethod(`mc.data.${board}.AnalyseCommentCount`, {}, (info: Raw) => number(info) ?? 0)
