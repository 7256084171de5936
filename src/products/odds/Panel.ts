import { Controller } from '@/shell/pages/Controller'
import { config } from '@/shell/config'
import { Loader, quiet } from '@/shell/requests/Loader'
import type { FootballMatch } from '@/matches/FootballMatch'
import { filled } from '@/matches/figures'
import { getSection, getWarnings, type Section, type Warning } from './api'
import { License } from './License'
import type { Analysis, OddsProduct } from './product'
import { Reading } from './Reading'
import { shownWarnings } from './warnings'

/** Phones whose browser is too old for the charts: those before Android 4.3.1. */
function isTooOld() {
  const [first, second, third] = config.os_version.split('.').map(Number)
  return Boolean(first && first <= 4 && (!second || (second <= 3 && !third)))
}

/** A product beside the odds that it reads: one analysis of the match at a time. */
export class Panel extends Controller {
  readonly isHidden = isTooOld()
  readonly license: License
  readonly reading: Reading
  readonly loader = new Loader({ refusal: 'none' })
  private readonly warning = new Loader(quiet)
  private shown: string
  section: Section | undefined
  /** By their type, in the order in which they came. */
  private readonly warnings = new Map<string, Warning>()

  constructor(
    readonly product: OddsProduct,
    readonly match: FootballMatch,
  ) {
    super()
    this.license = new License(product, match.id)
    this.reading = new Reading(match, this.license)
    this.shown = product.first.key
  }

  get analysis(): Analysis {
    const { product, shown } = this
    return product.analyses.find(({ key }) => key === shown) ?? product.first
  }
  get tags() {
    return shownWarnings([...this.warnings.values()])
  }
  get maySee() {
    return this.analysis.isOpen || this.license.isHeld
  }

  async load() {
    if (this.isHidden) return
    await Promise.all([this.loadWarnings(), this.select(this.product.first)])
  }
  private async loadWarnings() {
    const reply = await this.warning.load(getWarnings(this.product.key, this.match.id))
    if (!reply?.ok) return
    this.warnings.clear()
    this.addWarnings((reply.info ?? []).map(warning => ({ ...warning, show: true })))
  }
  private addWarnings(warnings: readonly Warning[]) {
    for (const warning of warnings) this.warnings.set(warning.type, warning)
  }

  async select(analysis: Analysis) {
    const { license, match, product, reading } = this
    if (analysis.key !== this.shown) this.section = undefined
    this.shown = analysis.key
    const keep = license.keeper()
    const reply = await this.loader.load(getSection(product.key, match.id, analysis.key))
    if (!reply?.ok) return
    await match.arrival
    const { buy, data } = reply.info ?? {}
    keep(buy)
    reading.readClock(buy)
    this.section = filled(data)
    this.addWarnings(this.section?.warning_info ?? [])
  }

  /** The match's page is in front again: the user may have bought the product meanwhile. */
  async comeBack() {
    if (!this.isHidden && (await this.license.hasChanged())) await this.select(this.analysis)
  }
}
