import type { Kind } from '@/posts/kinds'
import { readAuthor, type Author } from '@/readers/author'
import { number, text, type Wire, type WireOf } from '@/shell/requests/read'

/** How good somebody is: words and figures in turn, beginning with words. */
export type Praise = readonly string[]

/** One of the community's experts. */
export const readExpert = (it: WireOf<typeof readAuthor> & Wire<'repeat_buy_record' | 'hit_record'>) => ({
  ...readAuthor(it),
  /** Of ten readers in the last thirty days, how many have bought again. */
  returning: text(it.repeat_buy_record),
  /** Hits in ten matches. */
  hits: text(it.hit_record),
})
export type Expert = ReturnType<typeof readExpert>

/** What an expert recommends, as every list shows it. */
export interface Tip {
  kind: Kind
  id: string
  title: string
  league?: string
  /** What it holds. */
  note?: string
  /** How many times the stake it may return, and what that is called. */
  gain?: readonly [times: string, name: string]
  /** By this phone's clock. */
  closesAt?: number
  readers?: number
  /** In place of the readers. */
  button?: string
  /** Where several experts speak of one match: who, and how good he is. */
  author?: Author
  praise?: Praise
}

export const readNote = (
  it: Wire<'entity_id' | 'league_name' | 'home_name' | 'away_name' | 'count_buy'>,
): Tip => ({
  kind: 'match_note',
  id: text(it.entity_id),
  league: text(it.league_name),
  title: `${text(it.home_name)} vs ${text(it.away_name)}`,
  readers: number(it.count_buy) ?? 0,
})

export type NoteWire = WireOf<typeof readNote>

export const readPools = (
  it: Wire<
    | 'entity_id'
    | 'lottery_type_cn'
    | 'lottery_no'
    | 'wager_single_count'
    | 'wager_double_count'
    | 'wager_money'
  >,
): Tip => ({
  kind: 'wager',
  id: text(it.entity_id),
  title: `${text(it.lottery_type_cn)} 第${text(it.lottery_no)}期`,
  note: `${text(it.wager_single_count)}场单选 ${text(it.wager_double_count)}场双选，单倍投入${text(it.wager_money)}元`,
  button: '看单',
})

export type PoolsWire = WireOf<typeof readPools>

const readTicket = (
  it: Wire<
    'entity_id' | 'lottery_type_cn' | 'pass_type_cn' | 'last_time' | 'league_list' | 'match_seq_count'
  >,
): Tip => ({
  kind: 'wager',
  id: text(it.entity_id),
  title: `${text(it.lottery_type_cn)} ${text(it.pass_type_cn)}`,
  note: `本单包含${it.league_list ? `${text(it.league_list)}等` : ''}${text(it.match_seq_count)}场比赛`,
  closesAt: Date.now() + (number(it.last_time) ?? 0) * 1000,
})
export type TicketWire = WireOf<typeof readTicket> & Wire<'huibao' | 'count_buy'>

/** A ticket of two matches: what counts is who made it, not how much it may return. */
export const readPair = (it: TicketWire): Tip => ({ ...readTicket(it), button: '看单' })
export const readGainful =
  (name: string) =>
  (it: TicketWire): Tip => ({ ...readTicket(it), gain: [text(it.huibao), name] })
export const readCounted = (it: TicketWire): Tip => ({
  ...readGainful('预期回报')(it),
  readers: number(it.count_buy) ?? 0,
})
