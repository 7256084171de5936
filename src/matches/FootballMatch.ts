import { feeds } from '@/scores/live'
import { config } from '@/shell/config'
import { Loader, quiet } from '@/shell/requests/Loader'
import { is, isThere } from '@/shell/requests/values'
import { gotoWebView } from '@/shell/native/webview'
import { getHead, getLiveStatus, getTeamRanks, type LiveStatus, type MatchHead } from './api'
import { marketValue } from './figures'
import { showRound, type Round } from '@/leagues/round'
import { ShownMatch, type Comparison, type Summary } from './ShownMatch'

/** A football match. */
export class FootballMatch extends ShownMatch {
  head: MatchHead | undefined
  /** How it goes on, once it has begun. */
  live: LiveStatus | undefined
  readonly living = new Loader(quiet)

  get hasBegun() {
    return this.head && !is(this.head.Status, 0)
  }
  get isOver() {
    return is(this.head?.Status, 2)
  }
  get startTime() {
    return this.head?.startTime ?? ''
  }
  override get eventId() {
    return String(this.head?.EventId ?? '')
  }
  /** While it is played, the live record knows the score first. */
  private get goals() {
    const { head, live: { matchLive } = {} } = this
    const isTold = matchLive && !is(matchLive.liveStatus, -1) && isThere(matchLive.homeFT)
    return isTold ? [matchLive.homeFT, matchLive.awayFT] : [head?.HomeGoals, head?.AwayGoals]
  }

  get summary(): Summary | undefined {
    const { head, goals } = this
    if (!head) return undefined
    const hasScore = goals.every(isThere)
    const extra = [head.HomeOtGoals, head.AwayOtGoals]
    const minute = this.isOver ? '完' : this.live?.matchLive?.liveMinute
    return {
      title: [head.fixtureName || head.LeagueCnName, head.TurnName].filter(Boolean).join(' '),
      time: [hasScore && head.BeginTime, head.temperature].filter(Boolean).join('  '),
      teams: [
        { name: head.hName, notes: [head.hRank ?? '', marketValue(head.homePrize, '€')] },
        { name: head.aName, notes: [head.aRank ?? '', marketValue(head.awayPrize, '€')] },
      ],
      centre: hasScore ? goals.join('-') : (head.BeginTime ?? ''),
      hasScore,
      state: extra.every(isThere) ? `(加${extra.join('-')})` : String(minute ?? ''),
    }
  }

  protected async load() {
    const reply = await this.heading.load(getHead(this.id), { busy: this.head ? 'none' : 'bar' })
    if (reply?.ok && reply.info) this.head = reply.info
    if (this.hasBegun && !this.isOver) void this.loadLive()
  }
  async loadLive() {
    const reply = await this.living.load(getLiveStatus(this.id))
    if (reply?.ok && reply.info) this.live = reply.info
  }

  protected listen(catchUp: () => void) {
    return feeds.football.follow(({ raw, data }) => {
      if (!is(data.match_id, this.id)) return
      if (raw === 'updateStatus') void this.ask()
      else void this.loadLive()
    }, catchUp)
  }

  protected async compare(loader: Loader) {
    const reply = await loader.load(getTeamRanks(this.id))
    if (!reply?.ok) return undefined
    const { fifa, compare } = reply.info ?? {}
    const rows: Comparison[] = fifa
      ? [{ name: fifa.name ?? '', first: fifa.home ?? '', second: fifa.away ?? '' }]
      : []
    if (!compare) return rows
    rows.push({ name: compare.title ?? '' })
    for (const row of [compare.cur, compare.pre, compare.for])
      if (row) rows.push({ name: row.name ?? '', first: row.home?.rank_cn, second: row.away?.rank_cn })
    return rows
  }

  override get openRound() {
    const { head } = this
    if (head?.isLeague !== 'Y') return undefined
    return () => void showRound(roundOf(head))
  }
  override get watch() {
    return () => gotoWebView(`${config.WebSite}live.php?MatchID=${encodeURIComponent(this.id)}`, '1')
  }
}

const roundOf = (head: MatchHead): Round => ({
  league: head.fixtureName || head.LeagueCnName || '',
  name: head.TurnName ?? '',
  key: {
    league_id: head.leagueId ?? '',
    season_id: head.seasonId ?? '',
    group_id: head.groupId ?? '',
    stage_id: head.stageId ?? '',
    round_id: head.roundId ?? '',
  },
})
