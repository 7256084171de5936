import { MatchTab } from '@/matches/MatchTab'
import { Part } from '@/shell/requests/Part'
import { busy } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import type { BasketballMatch } from '../BasketballMatch'
import { getLeague, getTables } from './api'

/** The competition, and how the two teams stand in it. */
export class LeagueTab extends MatchTab<BasketballMatch> {
  readonly league = new Part(() => getLeague(this.match.id), this.loader)
  readonly tables = new Part(() => getTables(this.match.id))

  override get loads() {
    return [this.loader, this.tables.loader]
  }
  /** One of both is worth seeing without the other. */
  override get hasContent() {
    return super.hasContent || this.tables.loader.hasLoaded
  }

  async load(isPulled = false) {
    await Promise.all([this.league.load(busy(isPulled)), this.tables.load(busy(isPulled))])
  }

  countGap() {
    clickEvent('lanqiushuju', '点击胜分差')
  }
}
