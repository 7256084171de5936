import { yuan } from '@/rules/money'
import { shortTime } from '@/shell/requests/times'
import type { Ticket, TicketMatch } from '../ticket'

/** The lottery's name, and what stands beside it. */
export type Heading = readonly [name: string, text: string]

/** How the sports tickets of a lottery are drawn. */
export interface Layout {
  heading: (ticket: Ticket) => Heading
  /** In the order in which they are drawn. */
  plays: readonly string[]
  /** What a match is called within its day or issue. */
  order: (match: TicketMatch) => string
  /** The play whose result tells that a match was postponed; any of them in basketball. */
  postponed?: string
  /** Win and loss are named after the teams. */
  namesInOptions?: boolean
  /** Knows the odds of two moments, and the result's odds play by play. */
  comparesOdds?: boolean
  /** What stands between the results at half and full time; a dash if not given. */
  joint?: string
  /** A match leads nowhere. */
  isInert?: boolean
  /** The ticket can be taken into a post. */
  canPush?: boolean
  /** The servers may put a note in place of the matches. */
  hasNote?: boolean
  /** A betting model may keep its matches to itself. */
  hasModels?: boolean
  /** The matches aren't listed. */
  isClosed: (ticket: Ticket) => boolean
}

const isUploaded = (ticket: Ticket) => ticket.isUploaded && !ticket.hasFile
const withinDay = ({ day }: TicketMatch) => day.slice(2)

const named =
  (name?: string): Layout['heading'] =>
  ({ lotteryName, pass, matches }) => [name ?? lotteryName, `${matches.length}场  ${pass}`]
const ofIssue =
  (name: string, count: (size: number) => string): Layout['heading'] =>
  ({ period, matches }) => [`${name}  第${period}期`, count(matches.length)]
/** In place of its heading, for a ticket that is for sale. */
export const offerOf = ({ period, deadline, unitMoney }: Ticket): Heading => [
  `单倍投入${yuan(unitMoney)}元`,
  `第${period}期停售时间：${shortTime(deadline)}`,
]

const base = {
  heading: named(),
  order: ({ day }: TicketMatch) => day,
  postponed: 'WDL',
  isClosed: isUploaded,
} satisfies Partial<Layout>

const football: Layout = {
  ...base,
  heading: named('竞彩足球'),
  plays: ['NWDL', 'WDL', 'Score', 'TotalGoals', 'HalfFull'],
  comparesOdds: true,
  canPush: true,
  hasNote: true,
  hasModels: true,
}
const score: Layout = { ...base, plays: ['Score'], order: ({ order }) => order, hasNote: true }
const goals: Layout = { ...base, plays: ['TotalGoals'], order: withinDay, postponed: 'TotalGoals' }
const basketball: Layout = {
  ...base,
  heading: named('竞彩篮球'),
  plays: ['SportteryHWL', 'SportteryBS', 'SportteryWL', 'SportteryWS'],
  postponed: undefined,
  comparesOdds: true,
  isClosed: () => false,
}
const beijing: Layout = { ...base, heading: named('单场胜平负'), plays: ['WDL'], namesInOptions: true }
const pools: Layout = {
  ...base,
  heading: ofIssue('足球14场', () => '14场'),
  plays: ['NWDL'],
  order: ({ order }) => order,
  namesInOptions: true,
  isClosed: ticket => isUploaded(ticket) || ticket.method === 'Random',
}

export const layouts: Readonly<Partial<Record<string, Layout>>> = {
  SportteryNWDL: football,
  SportteryWDL: football,
  SportterySoccerMix: {
    ...football,
    isClosed: ticket => isUploaded(ticket) || ticket.tool === 'either',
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
    order: match => `${withinDay(match)}-${match.sportName}`,
    postponed: 'WL',
    isInert: true,
  },
  ToTo: pools,
  NineToTo: {
    ...pools,
    heading: ofIssue('足球任选9', size => (size > 9 ? `${size}场转9` : '9场')),
    isClosed: ticket => pools.isClosed(ticket) || ticket.method === 'Wheels',
  },
}

/** What the picks of a sports ticket are headed with, even where they aren't shown. */
export const headingOf = (ticket: Ticket): Heading => (layouts[ticket.lottery]?.heading ?? named())(ticket)
