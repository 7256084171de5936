import { markRaw } from 'vue'
import { isDrums, lotteryOf } from '@/lotteries/lotteries'
import { getPastDays, type PastDay } from '@/betting/page/api'
import { openMatch } from '@/matches/openMatch'
import { busy, Loader, quiet } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { httpLog } from '@/shell/requests/request'
import { SlotPage } from '@/shell/pages/SlotPage'
import { getDraw, type DrawDetail } from './api'
import { drawName, groupOf, hasJackpot } from './draws'
import DrawPageView from './DrawPage.vue'
import { Reminder } from './Reminder'

/** Links and lists name a part of a draw, or its lottery by an old name. */
const WHOLE: Readonly<Partial<Record<string, string>>> = { NineToTo: 'ToTo', X3D: '3D' }

/** The draw that is shown, or the one that was asked for first. */
interface Shown {
  readonly lottery: string
  readonly issue: string
  readonly draw?: DrawDetail
  readonly loadedAt: number
  /** The last draws of matches. */
  readonly pastDays: readonly PastDay[]
}
const nothing: Shown = markRaw({ lottery: '', issue: '', loadedAt: 0, pastDays: [] })

/** One draw: its numbers and prizes, or the results of its matches. */
export class DrawPage extends SlotPage {
  readonly pageId = 'prize_prizedetail'
  override readonly visit = 'kaijiangxiangqing'
  override readonly isPersonal = false
  readonly loader = new Loader({ refusal: 'none' })
  readonly reminder = new Reminder()
  private readonly past = new Loader(quiet)
  private shown = nothing
  /** The draw that the user goes back to: it is shown once the page is in front again. */
  private earlier: Shown | undefined
  showsPastDays = false

  /** Another draw may be opened from what lies above this one. */
  protected override remember() {
    const { earlier: shown = this.shown } = this
    if (!shown.lottery) return undefined
    return () => {
      this.loader.reset()
      this.earlier = shown
    }
  }
  override show() {
    super.show()
    this.shown = this.earlier ?? this.shown
    this.earlier = undefined
  }
  override comeBack() {
    const { earlier } = this
    super.comeBack()
    if (earlier && this.hasReminder) void this.reminder.load(earlier.lottery)
  }
  private take(more: Partial<Shown>) {
    this.shown = markRaw({ ...this.shown, ...more })
  }

  get lottery() {
    return this.shown.lottery
  }
  get issue() {
    return this.shown.issue
  }
  get draw() {
    return this.shown.draw
  }
  get loadedAt() {
    return this.shown.loadedAt
  }
  get pastDays() {
    return this.shown.pastDays
  }

  get title() {
    return `${drawName(this.lottery)}开奖详情`
  }
  get isNumbers() {
    return groupOf(this.lottery) === 'number'
  }
  /** Jingcai and Beijing have results every day, which nobody is told of. */
  get hasReminder() {
    return this.isNumbers || this.lottery === 'ToTo'
  }
  get hasLevels() {
    return hasJackpot(this.lottery)
  }
  /** The draw that a ticket can be compared with: the servers work out what it won in those of two drums. */
  get calculable() {
    const { draw } = this
    const isKnown = draw?.kind === 'numbers' && draw.isDrawn && draw.sales !== undefined
    return isKnown && isDrums(draw.lottery) ? draw : undefined
  }

  /** Opens one draw: of Jingcai a day's, "2026-12-21", of any other lottery an issue's. */
  async getData(code: string, issue: string, isPulled = false) {
    const lottery = WHOLE[code] ?? code
    this.show()
    if (lottery !== this.lottery) this.take({ ...nothing, draw: undefined, lottery })
    // A draw that is shown stays until the next one is there.
    const isKept = this.draw !== undefined
    if (!isKept) this.take({ issue })
    if (this.hasReminder) void this.reminder.load(lottery)
    if (!this.isNumbers) void this.loadPastDays()
    const reply = await this.loader.load(getDraw(lottery, issue), {
      ...busy(isPulled),
      refusal: isKept ? 'alert' : 'none',
    })
    if (reply) httpLog('mc.data.schedule.getQuelraSchedule', reply)
    if (reply?.ok) this.take({ issue, draw: reply.info, loadedAt: Date.now() })
  }

  reload(isPulled = false) {
    return this.getData(this.lottery, this.issue, isPulled)
  }

  private async loadPastDays() {
    const reply = await this.past.load(getPastDays(this.lottery, 20))
    if (reply?.ok) this.take({ pastDays: reply.info })
  }

  /** Lets the user choose another draw. */
  chooseIssue() {
    if (this.isNumbers) {
      const { lottery, issue } = this
      void open(
        import('./DrawHistory'),
        page => page.getData(lottery),
        () => void this.getData(lottery, issue),
      )
    } else if (this.pastDays.length > 0) this.showsPastDays = true
  }
  openPastDay({ no }: PastDay) {
    this.showsPastDays = false
    void this.getData(this.lottery, no)
  }

  openMatch(id: string) {
    openMatch(groupOf(this.lottery) === 'basketball' ? 'basketball' : 'football', 'data', id)
  }
  openCalculator() {
    const { calculable } = this
    if (calculable) void open(import('./PrizeCalculator'), page => page.setData(calculable))
  }
  openLevels() {
    void open(import('@/help/HelpPage'), page => page.setData(lotteryOf(this.lottery)?.help ?? ''))
  }
}

export default publishPage('PrizeDetailController', new DrawPage(), DrawPageView)
