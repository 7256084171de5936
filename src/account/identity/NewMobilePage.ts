import { agrees } from '@/shell/dialogs/dialogs'
import type { Reply } from '@/shell/requests/request'
import { session, type UserInfo } from '@/shell/session/session'
import { MOBILE_CHANGE, readMobileOwner, takeMobile } from './api'
import { FormPage, type Check } from '@/shell/pages/FormPage'
import { MobileCode } from './MobileCode'

const TAKEN = 4

/** A page that makes a number the user's verified one, by the code that is sent to it. */
export abstract class NewMobilePage extends FormPage {
  mobile = ''
  readonly code = new MobileCode()

  protected abstract get numberCheck(): Check

  async askCode() {
    if (this.passes(this.numberCheck)) await this.code.ask(this.mobile)
  }

  override edited() {
    super.edited()
    this.code.changeTo(this.mobile)
  }

  /** Sends the proof that `mobile` is the user's; it may have been another user's so far. */
  protected async verify(mobile: string, send: () => Promise<Reply<unknown>>) {
    const reply = await this.change(mobile, send)
    if (reply?.code === TAKEN) await this.take(mobile, readMobileOwner(reply.info))
    else if (reply?.ok) this.succeed(mobile, false)
  }

  protected abstract succeed(mobile: string, wasTaken: boolean): void

  /** Whether the page has more to say on why it was refused than the servers. */
  protected tells({ code }: Reply<unknown>) {
    return code === TAKEN
  }

  private async take(mobile: string, known: ReturnType<typeof readMobileOwner>) {
    const owner = known ? `用户名：${known.name}\n用户ID：${known.id}` : ''
    const question = '点击确认，将自动解除原用户名手机认证，并与当前用户名完成认证。 您确认要解除认证吗？'
    if (!(await agrees(`${owner}\n${question}`, { title: '该手机号已被认证' }))) return
    const reply = await this.change(mobile, () => takeMobile(mobile))
    if (reply?.ok) this.succeed(mobile, true)
  }

  protected change(mobile: string, send: () => Promise<Reply<unknown>>) {
    return this.settle({
      key: MOBILE_CHANGE,
      send,
      unknown: '没有收到回复，新号码可能已经生效',
      done: '手机号已认证',
      keep() {
        if (session.userInfo)
          Object.assign(session.userInfo, { mobile, hasVerifiedMobile: true } satisfies Partial<UserInfo>)
      },
      isToldThere: reply => this.tells(reply),
    })
  }
}
