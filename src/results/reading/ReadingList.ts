import { lotteries } from '@/lotteries/lotteries'
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { getInfosHome, type InfosHome } from '../api'
import ReadingListView from './ReadingList.vue'

/** The lotteries with forecasts, and where the answer tells the issue that the newest are for. */
const FORECASTS = [
  ['SSQ', 'ssq_no'],
  ['SuperLotto', 'suppelott_no'],
  ['3D', 'D3_no'],
  ['P3', 'P3_no'],
  ['P5', 'P5_no'],
  ['P7', 'P7_no'],
] as const

/** What there is to read: announcements, and forecasts for the number lotteries. */
export class ReadingList extends Page {
  readonly pageId = 'info_totalinfoslist'
  override readonly visit = 'zixunshouye'
  override readonly isPersonal = false
  readonly loader = new Loader({ silence: '数据加载失败' })
  private newest: InfosHome = {}

  get announcement() {
    return this.newest.gonggao_title ?? ''
  }
  get forecasts() {
    return FORECASTS.map(([lottery, field]) => ({
      lottery,
      title: `${lotteries[lottery].name}预测`,
      issue: this.newest[field] ?? '',
    }))
  }

  async getData() {
    const reply = await this.loader.load(getInfosHome())
    if (reply?.ok) this.newest = reply.info
  }

  openAnnouncements() {
    void open(import('./AnnouncementList'), page => page.getData())
  }
}

export default publishPage('TotalInfosListController', new ReadingList(), ReadingListView)
