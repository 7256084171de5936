import { shortTime } from '@/shell/requests/times'
import { is } from '@/shell/requests/values'
import { hasFile, type MatchEntry, type TicketRecord } from '../record'

/** How the sports tickets of a lottery are drawn. */
export interface Layout {
  /** How many matches it has. */
  size: (ticket: TicketRecord) => number
  /** The lottery's name, and what stands beside it. */
  heading: (ticket: TicketRecord, size: number) => readonly [name: string, text: string]
  /** In the order in which they are drawn. */
  plays: readonly string[]
  /** What a match is called within its day or issue. */
  order: (match: MatchEntry) => string
  /** The play whose result tells that a match was postponed; any of them in basketball. */
  postponed?: string
  /** The away side comes first, and a match leads to the basketball pages. */
  isBasket?: boolean
  /** Win and loss are named after the teams. */
  namesInOptions?: boolean
  /** Knows the odds of two moments, and the result's odds play by play. */
  comparesOdds?: boolean
  /** A match leads nowhere. */
  isInert?: boolean
  /** The ticket can be taken into a post. */
  canPush?: boolean
  /** The ticket's own page may show `mc_open_str` in place of the matches. */
  canBeHidden?: boolean
  /** A betting model may keep its matches to itself. */
  hasModels?: boolean
  /** The matches aren't listed. */
  isClosed: (ticket: TicketRecord) => boolean
}

const isUploaded = (ticket: TicketRecord) => ticket.Method === 'SingleUpload' && !hasFile(ticket)
const number = ({ MatchOrder }: MatchEntry) => String(MatchOrder)
const withinDay = ({ MatchOrderCn = '' }: MatchEntry) => MatchOrderCn.slice(2)

const named =
  (name?: string): Layout['heading'] =>
  ({ LotteryTypeCN = '', subType = '' }, size) => [name ?? LotteryTypeCN, `${size}场  ${subType}`]

/** A ticket on offer tells its price and until when it can be bought. */
const ofIssue =
  (name: string, count: (size: number) => string): Layout['heading'] =>
  ({ lotteryNo, EndTime, wager_money, _newTitle }, size) =>
    _newTitle
      ? [`单倍投入${wager_money}元`, `第${lotteryNo}期停售时间：${shortTime(EndTime)}`]
      : [`${name}  第${lotteryNo}期`, count(size)]

const base = {
  size: ({ wager = [] }) => wager.length,
  heading: named(),
  order: ({ MatchOrderCn = '' }) => MatchOrderCn,
  postponed: 'WDL',
  isClosed: isUploaded,
} satisfies Partial<Layout>

const football: Layout = {
  ...base,
  heading: named('竞彩足球'),
  plays: ['NWDL', 'WDL', 'Score', 'TotalGoals', 'HalfFull'],
  comparesOdds: true,
  canPush: true,
  canBeHidden: true,
  hasModels: true,
}
const score: Layout = { ...base, plays: ['Score'], order: number, canBeHidden: true }
const goals: Layout = { ...base, plays: ['TotalGoals'], order: withinDay, postponed: 'TotalGoals' }
const basketball: Layout = {
  ...base,
  heading: named('竞彩篮球'),
  plays: ['SportteryHWL', 'SportteryBS', 'SportteryWL', 'SportteryWS'],
  postponed: undefined,
  isBasket: true,
  comparesOdds: true,
  isClosed: () => false,
}
const beijing: Layout = {
  ...base,
  heading: named('单场胜平负'),
  size: ({ changci }) => Number(changci) || 0,
  plays: ['WDL'],
  namesInOptions: true,
}
const pools: Layout = {
  ...base,
  heading: ofIssue('足球14场', () => '14场'),
  plays: ['NWDL'],
  order: number,
  namesInOptions: true,
  isClosed: ticket => isUploaded(ticket) || ticket.Method === 'Random',
}

export const layouts: Readonly<Partial<Record<string, Layout>>> = {
  SportteryNWDL: football,
  SportteryWDL: football,
  SportterySoccerMix: {
    ...football,
    isClosed: ticket => isUploaded(ticket) || is(ticket.Sportterytools, 3),
  },
  SportteryScore: { ...score, canPush: true },
  Score: score,
  SportteryTotalGoals: { ...goals, canPush: true },
  TotalGoals: goals,
  SportteryHalfFull: { ...goals, plays: ['HalfFull'], canPush: true },
  SportteryBasketMix: basketball,
  SportteryHWL: basketball,
  SportteryBS: basketball,
  WDL: beijing,
  WL: {
    ...beijing,
    heading: named('单场胜负过关'),
    plays: ['WL'],
    order: match => `${withinDay(match)}-${match.sportCn ?? ''}`,
    postponed: 'WL',
    isInert: true,
  },
  ToTo: pools,
  NineToTo: {
    ...pools,
    heading: ofIssue('足球任选9', size => (size > 9 ? `${size}场转9` : '9场')),
    isClosed: ticket => pools.isClosed(ticket) || ticket.Method === 'Wheels',
  },
}
