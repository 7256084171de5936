import { busy, Loader, quiet } from '@/shell/requests/Loader'
import type { FootballMatch } from '../FootballMatch'
import { MatchTab } from '../MatchTab'
import { Part } from '@/shell/requests/Part'
import { getCard, getDigest, getHistory, getPast, type Card, type DigestType, type NextMatch } from './api'
import { History } from './History'

/** How both teams have been doing, and what comes next for them. */
export class Analysis extends MatchTab<FootballMatch> {
  readonly histories = (['home', 'away', 'vs'] as const).map(
    kind => new History(kind, filter => getPast(this.match.id, kind, filter)),
  )
  next: Readonly<Record<'home' | 'away', readonly NextMatch[]>> = { home: [], away: [] }

  /** What the past comes to. All but the first are loaded when they are looked at. */
  digests: readonly { type: DigestType; part: ReturnType<Analysis['digestOf']> }[] = []
  private readonly digesting = new Loader(quiet)

  /** A past match that the user wants to know more of. */
  card: Card | undefined
  readonly opening = new Loader({ busy: 'mask' })

  override get loads() {
    return [this.loader, this.opening, ...this.histories.map(({ loader }) => loader)]
  }

  async load(isPulled = false) {
    void this.loadDigests()
    const reply = await this.loader.load(getHistory(this.match.id), busy(isPulled))
    if (!reply?.ok) return
    const { past, next } = reply.info
    for (const history of this.histories) history.begin(past[history.kind])
    this.next = next
  }

  private digestOf(type: DigestType) {
    return new Part(() => getDigest(this.match.id, type), new Loader(quiet))
  }
  private async loadDigests() {
    const reply = await this.digesting.load(getDigest(this.match.id))
    if (!reply?.ok || !reply.info.types.length) return
    this.digests = reply.info.types.map(type => ({ type, part: this.digestOf(type) }))
    const [first] = this.digests
    if (first) first.part.value = reply.info
  }

  async openCard(id: string) {
    const reply = await this.opening.load(getCard(id))
    if (reply?.ok) this.card = reply.info
  }
}
