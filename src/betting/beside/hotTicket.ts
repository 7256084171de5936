import { lotteryOf } from '@/lotteries/lotteries'
import { readWager, resultOf as poolsResult, summaryOf as poolsFacts, type WagerResult } from '@/posts/wager'
import type { HotTicket } from '../basketball/api'

const isPools = ({ lottery_type }: HotTicket) => lotteryOf(lottery_type)?.group === 'pools'
/** The matches that a ticket of the pools has to get right. */
const poolSize = ({ lottery_type }: HotTicket) => (lottery_type === 'NineToTo' ? 9 : 14)

/** What speaks for the owner of a ticket. */
export const authorNote = (ticket: HotTicket) =>
  isPools(ticket)
    ? `平均${poolSize(ticket)}中${ticket.zhanji_num}，单选命中率${ticket.zhanji_single}%，双选命中率${ticket.zhanji_double}%`
    : `做单成绩超过${ticket.rank_percent}%的Tomvi`

/** What the ticket holds, in two lines. */
export function factsOf(ticket: HotTicket): readonly [string, string] {
  if (isPools(ticket)) return poolsFacts(readWager(ticket))
  const { lottery_name = '', match_count, pass_type = '', wager_count } = ticket
  return [lottery_name, `${match_count}场比赛，${pass_type.replaceAll('_', '串')}过关，共${wager_count}注`]
}

/** What it has won, or may win. */
export function resultOf(ticket: HotTicket): WagerResult {
  if (isPools(ticket)) return poolsResult(readWager({ ...ticket, match_count: poolSize(ticket) }))
  const prize = Number(ticket.wager_prize)
  if (prize === 0) return { label: '', value: '未中奖', isLost: true }
  return { label: prize === -1 ? '预计回报' : '已中奖', value: `${ticket.huibao}倍` }
}
