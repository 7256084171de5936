import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import type { Reply } from '@/shell/requests/request'
import { getBoardLines, getProjectLines, getSharedLines } from './api'
import SpreadTicketLinesView from './SpreadTicketLines.vue'
import type { Bet } from './ticket'

/** The single bets of a ticket whose prizes were evened out. */
export class SpreadTicketLines extends Page {
  readonly pageId = 'project_prizeyouhuadetails'
  override readonly visit = 'prizeyouhuadetails'
  override readonly isPersonal = true
  readonly loading = new Loader({ busy: 'mask' })
  lines: readonly Bet[] = []
  LotteryType = ''

  /** Shows the bets of a ticket, or those of one that its owner shared in a post. */
  async getData(
    id: string,
    oddsType?: number | null,
    LotteryType?: string | null,
    ownerId = '',
    isShared = false,
  ) {
    this.LotteryType = LotteryType ?? ''
    await this.load(isShared ? getSharedLines(id, ownerId) : getProjectLines(id, oddsType ?? 1))
  }

  /** Shows the bets of a ticket on the board of shared tickets. */
  async getDataByWager(wagerId: string, ownerId: string) {
    this.LotteryType = ''
    await this.load(getBoardLines(wagerId, ownerId))
  }

  private async load(request: Promise<Reply<readonly Bet[]>>) {
    this.show()
    this.lines = []
    const reply = await this.loading.load(request)
    if (reply?.ok) this.lines = reply.info
  }
}

export default publishPage('PrizeYouhuaDetailsController', new SpreadTicketLines(), SpreadTicketLinesView)
