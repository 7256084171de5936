import { Loader } from '@/shell/Loader'
import { alert, tip } from '@/shell/msg'
import { Page } from '@/shell/Page'
import type { Reply } from '@/shell/request'

export const LONGEST = 140

/** A page on which the user writes something for others. */
export abstract class Composer extends Page {
  text = ''
  readonly sending = new Loader({ busy: 'mask', refusal: 'none' })

  abstract readonly title: string
  abstract readonly hint: string
  /** Sends what was written. */
  abstract postThreadData(): Promise<unknown>

  get counter() {
    const { length } = this.text.trim()
    return length ? `${length}/${LONGEST}` : `${LONGEST}字`
  }

  protected get isTooLong() {
    if (this.text.trim().length <= LONGEST) return false
    tip(`内容请保持在${LONGEST}字以内`)
    return true
  }

  /** Sends it; done, the user is back where he came from, and `then` gets the answer. */
  protected async send(request: Promise<Reply<unknown>>, then: (info: unknown) => void) {
    const reply = await this.sending.load(request)
    if (!reply) return
    if (reply.ok) {
      this.goBack()
      then(reply.info)
    } else if (reply.code_str) void alert(reply.code_str, '提示')
  }
}
