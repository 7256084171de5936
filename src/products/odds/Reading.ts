import { Controller } from '@/shell/pages/Controller'
import { timeOf } from '@/shell/requests/times'
import type { Purchase } from './api'
import type { FootballMatch } from '@/matches/FootballMatch'
import type { License } from './License'

/** Five hours before the match begins most bets come in, and the odds tell most. */
const BEST_TIME = 5 * 3600

/** What the analyses of a match need to know beside what they have found. */
export class Reading extends Controller {
  /** When the odds begin to tell most, by this phone's clock. */
  bestFrom: number | undefined

  constructor(
    readonly match: FootballMatch,
    readonly license: License,
  ) {
    super()
  }

  /** The servers' clock says how long it still is. */
  readClock({ time }: Purchase = {}) {
    if (time === undefined) return
    const kickOff = timeOf(this.match.startTime) / 1000
    const seconds = kickOff - Number(time) - BEST_TIME
    this.bestFrom = Number(time) && seconds > 0 ? Date.now() + seconds * 1000 : undefined
  }
}
