/*
 * Loads the forecasters of a lottery by one measure and keeps the last answer with the measure it
 * was asked for. `load` switches the measure at once, so `shown` holds nothing until a fitting
 * answer is there. If the servers refuse, the measure goes back to that of the answer still kept.
 */
import { markRaw, reactive } from 'vue'
import { busy, Loader } from '@/shell/requests/Loader'
import type { Drums } from '@/lotteries/lotteries'
import { getRanking, type Forecaster } from './api'
import { PRIZES } from './measures'

interface Answer {
  readonly measure: string
  /** The coming draw. */
  readonly issue: string
  readonly forecasters: readonly Forecaster[]
}

/** The forecasters of a lottery in the order of one of several measures. */
export class Ranking {
  readonly loader = new Loader({ refusal: 'none' })
  measure = PRIZES
  private answer: Answer | undefined

  constructor() {
    // Hands out the reactive proxy instead of the bare object, so that Vue notices what the
    // methods change.
    return reactive(this) as this
  }

  /** None while another measure is awaited. */
  get shown() {
    return this.answer?.measure === this.measure ? this.answer : undefined
  }

  async load(lottery: Drums, measure = this.measure, isPulled = false) {
    this.measure = measure
    const reply = await this.loader.load(getRanking(lottery, measure), busy(isPulled))
    if (reply?.ok) {
      const { lotteryNo = '', list = [] } = reply.info
      this.answer = markRaw({ measure, issue: String(lotteryNo), forecasters: list })
    } else if (reply && this.answer) this.measure = this.answer.measure
  }

  reset() {
    this.loader.reset()
    this.measure = PRIZES
    this.answer = undefined
  }
}
