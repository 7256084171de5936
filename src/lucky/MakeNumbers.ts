import { gotoHome } from '@/shell/pages/Main'
import { Loader } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { requireLogin } from '@/shell/session/session'
import type { Drums } from '@/lotteries/lotteries'
import { makeLine } from './hold'
import { dayInput, numberInput } from './input'
import MakeNumbersView from './MakeNumbers.vue'

/** Makes a line of numbers from a day or a number that means something to the user. */
export class MakeNumbers extends Page {
  readonly pageId = 'bet_lucknumpage'
  override readonly visit = 'xingyuntouzhu'
  readonly loading = new Loader({ busy: 'mask' })
  lottery: Drums = 'SSQ'
  /** 0: the numbers come from the day; 1: from the number. */
  way = 0
  day = '1988-08-08'
  number = 888

  async confirmBtnFun() {
    const input = this.way === 0 ? dayInput(this.day) : numberInput(this.number)
    const line = await makeLine(this.lottery, input, this.loading)
    if (line) void open(import('./ConfirmNumbers'), page => page.setData(line))
  }

  /** To the numbers that the user has already. */
  gotoLogin() {
    requireLogin(() => {
      this.destroy()
      void open(import('./LuckyNumbers'), page => page.getData(), gotoHome)
    })
  }
}

export default publishPage('LuckNumPageController', new MakeNumbers(), MakeNumbersView)
