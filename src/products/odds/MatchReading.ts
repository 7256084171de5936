import { busy } from '@/shell/requests/Loader'
import { filled } from '@/matches/figures'
import { getSections, type Section } from './api'
import { Content } from './Content'
import type { Reading } from './Reading'

/** All that the product finds out about a match, for those who have bought it. */
export class MatchReading extends Content {
  private sections: Readonly<Partial<Record<string, Section>>> = {}

  constructor(readonly reading: Reading) {
    super(reading.license.product)
  }

  /** Nothing of it is seen by anybody else. */
  get shown() {
    const { analyses } = this.product
    if (!this.reading.license.isHeld) return []
    return analyses.map(analysis => ({ analysis, section: this.sections[analysis.key] }))
  }

  async load(isPulled = false) {
    const { reading, product } = this
    const keep = reading.license.keeper()
    const reply = await this.loader.load(getSections(product.key, reading.match.id), busy(isPulled))
    if (!reply?.ok) return
    await reading.match.arrival
    const { buy, data } = reply.info ?? {}
    keep(buy)
    reading.readClock(buy)
    const found = Object.entries(filled(data) ?? {}).map(([key, section]) => [key, filled(section)])
    this.sections = Object.fromEntries(found)
  }
}
