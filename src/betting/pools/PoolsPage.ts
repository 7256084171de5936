import { markRaw } from 'vue'
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { gotoHome } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { Loader, quiet } from '@/shell/requests/Loader'
import { timeOfDay, timeUntil } from '@/shell/requests/times'
import { MatchBetPage } from '../page/MatchBetPage'
import type { PlayLink } from '../page/play'
import { getIssues, type Issue } from './api'
import type { PoolsPlay } from './play'

/** The matches of one issue of the pools. What is picked of them becomes a ticket on a page of its own. */
export class PoolsPage extends MatchBetPage {
  declare readonly play: PoolsPlay

  private readonly coming = new Loader(quiet)
  /** The issues that can be chosen. */
  issues: readonly Issue[] = []

  override show() {
    super.show()
    this.clickEvent('查看预售期')
  }

  // ---- the issue ----

  /** It can be bet on as a whole until its sale ends, which is before the first match. */
  protected override hasEnded() {
    return timeUntil(this.listing?.ends ?? '') <= 0
  }
  /** An issue makes way for the next one once its sale has ended, unless the user asks for this very one. */
  override async load(options: Parameters<MatchBetPage['load']>[0] = {}) {
    const makesWay = this.hasEnded() && !options.isPulled
    await super.load({ issue: makesWay ? '' : this.LotteryNo, ...options })
    if (this.listing && (makesWay || this.issues.length === 0)) void this.loadIssues()
  }
  private async loadIssues() {
    const reply = await this.coming.load(getIssues(this.play.ticket.LotteryType))
    if (reply?.ok) this.issues = markRaw(reply.info)
  }

  override get links(): readonly PlayLink[] {
    if (this.listing?.closed) return []
    const { name, page } = this.play.other
    return [
      ...this.issues.map(({ no, isOnSale }) => ({
        name: `第${no}期`,
        isCurrent: no === this.LotteryNo,
        isOff: !isOnSale,
        open: () => this.changeIssue(no),
      })),
      {
        name: `${name} >`,
        open: () => open(page(), page => page.enter(), gotoHome),
      },
    ]
  }
  /** The picks belong to the issue that they were made in. */
  async changeIssue(issue: string) {
    this.clickEvent('查看预售期')
    const { length } = this.slip.picked
    if (length > 0 && !(await agrees(`更换期次将清空已选的${length}场，是否继续？`))) return
    await this.load({ issue, clears: true })
  }

  /** When the sale ends: to the minute in the last half hour, else as the lottery says it. */
  get closing() {
    const { ends = '', endsInWords = '' } = this.listing ?? {}
    const minutes = timeUntil(ends) / 60_000
    return minutes > 0 && minutes < 30 ? timeOfDay(ends) : endsInWords
  }

  // ---- the ticket ----

  nextStep() {
    this.clickEvent('下一步')
    const { size, confirm } = this.play
    const { picked } = this.slip
    if (!this.listing?.isOnSale) return tip('本期还未开售')
    if (picked.length < size) return tip(`已选${picked.length}场，还需选${size - picked.length}场`)
    void open(confirm.open(), page => page.setData(picked, this.LotteryNo))
  }
}
