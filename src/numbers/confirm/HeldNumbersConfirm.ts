import type { Numeric } from '@/shell/requests/values'
import { markRaw } from 'vue'
import { Loader } from '@/shell/requests/Loader'
import { publishPage } from '@/shell/pages/Page'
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
  holder: { readonly name: string; readonly id: Numeric } | undefined
  held: HeldNumbers | undefined

  override get storeNote() {
    return this.held?.lottery_type === 'SuperLotto' ? '追加和追号投注暂不能提交彩店' : ''
  }

  setData(name: string, id: Numeric) {
    this.holder = { name, id }
    this.show()
    return this.load()
  }

  async load() {
    const { name = '', id = '' } = this.holder ?? {}
    const numbers = await this.loading.load(getHeldNumbers(name, id))
    if (!numbers?.ok) return
    this.held = numbers.info
    const { lottery_type, wager } = numbers.info
    const schedule = await this.loading.load(getSchedule(lottery_type))
    const period = schedule?.ok ? schedule.info[lottery_type]?.[0] : undefined
    const lottery = drums[lottery_type]
    const line = lineOf(
      lottery,
      [wager.red, wager.blue].map(zone => zone.map(([number]) => number)),
    )
    if (!period || !line) return
    this.last = markRaw({ ...line, lottery, period })
    this.lines = [this.last]
  }
}

export default publishPage(
  'HoldNumConfirmController',
  new HeldNumbersConfirm('bet_holdnumconfirm', weekly),
  HeldNumbersConfirmView,
)
