import { is } from '@/shell/requests/values'
import type { Wager } from './entity'

/** What became of a shared ticket, or may still become. */
export interface WagerResult {
  label: string
  value?: string
  isLost?: boolean
}

export const isPools = ({ lottery_type }: Wager) => ['ToTo', 'NineToTo'].includes(lottery_type)

type State = 'open' | 'lost' | 'won'
export const stateOf = ({ wager_prize }: Wager): State => {
  if (Number(wager_prize) === -1) return 'open'
  return Number(wager_prize) === 0 ? 'lost' : 'won'
}

/** What a pools ticket has won. */
export const levelOf = ({ lottery_type, hit_num }: Wager) =>
  lottery_type === 'ToTo' && is(hit_num, 13) ? '二等奖' : '一等奖'

const SPORTS: Record<State, (ticket: Wager) => WagerResult> = {
  open: ({ huibao }) => ({ label: '预计回报', value: `${huibao}倍` }),
  lost: () => ({ label: '选单已开奖', value: '未中', isLost: true }),
  won: ({ huibao }) => ({ label: '选单已中奖', value: `${huibao}倍` }),
}
const POOLS: Record<State, (ticket: Wager) => WagerResult> = {
  open: ({ lottery_name = '' }) => ({ label: lottery_name }),
  lost: ({ lottery_name = '', match_count, hit_num }) => ({
    label: lottery_name,
    value: `${match_count}中${hit_num}`,
    isLost: true,
  }),
  won: ticket => ({ label: ticket.lottery_name ?? '', value: levelOf(ticket) }),
}
export const resultOf = (ticket: Wager) => (isPools(ticket) ? POOLS : SPORTS)[stateOf(ticket)](ticket)

/** What a shared ticket holds: a first line and a second. */
export const summaryOf = (ticket: Wager): readonly [string, string] =>
  isPools(ticket) ? poolsSummary(ticket) : sportsSummary(ticket)

const sportsSummary = ({ content = '', lottery_name = '', ...ticket }: Wager) =>
  [
    content + lottery_name,
    `${ticket.match_count}场比赛，${(ticket.pass_type ?? '').replaceAll('_', '串')} ，共${ticket.wager_count}注`,
  ] as const

/** How the matches of a pools ticket were picked; only one of nine matches can have bankers. */
export function picksOf({ lottery_type, wager_abs_count, ...ticket }: Wager): readonly string[] {
  const hasBankers = lottery_type === 'NineToTo' && Number(wager_abs_count)
  return [
    ...(hasBankers ? [`${wager_abs_count}场设胆`] : []),
    `${ticket.wager_single_count}场单选`,
    `${ticket.wager_double_count}场双选`,
  ]
}

function poolsSummary(ticket: Wager) {
  const { lottery_type, match_count, lottery_no, wager_money } = ticket
  const isLarge = lottery_type === 'NineToTo' && Number(match_count) > 9
  const picks = [...picksOf(ticket), ...(isLarge ? [`${match_count}转9`] : [])]
  return [`第${lottery_no}期 单倍投入${wager_money}元`, picks.join(', ')] as const
}
