import { markRaw, type Component } from 'vue'
import type { Numeric } from '@/ui/numeric'
import type { Sport } from '@/rules/options'
import { clickEvent } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import { followSession } from '@/shell/pages/PageTab'
import { ShownLeague, type SeasonTab } from './ShownLeague'

/** One tab of a sport's league page. Its pane gets what `make` has made as `tab`. */
interface LeagueTabPlan {
  text: string
  /** What callers open it by. */
  key?: string
  /** What coming to it is counted as, if not by its text. */
  event?: string
  make: (league: ShownLeague) => SeasonTab
  pane: Component
}

/** What is particular to the league page of a sport. */
interface LeaguePlan {
  pageId: string
  sport: Sport
  /** What its tabs are counted under. */
  event: string
  tabs: readonly LeagueTabPlan[]
}

/** Everything about one league, and about the next one that is opened from it. */
export class LeaguePage extends SlotPage {
  override readonly visit = 'zqziliaokusaichengliebiao'
  override readonly isPersonal = false
  league: ShownLeague | undefined
  readonly plan: LeaguePlan

  constructor(plan: LeaguePlan) {
    super()
    this.plan = markRaw(plan)
    followSession(this, () => this.league)
  }

  get pageId() {
    return this.plan.pageId
  }

  /** Opens a league, on one of its tabs or on the matches. */
  setData(name: string, id: Numeric, tab?: string) {
    const { sport, tabs } = this.plan
    const league = new ShownLeague(sport, name, String(id))
    league.tabs = tabs.map(({ make }) => make(league))
    league.index = Math.max(
      0,
      tabs.findIndex(({ key }) => key && key === tab),
    )
    this.league = league
    this.show()
    this.count(league.index)
    void league.load()
  }

  select(index: number) {
    if (!this.league || index === this.league.index) return
    this.count(index)
    this.league.select(index)
  }
  private count(index: number) {
    const { event, tabs } = this.plan
    clickEvent(event, tabs[index]?.event ?? tabs[index]?.text)
  }

  override comeBack() {
    super.comeBack()
    this.league?.tab?.comeBack()
  }
  /** Back from another league, this one is as it was. */
  protected override remember() {
    const { league } = this
    return league && (() => void (this.league = league))
  }
}
