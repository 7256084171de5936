import { hasRoom, NOT_BOUGHT, tellNotBought } from '../rights'
import { clickEvent, ggLog } from '@/shell/statistics'
import type { Numeric } from '@/shell/requests/values'
import { getCollectedCount, setCollected, type Edition } from './api'
import { Board } from './Board'
import BoardPane from './BoardPane.vue'
import { Collection } from './Collection'
import type { ProductTab } from './Content'
import CollectionPane from './CollectionPane.vue'
import { Introduction } from './Introduction'
import IntroductionPane from './IntroductionPane.vue'
import { License } from './License'
import { openRules } from './open'
import type { OddsProduct } from './product'
import { ProductPage } from './ProductPage'
import { WarnedList } from './WarnedList'
import WarnedPane from './WarnedPane.vue'

export const editions: readonly { value: Edition; text: string }[] = [
  { value: '', text: '竞彩版' },
  { value: 'danchang', text: '北单版' },
  { value: 'zucai', text: '足彩版' },
]
const editionOf = (name: string) => editions.find(({ value }) => value === name)?.value ?? ''

/** A product: what it does, the matches that it warns of, those that the user keeps, and what is said of it. */
export class ProductHome extends ProductPage {
  edition: Edition = ''
  /** How many matches the user keeps. */
  collected = 0
  private readonly collecting = new Set<string>()

  constructor(
    readonly pageId: string,
    product: OddsProduct,
  ) {
    super(product)
  }

  /** They are the same whatever the user holds; only what they load differs. */
  protected makeTabs(): readonly ProductTab[] {
    const { product, tabs } = this
    if (tabs.length) return tabs
    return [
      {
        text: '特色介绍',
        content: new Introduction(product, () => openRules(product.key)),
        view: IntroductionPane,
      },
      { text: '预警选场', content: new WarnedList(this), view: WarnedPane },
      { text: '收藏比赛', content: new Collection(this), view: CollectionPane },
      { text: '留言讨论', content: new Board(product), view: BoardPane },
    ]
  }
  protected get first() {
    return Number(this.license.isHeld)
  }
  override get heads() {
    const { collected, messages } = this
    return super.heads.map((head, at) => ({
      ...head,
      badge: at === 2 ? collected : undefined,
      text: at === 3 && messages !== undefined ? `${head.text}(${messages})` : head.text,
    }))
  }

  override show() {
    super.show()
    ggLog(this.product.key)
    clickEvent(this.product.key)
  }

  /** Opens the product for the matches of a lottery. */
  handlePage(edition = '') {
    const { product } = this
    this.resetDefault()
    this.license = new License(product)
    this.edition = editionOf(edition)
    this.show()
    return this.open()
  }
  changeEdition(edition: Edition) {
    this.edition = edition
    void this.countCollected()
    if (this.tab?.content.dependsOnEdition) void this.tab.content.load()
  }

  protected override async count() {
    await Promise.all([super.count(), this.countCollected()])
  }
  private async countCollected() {
    const { edition, license, product } = this
    const reply = await getCollectedCount(product.key, edition)
    if (reply.ok && edition === this.edition && license === this.license)
      this.collected = Number(reply.info) || 0
  }

  /** Whether the user has the product; he is told if he hasn't. */
  mayUse() {
    if (!this.license.isHeld) tellNotBought()
    return this.license.isHeld
  }
  /** Keeps a match for the user, or lets go of it; false when that wasn't possible. */
  async collect(matchId: Numeric, isOn: boolean): Promise<boolean> {
    const { edition, product, collecting } = this
    const id = String(matchId)
    if (isOn && !hasRoom(this.collected)) return false
    if (!this.mayUse() || collecting.has(id)) return false
    collecting.add(id)
    const reply = await setCollected(product.key, id, edition, isOn)
    collecting.delete(id)
    if (!reply.ok && reply.code === NOT_BOUGHT) tellNotBought()
    if (reply.ok && edition === this.edition) this.collected += isOn ? 1 : -1
    return reply.ok
  }
}
