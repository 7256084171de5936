import { onTick } from '@/ui/clock'
import { Loader, quiet } from '@/shell/requests/Loader'
import { httpLog } from '@/shell/requests/request'
import { GET_RESULT, GET_TREND, getResult, getTrend, type TrendRow } from './api'
import { Sale } from './Sale'

// All in seconds.
const PERIOD = 600
/** From the last period of a day to the first of the next. */
const NIGHT = 36_600
/** From a period's end to its draw, and for how long its result is then asked for. */
const WAIT = 109
const DRAW = 60
const PAUSE = 5
/** Until the next period is asked for again. */
const RETRY = 10

/** "05" of "26122205". */
export const orderOf = (no: string) => String(no).slice(6)

/** Whether the period that ended before the one on sale is being drawn, `left` seconds before the next ends. */
export function isDrawing(left: number, isFirst: boolean) {
  const passed = (isFirst || left > PERIOD ? NIGHT : PERIOD) - left
  return passed >= WAIT && passed < WAIT + DRAW
}

/** The sale of a lottery that is drawn every ten minutes: each period follows at once, and so do the results. */
export class QuickSale extends Sale {
  private readonly chart = new Loader(quiet)
  private readonly result = new Loader(quiet)
  rows: readonly TrendRow[] | undefined
  /** The period whose result and prizes are known. */
  private settled = ''

  protected override listen(tick: () => void) {
    return onTick(tick)
  }
  private get last() {
    return this.periods[1]
  }

  override async loadDraws() {
    const reply = await this.chart.load(getTrend())
    if (reply) httpLog(GET_TREND, reply)
    // The first one is no draw.
    if (reply?.ok) this.rows = reply.info.slice(1).filter(({ d }) => Array.isArray(d['1']))
  }

  protected override tick() {
    const left = Math.round((this.closesAt - Date.now()) / 1000)
    if (left <= 0) {
      if (left % RETRY === 0 && !this.loader.isLoading) void this.open(true)
      return
    }
    const isFirst = Number(orderOf(this.period?.LotteryNo ?? '')) === 1
    if (isDrawing(left, isFirst) && left % PAUSE === 0) void this.follow()
  }

  /** Asks for the last result until it has come, and shows it in the chart. */
  private async follow() {
    const { last, result } = this
    if (!last || last.LotteryResult || last.LotteryNo === this.settled || result.isLoading) return
    const reply = await result.load(getResult(last.LotteryNo))
    if (reply) httpLog(GET_RESULT, reply)
    if (!reply?.ok || !reply.info.LotteryResult || reply.info.PrizeOk !== 'Y') return
    this.settled = last.LotteryNo
    void this.loadDraws()
  }

  override reset() {
    super.reset()
    this.chart.reset()
    this.result.reset()
    this.rows = undefined
    this.settled = ''
  }
}
