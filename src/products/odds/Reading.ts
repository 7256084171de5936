import { Controller } from '@/shell/pages/Controller'
import type { Loader, LoadOptions } from '@/shell/requests/Loader'
import type { Answer } from '@/shell/requests/request'
import { timeOf } from '@/shell/requests/times'
import type { License, Right } from '../License'
import type { OddsMatch } from './OddsMatch'

/** Five hours before the match begins most bets come in, and the odds tell most. */
const BEST_TIME = 5 * 3600 * 1000

/** What the servers say with all that they have found out about a match. */
export interface Finding<T> {
  right: Right | undefined
  /** Their clock, in seconds; 0 means that it doesn't matter. */
  time: number | undefined
  found: T | undefined
}

/** What the analyses of a match need to know beside what they have found. */
export class Reading extends Controller {
  /** How far the servers' clock is ahead of this phone's, where it matters. */
  private ahead: number | undefined

  constructor(
    readonly match: OddsMatch,
    readonly license: License,
    /** Loads the trend once more. */
    readonly askAgain: () => unknown,
    /** On the product's own page on the match, not beside the odds. */
    readonly isAtHome = false,
  ) {
    super()
  }

  /** When the odds begin to tell most, by this phone's clock; nothing once they do. */
  get bestFrom() {
    const from = timeOf(this.match.startTime) - BEST_TIME - (this.ahead ?? Infinity)
    return from > Date.now() ? from : undefined
  }
  stopClock() {
    this.ahead = undefined
  }

  async load<T>(
    loader: Loader,
    request: Answer<Finding<T>>,
    take: (found: T | undefined) => void,
    options?: LoadOptions,
  ) {
    const keep = this.license.keeper()
    const reply = await loader.load(request, options)
    if (!reply?.ok) return
    const { right, time, found } = reply.info
    if (time !== undefined) this.ahead = time ? time * 1000 - Date.now() : undefined
    // With another right whatever was found before goes.
    keep(right)
    take(found)
  }
}
