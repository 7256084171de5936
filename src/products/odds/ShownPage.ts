import { Controller } from '@/shell/pages/Controller'
import { License, type Till } from '../License'
import { Board } from './contents/Board'
import type { Content } from './contents/Content'
import type { OddsProduct } from './product'

/** A look at one of a product's pages: its tabs depend on what the user holds. Another user begins another one. */
export abstract class ShownPage extends Controller {
  readonly license: License
  readonly board: Board
  tabs: readonly Content[] = []
  index = 0

  constructor(
    readonly product: OddsProduct,
    till: Till,
    /** He came to write something there. */
    private readonly beginsOnBoard = false,
  ) {
    super()
    this.license = new License(till, () => this.begin())
    this.board = new Board(product)
  }

  protected abstract makeTabs(): readonly Content[]
  /** The tab that the user sees first. */
  protected abstract get first(): number
  /** The same for another user. */
  abstract again(): ShownPage

  get tab() {
    return this.tabs[this.index]
  }
  get isOnBoard() {
    return this.tab === this.board
  }
  /** What can be bought here. */
  get offers() {
    return this.license.offers
  }
  get loads() {
    return [this.license.loader, ...(this.tab?.loads ?? [])]
  }

  /** Asks what the user holds, and shows him his tabs. */
  async open() {
    await this.license.load('bar')
    if (!this.license.isKnown || this.tabs.length) return
    this.begin()
    if (this.beginsOnBoard) this.select(this.tabs.indexOf(this.board))
  }
  protected begin() {
    this.showTabs()
    this.index = this.first
    void this.tab?.load()
    void this.board.loadCount()
  }

  protected showTabs() {
    this.tabs = this.makeTabs()
    // Whoever waits for his purchase was told to pull the page down.
    for (const tab of this.tabs) tab.lookAgain = () => this.license.booking && this.license.load()
  }

  select(index: number) {
    if (index === this.index) return
    this.index = index
    void this.tab?.load()
  }

  /** The user is back from another page, on which he may have bought the product. */
  comeBack() {
    const { isKnown, isHeld, lastDays, booking } = this.license
    if (isKnown && (!isHeld || lastDays !== undefined) && !booking) void this.license.load()
  }
}
