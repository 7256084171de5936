import { Controller } from '@/shell/pages/Controller'
import { timeOf } from '@/shell/requests/times'
import type { License } from '../License'
import type { OddsMatch } from './OddsMatch'

/** Five hours before the match begins most bets come in, and the odds tell most. */
const BEST_TIME = 5 * 3600

/** What the analyses of a match need to know beside what they have found. */
export class Reading extends Controller {
  /** When the odds begin to tell most, by this phone's clock. */
  bestFrom: number | undefined

  constructor(
    readonly match: OddsMatch,
    readonly license: License,
    /** Loads once more what the analysis in front has found. */
    readonly askAgain: () => unknown,
  ) {
    super()
  }

  /** The servers' clock, in seconds, says how long it still is; 0 means that it doesn't matter. */
  readClock(time: number | undefined) {
    if (time === undefined) return
    const seconds = timeOf(this.match.startTime) / 1000 - time - BEST_TIME
    this.bestFrom = time && seconds > 0 ? Date.now() + seconds * 1000 : undefined
  }
}
