import type { Sport } from '@/rules/options'
import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import type { ShownMatch } from '../ShownMatch'
import type { BySide, Side, Squad } from './api'
import { squads } from './squads'
import SquadsPageView from './SquadsPage.vue'

/** The players of both teams, one team at a time. */
export class SquadsPage extends Page {
  readonly pageId = 'match_zhenrongqiuyuan'
  override readonly isPersonal = false
  sport: Sport = 'football'
  /** Both teams', in the order in which their sport names them. */
  private names: readonly string[] = []
  side: Side = 'home'
  /** Whoever opened the page knew of players. */
  private wereKnown = false
  private matchId = ''
  squads: BySide<Squad> | undefined
  readonly loader = new Loader({ silence: '数据加载失败' })

  private get plan() {
    return squads[this.sport]
  }
  /** In the order in which their sport names them. */
  get sides(): readonly Side[] {
    return this.sport === 'football' ? ['home', 'away'] : ['away', 'home']
  }
  get title() {
    return this.names.join(' VS ')
  }
  get heads() {
    return this.plan.heads
  }
  get isEmpty() {
    return this.squads !== undefined && this.sides.every(side => !this.squads?.[side].players.length)
  }
  get emptyText() {
    return this.wereKnown ? '第三方数据源尚未提供。' : this.plan.emptyText
  }

  /** `areKnown` says that whoever opens the page has seen players of that side. */
  setData(sport: Sport, match: ShownMatch, side: Side, areKnown: boolean) {
    this.resetDefault()
    this.sport = sport
    this.matchId = match.id
    this.names = match.names
    this.side = side
    this.wereKnown = areKnown
    this.show()
    return this.load()
  }

  async load(isPulled = false) {
    const reply = await this.loader.load(this.plan.load(this.matchId), busy(isPulled))
    if (!reply?.ok) return
    this.squads = reply.info
    if (!this.isEmpty) this.count()
  }

  choose(side: Side) {
    this.side = side
    this.count()
  }
  private count() {
    clickEvent(this.plan.event, this.side === 'home' ? '主队球员' : '客队球员')
  }
}

export default publishPage('ZhenRongQiuYuanController', new SquadsPage(), SquadsPageView)
