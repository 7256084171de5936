import type { Numeric } from '@/shell/requests/values'
import { markRaw } from 'vue'
import { MatchBetPage } from '../page/MatchBetPage'
import type { PlayLink } from '../page/play'
import { Loader, quiet } from '@/shell/requests/Loader'
import { gotoHome } from '@/shell/pages/Main'
import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { timeOf, timeOfDay } from '@/shell/requests/times'
import { getIssue, getIssues, type Issue } from './api'
import type { PoolsPlay } from './play'
import { read } from './pools'

const ON_SALE = 2
const isOnSale = (status: Numeric | undefined) => Number(status) === ON_SALE

/** The matches of one issue of the pools. What is picked of them becomes a ticket on a page of its own. */
export class PoolsPage extends MatchBetPage {
  declare readonly play: PoolsPlay
  readonly coming = new Loader(quiet)
  /** The issues that can be chosen. */
  issues: readonly Issue[] = []

  override show() {
    super.show()
    this.clickEvent('查看预售期')
  }

  override enter() {
    this.show()
    return this.initData()
  }
  /** As long as it is open, the page stays as the user left it. */
  override async initData() {
    if (!this.days && !this.schedule.isLoading) await this.load()
  }

  override destroy() {
    super.destroy()
    this.LotteryNo = ''
  }
  protected override restart() {
    const { issues } = this
    super.restart()
    this.issues = issues
  }

  // ---- the issue ----

  override async load(isPulled = false) {
    await super.load(isPulled)
    if (this.days && this.issues.length === 0) void this.loadIssues()
  }
  private async loadIssues() {
    const reply = await this.coming.load(getIssues(this.play.LotteryType))
    if (reply?.ok) this.issues = markRaw(reply.info)
  }

  override get links(): readonly PlayLink[] {
    if (this.trouble === 'closed') return []
    const { name, page } = this.play.other
    return [
      ...this.issues.map(({ lottery_no, status }) => ({
        name: `第${lottery_no}期`,
        isCurrent: lottery_no === this.LotteryNo,
        isOff: !isOnSale(status),
        open: () => this.changeIssue(lottery_no),
      })),
      {
        name: `${name} >`,
        open: () =>
          open(
            page(),
            page => page.enter(),
            () => void gotoHome(),
          ),
      },
    ]
  }
  changeIssue(LotteryNo: string) {
    this.LotteryNo = LotteryNo
    this.clickEvent('查看预售期')
    void this.load()
  }

  get isOnSale() {
    return isOnSale(this.told?.Status)
  }
  /** When the sale ends: to the minute in the last half hour, else as the lottery says it. */
  get closing() {
    const { EndTime = '', SingleEndTime = '' } = this.told ?? {}
    const minutes = (timeOf(EndTime) - Date.now()) / 60_000
    return minutes > 0 && minutes < 30 ? timeOfDay(EndTime) : SingleEndTime
  }

  /** Until the sale ends only the odds are new, and the picks stay. */
  override refresh() {
    const isOpen = this.days && Date.now() < timeOf(this.told?.EndTime ?? '')
    return isOpen ? this.refreshOdds() : super.refresh()
  }
  private async refreshOdds() {
    const reply = await this.schedule.load(getIssue(this.play.LotteryType), { busy: 'none' })
    if (!reply?.ok || !this.days) return
    const { info } = reply
    const days = this.days.map(day => ({
      ...day,
      rows: day.rows.map(match => (info.odds?.[match.MatchID] ? { ...match, ...read(match, info) } : match)),
    }))
    this.days = markRaw(days)
  }

  // ---- the ticket ----

  nextStep() {
    this.clickEvent('下一步')
    const { size, confirm } = this.play
    const { picked } = this.slip
    if (!this.isOnSale) return tip('本期还未开售')
    if (picked.length < size) return tip(`已选${picked.length}场，还需选${size - picked.length}场`)
    void open(confirm.open(), page => page.setData(picked, this.LotteryNo))
  }
}
