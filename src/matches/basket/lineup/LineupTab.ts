import { busy } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { clickEvent } from '@/shell/statistics'
import { filled } from '@/matches/figures'
import { MatchTab } from '@/matches/MatchTab'
import { getBestLineup, getPointRecord, type BasketLineup, type BestPlayer, type PointRecord } from '../api'
import type { BasketballMatch } from '../BasketballMatch'

/** The one league whose players are known. */
const KNOWN = 'NBA'
const PLACES = ['0', '1', '2', '3', '4']

/** How strong the teams' players are or, where nobody knows them, how many points the teams make. */
export class LineupTab extends MatchTab<BasketballMatch> {
  lineup: BasketLineup | undefined
  record: PointRecord | undefined

  async load(isPulled = false) {
    await this.match.arrival
    if (this.match.head?.LeagueCnName === KNOWN) await this.loadLineup(isPulled)
    else await this.loadRecord(isPulled)
  }
  private async loadLineup(isPulled: boolean) {
    const reply = await this.loader.load(getBestLineup(this.match.id), busy(isPulled))
    if (reply?.ok) this.lineup = reply.info ?? {}
  }
  private async loadRecord(isPulled: boolean) {
    const reply = await this.loader.load(getPointRecord(this.match.id), busy(isPulled))
    if (reply?.ok) this.record = filled(reply.info?.record) ?? {}
  }

  /** The best five of a team; a place that nobody has stays empty. */
  players(side: 'away' | 'home'): readonly (BestPlayer | undefined)[] {
    const players = filled(this.lineup?.[side])
    return PLACES.map(place => players?.[place])
  }

  openPlayers(side: 'away' | 'home') {
    clickEvent('lanqiushuju', side === 'home' ? '点击主队阵容' : '点击客队阵容')
    const [away, home] = this.match.names
    const areKnown = this.players(side).some(Boolean)
    void open(import('@/matches/lineup/SquadsPage'), page =>
      page.setData('basketball', this.match.id, { away, home }, side, areKnown),
    )
  }
}
