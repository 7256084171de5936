import type { AttachedTicket } from '@/posts/compose/api'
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
  id: ticket.sharedId,
  lottery: ticket.lotteryName,
  matches: String(ticket.matches.length),
  pass: ticket.pass,
  bets: String(ticket.bets ?? ''),
  state: ticket.outlook !== 'settled' ? 'open' : ticket.prize ? 'won' : 'lost',
  gain: returnOf(ticket).toFixed(2),
  isShared: ticket.isShared,
  fee: ticket.price ? String(ticket.price) : '',
  isOnSale: ticket.isOnSale,
})
