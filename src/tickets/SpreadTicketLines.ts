import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getBoardLines, getProjectLines, getSharedLines } from './api'
import SpreadTicketLinesView from './SpreadTicketLines.vue'
import type { Bet } from './ticket'

/** The single bets of a ticket whose prizes were evened out. */
export class SpreadTicketLines extends Page {
  readonly pageId = 'project_prizeyouhuadetails'
  override readonly visit = 'prizeyouhuadetails'
  readonly loading = new Loader({ busy: 'mask' })
  lines: readonly Bet[] = []
  LotteryType = ''

  private ask = () => getProjectLines('', 1)

  /** Shows the bets of a ticket, or those of one that its owner shared in a post. */
  async getData(
    id: string,
    oddsType?: number | null,
    LotteryType?: string | null,
    ownerId = '',
    isShared = false,
  ) {
    await this.begin(
      () => (isShared ? getSharedLines(id, ownerId) : getProjectLines(id, oddsType ?? 1)),
      LotteryType ?? '',
    )
  }

  /** Shows the bets of a ticket on the board of shared tickets. */
  async getDataByWager(wagerId: string, ownerId: string) {
    await this.begin(() => getBoardLines(wagerId, ownerId))
  }

  private async begin(ask: SpreadTicketLines['ask'], LotteryType = '') {
    this.resetDefault()
    this.ask = ask
    this.LotteryType = LotteryType
    this.show()
    await this.load()
  }
  async load(isPulled = false) {
    const reply = await this.loading.load(this.ask(), { busy: isPulled ? 'none' : 'mask' })
    if (reply?.ok) this.lines = reply.info
  }
}

export default publishPage('PrizeYouhuaDetailsController', new SpreadTicketLines(), SpreadTicketLinesView)
