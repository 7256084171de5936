import type { Kind } from '@/posts/kinds'
import type { Numeric } from '@/shell/requests/values'
import type { Author, NoteTip, PoolsTip, TicketTip } from './api'

/** How good somebody is: words and figures in turn, beginning with words. */
export type Praise = readonly (Numeric | undefined)[]

/** What an expert recommends, as every list shows it. */
export interface Tip {
  kind: Kind
  id: Numeric
  title: string
  league?: string
  /** What it holds. */
  note?: string
  /** How many times the stake it may return, and what that is called. */
  gain?: readonly [times: Numeric, name: string]
  /** By this phone's clock. */
  closesAt?: number
  readers?: number
  /** In place of the readers. */
  button?: string
  /** Where several experts speak of one match: who, and how good he is. */
  by?: Author
  praise?: Praise
}

export const note = ({ entity_id, league_name, home_name, away_name, count_buy }: NoteTip): Tip => ({
  kind: 'match_note',
  id: entity_id,
  league: league_name,
  title: `${home_name} vs ${away_name}`,
  readers: Number(count_buy) || 0,
})

export const pools = ({ entity_id, lottery_type_cn, lottery_no, ...ticket }: PoolsTip): Tip => ({
  kind: 'wager',
  id: entity_id,
  title: `${lottery_type_cn} 第${lottery_no}期`,
  note: `${ticket.wager_single_count}场单选 ${ticket.wager_double_count}场双选，单倍投入${ticket.wager_money}元`,
  button: '看单',
})

const ticket = ({ entity_id, lottery_type_cn, pass_type_cn, last_time }: TicketTip) => ({
  kind: 'wager' as const,
  id: entity_id,
  title: `${lottery_type_cn} ${pass_type_cn}`,
  closesAt: Date.now() + (Number(last_time) || 0) * 1000,
})
const contentOf = ({ league_list, match_seq_count }: TicketTip) =>
  `本单包含${league_list ? `${league_list}等` : ''}${match_seq_count}场比赛`

/** A ticket of two matches: what counts is who made it, not how much it may return. */
export const pairTicket = (tip: TicketTip): Tip => ({ ...ticket(tip), note: contentOf(tip), button: '看单' })
export const gainful =
  (name: string) =>
  (tip: TicketTip): Tip => ({ ...ticket(tip), note: contentOf(tip), gain: [tip.huibao, name] })
export const readTicket = (tip: TicketTip): Tip => ({
  ...gainful('预期回报')(tip),
  readers: Number(tip.count_buy) || 0,
})
