import { Controller } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import type { MatchTab } from './MatchTab'

export interface Team {
  name: string
  /** Its place in its league, what it is worth. */
  notes: readonly string[]
}

/** How a match stands, in a form that suits every sport. */
export interface Summary {
  /** The competition and, under it, when the match begins. */
  title: string
  time: string
  /** In the order in which their sport names them. */
  teams: readonly [Team, Team]
  /** The score or, until there is one, the time. */
  centre: string
  hasScore: boolean
  /** "62'", "加时 1-0" */
  state: string
}

/** A line under the head: what it compares, and how both teams do. One that only has a name is a heading. */
export interface Comparison {
  name: string
  first?: string
  second?: string
}

/** The match on show, with all that was loaded for it. Another match is another one of these. */
export abstract class ShownMatch extends Controller {
  readonly heading = new Loader({ refusal: 'none' })
  tabs: readonly MatchTab[] = []
  /** The tab in front. */
  index = -1

  /** The head is large: it compares the teams. */
  isOpen = false
  comparisons: readonly Comparison[] | undefined
  private readonly comparing = new Loader(quiet)

  constructor(readonly id: string) {
    super()
  }

  get tab() {
    return this.tabs[this.index]
  }

  /** None until the servers have told of the match. */
  abstract get summary(): Summary | undefined
  /** Nothing while that isn't known. */
  abstract get hasBegun(): boolean | undefined
  /** "2026-12-22 23:30:00" */
  abstract get startTime(): string
  /** What the servers know the match by when odds are meant. */
  get eventId(): string {
    return ''
  }

  /** Both teams' names, in the order in which their sport names them. */
  get names(): readonly [string, string] {
    const [first, second] = this.summary?.teams ?? []
    return [first?.name ?? '', second?.name ?? '']
  }
  /** Asks for what stands in the head. */
  protected abstract load(): Promise<unknown>
  /** Ends when the head is there, or won't come; tabs that depend on it wait for it. */
  arrival: Promise<unknown> = Promise.resolve()
  ask() {
    return (this.arrival = this.load())
  }
  /** Hears of what happens in the match; gives what ends it. */
  follow() {
    const catchUp = () => void (this.summary && this.ask())
    catchUp()
    return this.listen(catchUp)
  }
  /** `catchUp` is for what has been missed. */
  protected abstract listen(catchUp: () => void): () => void

  /** There is more to say of the teams than the small head does. */
  get mayOpen() {
    return true
  }
  /** Gives what stands in the large head. */
  protected abstract compare(loader: Loader): Promise<readonly Comparison[] | undefined>
  /** What the competition's name leads to, if anything. */
  get openRound(): (() => void) | undefined {
    return undefined
  }
  /** What shows the match itself, if anything. */
  get watch(): (() => void) | undefined {
    return undefined
  }

  async toggle() {
    this.isOpen = !this.isOpen
    if (this.isOpen && !this.comparisons && !this.comparing.isLoading) await this.loadComparisons()
  }
  protected async loadComparisons() {
    this.comparisons = (await this.compare(this.comparing)) ?? this.comparisons
  }

  /** The user pulls a tab down. */
  refresh() {
    return Promise.all([this.ask(), this.tab?.load(true)])
  }
}
