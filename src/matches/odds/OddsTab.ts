import { markRaw } from 'vue'
import { Panel } from '@/products/odds/Panel'
import { open } from '@/shell/pages/open'
import { busy, Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { clickEvent, ggLog } from '@/shell/statistics'
import type { FootballMatch } from '../FootballMatch'
import { MatchTab } from '../MatchTab'
import { getGroups, getOffers, type Group, type OfferKind } from './api'
import { Arrangement } from './Arrangement'
import type { BookmakerOffer } from './offers'
import type { OddsPlan } from './views'

/** What bookmakers offer for one way to bet. */
class Offers {
  readonly loader = new Loader({ refusal: 'none' })
  list: readonly BookmakerOffer[] = []
  /** Whose offers were asked for last, and whose these are. */
  asked: string | undefined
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
  groups: readonly Group[] = []
  private readonly grouping = new Loader()
  /** Empty for the usual bookmakers. */
  private chosenGroup = ''
  private readonly arranged: Arrangement

  constructor(match: FootballMatch, plan: OddsPlan) {
    super(match)
    this.plan = markRaw(plan)
    this.panel = new Panel(plan.product, match)
    this.offers = [...new Set(plan.views.map(({ table }) => table.kind))].map(kind => new Offers(kind))
    this.arranged = new Arrangement(() => this.offers.find(({ kind }) => kind === plan.kind)?.list ?? [])
  }

  get view() {
    return this.plan.views[this.index] ?? this.plan.views[0]
  }
  /** What the table on show is made of. */
  get shown() {
    return this.offers.find(({ kind }) => kind === this.view.table.kind)
  }
  /** The user's order, where he can have one. */
  get arrangement() {
    return this.view.table.kind === this.plan.kind && !this.view.isKelly ? this.arranged : undefined
  }
  get rows() {
    return this.arrangement?.rows ?? this.shown?.list ?? []
  }
  override get loads() {
    return [this.panel.loader, this.grouping, ...this.offers.map(({ loader }) => loader)]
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
  override expire() {
    super.expire()
    this.groups = []
    this.panel.forget()
  }
  override comeBack() {
    super.comeBack()
    void this.panel.comeBack()
  }
  override onDeed(deed: string) {
    this.panel.license.onDeed(deed)
  }
  async loadOffers(isPulled = false) {
    const { shown, chosenGroup } = this
    if (!shown) return
    shown.asked = chosenGroup
    // The list has the odds of another group of bookmakers than the one that is chosen now.
    if (shown.group !== chosenGroup) shown.list = []
    const reply = await shown.loader.load(getOffers(shown.kind, this.match.id, chosenGroup), busy(isPulled))
    if (!reply) return
    if (!reply.ok) {
      shown.asked = undefined
      return
    }
    shown.group = chosenGroup
    shown.list = markRaw([...reply.info])
    if (shown.kind === this.plan.kind) this.arranged.showAll()
    void this.loadGroups(quiet)
  }
  async loadGroups(options?: LoadOptions) {
    const reply = await this.grouping.load(getGroups(this.plan.kind), options)
    if (reply?.ok) this.groups = reply.info
  }

  get group() {
    return this.chosenGroup || (this.groups[0]?.key ?? '')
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
    if (shown?.asked !== this.chosenGroup) void this.loadOffers()
  }

  /** How this bookmaker's odds have changed. */
  openOffer({ id, name }: BookmakerOffer) {
    void open(import('../bookmaker/BookmakerPage'), page =>
      page.getData({
        sport: 'football',
        kind: this.plan.kind,
        matchId: this.match.id,
        providerId: id,
        providerName: name,
        league: this.match.head?.league,
      }),
    )
  }
}
