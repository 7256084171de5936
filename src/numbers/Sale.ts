import { reactive } from 'vue'
import { getRemainTime } from '@/rules/dates'
import { onMinute } from '@/ui/clock'
import { Loader, quiet } from '@/shell/requests/Loader'
import { httpLog } from '@/shell/requests/request'
import {
  GET_SCHEDULE,
  GET_STATUS,
  getLost,
  getLotteryStatus,
  getPastDraws,
  getSchedule,
  type Missing,
  type PastDraw,
  type Period,
} from './api'
import type { NumberLottery } from './play'

const ON_SALE = 2
const MINUTE = 60_000

/** What the servers tell of a lottery while its numbers are chosen. The next period follows by itself. */
export class Sale {
  readonly loader = new Loader()
  private readonly asides = {
    missing: new Loader(quiet),
    prizes: new Loader(quiet),
    draws: new Loader(quiet),
  }

  /** The one on sale, and for the quick lottery the one before it. */
  periods: readonly Period[] = []
  /** When it closes, by this phone's clock. */
  closesAt = 0
  missing: Missing | undefined
  draws: readonly PastDraw[] | undefined
  private stopTicks: (() => void) | undefined
  private told: readonly number[] | undefined

  constructor(protected readonly lottery: () => NumberLottery) {
    return reactive(this) as this
  }

  get period(): Period | undefined {
    return this.periods[0]
  }
  get isOnSale() {
    return Number(this.period?.Status) === ON_SALE
  }
  /** What one bet pays, play by play. */
  get prizes(): readonly number[] {
    return this.told ?? this.lottery().prizes ?? []
  }

  /** Loads all that the page shows first. */
  async open(isQuiet?: boolean) {
    await Promise.all([this.load(isQuiet), this.loadDraws()])
  }

  /** What runs by itself is `isQuiet`: the user may be anywhere by now. */
  async load(isQuiet?: boolean) {
    const { LotteryType, tellsMissing, prizes } = this.lottery()
    if (tellsMissing) void this.loadMissing(LotteryType)
    if (prizes) void this.loadPrizes(LotteryType)
    const reply = await this.loader.load(getSchedule(LotteryType, isQuiet), isQuiet ? quiet : {})
    if (reply) httpLog(GET_SCHEDULE, reply)
    const periods = reply?.ok ? reply.info[LotteryType] : undefined
    if (!periods?.[0]) return
    this.periods = periods
    const { EndTime, MachineTime } = periods[0]
    this.closesAt = Date.now() + getRemainTime(EndTime, MachineTime).mm * 1000
    this.stopTicks ??= this.listen(() => this.tick())
  }

  async loadDraws() {
    const reply = await this.asides.draws.load(getPastDraws(this.lottery().LotteryType))
    if (reply?.ok) this.draws = reply.info.filter(draw => draw !== null)
  }

  private async loadMissing(type: NumberLottery['LotteryType']) {
    const reply = await this.asides.missing.load(getLost(type))
    if (reply?.ok) this.missing = reply.info
  }

  private async loadPrizes(type: NumberLottery['LotteryType']) {
    const reply = await this.asides.prizes.load(getLotteryStatus(type))
    if (reply) httpLog(GET_STATUS, reply)
    if (!reply?.ok) return
    const usual = this.lottery().prizes ?? []
    // An entry of level 0 says that the usual prizes hold again, whatever stood before it.
    this.told = (reply.info.prize ?? []).reduce<readonly number[]>(
      (prizes, { prize_level, prize }, at) =>
        String(prize_level) === '0' ? usual : prizes.map((kept, i) => (i === at ? Number(prize) : kept)),
      this.prizes,
    )
  }

  protected listen(tick: () => void) {
    return onMinute(tick)
  }
  /** The servers need a while to put the next period on sale. */
  protected tick() {
    if (Date.now() - this.closesAt >= MINUTE && !this.loader.isLoading) void this.load(true)
  }

  reset() {
    this.stopTicks?.()
    this.stopTicks = undefined
    for (const loader of [this.loader, ...Object.values(this.asides)]) loader.reset()
    this.periods = []
    this.closesAt = 0
    this.missing = undefined
    this.draws = undefined
    this.told = undefined
  }
}
