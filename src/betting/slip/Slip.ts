import { passMatches } from '@/rules/passTypes'
import { BET_PRICE } from '@/rules/price'
import { Controller, derived } from '@/shell/pages/Controller'
import { TypedNumber } from '@/ui/fields/keypadRules'
import { isSingle, isStopped, type BetMatch } from '../page/match'
import { isPlain, togglePass } from './passes'
import { Picks } from './Picks'
import type { BetPlay, Picked } from '../page/play'
import { upTo50000, type Ticket } from '../ticket/ticket'
import { writePicks } from '../ticket/writePicks'

/** Where options are picked: the ticket itself, or a draft that may go into it. */
export interface Picking {
  has(match: BetMatch, code: string): boolean
  toggle(match: BetMatch, code: string): void
}

/**
 * The ticket that grows on a betting page. Kept are the picks, the bankers, the pass types and the multiple;
 * everything else follows from them.
 */
export class Slip extends Controller implements Picking {
  readonly picks = new Picks()
  passes: readonly string[] = []
  readonly multiple: TypedNumber
  /** Enough matches are picked for a ticket. */
  isReady = false
  private choosesPass = true
  private bankersBefore = 0

  constructor(
    private readonly play: BetPlay,
    private readonly matches: () => readonly BetMatch[],
  ) {
    super()
    this.multiple = new TypedNumber(play.multiple?.(() => this.picked) ?? upTo50000)
  }

  reset() {
    this.picks.clear()
    this.choosesPass = true
    this.settle()
  }

  // ---- the picks ----

  /** The matches with picks, in the order of the list. */
  get picked() {
    return this.selection.value
  }
  private readonly selection = derived(() => this.matches().flatMap(match => this.pickedOf(match)))

  private pickedOf(match: BetMatch): readonly Picked[] {
    const { plays, order = plays.flatMap(({ options }) => options) } = this.play
    const codes = this.picks.of(match.MatchOrder)
    if (!codes) return []
    return [
      {
        match,
        options: order.filter(({ code }) => codes.has(code)),
        plays: plays.filter(play => play.options.some(({ code }) => codes.has(code))),
        isBanker: this.picks.isBanker(match.MatchOrder),
      },
    ]
  }

  has({ MatchOrder }: BetMatch, code: string) {
    return this.picks.of(MatchOrder)?.has(code) ?? false
  }

  get bankers() {
    return this.picked.filter(({ isBanker }) => isBanker)
  }

  toggle(match: BetMatch, code: string) {
    if (isStopped(match)) return
    for (const { match: other } of this.picked)
      if (this.play.excludes?.(match, other)) this.picks.remove(other.MatchOrder)
    this.picks.toggle(match.MatchOrder, code)
    this.settle()
  }
  set({ MatchOrder }: BetMatch, codes: ReadonlySet<string>) {
    this.picks.set(MatchOrder, codes)
    this.settle()
  }
  toggleBanker({ MatchOrder }: BetMatch) {
    this.picks.toggleBanker(MatchOrder)
    this.settle()
  }
  remove({ MatchOrder }: BetMatch) {
    this.picks.remove(MatchOrder)
    this.settle()
  }
  keep(matches: ReadonlySet<string>) {
    this.picks.keep(matches)
    this.settle()
  }

  /** Brings what was chosen for the ticket in line with the picks. */
  private settle() {
    const { picked } = this
    if (picked.length <= (this.play.bankersAbove ?? 0)) this.picks.clearBankers()
    const { bankers } = this
    // A new banker takes the bar away only at the next change: it stands under the sheet where he was set.
    const fewest = Math.min(this.fewest(bankers.length), this.fewest(this.bankersBefore))
    this.isReady = picked.length >= fewest
    this.bankersBefore = bankers.length
    const passes = this.choosesPass ? [`${this.most}_1`] : this.passes
    this.choose(passes.filter(pass => this.offered.includes(pass)))
    if (picked.length < (this.play.fewest ?? 1)) this.multiple.reset()
  }

  // ---- pass types ----

  /** How few matches make a ticket: one if all its picks can be bet alone. */
  private fewest(bankers: number) {
    const { picked, play } = this
    if (play.fewest) return play.fewest
    const single = picked.every(({ match, plays }) =>
      plays.every(({ type, isNeverSingle }) => !isNeverSingle && isSingle(match, type)),
    )
    return picked.length > 0 && single && bankers === 0 ? 1 : 2
  }
  /** How many matches a bet can join. */
  private get most() {
    const { picked } = this
    return Math.min(picked.length, ...picked.flatMap(({ plays }) => plays.map(({ most }) => most)))
  }
  /** What the picks and the bankers allow. */
  get offered(): readonly string[] {
    const bankers = this.bankers.length
    const from = Math.max(this.fewest(bankers), bankers)
    return this.play.passes.filter(pass => passMatches(pass) >= from && passMatches(pass) <= this.most)
  }

  /** False when it would be one too many. */
  togglePass(pass: string) {
    this.choosesPass = false
    const passes = togglePass(this.passes, pass)
    if (passes) this.choose(passes)
    return passes !== undefined
  }

  private choose(passes: readonly string[]) {
    this.passes = passes
    // Without any, the next pick chooses again.
    if (passes.length === 0) this.choosesPass = true
  }

  // ---- what it comes to ----

  private readonly counted = derived(() => this.play.count(this.picked, this.passes, this.play.sport))

  get bets() {
    return this.counted.value.bets
  }
  get money() {
    return Number.isFinite(this.bets) ? this.bets * BET_PRICE * this.multiple.value : 0
  }
  /** The top prize in yuan. */
  get prize() {
    return this.counted.value.prize * this.multiple.value
  }

  /** Whether the money can be spread over the bets anew. */
  get canOptimise() {
    const { bets, passes } = this
    return (
      bets > 0 &&
      bets <= 500 &&
      this.money <= 100000 &&
      this.picked.length <= 15 &&
      this.bankers.length === 0 &&
      passes.every(pass => isPlain(pass) && passMatches(pass) <= 8) &&
      !(bets === 1 && passes.includes('1_1'))
    )
  }

  ticket(LotteryNo: string): Ticket {
    const { play, picked, bankers, passes } = this
    return {
      ...writePicks(play, picked),
      LotteryTypeStr: play.LotteryTypeStr,
      LotteryNo,
      PassType: passes.join(','),
      MultiNum: this.multiple.value,
      Manner: (passes.includes('1_1') && play.singleManner) || Number(bankers.length > 0),
      bets: this.bets,
      money: this.money,
      ...play.terms?.(picked),
    }
  }
}
