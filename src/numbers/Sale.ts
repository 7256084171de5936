import { reactive } from 'vue'
import { tip } from '@/shell/dialogs/dialogs'
import type { LotteryCode } from '@/lotteries/lotteries'
import { Loader, quiet, type LoadOptions } from '@/shell/requests/Loader'
import { Part } from '@/shell/requests/Part'
import { httpLog } from '@/shell/requests/request'
import { onMinute } from '@/ui/clock'
import { GET_SCHEDULE, GET_STATUS, getLost, getPastDraws, getPrizes, getSchedule, type Period } from './api'
import type { NumberLottery } from './play'

const MINUTE = 60_000
export const NO_PERIOD = '获取期号失败，请重试'

type Follow = (lottery: string, period: Period) => void
const followers = new Set<Follow>()
/** Calls `follow` whenever the servers have told which period of a lottery is on sale. */
export const onPeriod = (follow: Follow) => void followers.add(follow)

/** Asks which period is on sale, and tells all who wait for it. */
export async function askPeriod(lottery: LotteryCode, loader: Loader, options: LoadOptions = {}) {
  const reply = await loader.load(getSchedule(lottery, options === quiet), options)
  if (reply) httpLog(GET_SCHEDULE, reply)
  if (reply?.ok) for (const follow of followers) follow(lottery, reply.info[0])
  return reply
}

/** What the servers tell of a lottery while its numbers are chosen. The next period follows by itself. */
export class Sale {
  readonly loader = new Loader()
  private readonly asking = new Loader(quiet)
  /** For how many draws each ball has been missing. */
  readonly missing = new Part(() => getLost(this.lottery().LotteryType), new Loader(quiet))
  readonly draws = new Part(() => getPastDraws(this.lottery().LotteryType), new Loader(quiet))

  period: Period | undefined
  /** It has ended, and the next one isn't there yet. */
  protected isOver = false
  private stopTicks: (() => void) | undefined
  private told: readonly number[] | undefined
  private asked: ReturnType<typeof askPeriod> | undefined

  constructor(protected readonly lottery: () => NumberLottery) {
    return reactive(this) as this
  }

  get isOnSale() {
    return this.period?.isOpen ?? false
  }
  /** What one bet pays, play by play. */
  get prizes(): readonly number[] {
    return this.told ?? this.lottery().prizes ?? []
  }

  /** Loads all that the page shows first. */
  async open() {
    if (this.lottery().countsMissing && !this.missing.value) void this.missing.load()
    await Promise.all([this.load(), this.loadDraws()])
  }
  protected loadDraws(): Promise<unknown> {
    return this.draws.load()
  }

  /** The period that can be bet on now. Where there is none, the user is told why. */
  async find(): Promise<Period | undefined> {
    if (!this.period || this.isOver) {
      const { loader } = this
      // A load that the user didn't ask for would fail without a word.
      const isAsked = loader.busy !== 'none'
      if (isAsked) loader.busy = 'mask'
      const reply = await (isAsked ? this.asked : this.load({ busy: 'mask', silence: '' }))
      // The page shows that it has no period, but at its top, where nobody looks who has tapped a button.
      if (reply && !reply.ok) tip(reply.code_str || NO_PERIOD)
      if (!reply?.ok) return undefined
    }
    if (this.isOnSale) return this.period
    tip('当前投注机暂停出票,请稍后再来')
    return undefined
  }

  /** What runs by itself is `quiet`: the user may be anywhere by now. */
  load(options?: LoadOptions) {
    return (this.asked = this.ask(options))
  }
  private async ask(options?: LoadOptions) {
    const { LotteryType, prizes } = this.lottery()
    // With each draw they change.
    if (this.missing.value) void this.missing.load()
    if (prizes) void this.loadPrizes(LotteryType)
    const reply = await askPeriod(LotteryType, this.loader, options)
    if (reply?.ok) {
      this.take(reply.info)
      this.stopTicks ??= this.listen(() => this.tick())
    }
    return reply
  }
  protected take([period]: readonly [Period, ...Period[]]) {
    this.period = period
    this.isOver = false
  }

  private async loadPrizes(type: NumberLottery['LotteryType']) {
    const reply = await this.asking.load(getPrizes(type))
    if (reply) httpLog(GET_STATUS, reply)
    if (!reply?.ok) return
    const usual = this.lottery().prizes ?? []
    // An entry changes one prize, or brings back the usual ones in place of all before it.
    this.told = reply.info.reduce<readonly number[]>(
      (prizes, { isUsual, amount = 0 }, at) =>
        isUsual ? usual : prizes.map((kept, i) => (i === at ? amount : kept)),
      this.prizes,
    )
  }

  protected listen(tick: () => void) {
    return onMinute(tick)
  }
  /** The servers need a while to put the next period on sale. */
  protected tick() {
    this.isOver = Date.now() - (this.period?.closesAt ?? Infinity) >= MINUTE
    if (this.isOver && !this.loader.isLoading) void this.load(quiet)
  }

  reset() {
    this.stopTicks?.()
    this.stopTicks = undefined
    for (const part of [this.loader, this.asking, this.missing, this.draws]) part.reset()
    this.period = undefined
    this.isOver = false
    this.told = undefined
  }
}
