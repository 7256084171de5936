import { agrees, alert } from '@/shell/dialogs/dialogs'
import type { Reply } from '@/shell/requests/request'
import { refreshAccount, session, type UserInfo } from '@/shell/session/session'
import { readMobileOwner, takeMobile } from './api'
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

  /** Sends the proof that `mobile` is the user's; it may have been another user's so far. */
  protected async verify(mobile: string, request: Promise<Reply<unknown>>) {
    const reply = await this.change(request)
    if (!reply) return
    const isTaken = reply.code === TAKEN
    if (reply.ok || (isTaken && (await this.take(mobile, readMobileOwner(reply.info))))) {
      if (session.userInfo)
        Object.assign(session.userInfo, { mobile, hasVerifiedMobile: true } satisfies Partial<UserInfo>)
      this.succeed(mobile, isTaken)
    } else if (!isTaken) this.refuse(reply)
  }

  protected abstract succeed(mobile: string, wasTaken: boolean): void

  protected refuse({ code_str }: Reply<unknown>) {
    if (code_str) void alert(code_str)
  }

  private async take(mobile: string, known: ReturnType<typeof readMobileOwner>) {
    const owner = known ? `用户名：${known.name}\n用户ID：${known.id}` : ''
    const question = '点击确认，将自动解除原用户名手机认证，并与当前用户名完成认证。 您确认要解除认证吗？'
    if (!(await agrees(`${owner}\n${question}`, { title: '该手机号已被认证' }))) return false
    const reply = await this.change(takeMobile(mobile), 'alert')
    return reply?.ok ?? false
  }

  /** Whoever sends it again may be refused, since the old number doesn't count any more. */
  private async change<T>(request: Promise<Reply<T>>, refusal: 'alert' | 'none' = 'none') {
    const silence = '没有收到回复，新号码可能已经生效'
    const reply = await this.sending.load(request, { refusal, silence })
    if (reply && reply.code === undefined) void refreshAccount()
    return reply
  }
}
