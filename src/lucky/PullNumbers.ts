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
import { agrees, tip } from '@/shell/dialogs/dialogs'
import { publishPage } from '@/shell/pages/Page'
import type { Drums } from '@/lotteries/lotteries'
import { getRecommended, type Recommended } from '@/trends/api'
import { getWins, type Win } from './api'
import PullNumbersView from './PullNumbers.vue'

const MOST_LINES = 50

/** A line that the user has pulled down, with what it has won so far. */
export interface PulledLine extends Line, Recommended {
  readonly id: number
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
  readonly sale = new Sale(() => drums[this.lottery ?? 'SSQ'])
  readonly pulling = new Loader({ busy: 'none' })
  private readonly asking = new Loader(quiet)
  wins: readonly Win[] = []
  /** The newest first. They are for whichever period is on sale when they are saved. */
  lines: readonly PulledLine[] = []

  override show() {
    super.show()
    this.showsLotteries = !this.lottery
  }

  /** Starts anew with a lottery; the one that is shown already stays as it is. */
  async initLotType(lottery: Drums) {
    if (lottery === this.lottery) {
      this.show()
      if (!this.sale.period) void this.load()
      return
    }
    this.showsLotteries = false
    if (this.lines.length > 0 && !(await agrees(this.unsaved, { yes: '更换', no: '留下' }))) return
    this.resetDefault()
    this.lottery = lottery
    this.show()
    void this.load()
    const reply = await this.asking.load(getWins(lottery))
    if (reply?.ok) this.wins = reply.info
  }

  /** Nothing can be pulled before the period is known. */
  load() {
    return this.sale.load({ busy: 'mask' })
  }

  override get unsaved() {
    return this.lines.length > 0 ? '拉到的号码还没有保存，确定不要了？' : ''
  }
  get money() {
    return this.lines.length * BET_PRICE
  }
  /** There is room for more. */
  get isOpen() {
    return this.lines.length < MOST_LINES
  }

  readonly getPullNum = async () => {
    const { lottery } = this
    if (!lottery) return void (this.showsLotteries = true)
    if (!this.sale.period) return this.load()
    if (!this.isOpen) return tip('亲，太多了休息一下')
    const reply = await this.pulling.load(getRecommended(lottery, 'filter', 1))
    const [found] = reply?.ok ? reply.info.lines : []
    const line = found && readBalls(drums[lottery], `|${found.numbers}`)
    if (!line) return
    const id = Math.max(0, ...this.lines.map(({ id }) => id)) + 1
    this.lines = [markRaw({ ...found, ...line, play: single(line.play), id }), ...this.lines]
  }

  removeNum(id: number) {
    this.lines = this.lines.filter(line => line.id !== id)
  }

  async checkSaveFun() {
    const period = await this.sale.find()
    const { lottery, lines, money } = this
    if (!lottery || !period) return
    const ticket: NumberTicket = {
      LotteryType: lottery,
      LotteryNo: period.no,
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
