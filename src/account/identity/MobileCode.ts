import { reactive } from 'vue'
import { toItsEnd } from '@/shell/requests/request'
import { Loader } from '@/shell/requests/Loader'
import { sendMobileCode } from './api'

/** The code that proves a number to be the user's; it comes by SMS, at most once in a while. */
export class MobileCode {
  text = ''
  /** Until when the next one has to wait, in milliseconds; 0 when it may be asked for. */
  until = 0
  /** The number that it went to: another one has to wait for nothing. */
  private mobile = ''
  /** The user has asked for a code, and may wonder where it is. */
  hasAsked = false
  readonly asking = new Loader({ busy: 'none' })

  constructor() {
    return reactive(this) as this
  }

  async ask(mobile: string) {
    this.hasAsked = true
    if (this.until || this.asking.isLoading) return
    const reply = await this.asking.load(toItsEnd(sendMobileCode(mobile)))
    if (!reply?.ok) return
    this.mobile = mobile
    this.until = Date.now() + reply.info * 1000
  }
  /** The user has put another number in the place of the one that the code is for. */
  changeTo(mobile: string) {
    if (mobile !== this.mobile) this.until = 0
  }

  reset() {
    this.text = ''
    this.until = 0
    this.hasAsked = false
    this.asking.reset()
  }
}
