import type { Numeric } from '@/ui/numeric'
import { markRaw, type Component } from 'vue'
import { Global } from '@/shell/Global'
import { clickEvent, ggLog } from '@/shell/statistics'
import { SlotPage } from '@/shell/pages/SlotPage'
import type { MatchTab } from './MatchTab'
import { followSession } from '@/shell/pages/PageTab'
import type { ShownMatch } from './ShownMatch'

/** How much of the app its channel shows. */
type Mode = 'full' | 'reduced' | 'news'
const mode = (): Mode => {
  if (Global.globalIsHide) return 'reduced'
  return Global.globalIsFastTheme ? 'news' : 'full'
}

/** What the tabs show; no sport has all of them. */
export type MatchPart =
  | ('profit' | 'asiaOdds' | 'europeOdds' | 'live')
  | ('winner' | 'total' | 'handicap' | 'lineup')
  | ('data' | 'notes' | 'league' | 'news')

/** One tab of a sport's match page. Its pane gets what `make` has made as `tab`. */
export interface TabPlan<M extends ShownMatch> {
  key: MatchPart
  text: string
  /** What coming to it is counted as. */
  event: string
  /** Is counted with it, without a label. */
  also?: string
  make: (match: M) => MatchTab
  pane: Component
  /** Where it is shown; everywhere if that isn't said. */
  modes?: readonly Mode[]
}

/** What is particular to the match page of a sport. */
interface MatchPlan<M extends ShownMatch> {
  pageId: string
  /** What its taps are counted under. */
  event: string
  make: (id: string) => M
  /** All of them, in their order. */
  tabs: readonly TabPlan<M>[]
  /** The numbers by which the native shell knows them; they never change. */
  numbered: readonly MatchPart[]
  /** For whoever names no tab or one that isn't shown, and for everybody who only gets the news. */
  first: MatchPart
  firstOfNews: MatchPart
  /** The head has become large, or small again. */
  countHead: (isOpen: boolean) => void
}

/** Everything about one match, and about the next one that is opened from it. */
export class MatchPage<M extends ShownMatch = ShownMatch> extends SlotPage {
  override readonly isPersonal = false
  match: M | undefined
  private readonly plan: MatchPlan<M>

  constructor(plan: MatchPlan<M>) {
    super()
    this.plan = markRaw(plan)
    followSession(this, () => this.match)
  }

  get pageId() {
    return this.plan.pageId
  }
  get tabs() {
    const now = mode()
    return markRaw(this.plan.tabs.filter(({ modes }) => modes?.includes(now) ?? true))
  }

  override show() {
    super.show()
    ggLog(this.plan.event)
    this.count()
  }

  getData(id: Numeric, tab = -1) {
    this.openPart(id, this.plan.numbered[tab])
  }
  openPart(id: Numeric, part?: MatchPart) {
    const { tabs, plan } = this
    // Whatever was shown before, the page begins with a small head.
    if (this.match) plan.countHead(false)
    const match = plan.make(String(id))
    match.tabs = tabs.map(({ make }) => make(match))
    this.match = match
    this.show()
    void match.ask()
    const wanted = mode() === 'news' ? plan.firstOfNews : (part ?? plan.first)
    const placeOf = (key: MatchPart) => tabs.findIndex(tab => tab.key === key)
    this.select([wanted, plan.first].map(placeOf).find(place => place >= 0) ?? 0)
  }

  select(index: number) {
    const { match } = this
    if (!match || index === match.index) return
    match.index = index
    const { event, also } = this.tabs[index] ?? {}
    this.count(event)
    if (also) clickEvent(also)
    match.tab?.enter()
  }

  count(label = '') {
    clickEvent(this.plan.event, label)
  }

  async toggleHead() {
    const { match, plan } = this
    const wasOpen = match?.isOpen
    await match?.toggle()
    if (match && match.isOpen !== wasOpen) plan.countHead(match.isOpen)
  }

  override comeBack() {
    super.comeBack()
    this.match?.tab?.comeBack()
  }
  override onDeed(deed: string) {
    this.match?.tab?.onDeed(deed)
  }
  /** Back from another match, this one is as it was. */
  protected override remember() {
    const { match } = this
    return match && (() => void (this.match = match))
  }
}
