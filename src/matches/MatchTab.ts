import { PageTab } from '@/shell/pages/PageTab'
import type { ShownMatch } from './ShownMatch'

/** What one tab shows of a match. */
export abstract class MatchTab<M extends ShownMatch = ShownMatch> extends PageTab {
  constructor(readonly match: M) {
    super()
  }

  /** The match's head is loaded with it. */
  override refresh() {
    return this.match.refresh()
  }
}
