import { inOrder, type Sport } from '@/rules/options'
import { stageOf } from '@/readers/status'
import { findLive } from '@/scores/match'
import { Controller } from '@/shell/pages/Controller'
import { Loader } from '@/shell/requests/Loader'
import type { Answer } from '@/shell/requests/request'
import type { MatchTab } from './MatchTab'
import { Part } from '@/shell/requests/Part'

export interface Team {
  readonly name: string
  /** Whether it is at home, where its place doesn't tell. */
  readonly mark?: '客' | '主'
  /** Its place in its league, what it is worth. */
  readonly notes: readonly string[]
}

type Score = readonly [number, number]
interface Head {
  readonly away: { readonly name: string }
  readonly goals: Score | undefined
  readonly time: string
  readonly hasBegun: boolean
  readonly isOver: boolean
}

/** How a match stands, in a form that suits every sport. */
export interface Summary {
  /** The competition and, under it, when the match begins. */
  readonly title: string
  readonly time: string
  /** In the order in which their sport names them. */
  readonly teams: readonly [Team, Team]
  /** The score or, until there is one, the time: "12-22 23:30". */
  readonly centre: string
  readonly hasScore: boolean
  /** "(加1-0)" */
  readonly state: string
}

/** A line under the head: what it compares, and how both teams do. One that only has a name is a heading. */
export interface Comparison {
  readonly name: string
  readonly sides?: readonly [string, string]
}

/** The match on show, with all that was loaded for it. Another match is another one of these. */
export abstract class ShownMatch extends Controller {
  readonly heading = new Loader({ refusal: 'none', onlyReads: true })
  tabs: readonly MatchTab[] = []
  /** The tab in front. */
  index = -1

  /** The head is large: it compares the teams. */
  isOpen = false
  readonly comparison = new Part(() => this.compare(), new Loader({ busy: 'none', refusal: 'tip' }))

  constructor(readonly id: string) {
    super()
  }

  get tab() {
    return this.tabs[this.index]
  }

  /** None until the servers have told of the match. */
  abstract get summary(): Summary | undefined
  /** What the servers tell of it, whatever its sport. */
  abstract readonly head: Head | undefined
  /** Nothing while that isn't known. */
  get hasBegun() {
    return this.head && (this.head.hasBegun || findLive(this.id)?.goals !== undefined)
  }
  get isOver() {
    return this.head?.isOver || stageOf(this.sport, findLive(this.id)?.status) === 'over'
  }
  /** "2026-12-22 23:30:00" */
  get startTime() {
    return this.head?.time ?? ''
  }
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
    return (this.arrival = this.load().then(() => void (this.before = findLive(this.id)?.goals?.join())))
  }

  protected abstract readonly sport: Sport
  /** The score that a live list told when the head came. */
  private before: string | undefined
  /** The head's score or a newer one: a live list hears of goals, this page doesn't. */
  protected newest({ goals, away }: Head): Score | undefined {
    const live = findLive(this.id)
    if (!live?.goals) return goals
    // The lottery may name the sides the other way round.
    const [home, guests] = live.home === away.name ? live.goals.toReversed() : live.goals
    const told = inOrder(this.sport, home ?? 0, guests ?? 0)
    const isAhead = !goals || told[0] + told[1] > goals[0] + goals[1]
    return isAhead || live.goals.join() !== this.before ? told : goals
  }

  /** There is more to say of the teams than the small head does. */
  get mayOpen() {
    return true
  }
  /** Asks for what stands in the large head. */
  protected abstract compare(): Answer<readonly Comparison[]>
  /** What the competition's name leads to, if anything. */
  get openRound(): (() => void) | undefined {
    return undefined
  }
  /** What shows the match itself, if anything. */
  get watch(): (() => void) | undefined {
    return undefined
  }

  /** It stays small if there is nothing to fill it with. */
  async toggle() {
    if (!this.isOpen) await this.comparison.want()
    this.isOpen = !this.isOpen && this.comparison.value !== undefined
  }

  /** The head and the tab in front are loaded anew. */
  refresh(isPulled = true) {
    // A match that is being played has more to compare than before.
    if (this.isOpen) void this.comparison.load()
    else this.comparison.value = undefined
    return Promise.all([this.ask(), this.tab?.load(isPulled)])
  }
}
