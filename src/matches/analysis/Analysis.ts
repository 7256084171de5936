import type { Numeric } from '@/shell/requests/values'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import {
  getDigest,
  getHistory,
  getHistoryList,
  getPastCard,
  type Digest,
  type DigestType,
  type FutureMatch,
  type PastCard,
} from '../api'
import { filled } from '../figures'
import { MatchTab } from '../MatchTab'
import type { FootballMatch } from '../FootballMatch'
import { History } from './History'

/** How both teams have been doing, and what comes next for them. */
export class Analysis extends MatchTab<FootballMatch> {
  readonly histories: readonly History[]
  futures: readonly (readonly FutureMatch[])[] = []

  digestTypes: readonly DigestType[] = []
  readonly digests = new Map<DigestType, Digest>()
  private readonly asked = new Set<DigestType>()
  private readonly digesting = new Loader(quiet)

  /** A past match that the user wants to know more of. */
  card: PastCard | undefined
  readonly opening = new Loader({ busy: 'mask' })

  constructor(match: FootballMatch) {
    super(match)
    this.histories = (['home', 'away', 'vs'] as const).map(
      kind => new History(kind, filter => getHistoryList(match.id, kind, filter)),
    )
  }

  override get loads() {
    return [this.loader, this.opening, ...this.histories.map(({ loader }) => loader)]
  }

  async load(isPulled = false) {
    void this.loadDigests()
    const reply = await this.loader.load(getHistory(this.match.id), busy(isPulled))
    if (!reply?.ok || !reply.info) return
    const { info } = reply
    for (const history of this.histories) history.block = info[history.kind]
    this.futures = [info.homefuture, info.awayfuture].map(future => future?.info ?? [])
  }

  /** The first digest, and which others there are: those are loaded when they are looked at. */
  private async loadDigests() {
    const reply = await this.digesting.load(getDigest(this.match.id))
    const { type_list: types = [], data } = (reply?.ok && reply.info) || {}
    const [first] = types
    if (!first) return
    this.digestTypes = types
    this.digests.clear()
    this.asked.clear()
    this.keep(first, data)
  }
  async showDigest(index: number) {
    const type = this.digestTypes[index]
    if (!type || this.digests.has(type) || this.asked.has(type)) return
    this.asked.add(type)
    const reply = await getDigest(this.match.id, type)
    if (reply.ok) this.keep(type, reply.info?.data)
    else this.asked.delete(type)
  }
  private keep(type: DigestType, data: Parameters<typeof filled<Digest>>[0]) {
    const digest = filled(data)
    if (digest) this.digests.set(type, digest)
  }

  async openCard(id: Numeric) {
    const reply = await this.opening.load(getPastCard(String(id)))
    if (reply?.ok) this.card = reply.info
  }
}
