import { markRaw } from 'vue'
import type { SportsOption } from '@/rules/options'
import { passMatches } from '@/rules/passTypes'
import { BET_PRICE } from '@/rules/price'
import { agrees } from '@/shell/dialogs/dialogs'
import { Controller, derived } from '@/shell/pages/Controller'
import { TypedNumber } from '@/ui/fields/keypadRules'
import { isStopped, type BetMatch } from '../page/match'
import type { Picked, SlipRules } from '../page/play'
import { upTo50000 } from '../ticket/ticket'
import { isPlain, togglePass } from './passes'
import { Picks } from './Picks'

/** Where options are picked: the ticket itself, or a draft that may go into it. */
export interface Picking {
  has(match: BetMatch, code: string): boolean
  toggle(match: BetMatch, code: string): unknown
}

/**
 * The ticket that grows on a betting page. Kept are the picks, the bankers, the pass types and the multiple;
 * everything else follows from them.
 */
export class Slip extends Controller implements Picking {
  readonly picks = new Picks()
  passes: readonly string[] = []
  readonly multiple: TypedNumber
  private choosesPass = true

  readonly rules: SlipRules

  constructor(
    rules: SlipRules,
    private readonly matches: () => readonly BetMatch[],
  ) {
    super()
    this.rules = markRaw(rules)
    this.multiple = new TypedNumber(rules.multiple?.(() => this.picked) ?? upTo50000)
  }

  reset() {
    this.picks.clear()
    this.choosesPass = true
    this.followPicks()
  }

  // ---- the picks ----

  /** The matches with picks, in the order of the list. */
  get picked() {
    return this.selection.value
  }
  private readonly selection = derived(() => this.matches().flatMap(match => this.pickedOf(match)))

  private pickedOf(match: BetMatch): readonly Picked[] {
    const codes = this.picks.of(match.order)
    if (!codes) return []
    const { plays, order = plays.flatMap(({ options }) => options) } = this.rules
    return [
      {
        match,
        options: order.filter(({ code }) => codes.has(code)),
        plays: plays.filter(play => play.options.some(({ code }) => codes.has(code))),
        isBanker: this.picks.isBanker(match.order),
      },
    ]
  }

  has({ order }: BetMatch, code: string) {
    return this.picks.of(order)?.has(code) ?? false
  }

  get bankers() {
    return this.picked.filter(({ isBanker }) => isBanker)
  }

  /** There are enough matches for some of them to be bankers. */
  get takesBankers() {
    return this.picked.length > (this.rules.bankersAbove ?? 0)
  }

  async toggle(match: BetMatch, code: string) {
    if (isStopped(match)) return
    const excluded = this.picked.filter(({ match: other }) => this.rules.excludes?.(match, other))
    const question = `这一场不能与已选的${excluded.length}场同单，改选后它们将被移除`
    if (excluded.length > 0 && !(await agrees(question, { yes: '改选' }))) return
    for (const { match: other } of excluded) this.picks.remove(other.order)
    this.picks.toggle(match.order, code)
    this.followPicks()
  }
  set({ order }: BetMatch, codes: ReadonlySet<string>) {
    this.picks.set(order, codes)
    this.followPicks()
  }
  toggleBanker({ order }: BetMatch) {
    this.picks.toggleBanker(order)
    this.followPicks()
  }
  remove({ order }: BetMatch) {
    this.picks.remove(order)
    this.followPicks()
  }
  keep(orders: ReadonlySet<string>) {
    this.picks.keep(orders)
    this.followPicks()
  }

  /** Takes over what was `picked` on another list; gives how many matches lose a pick that isn't sold here. */
  follow(picked: readonly Picked[]) {
    this.picks.clear()
    const found = new Map(this.matches().map(match => [match.id, match]))
    const whole = picked.filter(({ match: { id }, options, isBanker }) => {
      const match = found.get(id)
      if (!match || isStopped(match)) return false
      const sold = options.filter(option => this.sells(match, option))
      this.picks.set(match.order, new Set(sold.map(({ code }) => code)))
      if (isBanker) this.picks.toggleBanker(match.order)
      return sold.length === options.length
    })
    this.followPicks()
    return picked.length - whole.length
  }
  private sells(match: BetMatch, { code }: SportsOption) {
    const { plays } = this.rules
    const play = plays.find(({ options }) => options.some(option => option.code === code))
    return plays.length === 1 || (play !== undefined && match.plays[play.type] === true)
  }

  /** Brings what was chosen for the ticket in line with the picks. */
  private followPicks() {
    const { picked } = this
    if (!this.takesBankers) this.picks.clearBankers()
    const passes = this.choosesPass ? [`${this.most}_1`] : this.passes
    this.choose(passes.filter(pass => this.offered.includes(pass)))
    if (picked.length < (this.rules.fewest ?? 1)) this.multiple.reset()
  }

  // ---- pass types ----

  /** How few matches make a ticket: one if all its picks can be bet alone. A banker needs others. */
  get fewest() {
    const { picked, rules, bankers } = this
    if (rules.fewest) return rules.fewest
    const isSingle = picked.every(({ match, plays }) =>
      plays.every(({ type, isNeverSingle }) => !isNeverSingle && match.singles[type]),
    )
    return picked.length > 0 && isSingle && bankers.length === 0 ? 1 : 2
  }
  /** Enough matches are picked for a ticket. */
  get isReady() {
    return this.picked.length >= this.fewest
  }
  /** How many matches a bet can join. */
  private get most() {
    const { picked } = this
    return Math.min(picked.length, ...picked.flatMap(({ plays }) => plays.map(({ most }) => most)))
  }
  /** What the picks and the bankers allow. */
  get offered(): readonly string[] {
    const from = Math.max(this.fewest, this.bankers.length)
    return this.rules.passes.filter(pass => passMatches(pass) >= from && passMatches(pass) <= this.most)
  }

  /** Why the picks make no bet yet, whatever is chosen. */
  get lacks(): string {
    const { offered, picked, bankers, fewest } = this
    if (offered.length > 0) return ''
    if (picked.length >= fewest) return '胆太多了，请取消几个'
    return bankers.length > 0 ? '设胆后至少还要再选1场' : `至少选${fewest}场`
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

  private readonly counted = derived(() => this.rules.count(this.picked, this.passes))

  /** Infinite when they are too many to be counted. */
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
}
