import { buyHeldTicket, holdTicket, saveProject } from '../ticket/api'
import type { Desk } from '../ticket/makeProject'
import type { BetMatch } from '../page/match'
import type { Picked, Play } from '../page/play'
import { isSameTicket, upTo50000, type Limit, type BetTicket } from '../ticket/ticket'
import { NWDL, WDL } from '../football/football'

/** Every pick is a bet of its own. */
export const PLAYS: readonly Play[] = [NWDL, WDL].map(play => ({ ...play, most: 1 }))

export const isOfficial = ({ single }: BetMatch) => single?.isOfficial ?? false

/** The plays that a match can be bet in. */
export const playsOf = (match: BetMatch) => PLAYS.filter(({ type }) => match.plays[type])

// ---- the ticket ----

const hasOfficial = (picked: readonly Picked[]) => picked.some(({ match }) => isOfficial(match))

const PAIRS = '1'
export const terms = (picked: readonly Picked[]): Partial<BetTicket> =>
  hasOfficial(picked) ? { Manner: '201', LotteryTool: '' } : { Manner: '6', LotteryTool: PAIRS }

const LEAST = 5
const refusal = '最小5倍，最大金额不超过10万'

/** The multiple of a pairing ticket is spread over several bets. */
export const multiple = (picked: () => readonly Picked[]) => ({
  start: LEAST,
  get min() {
    return hasOfficial(picked()) ? 0 : LEAST
  },
  emptied: LEAST,
  max: upTo50000.max,
  refusal,
})
export const limits: readonly Limit[] = [
  [ticket => ticket.bets < 1, '请至少选1场'],
  [({ MultiNum, LotteryTool }) => LotteryTool === PAIRS && MultiNum < LEAST, refusal],
  [ticket => ticket.money > 100000, '方案金额不能超过10万'],
]

/** The servers are told with every step how the ticket is made. */
export const desk: Desk<BetTicket> = {
  isSame: isSameTicket,
  save: ticket => saveProject(ticket, { LotteryTool: ticket.LotteryTool }),
  hold: ticket => holdTicket(ticket, { LotteryTool: ticket.LotteryTool, Manner: ticket.Manner }),
  buy: (WagerID, ticket) => buyHeldTicket(WagerID, ticket, { LotteryTool: ticket.LotteryTool }),
}
