import { quiet, Loader } from '@/shell/requests/Loader'
import { Part } from '@/shell/requests/Part'
import { httpLog } from '@/shell/requests/request'
import { scattered } from '@/shell/timing'
import { onTick } from '@/ui/clock'
import { GET_RESULT, GET_TREND, getIsSettled, getQuickDraws, type Period } from './api'
import { Sale } from './Sale'

// All in seconds.
const PERIOD = 600
/** From the last period of a day to the first of the next. */
const NIGHT = 36_600
/** From a period's end to its draw, and for how long its result is then asked for. */
const WAIT = 109
const DRAW = 60
const PAUSE = 5
/** Until the next period is asked for again; longer and longer while no answer comes. */
const RETRY = 10
const LONGEST_RETRY = 30

/** "26122201" is the first of its day. */
const isFirst = ({ no }: Period) => Number(no.slice(6)) === 1

/** Whether the period that ended before the one on sale is being drawn, `left` seconds before the next ends. */
export function isDrawing(left: number, isFirst: boolean) {
  const passed = (isFirst || left > PERIOD ? NIGHT : PERIOD) - left
  return passed >= WAIT && passed < WAIT + DRAW
}

/** The sale of a lottery that is drawn every ten minutes: each period follows at once, and so do the results. */
export class QuickSale extends Sale {
  readonly rows = new Part(getQuickDraws, new Loader(quiet))
  private readonly result = new Loader(quiet)
  /** The one before the period on sale. */
  private last: Period | undefined
  /** The period whose result and prizes are known. */
  private settled = ''
  /** How often in a row no answer has come for the next period, and when it is asked for again. */
  private silences = 0
  private asksAt = 0

  override get isOnSale() {
    return super.isOnSale && !this.isOver
  }

  protected override listen(tick: () => void) {
    return onTick(tick)
  }

  protected override async loadDraws() {
    const reply = await this.rows.load()
    if (reply) httpLog(GET_TREND, reply)
  }

  protected override take(periods: readonly [Period, ...Period[]]) {
    super.take(periods)
    this.last = periods[1]
    this.isOver = periods[0].closesAt <= Date.now()
  }

  protected override tick() {
    const { period } = this
    if (!period) return
    const left = Math.round((period.closesAt - Date.now()) / 1000)
    this.isOver = left <= 0
    if (this.isOver) {
      if (Date.now() >= this.asksAt && !this.loader.isLoading) void this.askForNext()
    } else if (isDrawing(left, isFirst(period)) && left % PAUSE === 0) void this.follow()
  }

  private async askForNext() {
    void this.loadDraws()
    const reply = await this.load(quiet)
    this.silences = reply?.code === undefined ? this.silences + 1 : 0
    const pause = Math.min(RETRY * Math.max(this.silences, 1), LONGEST_RETRY)
    this.asksAt = Date.now() + scattered(pause * 1000)
  }

  /** Asks for the last result until it has come, and shows it in the chart. */
  private async follow() {
    const { last, result } = this
    if (!last || last.isDrawn || last.no === this.settled || result.isLoading) return
    const reply = await result.load(getIsSettled(last.no))
    if (reply) httpLog(GET_RESULT, reply)
    if (!reply?.ok || !reply.info) return
    this.settled = last.no
    void this.loadDraws()
  }

  override reset() {
    super.reset()
    this.rows.reset()
    this.result.reset()
    this.last = undefined
    this.settled = ''
    this.silences = 0
    this.asksAt = 0
  }
}
