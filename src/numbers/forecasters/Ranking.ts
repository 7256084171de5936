import { markRaw, reactive } from 'vue'
import type { Drums } from '@/lotteries/lotteries'
import { busy, Loader } from '@/shell/requests/Loader'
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
  /** The last one stays until another has come. */
  shown: Answer | undefined

  constructor() {
    return reactive(this) as this
  }

  /** What is shown isn't what was asked for yet. */
  get isOld() {
    return this.shown !== undefined && this.shown.measure !== this.measure
  }

  async load(lottery: Drums, measure = this.measure, isPulled = false) {
    this.measure = measure
    const reply = await this.loader.load(getRanking(lottery, measure), busy(isPulled))
    if (reply?.ok) this.shown = markRaw({ measure, ...reply.info })
    else if (reply && this.shown) this.measure = this.shown.measure
  }

  reset() {
    this.loader.reset()
    this.measure = PRIZES
    this.shown = undefined
  }
}
