import { busy, Loader } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import {
  getCompetition,
  getRoute,
  getTable,
  type Competition,
  type LeagueTable,
  type Route,
  type TableKind,
} from '../api'
import { MatchTab } from '../MatchTab'
import type { FootballMatch } from '../FootballMatch'

export const tableKinds = [
  { value: 'total', text: '最新', event: '查看最新积分' },
  { value: 'home', text: '主场', event: '查看主场积分' },
  { value: 'away', text: '客场', event: '查看客场积分' },
  { value: 'recent', text: '近6场', event: '查看近6场积分' },
] as const satisfies readonly { value: TableKind; text: string; event: string }[]

/** What a match counts for. */
const MATTERS = { 0: 'league', 1: 'knockout' } as const

/** The competition, and how the two teams stand in it. */
export class League extends MatchTab<FootballMatch> {
  competition: Competition | undefined
  matter: 'league' | 'knockout' | 'friendly' | undefined

  kind: TableKind = 'total'
  readonly tables = new Map<TableKind, LeagueTable>()
  private readonly asked = new Set<TableKind>()
  route: Route | undefined
  readonly detailing = new Loader({ refusal: 'none' })

  override get loads() {
    return [this.loader, this.detailing]
  }
  get table() {
    return this.tables.get(this.kind)
  }
  get description() {
    if (this.matter === 'friendly') return '本场比赛为友谊赛。'
    return (this.matter === 'knockout' ? this.route : this.table)?.description ?? ''
  }

  async load(isPulled = false) {
    const reply = await this.loader.load(getCompetition(this.match.id), busy(isPulled))
    if (!reply?.ok) return
    this.competition = reply.info
    await this.match.arrival
    this.matter = MATTERS[Number(this.match.head?.isJinji ?? 0) as 0 | 1] ?? 'friendly'
    if (this.matter === 'league') await this.loadTable(isPulled)
    if (this.matter === 'knockout') await this.loadRoute(isPulled)
  }

  show(kind: TableKind) {
    if (kind === this.kind) return
    this.kind = kind
    if (this.asked.has(kind)) this.count()
    else void this.loadTable()
  }

  async loadTable(isPulled = false) {
    const { kind } = this
    this.count()
    this.asked.add(kind)
    const reply = await this.detailing.load(getTable(this.match.id, kind), busy(isPulled))
    if (reply?.ok && reply.info) this.tables.set(kind, reply.info)
    else this.asked.delete(kind)
  }
  private count() {
    clickEvent('zuqiushuju', tableKinds.find(({ value }) => value === this.kind)?.event)
  }
  private async loadRoute(isPulled: boolean) {
    clickEvent('zuqiushuju', '查看晋级路线')
    const reply = await this.detailing.load(getRoute(this.match.id), busy(isPulled))
    if (reply?.ok && reply.info) this.route = reply.info
  }
}
