import type { AttachedTicket } from '@/posts/api'
import type { ShareCard } from '@/shell/native/native'
import { appIcon } from '@/shell/native/share'
import type { Ticket } from './ticket'

/** How many times its money the ticket may win. */
const returnOf = ({ prizes, money }: Ticket) => (money > 0 ? (prizes.submitted?.most ?? 0) / money : 0)

/** The ticket as it is sent to a friend. */
export const shareCard = (ticket: Ticket): ShareCard => ({
  title: `${ticket.lotteryName}${ticket.period}期`,
  text: `最高回报[${Math.trunc(returnOf(ticket))}]倍 ${ticket.pass}`,
  url: ticket.shareUrl,
  imgUrl: appIcon(),
})

/** The ticket as it is attached to a post. */
export const postCard = (ticket: Ticket): AttachedTicket => ({
  wager_prize: ticket.outlook === 'settled' ? (ticket.prize ?? 0) : '-1.00',
  prize_return: returnOf(ticket).toFixed(2),
  lottery_type_cn: ticket.lotteryName,
  match_num: ticket.matches.length,
  pass_type_cn: ticket.pass,
  wager_count: ticket.bets,
  wager_id: ticket.sharedId,
  is_shared: ticket.isShared ? 1 : 0,
  fee: ticket.price,
  allow_buy: ticket.isOnSale ? 'yes' : 'no',
})
