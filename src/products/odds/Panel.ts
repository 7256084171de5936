import { markRaw } from 'vue'
import { config } from '@/shell/config'
import { Controller } from '@/shell/pages/Controller'
import { Loader, quiet } from '@/shell/requests/Loader'
import { after, bare, type Reply } from '@/shell/requests/request'
import { License, type Right } from '../License'
import { getPurchase, getSection, getWarnings, type Section } from './api'
import { openDetails } from './open'
import type { OddsMatch } from './OddsMatch'
import type { Analysis, OddsProduct, Warning } from './product'
import { Reading } from './Reading'
import { shownWarnings } from './warnings'

/** Phones whose browser is too old for the charts: those before Android 4.3.1. */
function isTooOld() {
  const [first, second, third] = config.os_version.split('.').map(Number)
  return Boolean(first && first <= 4 && (!second || (second <= 3 && !third)))
}

const NOTHING: Section = { warnings: [], record: '', found: undefined }

const byType = (warnings: readonly Warning[]) => new Map(warnings.map(warning => [warning.type, warning]))

/** A product beside the odds that it reads: one analysis of the match at a time. */
export class Panel extends Controller {
  readonly isHidden = isTooOld()
  readonly license: License
  readonly reading: Reading
  readonly loader = new Loader({ refusal: 'none' })
  private readonly warning = new Loader(quiet)
  /** The place of the analysis in front. */
  index: number
  /** What the analyses have found, by their key. */
  private sections: Readonly<Partial<Record<string, Section>>> = {}
  /** By their type: what was told last counts, be it of all of them or by one analysis. */
  private warnings: ReadonlyMap<string, Warning> = new Map()
  /** The user looks at the product's page on this match. */
  private isAway = false

  constructor(
    readonly product: OddsProduct,
    readonly match: OddsMatch,
  ) {
    super()
    this.index = product.panel.indexOf(product.first)
    this.license = new License(
      { getRight: () => this.askRight() },
      // More can be told now, or less.
      () => {
        this.sections = {}
        void this.loadWarnings()
      },
      () => this.loadSection(),
    )
    this.reading = new Reading(match, this.license, () => this.loadSection())
  }

  /** Only an analysis tells whether this very match was bought. */
  private askRight() {
    return after(getPurchase(this.product, this.match.id, false), (reply): Reply<Right> =>
      reply.ok ? bare({ ...reply.info, isHeld: reply.info.isHeld || this.license.isHeld }) : reply,
    )
  }

  get analysis(): Analysis {
    return this.product.panel[this.index] ?? this.product.first
  }
  get tags() {
    return shownWarnings([...this.warnings.values()])
  }
  sectionOf({ key }: Analysis) {
    return this.sections[key]
  }
  maySee({ isOpen = false }: Analysis) {
    return isOpen || this.license.isHeld
  }
  /** Nothing can be shown of the one in front yet, not even its price. */
  get isWaiting() {
    const { analysis, license, loader } = this
    return !this.sectionOf(analysis) && !loader.hasFailed && (this.maySee(analysis) || !license.isKnown)
  }
  /** Nobody buys a match that is over. */
  get offers() {
    return this.license.offers.filter(({ isMonthly }) => isMonthly || !this.match.isOver)
  }

  /** Who has it by the month is reminded in its last days. */
  get renewal() {
    const { isMonthly, lastDays, booking, offers } = this.license
    return isMonthly && lastDays !== undefined && !booking ? offers.find(offer => offer.isMonthly) : undefined
  }

  /** From the analysis that is seen first. */
  async load() {
    if (this.isHidden) return
    this.index = this.product.panel.indexOf(this.product.first)
    await this.refresh()
  }
  private refresh() {
    return Promise.all([this.loadWarnings(), this.loadSection()])
  }
  private async loadWarnings() {
    const reply = await this.warning.load(getWarnings(this.product.key, this.match.id))
    if (reply?.ok) this.warnings = byType(reply.info)
  }
  async loadSection() {
    const { analysis, loader, match, product } = this
    await this.reading.load(loader, getSection(product, match.id, analysis), (found = NOTHING) => {
      this.sections = markRaw({ ...this.sections, [analysis.key]: found })
      this.warnings = byType([...this.warnings.values(), ...found.warnings])
    })
  }

  /** Nothing stays of what a user who has gone could see. */
  forget() {
    this.sections = {}
    this.warnings = new Map()
  }

  select(index: number) {
    if (index === this.index && !this.product.isEager) return
    this.index = index
    void this.loadSection()
  }

  openDetails() {
    this.isAway = true
    void openDetails(this.product, this.match)
  }
  /** The match's page is in front again: the user may have bought something on the product's own page. */
  async comeBack() {
    if (!this.isAway) return
    this.isAway = false
    const { isHeld } = this.license
    await this.license.load()
    // With another right they are on their way already.
    if (this.product.isEager && isHeld === this.license.isHeld) void this.loadWarnings()
    await this.loadSection()
  }
}
