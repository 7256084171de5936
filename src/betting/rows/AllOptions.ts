/*
 * Lets the user choose among the options of one match on a separate page, without touching the
 * slip. `setData` copies the codes already picked, `toggle` changes that copy, and `nextStep`
 * hands a fresh set to the caller's `take` and goes back. Leaving without `nextStep` doesn't call
 * `take`.
 */
import { markRaw } from 'vue'
import type { Sport } from '@/rules/options'
import { Page } from '@/shell/pages/Page'
import { ggLog } from '@/shell/statistics'
import type { BetMatch } from '../page/match'
import { openMatch } from '@/matches/openMatch'
import type { Picking } from '../slip/Slip'

type Codes = ReadonlySet<string>

/** Every option of one match. What is picked here goes onto the ticket when the user says so. */
export class AllOptions extends Page implements Picking {
  override readonly isPersonal = false
  match: BetMatch | undefined
  codes = new Set<string>()
  private take: (codes: Codes) => void = () => {}

  constructor(
    readonly pageId: string,
    readonly sport: Sport,
    /** What the statistics call it. */
    private readonly key: string,
  ) {
    super()
  }

  setData(match: BetMatch, codes: Codes, take: (codes: Codes) => void) {
    this.show()
    ggLog(this.key)
    this.match = markRaw(match)
    this.codes = new Set(codes)
    this.take = take
  }

  has(_: BetMatch, code: string) {
    return this.codes.has(code)
  }
  toggle(_: BetMatch, code: string) {
    // `delete` tells whether the code was there, so a code that wasn't picked gets added.
    if (!this.codes.delete(code)) this.codes.add(code)
  }

  nextStep() {
    this.take(new Set(this.codes))
    this.goBack()
  }

  showMatchInfo() {
    if (this.match) openMatch(this.sport, 'data', this.match.id)
  }
}
