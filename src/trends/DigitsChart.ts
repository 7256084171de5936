import type { LotteryCode } from '@/lotteries/lotteries'
import { publishPage } from '@/shell/pages/Page'
import { ChartPage } from './ChartPage'
import ChartScreen from './ChartScreen.vue'
import { sourceOf, sources } from './sources'

/** The chart of a lottery that draws a digit for each place. */
export class DigitsChart extends ChartPage {
  readonly pageId = 'trend_trendchart'
  override readonly visit = 'zoushitu'
  protected readonly trendType = 'pnumtrend'

  override get sum() {
    return this.bets > 0 ? `共${this.money}元` : ''
  }

  /** `isShared` says that the selection page takes over what is picked. */
  async setData(lottery: LotteryCode, isShared = false) {
    this.show()
    const drawn = this.draw(sourceOf(lottery) ?? this.source)
    this.isShared = isShared
    await drawn
  }
}

export default publishPage('TrendChartController', new DigitsChart(sources.P3), ChartScreen)
