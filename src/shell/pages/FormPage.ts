import { holdTaps } from '@/ui/taps'
import { NO_ANSWER } from '../requests/connection'
import { Loader } from '../requests/Loader'
import { backTo } from './open'
import { Page, type Action } from './Page'
import { settle, type FormDeed } from '../requests/deeds'
import { toItsEnd, type Answer, type Reply } from '../requests/request'
import { renewUserInfo } from '../session/session'
import { followsLink } from './router'
import { viewport } from './viewport'

/** What must not be, and what the user is told when it is. */
export type Check = readonly [isBroken: boolean, text: string]

/** Runs when the servers have refused, beside telling their words. */
type OnRefusal = (text: string) => void

/** A page with a form. One line over its fields says what is wrong with it, or what has happened. */
export abstract class FormPage extends Page {
  error = ''
  notice = ''
  private isEdited = false
  readonly sending = new Loader({ busy: 'mask', refusal: 'none' })
  /** Leads to where the user came from, whatever else leaving the form would do. */
  private toOpener: Action = () => {}

  override show() {
    const isOpened = viewport.opened === this || !viewport.pages.includes(this)
    if (isOpened && !this.isActive) this.toOpener = backTo()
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
    this.isEdited = true
  }
  /** Who leaves a form himself is asked nothing, but no link takes away what he has typed. */
  override get unsaved() {
    return this.isEdited && followsLink() ? '放弃已填写的内容？' : ''
  }

  tell(notice: string) {
    this.error = ''
    this.notice = notice
  }

  /** Does what the form is there for: see `settle`. The user's record may tell whether it was done if no answer does. */
  protected settle<T>(deed: FormDeed<T>) {
    // If the first try has worked, a second one may be refused: the old password, say, no longer counts.
    return settle(this.sending, {
      risk: '被拒绝',
      unanswered: renewUserInfo,
      isLast: true,
      ...deed,
    })
  }
  /** The same, with whatever goes wrong told in the line; gives the reply of success. */
  protected async settleInLine<T>(deed: FormDeed<T>, onRefusal?: OnRefusal) {
    const reply = await this.settle({ ...deed, isToldThere: () => true })
    return reply && this.succeeded(reply, deed.unknown, onRefusal)
  }
  /** Sends a step on the way there, such as a check. Whatever goes wrong is told in the line; gives the reply of success. */
  protected async send<T>(request: Answer<T>, onRefusal?: OnRefusal) {
    const reply = await this.sending.load(toItsEnd(request), { silence: '' })
    return reply && this.succeeded(reply, NO_ANSWER, onRefusal)
  }
  private succeeded<T>(reply: Reply<T>, unknown: string, onRefusal?: OnRefusal) {
    if (reply.ok) return reply
    this.error = reply.code === undefined ? unknown : reply.code_str || '提交失败，请重试'
    if (reply.code !== undefined) onRefusal?.(reply.code_str)
    return undefined
  }

  /**
   * The form has done its work: the user is back where he came from, even if its arrow would end what he came for. A
   * second tap does nothing there.
   */
  finish() {
    holdTaps(document.body)
    this.toOpener()
    this.destroy()
  }
}
