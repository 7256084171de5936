import { hasFile, is, type MatchEntry, type TicketRecord } from './record'

/** How the sports tickets of a lottery are drawn. */
export interface Layout {
  /** Stands in the heading; the ticket's own name for the lottery otherwise. */
  name?: string
  /** The heading tells the issue. */
  hasIssue?: boolean
  /** How many matches it has. */
  size: (ticket: TicketRecord) => number
  count: (size: number, ticket: TicketRecord) => string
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

const base = {
  size: ({ wager = [] }) => wager.length,
  count: (size, { subType = '' }) => `${size}场  ${subType}`,
  order: ({ MatchOrderCn = '' }) => MatchOrderCn,
  postponed: 'WDL',
  isClosed: isUploaded,
} satisfies Partial<Layout>

const football: Layout = {
  ...base,
  name: '竞彩足球',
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
  name: '竞彩篮球',
  plays: ['SportteryHWL', 'SportteryBS', 'SportteryWL', 'SportteryWS'],
  postponed: undefined,
  isBasket: true,
  comparesOdds: true,
  isClosed: () => false,
}
const beijing: Layout = {
  ...base,
  name: '单场胜平负',
  size: ({ changci }) => Number(changci) || 0,
  plays: ['WDL'],
  namesInOptions: true,
}
const pools: Layout = {
  ...base,
  name: '足球14场',
  count: () => '14场',
  hasIssue: true,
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
    name: '单场胜负过关',
    plays: ['WL'],
    order: match => `${withinDay(match)}-${match.sportCn ?? ''}`,
    postponed: 'WL',
    isInert: true,
  },
  ToTo: pools,
  NineToTo: {
    ...pools,
    name: '足球任选9',
    count: size => (size > 9 ? `${size}场转9` : '9场'),
    isClosed: ticket => pools.isClosed(ticket) || ticket.Method === 'Wheels',
  },
}
