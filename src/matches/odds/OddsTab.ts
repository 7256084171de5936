import { markRaw } from 'vue'
import { busy, Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { clickEvent, ggLog } from '@/shell/statistics'
import { MatchTab } from '../MatchTab'
import type { FootballMatch } from '../FootballMatch'
import {
  getGroups,
  getOffers,
  type BookmakerOffer,
  type Groups,
  type OfferKind,
  type Side,
  type Time,
} from './api'
import { arrange, nextSort, type Lines, type Sort } from './arrange'
import { Panel } from '@/products/odds/Panel'
import type { OddsPlan } from './views'

/** What bookmakers offer for one way to bet. */
class Offers {
  readonly loader = new Loader({ refusal: 'none' })
  list: readonly BookmakerOffer[] = []
  /** Which bookmakers they are from; nothing until they were asked for. */
  group: string | undefined

  constructor(readonly kind: OfferKind) {}
}

/** Compares the bookmakers, in a few tables. */
export class OddsTab extends MatchTab<FootballMatch> {
  protected override readonly isPersonal = true
  readonly plan: OddsPlan
  readonly panel: Panel
  private readonly offers: readonly Offers[]
  /** The table on show. */
  index = 0
  groups: Groups = {}
  /** Empty for the usual bookmakers. */
  private chosenGroup = ''
  sort: Sort | undefined
  lines: Lines = {}

  constructor(match: FootballMatch, plan: OddsPlan) {
    super(match)
    this.plan = markRaw(plan)
    this.panel = new Panel(plan.product, match)
    this.offers = [...new Set(plan.views.map(({ kind }) => kind))].map(kind => new Offers(kind))
  }

  get view() {
    return this.plan.views[this.index] ?? this.plan.views[0]
  }
  /** What the table on show is made of. */
  get shown() {
    return this.offers.find(({ kind }) => kind === this.view.kind)
  }
  get rows() {
    const list = this.shown?.list ?? []
    return this.view.kind === this.plan.kind && !this.view.isKelly
      ? arrange(list, this.lines, this.sort)
      : list
  }
  override get loads() {
    return [this.panel.loader, ...this.offers.map(({ loader }) => loader)]
  }
  /** The tables can be changed before they are there. */
  override get hasContent() {
    return true
  }

  /** Pulled down, the list is that of the usual bookmakers again. */
  async load(isPulled = false) {
    this.chosenGroup = ''
    await Promise.all([this.loadOffers(isPulled), this.panel.load()])
  }
  override comeBack() {
    super.comeBack()
    void this.panel.comeBack()
  }
  async loadOffers(isPulled = false) {
    const { shown, chosenGroup } = this
    if (!shown) return
    shown.group = chosenGroup
    const reply = await shown.loader.load(getOffers(shown.kind, this.match.id, chosenGroup), busy(isPulled))
    if (!reply?.ok) return
    shown.list = markRaw([...(reply.info ?? [])])
    if (shown.kind === this.plan.kind) this.showAll()
    void this.loadGroups()
  }
  private async loadGroups() {
    const reply = await this.loader.load(getGroups(this.plan.kind), { busy: 'none' })
    if (reply?.ok) this.groups = reply.info ?? {}
  }

  get group() {
    return this.chosenGroup || (Object.keys(this.groups)[0] ?? '')
  }
  chooseGroup(group: string) {
    if (group === this.group) return
    this.chosenGroup = group
    void this.loadOffers()
  }

  showView(index: number) {
    this.index = index
    const { view, shown } = this
    ggLog(view.page)
    clickEvent('zuqiushuju', view.event)
    if (shown?.group !== this.chosenGroup) void this.loadOffers()
  }

  sortBy(time: Time, side: Side) {
    this.sort = nextSort(this.sort, time, side)
  }
  /** In the servers' order, whatever the line. */
  showAll() {
    this.sort = undefined
    this.lines = {}
  }

  /** How this bookmaker's odds have changed. */
  openOffer({ provider_id, provider_name }: BookmakerOffer) {
    void open(import('../bookmaker/BookmakerPage'), page =>
      page.getData({
        sport: 'football',
        kind: this.plan.kind,
        matchId: this.match.id,
        providerId: provider_id,
        providerName: provider_name,
        league: this.match.head?.LeagueCnName,
      }),
    )
  }
}
