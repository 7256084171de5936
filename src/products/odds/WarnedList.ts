import { markRaw } from 'vue'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { getIssues, getWarnedMatches, type Issue, type WarnedMatch, type WarnedMatches } from './api'
import { Content } from './Content'
import type { ProductHome } from './ProductHome'

/** The matches of an issue that the product warns of. */
export class WarnedList extends Content {
  override readonly dependsOnEdition = true
  private readonly listing = new Loader(quiet)
  issues: readonly Issue[] = []
  /** Empty for the present one. */
  issue = ''
  found: WarnedMatches = {}
  /** The kinds of warnings that are looked for; none means all. */
  kinds: ReadonlySet<string> = new Set()
  /** The matches that the user keeps. */
  readonly stars = new Set<string>()

  constructor(readonly home: ProductHome) {
    super(home.product)
  }

  get matches() {
    const { kinds, found } = this
    const list = found.list ?? []
    return kinds.size ? list.filter(({ warningType }) => warningType?.some(type => kinds.has(type))) : list
  }

  async load(isPulled = false) {
    this.issue = ''
    void this.loadIssues()
    await this.loadMatches(isPulled)
  }
  private async loadIssues() {
    const reply = await this.listing.load(getIssues(this.home.edition))
    if (reply?.ok) this.issues = reply.info ?? []
  }
  async loadMatches(isPulled = false) {
    const { home, issue } = this
    const asked = getWarnedMatches(home.product.key, home.edition, issue)
    const reply = await this.loader.load(asked, busy(isPulled))
    if (!reply?.ok) return
    this.found = markRaw({ ...reply.info })
    this.kinds = new Set()
    this.stars.clear()
    for (const { match_id, is_preserve } of this.found.list ?? [])
      if (Number(is_preserve) === 1) this.stars.add(String(match_id))
  }

  chooseIssue(issue: string) {
    this.issue = issue
    void this.loadMatches()
  }
  /** Only who has the product may look for some of the warnings. */
  filter(kinds: ReadonlySet<string>) {
    if (this.home.mayUse()) this.kinds = kinds
  }

  /** The star turns at once, and back if the servers don't want it. */
  async toggleStar({ match_id }: WarnedMatch) {
    const { stars } = this
    const id = String(match_id)
    const isOn = !stars.has(id)
    const turn = (isOn: boolean) => (isOn ? stars.add(id) : stars.delete(id))
    if (this.home.license.isHeld) turn(isOn)
    if (!(await this.home.collect(id, isOn))) turn(!isOn)
  }
}
