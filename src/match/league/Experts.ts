import type { Relation } from '@/circle/follow'
import { PagedList } from '@/shell/PagedList'
import { clickEvent } from '@/shell/records'
import { filled } from '../figures'
import { getExperts, type Expert, type Experts as Info } from './api'
import { leagueEvents } from './events'
import { LeagueTab } from './LeagueTab'
import type { ShownLeague } from './ShownLeague'

const PAGE_SIZE = 50

/** Who bets best on the league's matches, whatever the season. */
export class Experts extends LeagueTab {
  readonly list: PagedList<Expert, Info | readonly never[]>
  /** What the user has changed since the list was loaded. */
  readonly relations = new Map<string, Relation>()

  constructor(league: ShownLeague) {
    super(league)
    this.list = new PagedList<Expert, Info | readonly never[]>({
      fetch: page => getExperts(league.id, page, PAGE_SIZE),
      rows: info => filled(info)?.rank ?? [],
    })
  }

  override get loads() {
    return [this.list.loader]
  }
  override enter() {
    const isNew = !this.list.loader.hasLoaded && !this.list.loader.isLoading
    super.enter()
    const event = leagueEvents[this.league.name]?.experts
    if (isNew && event) clickEvent(event, '达人榜')
  }
  /** He may have followed somebody on that one's page. */
  override comeBack() {
    if (this.list.loader.hasLoaded) void this.load(true)
  }
  load(isPulled = false) {
    this.relations.clear()
    return this.list.reload(isPulled)
  }
}
