/*
 * Shows the experts who rule out numbers for one lottery and one kind of forecast. `getData`
 * brings the page to the front, stores the choice and calls `load`, which reads that choice again
 * whenever the list is renewed. A tapped expert leads on to the record page.
 */
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { httpLog } from '@/shell/requests/request'
import type { Drums } from '@/lotteries/lotteries'
import { GET_KILLERS, getKillers, type Killer, type KillType } from './api'
import { shortIssue } from '@/lotteries/lotteries'
import KillExpertsView from './KillExperts.vue'

const EXPERTS = 20

/** Who rules out which numbers of the coming draw, and how often he was right. */
export class KillExperts extends Page {
  readonly pageId = 'trend_killnum'
  override readonly visit = 'killnum'
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  lottery: Drums = 'SSQ'
  kind: KillType = 'fn'
  /** The coming draw. */
  issue = ''
  experts: readonly Killer[] = []

  async getData(lottery: Drums, kind: KillType) {
    this.show()
    // Must come before the new values are stored, or the comparison would never find a change.
    if (lottery !== this.lottery || kind !== this.kind) this.resetDefault()
    this.lottery = lottery
    this.kind = kind
    await this.load()
  }

  async load(isPulled = false) {
    const { lottery, kind } = this
    const reply = await this.loader.load(getKillers(lottery, kind, EXPERTS), {
      busy: isPulled ? 'none' : 'mask',
    })
    if (!reply) return
    httpLog(GET_KILLERS, reply)
    // Without a reply or a code, the list in sight stays. A refusal with a code empties it below.
    if (reply.code === undefined) return
    this.issue = reply.ok ? shortIssue(lottery, reply.info.issue) : ''
    this.experts = reply.ok ? reply.info.experts : []
  }

  openRecord({ id }: Killer) {
    const { lottery, kind, experts } = this
    // Hands over the experts too, so the record page needn't ask for its own list.
    void open(import('./KillRecordPage'), page => page.setData(lottery, kind, id, experts))
  }
}

export default publishPage('KillNumController', new KillExperts(), KillExpertsView)
