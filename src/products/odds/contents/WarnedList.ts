import { markRaw } from 'vue'
import { moment } from '@/shell/requests/changes'
import { busy, Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import type { Edition } from '@/products/catalogue'
import type { Kept } from '@/products/Kept'
import type { License } from '@/products/License'
import { getIssues, getWarnedMatches, type WarnedMatch, type WarnedMatches } from '../api'
import { Starred } from './Starred'
import type { OddsProduct } from '../product'
import WarnedPane from './WarnedPane.vue'

/** The matches of an issue that the product warns of. */
export class WarnedList extends Starred {
  readonly view = markRaw(WarnedPane)
  readonly tab = { text: '预警选场' }
  private readonly listing = new Loader({ refusal: 'tip' })
  issues: readonly { value: string; text: string }[] = []
  /** Empty for the present one. */
  issue = ''
  found: WarnedMatches | undefined
  /** The kinds of warnings that are looked for; none means all. */
  kinds: ReadonlySet<string> = new Set()

  constructor(
    product: OddsProduct,
    kept: Kept<WarnedMatch>,
    license: License,
    private readonly edition: Edition,
  ) {
    super(product, kept, license)
  }

  override get loads() {
    return [this.loader, this.listing]
  }
  get matches() {
    const { kinds: wanted, found } = this
    const matches = found?.matches ?? []
    return wanted.size ? matches.filter(({ kinds }) => kinds.some(kind => wanted.has(kind))) : matches
  }

  async load(isPulled = false) {
    void this.loadIssues(quiet)
    await this.loadMatches('', isPulled)
  }
  async loadIssues(options?: LoadOptions) {
    const reply = await this.listing.load(getIssues(this.edition), options)
    if (reply?.ok) this.issues = reply.info
  }
  async loadMatches(issue = this.issue, isPulled = false) {
    // Nobody shall take the matches of one day for those of another.
    if (issue !== this.issue) this.found = undefined
    this.issue = issue
    const asked = moment()
    const reply = await this.loader.load(
      getWarnedMatches(this.product.key, this.edition, issue),
      busy(isPulled),
    )
    if (!reply?.ok) return
    this.found = markRaw(reply.info)
    this.kinds = new Set()
    this.kept.learn(reply.info.matches, asked)
  }

  /** Only who has the product may look for some of the warnings. */
  filter(kinds: ReadonlySet<string>) {
    if (this.license.mayUse()) this.kinds = kinds
  }
}
