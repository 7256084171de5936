/*
 * Fills in for football what `ShownMatch` leaves open. `load` puts the servers' answer into
 * `head`, and the summary, the event id and the link to the round are all worked out from it, so
 * they stay empty until it has come.
 */
import { showRound } from '@/leagues/round'
import { config } from '@/shell/config'
import { gotoWebView } from '@/shell/native/webview'
import { getComparison, getHead, type FootballHead } from './api'
import { marketValue } from './figures'
import { ShownMatch, type Summary } from './ShownMatch'

/** A football match. */
export class FootballMatch extends ShownMatch {
  protected readonly sport = 'football'
  head: FootballHead | undefined

  override get eventId() {
    return this.head?.eventId ?? ''
  }

  get summary(): Summary | undefined {
    const { head } = this
    if (!head) return undefined
    const { home, away, overtime, shortTime } = head
    // May be newer than the head's own score. With 2-1 the centre reads "2-1" and the begin moves
    // to the line above; without goals the centre shows the begin, which is then left out of that
    // line.
    const goals = this.newest(head)
    const team = ({ name, rank, worth }: typeof home) => ({ name, notes: [marketValue(worth, '€'), rank] })
    return {
      title: [head.competition, head.turn].filter(Boolean).join(' '),
      time: [goals && shortTime, head.weather].filter(Boolean).join('  '),
      teams: [team(home), team(away)],
      centre: goals?.join('-') ?? shortTime,
      hasScore: Boolean(goals),
      state: overtime ? `(加${overtime.join('-')})` : '',
    }
  }

  protected async load() {
    // The bar shows for the first load; later ones are silent, and a failed one leaves the old
    // head standing.
    const reply = await this.heading.load(getHead(this.id), { busy: this.head ? 'none' : 'bar' })
    if (reply?.ok) this.head = reply.info
  }
  protected compare() {
    return getComparison(this.id)
  }

  override get openRound() {
    const round = this.head?.round
    return round && (() => void showRound(round))
  }
  override get watch() {
    return () => gotoWebView(`${config.WebSite}live.php?MatchID=${encodeURIComponent(this.id)}`, '1')
  }
}
