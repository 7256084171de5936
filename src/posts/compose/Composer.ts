import { Loader } from '@/shell/requests/Loader'
import { alert, tip } from '@/shell/dialogs/dialogs'
import { Page } from '@/shell/pages/Page'
import type { Reply } from '@/shell/requests/request'

/** A page on which the user writes something for others. */
export abstract class Composer extends Page {
  text = ''
  readonly sending = new Loader({ busy: 'mask', refusal: 'none' })

  abstract readonly title: string
  abstract readonly hint: string
  /** Letters. */
  readonly longest: number = 140
  /** Sends what was written. */
  abstract postThreadData(): Promise<unknown>

  get counter() {
    const { length } = this.text.trim()
    return length ? `${length}/${this.longest}` : `${this.longest}字`
  }

  protected get isTooLong() {
    if (this.text.trim().length <= this.longest) return false
    tip(`内容请保持在${this.longest}字以内`)
    return true
  }

  /** Sends it; done, the user is back where he came from, and `then` gets the answer. */
  protected async send<T>(request: Promise<Reply<T>>, then: (info: T) => void) {
    const reply = await this.sending.load(request)
    if (!reply) return
    if (reply.ok) {
      this.goBack()
      then(reply.info)
    } else if (reply.code_str) void alert(reply.code_str, '提示')
  }
}
