/*
 * Lets the user pick among the options of one match on a copy of the codes. setData copies them
 * in, toggle changes that copy, and nextStep hands another copy to the caller's callback before it
 * goes back. Until then the caller hears of no change.
 */
import { markRaw } from 'vue'
import { openMatch } from '@/betting/openMatch'
import type { BetMatch } from '@/betting/match'
import type { Picking } from '@/betting/Slip'
import { Page, publishPage } from '@/shell/Page'
import { ggLog } from '@/shell/records'
import SoccerMixOptionsView from './SoccerMixOptions.vue'

type Codes = ReadonlySet<string>

/** Every option of one match. What is picked here goes onto the ticket when the user says so. */
export class SoccerMixOptions extends Page implements Picking {
  readonly pageId = 'home_soccermixoptions'
  match: BetMatch | undefined
  codes = new Set<string>()
  private take: (codes: Codes) => void = () => {}

  setData(match: BetMatch, codes: Codes, take: (codes: Codes) => void) {
    this.show()
    ggLog('jczqhhggtouzhu')
    this.match = markRaw(match)
    this.codes = new Set(codes)
    this.take = take
  }

  has(_: BetMatch, code: string) {
    return this.codes.has(code)
  }
  toggle(_: BetMatch, code: string) {
    // delete gives true only if the code was there, so a picked code goes and a missing one comes
    // in.
    if (!this.codes.delete(code)) this.codes.add(code)
  }

  nextStep() {
    this.take(new Set(this.codes))
    this.goBack()
  }

  showMatchInfo() {
    if (this.match?.MatchID) openMatch('football', 'data', this.match.MatchID)
  }
}

export default publishPage('SoccerMixOptionsController', new SoccerMixOptions(), SoccerMixOptionsView)
