import { MatchTab } from './MatchTab'
import SoonPane from './SoonPane.vue'

class SoonTab extends MatchTab {
  async load() {}
}

/** Stands in the table of tabs for one that isn't built yet. */
export const soon = { make: () => new SoonTab(), pane: SoonPane }
