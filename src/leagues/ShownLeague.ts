import type { Sport } from '@/rules/options'
import { Controller } from '@/shell/pages/Controller'
import { busy, Loader } from '@/shell/requests/Loader'
import type { PageTab } from '@/shell/pages/PageTab'
import { getSeasons, type Season } from './api'

/** One tab of the league; some tell of another season than the chosen one. */
export type SeasonTab = PageTab & { readonly season?: Season }

/** The league on show, with all that was loaded for it. Another league is another one of these. */
export class ShownLeague extends Controller {
  readonly loader = new Loader()
  /** The newest first; none until the servers have told them. */
  seasons: readonly Season[] = []
  /** The one that the user has chosen. */
  season: Season | undefined
  tabs: readonly SeasonTab[] = []
  /** The tab in front. */
  index = 0

  constructor(
    readonly sport: Sport,
    readonly name: string,
    readonly id: string,
  ) {
    super()
  }

  get tab() {
    return this.tabs[this.index]
  }
  /** What the tab in front tells of. */
  get shownSeason() {
    return this.tab?.season ?? this.season
  }
  get seasonId() {
    return this.season?.id ?? ''
  }

  async load(isPulled = false) {
    const reply = await this.loader.load(getSeasons(this.sport, this.id), busy(isPulled))
    if (!reply?.ok) return
    this.seasons = reply.info
    this.season = this.seasons[0]
    if (this.season) this.tab?.enter()
  }

  select(index: number) {
    this.index = index
    if (this.season) this.tab?.enter()
  }

  choose(season: Season) {
    this.season = season
    for (const tab of this.tabs) tab.expire()
    this.tab?.enter()
  }
}
