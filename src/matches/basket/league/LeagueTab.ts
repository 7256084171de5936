import { busy, Loader } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import { MatchTab } from '@/matches/MatchTab'
import { getLeague, getTables, type BasketLeague, type BasketTables } from '../api'
import type { BasketballMatch } from '../BasketballMatch'

/** The competition, and how the two teams stand in it. */
export class LeagueTab extends MatchTab<BasketballMatch> {
  league: BasketLeague | undefined
  tables: BasketTables | undefined
  readonly ranking = new Loader({ refusal: 'none' })

  override get loads() {
    return [this.loader, this.ranking]
  }
  /** One of both is worth seeing without the other. */
  override get hasContent() {
    return super.hasContent || this.ranking.hasLoaded
  }

  async load(isPulled = false) {
    await Promise.all([this.loadLeague(isPulled), this.loadTables(isPulled)])
  }
  private async loadLeague(isPulled: boolean) {
    const reply = await this.loader.load(getLeague(this.match.id), busy(isPulled))
    if (reply?.ok && reply.info) this.league = reply.info
  }
  private async loadTables(isPulled: boolean) {
    const reply = await this.ranking.load(getTables(this.match.id), busy(isPulled))
    if (reply?.ok && reply.info) this.tables = reply.info
  }

  countGap() {
    clickEvent('lanqiushuju', '点击胜分差')
  }
}
