import { number, text, type Wire } from '@/shell/requests/read'

/** What is told of a ticket that its owner shares. */
export interface Wager {
  /** "SportterySoccerMix" */
  readonly lottery: string
  readonly name: string
  /** Its owner's words before the lottery's name. */
  readonly prefix: string
  readonly matches: number
  /** "3串1" */
  readonly pass: string
  readonly bets: number
  readonly state: 'open' | 'lost' | 'won'
  /** Yuan. */
  readonly prize: number
  /** What comes back, as a multiple of the stake. */
  readonly gain: string
  /** Of the football pools: the issue, the stake, how the matches were picked and how many were hit. */
  readonly issue: string
  readonly stake: string
  readonly bankers: number
  readonly singles: number
  readonly doubles: number
  readonly hits: number
}

type Told = 'lottery_type' | 'lottery_name' | 'lottery_no' | 'content' | 'match_count' | 'pass_type'
type Counted = `wager_${'count' | 'prize' | 'money' | 'abs_count' | 'single_count' | 'double_count'}`
export function readWager(it: Wire<Told | Counted | 'huibao' | 'hit_num'>): Wager {
  // -1 stands for a ticket that isn't drawn yet.
  const prize = number(it.wager_prize) ?? -1
  return {
    lottery: text(it.lottery_type),
    name: text(it.lottery_name),
    prefix: text(it.content),
    matches: number(it.match_count) ?? 0,
    pass: text(it.pass_type).replaceAll('_', '串'),
    bets: number(it.wager_count) ?? 0,
    state: prize === -1 ? 'open' : prize ? 'won' : 'lost',
    prize,
    gain: text(it.huibao),
    issue: text(it.lottery_no),
    stake: text(it.wager_money),
    bankers: number(it.wager_abs_count) ?? 0,
    singles: number(it.wager_single_count) ?? 0,
    doubles: number(it.wager_double_count) ?? 0,
    hits: number(it.hit_num) ?? 0,
  }
}

/** What became of a shared ticket, or may still become. */
export interface WagerResult {
  label: string
  value?: string
  isLost?: boolean
}

export const isNine = ({ lottery }: Wager) => lottery === 'NineToTo'
export const isPools = (ticket: Wager) => ticket.lottery === 'ToTo' || isNine(ticket)

/** What a pools ticket has won. */
export const levelOf = ({ lottery, hits }: Wager) => (lottery === 'ToTo' && hits === 13 ? '二等奖' : '一等奖')

type Results = Readonly<Record<Wager['state'], (ticket: Wager) => WagerResult>>
const SPORTS: Results = {
  open: ({ gain }) => ({ label: '预计回报', value: `${gain}倍` }),
  lost: () => ({ label: '选单已开奖', value: '未中', isLost: true }),
  won: ({ gain }) => ({ label: '选单已中奖', value: `${gain}倍` }),
}
const POOLS: Results = {
  open: ({ name }) => ({ label: name }),
  lost: ({ name, matches, hits }) => ({ label: name, value: `${matches}中${hits}`, isLost: true }),
  won: ticket => ({ label: ticket.name, value: levelOf(ticket) }),
}
export const resultOf = (ticket: Wager) => (isPools(ticket) ? POOLS : SPORTS)[ticket.state](ticket)

/** What a shared ticket holds: a first line and a second. */
export const summaryOf = (ticket: Wager): readonly [string, string] =>
  isPools(ticket) ? poolsSummary(ticket) : sportsSummary(ticket)

const sportsSummary = ({ prefix, name, matches, pass, bets }: Wager) =>
  [prefix + name, `${matches}场比赛，${pass} ，共${bets}注`] as const

/** How the matches of a pools ticket were picked; only one of nine matches can have bankers. */
export const picksOf = (ticket: Wager): readonly string[] => [
  ...(isNine(ticket) && ticket.bankers ? [`${ticket.bankers}场设胆`] : []),
  `${ticket.singles}场单选`,
  `${ticket.doubles}场双选`,
]

function poolsSummary(ticket: Wager) {
  const { matches, issue, stake } = ticket
  const picks = [...picksOf(ticket), ...(isNine(ticket) && matches > 9 ? [`${matches}转9`] : [])]
  return [`第${issue}期 单倍投入${stake}元`, picks.join(', ')] as const
}
