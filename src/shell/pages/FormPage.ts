import { NO_ANSWER } from '@/shell/requests/connection'
import { Loader } from '@/shell/requests/Loader'
import { backTo } from './open'
import { Page, type Action } from './Page'
import { toItsEnd, type Reply } from '@/shell/requests/request'
import { viewport } from './viewport'

/** What must not be, and what the user is told when it is. */
export type Check = readonly [isBroken: boolean, text: string]

/** A page with a form. One line over its fields says what is wrong with it, or what has happened. */
export abstract class FormPage extends Page {
  error = ''
  notice = ''
  readonly sending = new Loader({ busy: 'mask', refusal: 'none' })
  /** Leads to where the user came from, whatever else leaving the form would do. */
  private toOpener: Action = () => {}

  override show() {
    if (!viewport.pages.includes(this)) this.toOpener = backTo()
    super.show()
  }

  /** Tells the first check that fails; true when there is none. */
  passes(...checks: readonly Check[]): boolean {
    this.error = checks.find(([isBroken]) => isBroken)?.[1] ?? ''
    this.notice = ''
    return !this.error
  }

  /** A field has changed: what was wrong may be right now. */
  edited() {
    this.error = ''
  }

  tell(notice: string) {
    this.error = ''
    this.notice = notice
  }

  /** Sends what was filled in and gives the reply of success; anything else is told in the line. */
  async send<T>(
    request: Promise<Reply<T>>,
    onRefusal: (text: string) => void = () => {},
    /** Told when no answer came, where it may have been done all the same. */
    silence = NO_ANSWER,
  ) {
    const reply = await this.sending.load(toItsEnd(request), { silence: '' })
    if (!reply || reply.ok) return reply
    if (reply.code === undefined) this.error = silence
    else {
      this.error = reply.code_str || '提交失败，请重试'
      onRefusal(reply.code_str)
    }
    return undefined
  }

  /** The form has done its work: the user is back where he came from. */
  finish() {
    this.toOpener()
    this.destroy()
  }
}
