import type { Choice } from '@/numbers/confirm/CheckoutPage'
import type { Zone } from '@/numbers/play'
import { hasBankers } from '@/numbers/ticket'
import { agrees } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import type { Drums } from '@/lotteries/lotteries'
import { ChartPage } from './ChartPage'
import DrumsChartView from './DrumsChart.vue'
import { sources } from './sources'
import { turnToExperts, type Card } from './siblings'

/** The chart of a lottery that draws its balls from two drums. */
export class DrumsChart extends ChartPage {
  readonly pageId = 'trend_killnummain'
  protected readonly trendType = 'trend'
  protected override isShared = true
  /** The drum in sight. */
  tab = 0

  get drums(): Drums {
    return this.source === sources.SuperLotto ? 'SuperLotto' : 'SSQ'
  }
  override get sum() {
    const [red = 0, blue = 0] = this.selectedNumArr.map(numbers => numbers.length)
    const [leastRed, leastBlue] = this.play.least
    return this.bets > 0
      ? `${red}红球${blue}蓝球，共${this.money}元`
      : `至少选${leastRed}红球${leastBlue}蓝球`
  }

  /** Comes to the front, with `loads` on the chart of a lottery or on who rules out its numbers. */
  override show(loads = false, lottery = this.drums, card: Card = 'trendchart') {
    super.show()
    if (!loads) return
    if (card === 'trendchart') void this.draw(sources[lottery])
    else void turnToExperts(this, lottery, card)
  }

  /** Only whoever turns to the chart from beside it, or back from his ticket, is counted as a visitor. */
  override comeBack() {
    super.comeBack()
    ggLog('trend_ssqtrendchart')
  }
  turnTo(lottery: Drums) {
    this.comeBack()
    this.show(true, lottery)
  }

  /** Bankers can't be made here, and those of the selection page go with the first change. */
  override async tap(zone: Zone, number: string) {
    const losesBankers = this.origin && hasBankers(this.origin.line)
    if (losesBankers && !(await agrees('走势图上不能定胆，在这里选号会取消已定的胆码', { yes: '继续选号' })))
      return
    super.tap(zone, number)
  }

  protected override handOver(choice: Choice) {
    const { origin } = this
    if (this.drums === 'SuperLotto' && origin) void origin.nextStepFun()
    else super.handOver(choice)
  }
}

export default publishPage('KillNumMainController', new DrumsChart(sources.SSQ), DrumsChartView)
