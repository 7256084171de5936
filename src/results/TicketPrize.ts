/*
 * Asks what one past ticket won and holds the reply for the view. The ticket is kept by getData,
 * so load can be called again for the same one.
 */
import { getNameByType } from '@/lotteries/lotteries'
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getPrize, type PastTicket, type Winnings } from './api'
import TicketPrizeView from './TicketPrize.vue'

/** What a ticket won in a past draw. */
export class TicketPrize extends Page {
  readonly pageId = 'prize_prizeresult'
  override readonly isPersonal = false
  readonly loader = new Loader({ busy: 'mask' })
  private ticket: PastTicket | undefined
  winnings: Winnings | undefined

  get title() {
    return `${getNameByType(this.ticket?.LotteryType ?? '')}奖金计算结果`
  }
  get hasWon() {
    // Also false while no winnings are there, so this alone doesn't tell a loss from a reply still
    // awaited.
    return (this.winnings?.prize ?? 0) > 0
  }

  async getData(ticket: PastTicket) {
    this.resetDefault()
    this.show()
    this.ticket = ticket
    await this.load()
  }

  async load() {
    if (!this.ticket) return
    const reply = await this.loader.load(getPrize(this.ticket))
    // A failed reply leaves the winnings as they were.
    if (reply?.ok) this.winnings = reply.info
  }
}

export default publishPage('PrizeResultController', new TicketPrize(), TicketPrizeView)
