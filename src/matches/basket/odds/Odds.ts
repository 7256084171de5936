/*
 * Keeps the state behind the odds tabs: the bookmakers' offers, the summary cards and which table
 * is on show. WinnerTab fills offers and cards from one reply, whereas LineTab asks for them
 * separately and takes its views from VIEWS. A reply that isn't ok leaves the earlier values
 * standing.
 */
import { MatchTab } from '@/matches/MatchTab'
import { tables, type BookmakerOffer, type OffersTable } from '@/matches/odds/offers'
import { open } from '@/shell/pages/open'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { clickEvent, ggLog } from '@/shell/statistics'
import type { BasketballMatch } from '../BasketballMatch'
import type { Card } from '../cards/card'
import { getLineCards, getLineOffers, getWinnerOdds, type LineKind } from './api'

/** One of the tables of a tab. */
interface View {
  text: string
  table: OffersTable
  isKelly?: boolean
  /** What coming to it is counted as. */
  page?: string
  event?: string
}

/** What bookmakers offer for one way to bet on the match, and what it comes to. */
export abstract class Odds extends MatchTab<BasketballMatch> {
  /**
   * At least one view is required because openOffer reads the bet's kind from views[0]. That holds
   * for the total as well, whose two views share one table.
   */
  abstract readonly views: readonly [View, ...View[]]
  /** The table on show. */
  index = 0
  offers: readonly BookmakerOffer[] = []
  cards: readonly Card[] = []

  showView(index: number) {
    this.index = index
    // An index without a view, or a view with neither page nor event, is shown without being
    // counted.
    const { page, event } = this.views[index] ?? {}
    if (page) ggLog(page)
    if (event) clickEvent('lanqiushuju', event)
  }

  /** How this bookmaker's odds have changed. */
  openOffer({ id, name }: BookmakerOffer) {
    // The import is dynamic, so the bookmaker page is asked for only when an offer is opened;
    // getData then starts its loading.
    void open(import('@/matches/bookmaker/BookmakerPage'), page =>
      page.getData({
        sport: 'basketball',
        kind: this.views[0].table.kind,
        matchId: this.match.id,
        providerId: id,
        providerName: name,
      }),
    )
  }
}

export class WinnerTab extends Odds {
  readonly views = [{ text: '胜负', table: tables.basketWinner }] as const

  async load(isPulled = false) {
    const reply = await this.loader.load(getWinnerOdds(this.match.id), busy(isPulled))
    if (!reply?.ok) return
    this.cards = reply.info.cards
    this.offers = reply.info.offers
  }
}

const VIEWS: Readonly<Record<LineKind, readonly [View, ...View[]]>> = {
  handicap: [{ text: '让分', table: tables.basketHandicap }],
  total: [
    { text: '大小分', table: tables.basketTotal, page: 'lanqiushuju_daxiaofen', event: '点击大小分' },
    {
      text: '大小凯利',
      table: tables.basketTotal,
      isKelly: true,
      page: 'lanqiushuju_daxiaokaili',
      event: '点击大小凯利',
    },
  ],
}

/** The handicap or the total: each bookmaker draws the line somewhere else. */
export class LineTab extends Odds {
  readonly views: Odds['views']
  /**
   * The cards have their own loader, so their request stays apart from the one for the offers in
   * `loader`.
   */
  private readonly summing = new Loader(quiet)

  constructor(
    match: BasketballMatch,
    private readonly kind: LineKind,
  ) {
    super(match)
    // Set here and not in a field initializer because it depends on `kind`, and after super(),
    // before which `this` can't be used.
    this.views = VIEWS[kind]
  }

  async load(isPulled = false) {
    // Deliberately not awaited: offers and cards may arrive in either order, and neither waits for
    // the other.
    void this.loadCards()
    const reply = await this.loader.load(getLineOffers(this.match.id, this.kind), busy(isPulled))
    if (reply?.ok) this.offers = reply.info
  }
  private async loadCards() {
    const reply = await this.summing.load(getLineCards(this.match.id, this.kind))
    if (reply?.ok) this.cards = reply.info
  }
}
