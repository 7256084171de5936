import { Page, publishPage } from '@/shell/pages/Page'
import PairedMatchesView from './PairedMatches.vue'
import type { Bet } from './ticket'

/** The matches that one picked match of a guess-one-match ticket was paired with. */
export class PairedMatches extends Page {
  readonly pageId = 'project_danguanpeidetails'
  override readonly visit = 'danguanpeidetails'
  lines: readonly Bet[] = []

  setData(lines: readonly Bet[] = []) {
    this.lines = lines
  }
}

export default publishPage('DanGuanPeiDetailsController', new PairedMatches(), PairedMatchesView)
