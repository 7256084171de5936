import { derived } from '@/shell/pages/Controller'
import { Page, publishPage } from '@/shell/pages/Page'
import { Loader } from '@/shell/requests/Loader'
import type { MatchBetPage } from '../page/MatchBetPage'
import { getFilterIndex, getFilterResult, type FilterIndex, type FilterOption } from './api'
import FilterPageView from './FilterPage.vue'

export type Side = 'home' | 'away'
/** What a match may be chosen by; each list holds the values that are ticked. */
type Choices = Readonly<Record<Side | 'handicap' | 'odds' | 'league', readonly string[]>>
const NONE: Choices = { home: [], away: [], handicap: [], odds: [], league: [] }

interface Section {
  readonly key: keyof Choices
  readonly title: string
  readonly options: readonly FilterOption[]
  readonly columns: number
  /** Those that most users look for. */
  readonly hot?: readonly string[]
}

const RESULTS = { win: '连胜', draw: '连平', lose: '连负' }
const GROUNDS: Readonly<Record<Side, Readonly<Record<string, string>>>> = {
  home: { home: '主队', home_home: '主场' },
  away: { away: '客队', away_away: '客场' },
}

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
  private list: MatchBetPage | undefined

  /** What was chosen is offered again the next time; only what is on its way is forgotten. */
  override resetDefault() {
    this.loading.reset()
  }

  getFilterData(page: MatchBetPage) {
    this.show()
    this.choices = this.confirmed
    this.list = page
    return this.load()
  }

  async load() {
    this.index = undefined
    const reply = await this.loading.load(getFilterIndex(this.list?.LotteryNo ?? ''))
    if (reply?.ok) this.index = reply.info
  }

  get sections() {
    return this.drawn.value
  }
  private readonly drawn = derived((): readonly Section[] => {
    const { index } = this
    if (!index) return []
    const { leagues, hot, handicaps, odds } = index
    return [
      { key: 'home', title: '主队', columns: 3, options: this.streaksOf('home', index) },
      { key: 'away', title: '客队', columns: 3, options: this.streaksOf('away', index) },
      { key: 'handicap', title: '让球', columns: 3, options: handicaps },
      { key: 'odds', title: '竞彩胜平负低赔', columns: 3, options: odds },
      {
        key: 'league',
        title: '赛事筛选',
        columns: 4,
        options: leagues,
        hot: leagues.map(({ value }) => value).filter(value => hot.includes(value)),
      },
    ]
  })

  /** The streaks that a side can come with, counted at the length that is set for it. */
  private streaksOf(side: Side, { streaks }: FilterIndex) {
    return Object.entries(GROUNDS[side]).flatMap(([ground, where]) =>
      Object.entries(RESULTS).map(([result, name]) => {
        const value = `${ground}_${result}`
        return { value, text: where + name, count: Number(streaks[this.lengths[side]]?.[value] ?? 0) }
      }),
    )
  }

  /** What is ticked on the screen, in its order. A league that was chosen once may have no match today. */
  private get shown(): Choices {
    const ticked = this.sections.map(({ key, options }) => {
      const values = options.map(({ value }) => value)
      return [key, values.filter(value => this.choices[key].includes(value))] as const
    })
    return { ...NONE, ...Object.fromEntries(ticked) }
  }

  choose(section: keyof Choices, values: readonly string[]) {
    this.choices = { ...this.choices, [section]: values }
  }

  async nextStep() {
    const { list, lengths, shown } = this
    if (!this.index || !list) return
    this.confirmed = shown
    const reply = await this.loading.load(
      getFilterResult(list.LotteryNo, {
        league: shown.league.join(','),
        odds: shown.odds.join(','),
        handicap: shown.handicap.join(','),
        homeContinueType: lengths.home,
        homeContinueMatch: shown.home.join(','),
        awayContinueType: lengths.away,
        awayContinueMatch: shown.away.join(','),
      }),
    )
    if (!reply?.ok) return
    const ids = new Set(reply.info)
    if (await list.narrow({ keeps: ({ id }) => ids.has(id) })) this.goBack()
  }
}

export default publishPage('SportteryWDLFilterController', new FilterPage(), FilterPageView)
