import { MatchTab } from './MatchTab'
import type { ShownMatch } from './ShownMatch'
import SoonPane from './SoonPane.vue'

class SoonTab extends MatchTab {
  async load() {}
}

/** Stands in the table of tabs for one that isn't built yet. */
export const soon = { make: (match: ShownMatch) => new SoonTab(match), pane: SoonPane }
