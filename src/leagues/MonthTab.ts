import { openMatch } from '@/matches/openMatch'
import { chinaTime } from '@/ui/clock'
import { derived } from '@/shell/pages/Controller'
import { busy, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { getMonth, type Fixture } from './api'
import { LeagueTab } from './LeagueTab'
import { firstMonth, monthsOf, presentMonth } from './months'
import { openRound } from './round'
import { Schedule } from './Schedule'

/** The league's matches, month by month. */
export class MonthTab extends LeagueTab {
  readonly schedule = new Schedule()
  /** The month that the user wants, counted over all seasons; none until he has come to the tab. */
  private at: number | undefined
  /** The month whose matches are there, and whose name stands over them. */
  private loaded: number | undefined

  private readonly strip = derived(() => monthsOf(this.league.seasons))
  get month() {
    const shown = this.loaded ?? this.at
    return shown === undefined ? undefined : this.strip.value[shown]
  }
  get season() {
    return this.month?.season
  }
  /** "2026年12月" */
  get title() {
    const [year, month] = this.month?.date.split('-') ?? []
    return year ? `${year}年${Number(month)}月` : ''
  }
  get hasEarlier() {
    return Boolean(this.at)
  }
  get hasLater() {
    return this.at !== undefined && this.at < this.strip.value.length - 1
  }

  load(isPulled = false) {
    this.at ??= presentMonth(this.strip.value, chinaTime())
    return this.loadMonth('day', busy(isPulled))
  }
  /** The matches have gone on. */
  update() {
    return this.loadMonth(undefined, quiet)
  }
  step(by: 1 | -1) {
    if (this.at === undefined) return
    this.at += by
    void this.loadMonth('top')
  }

  /** A season that is chosen here is read from its beginning, the newest from the present month. */
  override expire() {
    const { tab, season, seasons } = this.league
    const isChosenHere = tab === this && season !== seasons[0]
    super.expire()
    this.at = isChosenHere ? firstMonth(this.strip.value, season) : undefined
    this.loaded = undefined
    this.schedule.days = undefined
  }

  openMatch({ id }: Fixture) {
    openMatch(this.league.sport, 'data', id)
  }
  openRound(match: Fixture) {
    openRound(this.season?.name ?? '', match)
  }

  private async loadMonth(from?: 'day' | 'top', options?: LoadOptions) {
    const { league, at } = this
    const month = at === undefined ? undefined : this.strip.value[at]
    if (!month) return
    const { season } = month
    const request = getMonth(league.sport, month.date, league.id, season.id)
    const reply = await this.loader.load(request, options)
    if (reply && !reply.ok) this.at = this.loaded ?? at
    if (!reply?.ok) return
    this.schedule.take(reply.info, from === 'day' && season !== league.seasons[0] ? 'top' : from)
    this.loaded = at
    this.followSeason()
  }

  /** In basketball the whole page goes along with the month. */
  private followSeason() {
    const { league, season } = this
    if (league.sport !== 'basketball' || league.season === season) return
    league.season = season
    for (const tab of league.tabs) if (tab !== this) tab.expire()
  }
}
