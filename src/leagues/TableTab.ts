import { busy } from '@/shell/requests/Loader'
import { clickEvent } from '@/shell/statistics'
import { getTables, type TableKind, type TableRow } from './api'
import { leagueEvents } from './events'
import { LeagueTab } from './LeagueTab'

export interface Group {
  readonly name: string
  readonly rows: readonly TableRow[]
}

export const tableKinds = [
  { value: '', text: '最新' },
  { value: 'home', text: '主场' },
  { value: 'away', text: '客场' },
  { value: 'recent', text: '近6场' },
] as const satisfies readonly { value: TableKind; text: string }[]

/** The league's table, by all matches or only by some. */
export class TableTab extends LeagueTab {
  kind: TableKind = ''
  /** What was loaded last, and of which matches. */
  private shown: { kind: TableKind; groups: readonly Group[] } | undefined

  /** Nothing while another kind is on its way: no table stands under another one's name. */
  get table() {
    const isOther = this.shown?.kind !== this.kind
    return isOther && this.loader.isLoading ? undefined : this.shown
  }
  override get hasContent() {
    return this.table !== undefined
  }

  choose(kind: TableKind) {
    if (kind === this.kind) return
    this.kind = kind
    const event = leagueEvents[this.league.name]?.table
    if (event) clickEvent(event, tableKinds.find(({ value }) => value === kind)?.text)
    void this.load()
  }

  async load(isPulled = false) {
    const { kind, league } = this
    const reply = await this.loader.load(getTables(league.id, league.seasonId, kind), busy(isPulled))
    if (reply?.ok) this.shown = { kind, groups: reply.info }
    else if (reply && this.shown) this.kind = this.shown.kind
  }

  override expire() {
    super.expire()
    this.shown = undefined
  }
}
