import type { AttachedTicket } from '@/posts/api'
import type { ShareCard } from '@/shell/native/native'
import { appIcon } from '@/shell/native/share'
import { is } from '@/shell/requests/values'
import type { SportsPrize, TicketRecord } from './record'

/** How many times its money the ticket may win. */
function returnOf({ processPrizeTest, money }: TicketRecord): number {
  const { MaxBouns }: SportsPrize = processPrizeTest ?? {}
  return Number(MaxBouns) / Number(money) || 0
}

/** The ticket as it is sent to a friend. */
export const shareCard = (ticket: TicketRecord): ShareCard => ({
  title: `${ticket.LotteryTypeCN}${ticket.lotteryNo}期`,
  text: `最高回报[${Math.trunc(returnOf(ticket))}]倍 ${ticket.subType ?? ''}`,
  url: ticket.ShareUrl ?? '',
  imgUrl: appIcon(),
})

/** The ticket as it is attached to a post. */
export const postCard = (ticket: TicketRecord): AttachedTicket => ({
  wager_prize: is(ticket.showTest, 2) ? (ticket.prize ?? 0) : '-1.00',
  prize_return: returnOf(ticket).toFixed(2),
  lottery_type_cn: ticket.LotteryTypeCN,
  match_num: ticket.wager?.length ?? 0,
  pass_type_cn: ticket.subType,
  wager_count: ticket.WagerCount,
  wager_id: ticket.db_wager_id ?? '',
  is_shared: ticket.wager_share,
  fee: ticket.wager_fee,
  allow_buy: ticket.GoodsStat === 'on' ? 'yes' : 'no',
})
