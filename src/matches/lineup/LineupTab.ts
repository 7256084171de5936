import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import type { FootballMatch } from '../FootballMatch'
import { MatchTab } from '../MatchTab'
import { Part } from '@/shell/requests/Part'
import { getLineup, getLive, getPlayer, getTeamFigures, type PlayerCard, type Story } from './api'

export type View = 'players' | 'live'

/** Who plays, and what happens in the match. */
export class LineupTab extends MatchTab<FootballMatch> {
  /** Nothing until it is known whether the match has begun. */
  view: View | undefined
  private hasCompared = false
  readonly lineup = new Part(() => getLineup(this.match.id), this.loader)
  readonly figures = new Part(() => getTeamFigures(this.match.id), new Loader(quiet))
  readonly live = new Part(() => getLive(this.match.id))
  /** What is told last stays when nobody tells any more. */
  story: Story | undefined

  /** The player whose card is open. */
  playerId: string | undefined
  card: PlayerCard | undefined
  private readonly presenting = new Loader(quiet)

  override get loads() {
    return [this.loader, this.live.loader]
  }
  /** What happens in a match is worth seeing without its players, too. */
  override get hasContent() {
    return super.hasContent || this.live.value !== undefined
  }

  async load(isPulled = false) {
    void this.figures.load()
    await Promise.all([this.lineup.load(busy(isPulled)), this.loadLive(isPulled)])
  }
  private async loadLive(isPulled: boolean) {
    await this.match.arrival
    if (!this.view) this.show(this.mayBeGoing ? 'live' : 'players')
    if (this.mayBeGoing) await this.tell(this.live.load(busy(isPulled)))
    // Asked while nobody knew that there is nothing to tell yet, it may have failed.
    else this.live.loader.reset()
  }
  /** Where the head didn't come, nobody knows: then the servers are asked what happens. */
  private get mayBeGoing() {
    return this.match.hasBegun !== false
  }
  private async tell(load: Promise<unknown>) {
    await load
    this.story = this.live.value?.story ?? this.story
  }

  choose(view: View) {
    this.show(view)
    // It may have begun since.
    if (view === 'live' && this.mayBeGoing) void this.tell(this.live.want())
  }
  private show(view: View) {
    clickEvent('zuqiushuju', view === 'live' ? '赛事实况' : `阵容对比${!this.hasCompared}`)
    this.hasCompared ||= view === 'players'
    this.view = view
  }

  async toggleCard(id: string) {
    const isOpen = this.playerId === id
    this.playerId = isOpen ? undefined : id
    this.card = undefined
    if (isOpen) return
    clickEvent('zuqiushuju', '查看球员名片')
    const reply = await this.presenting.load(getPlayer(id))
    if (reply?.ok && this.playerId === id) this.card = reply.info
  }
}
