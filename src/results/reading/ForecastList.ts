import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { PagedList } from '@/shell/requests/PagedList'
import { ggLog } from '@/shell/statistics'
import { getForecasts, type Forecast } from './api'
import ForecastListView from './ForecastList.vue'

/** What visits to the forecasts of a lottery, and to one of them, are counted as. */
const LOGS: Readonly<Partial<Record<string, readonly [list: string, article?: string]>>> = {
  双色球预测: ['ssqyuceliebiao', 'ssqyucexiangqing'],
  大乐透预测: ['daletouyucelliebiao', 'daletouyucexiangqing'],
  '3D预测': ['3dyucelliebiao'],
  排列3预测: ['pailie3yucelliebiao'],
  排列5预测: ['pailie5yucelliebiao'],
  七星彩预测: ['pailie7yucelliebiao'],
}

/** The forecasts for one lottery. */
export class ForecastList extends Page {
  readonly pageId = 'info_betforecastlist'
  override readonly isPersonal = false
  title = ''
  private category = 0
  readonly list = new PagedList<Forecast>({
    fetch: page => getForecasts(this.category, page),
    refusal: 'none',
  })

  /** Says whose forecasts they are, before the page is shown: "双色球预测", 12. */
  setData(title: string, category: number) {
    this.resetDefault()
    this.title = title
    this.category = category
  }

  override show() {
    super.show()
    const [log] = LOGS[this.title] ?? []
    if (log) ggLog(log)
  }

  async getData() {
    await this.list.reload()
  }

  read({ id }: Forecast) {
    const [, log] = LOGS[this.title] ?? []
    void open(import('./Forecast'), page => page.read(id, `${this.title}详情`, log))
  }
}

export default publishPage('BetForecastListController', new ForecastList(), ForecastListView)
