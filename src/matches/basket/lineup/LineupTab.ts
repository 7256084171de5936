import { MatchTab } from '@/matches/MatchTab'
import { Part } from '@/shell/requests/Part'
import { open } from '@/shell/pages/open'
import { busy } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import type { BasketballMatch } from '../BasketballMatch'
import { getLineup, getPoints } from './api'

/** The one league whose players are known. */
const KNOWN = 'NBA'

/** How strong the teams' players are or, where nobody knows them, how many points the teams make. */
export class LineupTab extends MatchTab<BasketballMatch> {
  readonly lineup = new Part(() => getLineup(this.match.id), this.loader)
  readonly points = new Part(() => getPoints(this.match.id), this.loader)

  async load(isPulled = false) {
    await this.match.arrival
    const part = this.match.head?.league === KNOWN ? this.lineup : this.points
    await part.load(busy(isPulled))
  }

  openPlayers(side: 'away' | 'home') {
    clickEvent('lanqiushuju', side === 'home' ? '点击主队阵容' : '点击客队阵容')
    const areKnown = this.lineup.value?.best[side].some(Boolean) ?? false
    void open(import('@/matches/lineup/SquadsPage'), page =>
      page.setData('basketball', this.match, side, areKnown),
    )
  }
}
