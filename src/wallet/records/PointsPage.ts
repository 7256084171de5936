/*
 * Lists the changes of a user's points, twenty to a page, and opens the result of a game in a web
 * view. `getData` opens the list, which calls `show` before each page it fetches.
 */
import { config } from '@/shell/config'
import { Page, publishPage } from '@/shell/pages/Page'
import { gotoWebView } from '@/shell/native/webview'
import { getPoints, type Points } from './api'
import { Records } from './Records'
import PointsPageView from './PointsPage.vue'

/** Every change of the user's points. */
export class PointsPage extends Page {
  readonly pageId = 'record_scorerecord'
  override readonly visit = 'jifenjilu'
  readonly records = new Records<Points>({
    busy: 'mask',
    emptyText: '暂无积分记录',
    size: 20,
    fetch: getPoints,
    onLoad: () => this.show(),
    // Rows are drawn as `getPoints` reads them, so one type argument serves both row and line.
    line: row => row,
  })

  getData() {
    return this.records.open()
  }

  openResult({ orderId, type }: Points) {
    const query = new URLSearchParams({ orderId, scoreType: type })
    gotoWebView(`${config.LocalSite}widgets/picmain.php?${query}`)
  }
}

export default publishPage('ScoreRecordController', new PointsPage(), PointsPageView)
