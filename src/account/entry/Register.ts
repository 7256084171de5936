/*
 * Registers a new user by name and password, with a captcha to vouch for him, and lets him in with
 * the token from the reply. Showing the page starts the captcha, whose session the proof later
 * carries. `register` checks the fields, gathers that proof and only then sends the request.
 */
import { publishPage } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { registerUser } from './api'
import { Captcha } from './Captcha'
import { enter } from './gate'
import { NewAccountPage } from './NewAccountPage'
import RegisterView from './Register.vue'

export class Register extends NewAccountPage {
  readonly pageId = 'user_register'
  isAdult = true
  readonly captcha = new Captcha('reg')

  override show() {
    super.show()
    void this.captcha.start()
    ggLog('zhuce')
    clickEvent('zhuce')
  }

  async register() {
    const { username, password, captcha } = this
    clickEvent('zhuce', '点击注册')
    if (!this.isAdult) return
    const needsCode = !captcha.isSlider && !captcha.code.text
    // The slider comes up only once the fields have passed; when the user gives it up, `prove`
    // brings nothing and no request goes out.
    const proof = this.passes(...this.checks, [needsCode, '请输入验证码']) && (await captcha.prove())
    if (!proof) return
    const reply = await this.settleInLine(
      {
        key: `register/${username}`,
        // A name that is taken by now is refused.
        isRepeatable: true,
        send: () => registerUser(username, password, proof),
        unknown: '没有收到回复，账户可能已注册，请试试登录',
        done: '账户已注册，请登录',
      },
      () => void captcha.refresh(),
    )
    if (reply) await enter(reply.info, true)
  }
}

export default publishPage('RegisterController', new Register(), RegisterView)
