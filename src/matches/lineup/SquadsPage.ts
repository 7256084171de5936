import type { Sport } from '@/rules/options'
import { busy, Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { squads, type Squad } from './squads'
import SquadsPageView from './SquadsPage.vue'

export type Side = 'home' | 'away'

/** The players of both teams, one team at a time. */
export class SquadsPage extends Page {
  readonly pageId = 'match_zhenrongqiuyuan'
  override readonly isPersonal = false
  sport: Sport = 'football'
  names: Readonly<Record<Side, string>> = { home: '', away: '' }
  side: Side = 'home'
  /** Whoever opened the page knew of players. */
  private wereKnown = false
  private matchId = ''
  squads: Readonly<Record<Side, Squad>> | undefined
  readonly loader = new Loader({ silence: '数据加载失败' })

  private get plan() {
    return squads[this.sport]
  }
  /** In the order in which their sport names them. */
  get sides(): readonly Side[] {
    return this.sport === 'football' ? ['home', 'away'] : ['away', 'home']
  }
  get title() {
    return this.sides.map(side => this.names[side]).join(' VS ')
  }
  get heads() {
    return this.plan.heads
  }
  get isEmpty() {
    return this.squads !== undefined && this.sides.every(side => !this.squads?.[side].rows.length)
  }
  get emptyText() {
    return this.wereKnown ? '第三方数据源尚未提供。' : this.plan.emptyText
  }

  setData(
    sport: Sport,
    matchId: string,
    names: Readonly<Record<Side, string>>,
    side: Side,
    areKnown: boolean,
  ) {
    this.resetDefault()
    Object.assign(this, { sport, matchId, names, side, wereKnown: areKnown })
    this.show()
    this.count()
    return this.load()
  }

  async load(isPulled = false) {
    const reply = await this.loader.load(this.plan.load(this.matchId), busy(isPulled))
    if (reply?.ok) this.squads = reply.info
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
