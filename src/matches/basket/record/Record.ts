import { busy, Loader, quiet } from '@/shell/requests/Loader'
import type { FutureMatch } from '@/matches/api'
import { filled } from '@/matches/figures'
import { MatchTab } from '@/matches/MatchTab'
import { getGames, getMeetingDigest, getTeamDigest } from '../api'
import type { BasketballMatch } from '../BasketballMatch'
import type { Card } from '../cards/card'
import { meetingCard, teamCard } from './digests'
import { GameList } from './GameList'

/** How both teams have done against the bookmakers' lines, and what comes next for them. */
export class RecordTab extends MatchTab<BasketballMatch> {
  readonly lists: readonly GameList[]
  /** The guests' and the home team's. */
  futures: readonly (readonly FutureMatch[])[] = []

  /** The teams' last games, and those against each other: the latter are loaded when they are looked at. */
  teams: Card | undefined
  meetings: Card | undefined
  private readonly digesting = new Loader(quiet)
  private readonly comparing = new Loader(quiet)

  constructor(match: BasketballMatch) {
    super(match)
    this.lists = (['away', 'home', 'vs'] as const).map(kind => new GameList(match, kind))
  }

  override get loads() {
    return [this.loader, ...this.lists.map(({ loader }) => loader)]
  }

  async load(isPulled = false) {
    void this.loadTeams()
    const reply = await this.loader.load(getGames(this.match.id), busy(isPulled))
    if (!reply?.ok || !reply.info) return
    const { info } = reply
    for (const list of this.lists) list.take(info)
    this.futures = [info.awayfuture, info.homefuture].map(future => filled(future)?.info ?? [])
  }

  private async loadTeams() {
    const reply = await this.digesting.load(getTeamDigest(this.match.id))
    if (!reply?.ok) return
    this.teams = teamCard(reply.info)
    if (!this.meetings) return
    this.meetings = undefined
    void this.loadMeetings()
  }
  async loadMeetings() {
    if (this.meetings || this.comparing.isLoading) return
    const reply = await this.comparing.load(getMeetingDigest(this.match.id))
    if (reply?.ok) this.meetings = meetingCard(reply.info)
  }
}
