import { FootballMatch } from '@/matches/FootballMatch'
import { tillOf } from './api'
import type { Content } from './contents/Content'
import { Introduction } from './contents/Introduction'
import { MatchReading } from './contents/MatchReading'
import { OddsPage } from './OddsPage'
import type { OddsMatch } from './OddsMatch'
import type { OddsProduct } from './product'
import { Rules } from './contents/Rules'
import { ShownPage } from './ShownPage'

/** What a product has to say of one match; who hasn't bought it reads what it would be. */
class ShownDetails extends ShownPage {
  /** The same match, where more is told of the teams than a list knows. */
  private readonly teams: FootballMatch | undefined

  constructor(
    product: OddsProduct,
    readonly match: OddsMatch,
    beginsOnBoard = false,
  ) {
    super(product, tillOf(product, match.id), beginsOnBoard)
    if (product.asksForTeams) this.teams = new FootballMatch(match.id)
    void this.teams?.ask()
  }
  get summary() {
    return this.teams?.summary ?? this.match.summary
  }
  again() {
    return new ShownDetails(this.product, this.match, this.isOnBoard)
  }

  protected makeTabs(): readonly Content[] {
    const { product, match, license, board } = this
    const rules = new Rules(product)
    const introduction = new Introduction(product, () => this.select(this.tabs.indexOf(rules)))
    return [license.isHeld ? new MatchReading(product, match, license) : introduction, board, rules]
  }
  protected readonly first = 0

  /** Once a match has begun, or is bought, only the month is sold. */
  override get offers() {
    const { license, match, teams } = this
    const isToCome = (teams?.hasBegun ?? match.hasBegun) === false
    return license.offers.filter(({ isMonthly }) => isMonthly || (!license.isHeld && isToCome))
  }
}

/** A product's page on a match. */
export class DetailsPage extends OddsPage<ShownDetails> {
  protected override readonly isCounted = this.product.countsMatches ?? false

  getData(match: OddsMatch) {
    this.show()
    return this.begin(new ShownDetails(this.product, match))
  }
}
