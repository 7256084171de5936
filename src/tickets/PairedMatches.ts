import { Page, publishPage } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import PairedMatchesView from './PairedMatches.vue'
import type { PairLine } from './record'

/** The matches that one picked match of a guess-one-match ticket was paired with. */
export class PairedMatches extends Page {
  readonly pageId = 'project_danguanpeidetails'
  lines: readonly PairLine[] = []

  override show() {
    super.show()
    ggLog('danguanpeidetails')
  }

  setData(lines: readonly PairLine[] = []) {
    this.lines = lines
  }
}

export default publishPage('DanGuanPeiDetailsController', new PairedMatches(), PairedMatchesView)
