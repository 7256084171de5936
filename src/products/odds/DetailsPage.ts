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
  constructor(
    product: OddsProduct,
    readonly match: OddsMatch,
    beginsOnBoard = false,
  ) {
    super(product, tillOf(product, match.id), beginsOnBoard)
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

  /** Once a match has begun, only the month is sold. */
  override get offers() {
    return this.license.offers.filter(({ unit }) => unit === '月' || this.match.hasBegun === false)
  }
}

/** A product's page on a match. */
export class DetailsPage extends OddsPage<ShownDetails> {
  protected override readonly isCounted = this.product.countsMatches ?? false

  getData(match: OddsMatch) {
    this.show()
    return this.begin(new ShownDetails(this.product, this.product.asksForTeams ? asked(match.id) : match))
  }
}

function asked(id: string): OddsMatch {
  const match = new FootballMatch(id)
  void match.ask()
  return match
}
