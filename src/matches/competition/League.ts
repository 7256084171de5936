/*
 * Loads a match's competition and, depending on what kind of match it is, a league table or the
 * way through a knockout. The competition is asked for at once, while the standings wait for the
 * match's arrival, because its head decides `matter`. After that `kind` and `matter` steer the
 * getters: they pick the table, the loaders and the description. A user's choice goes through
 * `show`, which sets `kind` before it counts the view and asks for the table.
 */
import { busy } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import type { Matter } from '../api'
import type { FootballMatch } from '../FootballMatch'
import { MatchTab } from '../MatchTab'
import { Part } from '@/shell/requests/Part'
import { getCompetition, getRoute, getTable, type TableKind } from './api'

export const tableKinds = [
  { value: 'total', text: '最新', event: '查看最新积分' },
  { value: 'home', text: '主场', event: '查看主场积分' },
  { value: 'away', text: '客场', event: '查看客场积分' },
  { value: 'recent', text: '近6场', event: '查看近6场积分' },
] as const satisfies readonly { value: TableKind; text: string; event: string }[]

/** The competition, and how the two teams stand in it. */
export class League extends MatchTab<FootballMatch> {
  readonly competition = new Part(() => getCompetition(this.match.id), this.loader)
  kind: TableKind = 'total'
  /**
   * Each kind has a Part of its own, so switching back and forth doesn't overwrite another table's
   * value or loader. The requests read `this.match` only when they run, not while these fields are
   * set up.
   */
  private readonly tables = {
    total: this.tableOf('total'),
    home: this.tableOf('home'),
    away: this.tableOf('away'),
    recent: this.tableOf('recent'),
  }
  readonly route = new Part(() => getRoute(this.match.id))

  private tableOf(kind: TableKind) {
    return new Part(() => getTable(this.match.id, kind))
  }
  /** The one that the user has chosen. */
  get table() {
    return this.tables[this.kind]
  }
  /**
   * Follows `kind`: only the chosen table's loader is included, not those of the other three.
   */
  override get loads() {
    return [this.loader, this.table.loader, this.route.loader]
  }
  /** Known with the match's head; most matches are a league's. */
  matter: Matter | undefined

  /** One of both is worth seeing without the other. */
  override get hasContent() {
    return super.hasContent || this.table.value !== undefined || this.route.value !== undefined
  }
  get description() {
    // A friendly has neither table nor route, so this fixed sentence stands in. While `matter` is
    // still undefined, the table's description is used.
    if (this.matter === 'friendly') return '本场比赛为友谊赛。'
    return (this.matter === 'knockout' ? this.route : this.table).value?.description ?? ''
  }

  async load(isPulled = false) {
    await Promise.all([this.competition.load(busy(isPulled)), this.loadStandings(isPulled)])
  }
  private async loadStandings(isPulled: boolean) {
    await this.match.arrival
    // Must come after the wait, as the head isn't read again later. Without a head the match is
    // treated as a league's.
    this.matter = this.match.head?.matter ?? 'league'
    // For a friendly neither branch runs, so nothing is counted or fetched.
    if (this.matter === 'league') {
      this.count()
      await this.table.load(busy(isPulled))
    } else if (this.matter === 'knockout') {
      clickEvent('zuqiushuju', '查看晋级路线')
      await this.route.load(busy(isPulled))
    }
  }

  show(kind: TableKind) {
    // Choosing the current table again leaves before the count, so it isn't recorded twice.
    if (kind === this.kind) return
    this.kind = kind
    this.count()
    void this.table.want()
  }
  /**
   * Reports the event of the current `kind`, so `kind` must be set before this is called.
   */
  private count() {
    clickEvent('zuqiushuju', tableKinds.find(({ value }) => value === this.kind)?.event)
  }
}
