import { markRaw } from 'vue'
import { derived } from '@/shell/pages/Controller'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { goToTab } from '@/shell/pages/Main'
import { alert, holdTip } from '@/shell/dialogs/dialogs'
import type { Action } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { timeOf } from '@/shell/requests/times'
import { getPrizeRange, getSchedule, getTime, type PrizeRow, type Schedule } from './api'
import { bettingDay, type BetMatch, type Day } from './match'
import type { BetPlay, PlayLink, Side } from './play'
import { saveTicket } from '../ticket/saveTicket'
import { readDays } from './schedule'
import { Slip } from '../slip/Slip'
import { TicketMaker } from '../ticket/TicketMaker'

const SALES_CLOSED = -10001

/** Says what is being waited for once it takes a while. */
function tellIfSlow(message: string) {
  let hide = () => {}
  const timer = setTimeout(() => (hide = holdTip(message)), 300)
  return () => {
    clearTimeout(timer)
    hide()
  }
}

/** What the sheet above the bet bar shows: the keypad, pass types and picks, or what the ticket may win. */
export type SheetMode = 'multiple' | 'passes' | 'prizes'

/** A list of matches to bet on, and the ticket that grows from it. What it sells is told by its description. */
export class MatchBetPage extends TicketMaker {
  readonly play: BetPlay
  override readonly staysAlive: boolean

  readonly clock = new Loader({ refusal: 'none', silence: '' })
  readonly schedule = new Loader({ refusal: 'none' })
  readonly prizes = new Loader(quiet)

  /** The betting day or the issue of the list. */
  LotteryNo = ''
  /** None until there is a schedule. */
  days: readonly Day[] | undefined
  /** What else was told with them. */
  told: Schedule | undefined
  /** The ids of all matches that the page tells of, joined by ","; nothing while they aren't known yet. */
  matchIds: string | undefined
  /** Why there is none. */
  trouble: 'closed' | 'failed' | undefined
  /** The matches that a filter lets through, by `MatchOrder`; none without a filter. */
  kept: ReadonlySet<string> | undefined

  readonly slip: Slip
  /** What stands in the tabs beside the list. */
  readonly sides: readonly Side[]

  /** What of the page is in sight. */
  tab = 0
  showsLinks = false
  showsFilter = false
  sheet: SheetMode | undefined
  prizeRows: readonly PrizeRow[] | undefined

  constructor(play: BetPlay) {
    super()
    this.play = markRaw(play)
    this.staysAlive = play.staysAlive ?? false
    this.slip = new Slip(this.play, () => this.matches)
    this.sides = markRaw(play.sides?.(this) ?? [])
  }

  get pageId() {
    return this.play.pageId
  }

  override goBack: Action = () => void goToTab()

  override show() {
    super.show()
    ggLog(this.play.keys.view)
    this.clickEvent('')
  }

  override clickEvent(label: string) {
    clickEvent(this.play.keys.event, label)
  }

  /** The next schedule is asked for by the issue of the last one. */
  override resetDefault() {
    const { LotteryNo } = this
    super.resetDefault()
    this.LotteryNo = LotteryNo
  }

  /** The list and what was picked of it are forgotten; the page itself goes on. */
  protected restart() {
    const { tab } = this
    this.resetDefault()
    this.tab = tab
  }

  /** The menu under the title. */
  get links(): readonly PlayLink[] {
    return this.play.links ?? []
  }

  // ---- the matches ----

  get shownDays() {
    return this.filtered.value
  }
  private readonly filtered = derived(() => {
    const { days = [], kept } = this
    if (!kept) return days
    return days.map(day => ({ ...day, rows: day.rows.filter(match => kept.has(match.MatchOrder)) }))
  })
  private get matches(): readonly BetMatch[] {
    return this.shownDays.flatMap(day => day.rows)
  }

  /** Opens the page: anew, or as the user left it if it stays alive. */
  enter() {
    if (!this.staysAlive) return this.getScheduleData()
    this.show()
    return this.initData()
  }

  /** Brings a page that was left up to date where it has to be; what the user picked is lost then. */
  async initData() {
    this.beginAnew()
    if (this.days) {
      const reply = await this.clock.load(getTime())
      if (!reply || (reply.ok && !this.isStale(Number(reply.info.TimeStamp)))) return
    }
    await this.load()
  }

  /** The list comes first again, and the tabs beside it start afresh. */
  private beginAnew() {
    this.tab = 0
    for (const side of this.sides) side.reset()
  }

  changeTab(tab: number) {
    if (tab === this.tab) return
    this.tab = tab
    this.showsLinks = false
    const side = this.sides[tab - 1]
    if (side) this.clickEvent(side.event)
  }

  private isStale(now: number) {
    const isOver = this.play.period !== 'issue' && this.LotteryNo !== bettingDay()
    return isOver || this.matches.some(match => timeOf(match.BetTime) <= now)
  }

  /** Opens the page with a fresh schedule and nothing picked. */
  getScheduleData() {
    this.show()
    return this.load()
  }

  async load(isPulled = false) {
    if (!isPulled) this.restart()
    if (!this.staysAlive) this.beginAnew()
    const { LotteryType, tellsLoading, period } = this.play
    const asked = period === 'issue' ? this.LotteryNo : bettingDay()
    const hide = tellsLoading ? tellIfSlow('正在加载数据') : () => {}
    const request = this.play.getSchedule?.(asked) ?? getSchedule(LotteryType, asked)
    const reply = await this.schedule.load(request, busy(isPulled))
    hide()
    if (!reply) return
    // The old matches and what was picked of them go together, whatever has come.
    this.restart()
    const schedule = reply.ok ? reply.info?.schedule : undefined
    if (reply.ok && schedule?.Matches) {
      this.LotteryNo = (period && schedule.LotteryNo) || asked
      this.days = readDays(reply.info, this.play)
      this.told = markRaw(schedule)
      this.tellMatches(schedule.Matches.map(match => match.MatchID))
      return
    }
    this.trouble = reply.code === SALES_CLOSED ? 'closed' : 'failed'
    if (this.trouble === 'closed') return
    this.tellMatches([])
    if (reply.code_str) void alert(reply.code_str)
  }

  /** What pulling the list down does. */
  refresh() {
    return this.load(true)
  }

  /** Lets the tabs beside the list know which matches the page tells of. */
  tellMatches(ids: readonly string[]) {
    this.matchIds = ids.join(',')
  }

  /** Leaves only the matches that `keeps` says; the others lose what was picked of them. */
  narrow(keeps: (match: BetMatch) => boolean) {
    const matches = (this.days ?? []).flatMap(day => day.rows).filter(keeps)
    this.kept = markRaw(new Set(matches.map(match => match.MatchOrder)))
    this.slip.keep(this.kept)
  }

  // ---- the ticket ----

  toggleSheet(mode: SheetMode) {
    if (this.sheet === mode) return this.closeSheet()
    if (mode === 'prizes' && this.slip.passes.length === 0) {
      if (!this.play.quietPrizes) void alert('请选择过关方式')
      return
    }
    this.sheet = mode
    if (mode === 'prizes') void this.loadPrizes()
  }

  closeSheet() {
    this.sheet = undefined
    this.slip.multiple.settle()
  }

  private async loadPrizes() {
    this.prizeRows = undefined
    const reply = await this.prizes.load(getPrizeRange(this.slip.ticket(this.LotteryNo)))
    if (reply?.code !== undefined) this.prizeRows = Array.isArray(reply.info) ? reply.info : []
  }

  save() {
    if (!this.slip.multiple.refusal && this.slip.passes.length > 0) this.closeSheet()
    const { limits, desk } = this.play
    return saveTicket(this.slip.ticket(this.LotteryNo), this, 'save', limits, desk)
  }
}
