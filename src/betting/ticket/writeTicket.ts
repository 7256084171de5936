import { inCodeOrder, type SportsOption } from '@/rules/options'
import type { BetPlay, Picked, TicketRules } from '../page/play'
import type { Slip } from '../slip/Slip'
import type { BetTicket } from './ticket'

const orders = (picked: readonly Picked[]) => picked.map(({ match }) => match.order).join(',')

/** Every match with its options, such as "20261222001:3,1;20261222002:0". */
export const listPicks = (
  picked: readonly Picked[],
  word: (option: SportsOption) => string,
  [within, between]: TicketRules['marks'] = [':', ';'],
) => picked.map(({ match, options }) => match.order + within + options.map(word).join(',')).join(between)

export const byCode = (picked: readonly Picked[]) =>
  picked.map(pick => ({ ...pick, options: inCodeOrder(pick.options) }))

/** The picks in the servers' words, on a ticket of `LotteryType`. */
export function writePicks({ slip, ticket }: BetPlay, picked: readonly Picked[], LotteryType: string) {
  // On a ticket of its play alone an option needs no code that tells it from those of other plays.
  const isAlone = slip.plays.some(({ type }) => type === LotteryType)
  const word = ({ code, value }: SportsOption) => (isAlone ? value : code)
  const asked = (option: SportsOption) => (isAlone && option.prizeValue) || word(option)
  const bankers = picked.filter(({ isBanker }) => isBanker)
  return {
    LotteryType,
    Matches: listPicks(picked, word, ticket.marks),
    prizeMatches: listPicks(picked, asked),
    MatchOrderStr: orders(picked),
    AbsOrder: orders(bankers),
    danNum: bankers.length,
  }
}

function typeOf({ slip, ticket }: BetPlay, picked: readonly Picked[]) {
  const [first, second] = slip.plays.filter(play => picked.some(({ plays }) => plays.includes(play)))
  return ticket.splitsByPlay && first && !second ? first.type : ticket.LotteryType
}

/** The ticket as it goes to the servers. */
export function writeTicket(play: BetPlay, slip: Slip, LotteryNo: string): BetTicket {
  const { LotteryTypeStr, singleManner, terms } = play.ticket
  const { picked, passes, bankers } = slip
  return {
    ...writePicks(play, play.ticket.inCodeOrder ? byCode(picked) : picked, typeOf(play, picked)),
    LotteryTypeStr,
    LotteryNo,
    PassType: passes.join(','),
    MultiNum: slip.multiple.value,
    Manner: (passes.includes('1_1') && singleManner) || Number(bankers.length > 0),
    bets: slip.bets,
    money: slip.money,
    ...terms?.(picked),
  }
}
