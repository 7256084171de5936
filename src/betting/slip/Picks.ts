import { reactive } from 'vue'

/**
 * What the user has picked: for each match, by its `MatchOrder`, a set of option codes, and which matches are
 * bankers. A row that asks about its own match is drawn anew only when that match's picks change.
 */
export class Picks {
  private readonly codes = new Map<string, ReadonlySet<string>>()
  private readonly bankers = new Set<string>()

  constructor() {
    return reactive(this) as this
  }

  of(match: string) {
    return this.codes.get(match)
  }
  isBanker(match: string) {
    return this.bankers.has(match)
  }

  /** Puts `codes` in the place of all that was picked of a match. Without picks it is no banker either. */
  set(match: string, codes: ReadonlySet<string>) {
    if (codes.size > 0) this.codes.set(match, codes)
    else this.remove(match)
  }

  toggle(match: string, code: string) {
    const codes = new Set(this.codes.get(match))
    if (!codes.delete(code)) codes.add(code)
    this.set(match, codes)
  }

  toggleBanker(match: string) {
    if (!this.bankers.delete(match) && this.codes.has(match)) this.bankers.add(match)
  }

  clearBankers() {
    this.bankers.clear()
  }

  remove(match: string) {
    this.codes.delete(match)
    this.bankers.delete(match)
  }

  /** Forgets every match but those in `matches`. */
  keep(matches: ReadonlySet<string>) {
    for (const match of this.codes.keys()) if (!matches.has(match)) this.remove(match)
  }

  clear() {
    this.codes.clear()
    this.bankers.clear()
  }
}
