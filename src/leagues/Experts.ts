/*
 * Lists a league's experts, 50 to a page, through one PagedList that asks by the league's id
 * without a season.
 */
import { PagedList } from '@/shell/requests/PagedList'
import { clickEvent } from '@/shell/statistics'
import { getExperts, type Expert, type Experts as Info } from './api'
import { leagueEvents } from './events'
import { LeagueTab } from './LeagueTab'
import type { ShownLeague } from './ShownLeague'

const PAGE_SIZE = 50

/** Who bets best on the league's matches, whatever the season. */
export class Experts extends LeagueTab {
  protected override readonly isPersonal = true
  readonly list: PagedList<Expert, Info>

  constructor(league: ShownLeague) {
    super(league)
    this.list = new PagedList<Expert, Info>({
      fetch: page => getExperts(league.id, page, PAGE_SIZE),
      rows: ({ people }) => people,
    })
  }

  /**
   * load goes through the list, so the list's loader is given here and not the one from LeagueTab.
   */
  override get loads() {
    return [this.list.loader]
  }
  protected override begin() {
    super.begin()
    const event = leagueEvents[this.league.name]?.experts
    // A league without an experts event of its own isn't counted.
    if (event) clickEvent(event, '达人榜')
  }
  load(isPulled = false) {
    return this.list.reload(isPulled)
  }
}
