import type { MatchBetPage } from '../page/MatchBetPage'
import { Loader } from '@/shell/requests/Loader'
import { Page, publishPage } from '@/shell/pages/Page'
import { getFilterIndex, getFilterResult, type FilterIndex } from './api'
import FilterPageView from './FilterPage.vue'

export type Side = 'home' | 'away'

/** What a match may be chosen by; each list holds the values that are ticked. */
export interface Choices {
  home: readonly string[]
  away: readonly string[]
  handicap: readonly string[]
  odds: readonly string[]
  league: readonly string[]
}
const NONE: Choices = { home: [], away: [], handicap: [], odds: [], league: [] }

/** Narrows a list of matches by form, handicap, odds and league; the servers tell which ones fit. */
export class FilterPage extends Page {
  readonly pageId = 'home_sportterywdlfilter'
  override readonly visit = 'jczqbisaishaixuan'
  override readonly isPersonal = false
  readonly loading = new Loader({ busy: 'mask' })

  index: FilterIndex | undefined
  choices = NONE
  /** As the user last confirmed them. */
  private confirmed = NONE
  /** How many matches make a streak. */
  lengths: Record<Side, number> = { home: 2, away: 2 }
  private LotteryNo = ''
  private narrow: MatchBetPage['narrow'] = () => {}

  /** What was chosen is offered again the next time; only what is on its way is forgotten. */
  override resetDefault() {
    this.loading.reset()
  }

  getFilterData(page: MatchBetPage) {
    this.show()
    this.choices = this.confirmed
    this.LotteryNo = page.LotteryNo
    this.narrow = keeps => page.narrow(keeps)
    return this.load()
  }

  async load() {
    this.index = undefined
    const reply = await this.loading.load(getFilterIndex(this.LotteryNo))
    if (reply?.ok && 'league' in reply.info) this.index = reply.info
  }

  /** How many matches come with a streak. */
  countOf(side: Side, streak: string) {
    return this.index?.continueMatch[this.lengths[side]]?.[streak] ?? 0
  }

  async nextStep() {
    if (!this.index) return
    const { choices, lengths } = this
    this.confirmed = choices
    const reply = await this.loading.load(
      getFilterResult(this.LotteryNo, {
        league: choices.league.join(','),
        odds: choices.odds.join(','),
        handicap: choices.handicap.join(','),
        homeContinueType: lengths.home,
        homeContinueMatch: choices.home.join(','),
        awayContinueType: lengths.away,
        awayContinueMatch: choices.away.join(','),
      }),
    )
    if (!reply?.ok || !Array.isArray(reply.info)) return
    const ids = new Set<number>(reply.info)
    this.narrow(match => ids.has(Number(match.MatchID)))
    this.goBack()
  }
}

export default publishPage('SportteryWDLFilterController', new FilterPage(), FilterPageView)
