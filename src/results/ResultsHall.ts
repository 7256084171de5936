import { markRaw } from 'vue'
import { isDrums, type Drums } from '@/lotteries/lotteries'
import { openPost } from '@/posts/links'
import { openGDTAdv } from '@/shell/ads/ads'
import { busy, Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { httpLog } from '@/shell/requests/request'
import { getRanking, type Forecaster } from '@/numbers/forecasters/api'
import { PRIZES } from '@/numbers/forecasters/measures'
import { getDraws, type Draw } from './api'
import { drawName } from './draws'
import ResultsHallView from './ResultsHall.vue'

/** The lotteries of the hall in its order. */
const LOTTERIES = 'SSQ SuperLotto 3D P7 P3 P5 7LC ToTo SportteryNWDL WDL SportteryWL'.split(' ')
const EVENT = 'kaijiangdating'
/** The place of the hall's full-screen advertisement. */
const INTERSTITIAL = 407

/** The latest draw of every lottery. */
export class ResultsHall extends Page {
  readonly pageId = 'prize_prizelist'
  override readonly visit = EVENT
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  /** None until they have come. */
  draws: readonly Draw[] | undefined
  /** Of a lottery, once they have come. */
  forecasters: Partial<Record<string, readonly Forecaster[]>> = {}
  readonly adEvent = [EVENT, '点击游戏广告图'] as const

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  async getInitData() {
    this.show()
    await this.load()
  }

  async load(isPulled = false) {
    void openGDTAdv(INTERSTITIAL)
    await this.refresh(busy(isPulled))
  }
  /** Balls may have been drawn meanwhile. */
  override wake() {
    void this.refresh(quiet)
  }
  private async refresh(options: LoadOptions) {
    const reply = await this.loader.load(getDraws(LOTTERIES, 1), options)
    if (reply) httpLog('data.schedule.getlotteryschedule', reply)
    if (!reply?.ok) return
    this.draws = markRaw(LOTTERIES.flatMap(lottery => reply.info[lottery]?.slice(0, 1) ?? []))
    for (const { lottery } of this.draws) if (isDrums(lottery)) void this.loadForecasters(lottery)
  }
  private async loadForecasters(lottery: Drums) {
    const { draws } = this
    const reply = await getRanking(lottery, PRIZES, 2)
    if (this.draws !== draws) return
    this.forecasters[lottery] = reply.ok ? reply.info.forecasters.filter(({ forecast }) => forecast) : []
  }

  openDraw({ lottery, no }: Draw) {
    // One name was misspelt from the start, and is counted so.
    clickEvent(EVENT, `${lottery === 'SportteryWL' ? '查案' : '查看'}${drawName(lottery)}彩果`)
    void open(import('./DrawPage'), page => page.getData(lottery, no))
  }
  openInfos() {
    void open(import('./reading/ReadingList'), page => {
      page.show()
      void page.getData()
    })
  }
  openForecast({ forecast }: Forecaster) {
    openPost(forecast, 'news')
  }
  /** All forecasters of a lottery, ranked by what their forecasts have won. */
  openRanking(lottery: string) {
    const screen = lottery === 'SSQ' ? import('@/numbers/DoubleBallPage') : import('@/numbers/SuperLottoPage')
    void open(screen, page => page.enter({ toYucePage: true, yucePageType: PRIZES }))
  }
}

export default publishPage('PrizeListController', new ResultsHall(), ResultsHallView)
