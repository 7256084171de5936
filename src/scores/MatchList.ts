import { markRaw } from 'vue'
import { openMatch } from '@/matches/openMatch'
import { Controller, derived } from '@/shell/pages/Controller'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { gotoWebView } from '@/shell/native/webview'
import { setServerTime } from '@/ui/clock'
import { follows } from './follows'
import { feeds } from './live'
import type { ScoreLottery } from './lotteries'
import { happen, isOver, keepsUp, watched, type ScoreMatch } from './match'

/** Matches under one heading. */
export interface MatchGroup {
  key: string
  heading: readonly [left: string, right?: string]
  /** All of them, and those that a filter leaves in sight. */
  all: readonly ScoreMatch[]
  rows: readonly ScoreMatch[]
}

/** Matches of one lottery that keep up with what happens on the pitch. */
export abstract class MatchList extends Controller {
  readonly lottery: ScoreLottery
  readonly loader = new Loader({ refusal: 'tip' })
  /** None until they have been loaded. */
  matches: readonly ScoreMatch[] | undefined
  /** The only leagues in sight; none of them stands for all. */
  leagues: readonly string[] = []
  /** Grows whenever the list is to be read from its current matches on. */
  turn = 0
  /** Scrolls there; false when the list stands there already. */
  toCurrent: () => boolean = () => false
  /** Where the list's advertisement stands: after the last match that was over then, or over all. */
  adPlace: string | undefined

  constructor(lottery: ScoreLottery) {
    super()
    this.lottery = markRaw(lottery)
    keepsUp(this)
    feeds[lottery.sport].follow(
      event => {
        const match = happen(event, this.matches ?? [])
        if (match && event.raw === 'updateGoals') this.cheer(match)
      },
      () => void this.catchUp(),
    )
  }

  /** The list comes into sight. */
  enter() {
    if (!this.matches && !this.loader.isLoading) void this.load()
  }

  abstract load(isPulled?: boolean): Promise<void>
  /** Brings the matches up to date where they stand; false when nothing came. */
  protected abstract refresh(options: LoadOptions): Promise<boolean>
  /** Some of what has happened was never told. */
  private async catchUp() {
    if (!this.matches || this.loader.isLoading) return
    const first = this.matches[0]?.id
    // After a night it is another list, in which the user's place says nothing.
    if ((await this.refresh(quiet)) && this.matches[0]?.id !== first) this.begin()
  }
  /** A goal has fallen in `match`. */
  protected cheer(_match: ScoreMatch) {}

  get follows() {
    return follows[this.lottery.type]
  }

  protected take({ time, matches }: { time: number; matches: readonly ScoreMatch[] }) {
    setServerTime(time)
    this.matches = markRaw(watched(matches))
  }

  // ---- what is in sight ----

  get groups() {
    return this.narrowed.value
  }
  private readonly narrowed = derived(() => {
    const groups = groupsOf(this.matches ?? [], this.lottery)
    const { leagues } = this
    if (leagues.length === 0) return groups
    return groups
      .map(group => ({ ...group, rows: group.rows.filter(match => leagues.includes(match.league)) }))
      .filter(({ rows }) => rows.length > 0)
  })

  /** Which of the rows in sight is the first that isn't over; -1 when all are. */
  get current() {
    return this.rows.findIndex(match => !isOver(match))
  }
  private get rows() {
    return this.groups.flatMap(group => group.rows)
  }

  /** Lets the user read the list from its current matches on. */
  protected begin() {
    const { current } = this
    const hasAd = current >= 0 && this.leagues.length === 0
    this.adPlace = hasAd ? (this.rows[current - 1]?.id ?? 'top') : undefined
    this.turn++
  }

  // ---- what can be done with a match ----

  abstract star(match: ScoreMatch): Promise<void>
  abstract isFollowed(match: ScoreMatch): boolean

  openMatch({ id }: ScoreMatch) {
    openMatch(this.lottery.sport, 'live', id)
  }

  /** The user unfolds the goals of a match. */
  readStory() {}

  /** Whether there is more to watch than the score. */
  canWatch(match: ScoreMatch) {
    return this.lottery.sport === 'football' || match.hasText
  }
  watch(match: ScoreMatch) {
    if (this.lottery.sport === 'basketball')
      void open(import('@/matches/studio/StudioPage'), page => page.getDataFun(match.id))
    else gotoWebView(this.animation(encodeURIComponent(match.id)), '1')
  }
  /** The address of a football match's animation. */
  protected abstract animation(id: string): string
}

function groupsOf(matches: readonly ScoreMatch[], { heading }: ScoreLottery): readonly MatchGroup[] {
  const groups: (MatchGroup & { all: ScoreMatch[] })[] = []
  for (const match of matches) {
    const own = heading(match)
    const last = groups.at(-1)
    if (last?.heading.join() === own.join()) last.all.push(match)
    else {
      const all = [match]
      groups.push({ key: match.id, heading: own, all, rows: all })
    }
  }
  return groups
}
