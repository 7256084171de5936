import { session } from '@/shell/session/session'
import { editionOf, type Edition } from '../catalogue'
import { Kept } from '../Kept'
import { shelfOf, tillOf, type WarnedMatch } from './api'
import { Collection } from './contents/Collection'
import type { Content } from './contents/Content'
import { Introduction } from './contents/Introduction'
import { OddsPage } from './OddsPage'
import { openRules } from './open'
import type { OddsProduct } from './product'
import { ShownPage } from './ShownPage'
import { WarnedList } from './contents/WarnedList'

/** What the product does, the matches that it warns of, those that the user keeps, and what is said of it. */
export class ShownHome extends ShownPage {
  kept: Kept<WarnedMatch>
  private readonly introduction: Introduction

  constructor(
    product: OddsProduct,
    public edition: Edition,
    beginsOnBoard = false,
  ) {
    super(product, tillOf(product), beginsOnBoard)
    this.kept = new Kept(shelfOf(product.key, edition))
    this.introduction = new Introduction(product, () => openRules(product.rulesPage))
  }
  again() {
    return new ShownHome(this.product, this.edition, this.isOnBoard)
  }

  protected makeTabs(): readonly Content[] {
    const { product, edition, kept, license, board } = this
    void kept.loadCount()
    return [
      this.introduction,
      new WarnedList(product, kept, license, edition),
      new Collection(product, kept, license),
      board,
    ]
  }
  protected get first() {
    const { license, product } = this
    return Number(license.isHeld && (session.access_token !== '' || !product.isNewToGuests))
  }

  changeEdition(edition: Edition) {
    if (edition === this.edition) return
    this.edition = edition
    this.kept = new Kept(shelfOf(this.product.key, edition))
    this.showTabs()
    // The other two are the same for every edition.
    if (this.tab !== this.introduction && !this.isOnBoard) void this.tab?.load()
  }
}

/** A product's home. */
export class HomePage extends OddsPage<ShownHome> {
  /** Opens the product for the matches of a lottery. */
  handlePage(edition = '') {
    this.show()
    return this.begin(new ShownHome(this.product, editionOf(edition)))
  }
}
