/*
 * Turns the numbers that somebody else holds into a ticket of a single line. `setData` notes the
 * holder and shows the page, then `load` fetches the numbers, next the schedule of their lottery,
 * and builds the line from both. If either request fails, `load` leaves `last` and `lines` alone.
 */
import { markRaw } from 'vue'
import { publishPage } from '@/shell/pages/Page'
import { Loader } from '@/shell/requests/Loader'
import { getSchedule } from '../api'
import { drums, lineOf } from '../balls'
import { getHeldNumbers, type HeldNumbers } from './api'
import { weekly } from './checkout'
import { CheckoutPage } from './CheckoutPage'
import HeldNumbersConfirmView from './HeldNumbersConfirm.vue'

/** Lets the user bet on the numbers that another one holds. */
export class HeldNumbersConfirm extends CheckoutPage {
  override readonly visit = 'goumaishouhaoqueren'
  readonly loading = new Loader({ busy: 'mask' })
  holder: { readonly name: string; readonly id: string } | undefined
  held: HeldNumbers | undefined

  /**
   * Goes by the lottery held, not by the number of periods as in the base class.
   */
  override get storeNote(): string {
    return this.held?.lottery === 'SuperLotto' ? '追加和追号投注暂不能提交彩店' : ''
  }

  setData(name: string, id: string) {
    this.beginTicket()
    this.holder = { name, id }
    this.show()
    return this.load()
  }

  async load() {
    // Read from the field, so that `load` can run again without arguments.
    const { name = '', id = '' } = this.holder ?? {}
    const numbers = await this.loading.load(getHeldNumbers(name, id))
    if (!numbers?.ok) return
    this.held = numbers.info
    const lottery = drums[numbers.info.lottery]
    // Has to wait for the first reply, which tells the lottery.
    const schedule = await this.loading.load(getSchedule(lottery.LotteryType))
    if (!schedule?.ok) return
    const { red, blue } = numbers.info.numbers
    const zones = [red, blue].map(zone => zone.map(({ number }) => number))
    const line = lineOf(lottery, zones)
    if (!line) return
    this.last = markRaw({ ...line, lottery, period: schedule.info[0] })
    // The same object serves as line and as choice, and replaces earlier lines.
    this.lines = [this.last]
  }
}

export default publishPage(
  'HoldNumConfirmController',
  new HeldNumbersConfirm('bet_holdnumconfirm', weekly),
  HeldNumbersConfirmView,
)
