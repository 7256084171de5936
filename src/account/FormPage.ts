import { Loader } from '@/shell/requests/Loader'
import { backTo } from '@/shell/pages/open'
import { Page, type Action } from '@/shell/pages/Page'
import type { Reply } from '@/shell/requests/request'
import { viewport } from '@/shell/pages/viewport'

const READING_TIME = 800

/** What must not be, and what the user is told when it is. */
export type Check = readonly [isBroken: boolean, text: string]

/** A page with a form. One line over its fields says what is wrong with it, or what has happened. */
export abstract class FormPage extends Page {
  error = ''
  notice = ''
  readonly sending = new Loader({ busy: 'mask', refusal: 'none' })
  /** Leads to where the user came from, whatever else leaving the form would do. */
  private toOpener: Action = () => {}
  private leaving: ReturnType<typeof setTimeout> | undefined

  override show() {
    if (!viewport.pages.includes(this)) this.toOpener = backTo()
    super.show()
  }
  override destroy() {
    clearTimeout(this.leaving)
    super.destroy()
  }

  /** Tells the first check that fails; true when there is none. */
  passes(...checks: readonly Check[]): boolean {
    this.error = checks.find(([isBroken]) => isBroken)?.[1] ?? ''
    this.notice = ''
    return !this.error
  }

  tell(notice: string) {
    this.error = ''
    this.notice = notice
  }

  /** Sends what was filled in and gives the reply of success; anything else is told in the line. */
  async send<T>(request: Promise<Reply<T>>, onRefusal: Action = () => {}) {
    const reply = await this.sending.load(request, { silence: '' })
    if (!reply || reply.ok) return reply
    if (reply.code === undefined) this.error = '网络异常，请稍后重试'
    else {
      this.error = reply.code_str || '提交失败，请重试'
      onRefusal()
    }
    return undefined
  }

  /** Tells that all is done, and leaves once that could be read; not if the user has left by himself. */
  leaveWith(notice: string) {
    this.tell(notice)
    this.leaving = setTimeout(() => this.goBack(), READING_TIME)
  }
  get isLeaving() {
    return this.leaving !== undefined
  }

  /** The form has done its work: the user is back where he came from. */
  finish() {
    this.toOpener()
    this.destroy()
  }
}
