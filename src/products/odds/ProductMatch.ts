/*
 * Builds the tabs for one match: whoever holds the product gets its reading first, anyone else an
 * introduction in that place. `getData` sets the match and its license, then `open` waits for the
 * license before the inherited `begin` calls `makeTabs`, so the first tab is chosen by a known
 * right. When that right has changed on coming back, the tabs are built anew.
 */
import type { Numeric } from '@/shell/requests/values'
import { clickEvent, ggLog } from '@/shell/statistics'
import { FootballMatch } from '@/matches/FootballMatch'
import { Board } from './Board'
import BoardPane from './BoardPane.vue'
import { Introduction } from './Introduction'
import IntroductionPane from './IntroductionPane.vue'
import { License } from './License'
import { MatchReading } from './MatchReading'
import MatchReadingPane from './MatchReadingPane.vue'
import type { OddsProduct } from './product'
import { ProductPage } from './ProductPage'
import { Reading } from './Reading'
import { Rules } from './Rules'
import RulesPane from './RulesPane.vue'

/**
 * Must stay the position of 预警说明 in `makeTabs`, since the introduction selects that tab by this
 * number.
 */
const RULES = 2

/** What a product has to say of one match; who hasn't bought it reads what it would be. */
export class ProductMatch extends ProductPage {
  match: FootballMatch | undefined

  constructor(
    readonly pageId: string,
    product: OddsProduct,
  ) {
    super(product)
  }

  protected makeTabs() {
    const { product, license, match } = this
    const first =
      license.isHeld && match
        ? {
            text: product.readingTitle,
            content: new MatchReading(new Reading(match, license)),
            view: MatchReadingPane,
          }
        : {
            text: '特色介绍',
            content: new Introduction(product, () => this.select(RULES)),
            view: IntroductionPane,
          }
    return [
      first,
      { text: '留言讨论', content: new Board(product), view: BoardPane },
      { text: '预警说明', content: new Rules(product), view: RulesPane },
    ]
  }
  /**
   * Tabs built anew keep the user where he was; the index still fits, as either way there are
   * three in the same order.
   */
  protected get first() {
    return this.index
  }
  override get heads() {
    const { messages } = this
    return super.heads.map((head, at) =>
      at === 1 && messages !== undefined ? { ...head, text: `${head.text}(${messages})` } : head,
    )
  }

  override show() {
    super.show()
    const { countsMatches, key } = this.product
    if (!countsMatches) return
    ggLog(key)
    clickEvent(key)
  }

  getData(id: Numeric) {
    const { product } = this
    this.resetDefault()
    this.match = new FootballMatch(String(id))
    // The license takes the match's id, so the match has to be set before it.
    this.license = new License(product, this.match.id)
    this.show()
    void this.match.ask()
    return this.open()
  }
}
