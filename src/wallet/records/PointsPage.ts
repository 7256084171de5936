import { config } from '@/shell/config'
import { Page, publishPage } from '@/shell/pages/Page'
import { gotoWebView } from '@/shell/native/webview'
import { getScores, type ScoreRecord as Row, type ScoreRecords } from '../api'
import { Records } from './Records'
import PointsPageView from './PointsPage.vue'

/** How many fields of a game must be opened before its result is known. */
const FIELDS: Readonly<Partial<Record<string, number>>> = { ScratchLottery: 2, ScratchPR: 5, PirraRun: 1 }

/** Every change of the user's points. */
export class PointsPage extends Page {
  readonly pageId = 'record_scorerecord'
  override readonly visit = 'jifenjilu'
  readonly records = new Records<Row, ScoreRecords>({
    busy: 'mask',
    emptyText: '暂无积分记录',
    size: 20,
    fetch: getScores,
    place: ({ page, page_count }) => ({ page, pages: page_count }),
    lines: ({ list }) => list,
  })

  getData() {
    this.show()
    return this.records.open()
  }

  isUnopened({ sub_summary = '', openum }: Row) {
    return Number(openum ?? NaN) < (FIELDS[sub_summary] ?? 0)
  }
  /** The other games have no page for what came of them. */
  hasResult({ sub_summary }: Row) {
    return sub_summary === 'ScratchLottery'
  }
  openResult({ orderid, type }: Row) {
    const query = new URLSearchParams({ orderId: orderid, scoreType: type })
    gotoWebView(`${config.LocalSite}widgets/picmain.php?${query}`)
  }
}

export default publishPage('ScoreRecordController', new PointsPage(), PointsPageView)
