import { markRaw } from 'vue'
import { BET_PRICE } from '@/rules/price'
import { Maker } from '@/betting/ticket/makeProject'
import { drums, readBalls } from '@/numbers/balls'
import type { NumberTicket } from '@/numbers/confirm/api'
import { saveTicket } from '@/numbers/confirm/save'
import { definePlay, type Line, type Play } from '@/numbers/play'
import { Sale } from '@/numbers/Sale'
import { writeTicket } from '@/numbers/ticket'
import { Loader, quiet } from '@/shell/requests/Loader'
import { tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import type { Drums } from '@/lotteries/lotteries'
import { getRecommended, type Recommended } from '@/trends/api'
import { getWins, type Win } from './api'
import PullNumbersView from './PullNumbers.vue'

const MOST_LINES = 50

/** A line that the user has pulled down, with what it has won so far. */
export interface PulledLine extends Line, Recommended {
  readonly id: number
  /** The period that was on sale; with the next one it is gone. */
  readonly LotteryNo: string | undefined
}

/** Always one bet, which these tickets tell as a number. */
const single = (play: Play) =>
  definePlay({
    ...play,
    write: zones => ({ Common: { wc: 1, wager: zones.map(({ others }) => `|${others}`).join('') } }),
  })

/** Gives the user one line after another, each whenever he pulls the page down. */
export class PullNumbers extends Maker<NumberTicket> {
  readonly pageId = 'home_pullnumbetpage'
  override readonly visit = 'pullnumbettouzhu'
  /** Links from outside name none; the user chooses then. */
  lottery: Drums | undefined
  showsLotteries = false
  readonly sale = new Sale(() => ({ ...drums[this.lottery ?? 'SSQ'], tellsMissing: false }))
  readonly pulling = new Loader({ busy: 'none' })
  private readonly asking = new Loader(quiet)
  wins: readonly Win[] = []
  /** The newest first. */
  private pulled: readonly PulledLine[] = []

  override show() {
    super.show()
    this.showsLotteries = !this.lottery
  }

  /** Starts anew with a lottery. */
  initLotType(lottery: Drums) {
    this.resetDefault()
    this.lottery = lottery
    this.show()
    void this.sale.load()
    return this.loadWins(lottery)
  }

  private async loadWins(lottery: Drums) {
    const reply = await this.asking.load(getWins(lottery))
    if (reply?.ok) this.wins = reply.info
  }

  get lines() {
    return this.pulled.filter(({ LotteryNo }) => LotteryNo === this.sale.period?.LotteryNo)
  }
  get money() {
    return this.lines.length * BET_PRICE
  }

  readonly getPullNum = async () => {
    const { lottery } = this
    if (!lottery) return void (this.showsLotteries = true)
    if (this.lines.length >= MOST_LINES) return tip('亲，太多了休息一下')
    const reply = await this.pulling.load(getRecommended(lottery, 'filter', 1))
    const [found] = reply?.ok ? reply.info.lines : []
    const line = found && readBalls(drums[lottery], `|${found.Num}`)
    if (!line) return
    const id = Math.max(0, ...this.lines.map(({ id }) => id)) + 1
    const { LotteryNo } = this.sale.period ?? {}
    this.pulled = [markRaw({ ...found, ...line, play: single(line.play), id, LotteryNo }), ...this.lines]
  }

  removeNum(id: number) {
    this.pulled = this.lines.filter(line => line.id !== id)
  }

  checkSaveFun() {
    const { lottery, lines, money } = this
    const { period } = this.sale
    if (!lottery || !period) return void this.sale.load()
    const ticket: NumberTicket = {
      LotteryType: lottery,
      LotteryNo: period.LotteryNo,
      WagerType: 'P',
      WagerStore: writeTicket(lines),
      MultiNum: 1,
      Manner: '22',
      money,
    }
    return saveTicket(ticket, this)
  }
}

export default publishPage('PullNumBetPageController', new PullNumbers(), PullNumbersView)
