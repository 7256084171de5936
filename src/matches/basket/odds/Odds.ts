import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { clickEvent, ggLog } from '@/shell/statistics'
import { MatchTab } from '@/matches/MatchTab'
import type { BookmakerOffer } from '@/matches/odds/api'
import type { BasketballMatch } from '../BasketballMatch'
import { getLineOffers, getLineSummary, getWinnerOdds, type LineKind } from '../api'
import type { Card } from '../cards/card'
import { handicapCards, totalCards, winnerCards } from './cards'

/** What bookmakers offer for one way to bet on the match, and what it comes to. */
export abstract class Odds extends MatchTab<BasketballMatch> {
  abstract readonly kind: LineKind | 'winner'
  offers: readonly BookmakerOffer[] = []
  cards: readonly Card[] = []

  /** How this bookmaker's odds have changed. */
  openOffer({ provider_id, provider_name }: BookmakerOffer) {
    void open(import('@/matches/bookmaker/BookmakerPage'), page =>
      page.getData({
        sport: 'basketball',
        kind: this.kind,
        matchId: this.match.id,
        providerId: provider_id,
        providerName: provider_name,
      }),
    )
  }
}

export class WinnerTab extends Odds {
  readonly kind = 'winner'

  async load(isPulled = false) {
    const reply = await this.loader.load(getWinnerOdds(this.match.id), busy(isPulled))
    if (!reply?.ok || !reply.info) return
    this.cards = winnerCards(reply.info)
    this.offers = reply.info.list ?? []
  }
}

const CARDS = { handicap: handicapCards, total: totalCards }

/** The handicap or the total: each bookmaker draws the line somewhere else. */
export class LineTab extends Odds {
  /** Totals: the Kelly indexes stand in place of the odds. */
  showsKelly = false
  private readonly summing = new Loader(quiet)

  constructor(
    match: BasketballMatch,
    readonly kind: LineKind,
  ) {
    super(match)
  }

  async load(isPulled = false) {
    void this.loadCards()
    const reply = await this.loader.load(getLineOffers(this.match.id, this.kind), busy(isPulled))
    if (reply?.ok && reply.info) this.offers = reply.info
  }
  private async loadCards() {
    const reply = await this.summing.load(getLineSummary(this.match.id, this.kind))
    if (reply?.ok && reply.info) this.cards = CARDS[this.kind](reply.info)
  }

  showKelly(showsKelly: boolean) {
    this.showsKelly = showsKelly
    ggLog(showsKelly ? 'lanqiushuju_daxiaokaili' : 'lanqiushuju_daxiaofen')
    clickEvent('lanqiushuju', showsKelly ? '点击大小凯利' : '点击大小分')
  }
}
