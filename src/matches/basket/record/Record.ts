import type { NextMatch } from '@/matches/analysis/api'
import { MatchTab } from '@/matches/MatchTab'
import { Part } from '@/shell/requests/Part'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import type { BasketballMatch } from '../BasketballMatch'
import type { Card } from '../cards/card'
import { getGames, getMeetingDigest, getTeamDigest } from './api'
import { GameList } from './GameList'

/** How both teams have done against the bookmakers' lines, and what comes next for them. */
export class RecordTab extends MatchTab<BasketballMatch> {
  readonly lists = (['away', 'home', 'vs'] as const).map(kind => new GameList(this.match, kind))
  next: Readonly<Record<'away' | 'home', readonly NextMatch[]>> = { away: [], home: [] }

  /** The teams' last games, and those against each other: the latter are loaded when they are looked at. */
  digests: readonly Part<Card>[] = []

  override get loads() {
    return [this.loader, ...this.lists.map(({ loader }) => loader)]
  }

  async load(isPulled = false) {
    void this.loadDigests()
    const reply = await this.loader.load(getGames(this.match.id), busy(isPulled))
    if (!reply?.ok) return
    const { past, next, company } = reply.info
    for (const list of this.lists) {
      list.company = company
      list.begin(past[list.kind])
    }
    this.next = next
  }

  private async loadDigests() {
    const { id } = this.match
    const digests = [getTeamDigest, getMeetingDigest].map(get => new Part(() => get(id), new Loader(quiet)))
    await digests[0]?.load()
    if (digests[0]?.value) this.digests = digests
  }
}
