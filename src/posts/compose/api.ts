import { askMethod, user } from '@/shell/requests/request'
import { list, number, text, type Many, type Wire, type WireOf } from '@/shell/requests/read'

/** A ticket as it goes with a post. */
export interface AttachedTicket {
  readonly id: string
  readonly lottery: string
  readonly matches: string
  readonly pass: string
  readonly bets: string
  readonly state: 'open' | 'lost' | 'won'
  /** What comes back, as a multiple of the stake. */
  readonly gain: string
  /** It has been shared before, and what its readers pay stays. */
  readonly isShared: boolean
  /** Yuan; empty for a free one. */
  readonly fee: string
  /** It can still be bought. */
  readonly isOnSale: boolean
}
type Attached = `wager_${'id' | 'prize' | 'count'}` | `${'lottery_type' | 'pass_type'}_cn` | 'match_num'
export function readAttached(
  it: Wire<Attached | 'prize_return' | 'is_shared' | 'fee' | 'allow_buy'>,
): AttachedTicket {
  // -1 stands for a ticket that isn't drawn yet.
  const prize = number(it.wager_prize) ?? -1
  return {
    id: text(it.wager_id),
    lottery: text(it.lottery_type_cn),
    matches: text(it.match_num),
    pass: text(it.pass_type_cn),
    bets: text(it.wager_count),
    state: prize === -1 ? 'open' : prize ? 'won' : 'lost',
    gain: text(it.prize_return),
    isShared: number(it.is_shared) === 1,
    fee: number(it.fee) ? text(it.fee) : '',
    isOnSale: it.allow_buy !== 'no',
  }
}

const readOwn = (it: WireOf<typeof readAttached> & Wire<'create_time' | 'status_cn' | 'wager_money'>) => ({
  ...readAttached(it),
  time: text(it.create_time),
  status: text(it.status_cn),
  money: text(it.wager_money),
})
export type OwnTicket = ReturnType<typeof readOwn>
export const getOwnTickets = () =>
  askMethod('mc.wager.wager.mywager', user(), (it: Many<WireOf<typeof readOwn>>) => list(it, readOwn))
