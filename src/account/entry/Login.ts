import { md5 } from 'js-md5'
import { NO_ANSWER } from '@/shell/requests/connection'
import { Loader, quiet } from '@/shell/requests/Loader'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import { clickEvent, ggLog } from '@/shell/statistics'
import { checkSms, logInByPassword, logInBySms, sendSms } from './api'
import { Captcha } from './Captcha'
import type { Check } from '@/shell/pages/FormPage'
import { enter, EntryPage } from './gate'
import LoginView from './Login.vue'
import { keepAccount } from './partners'
import { TypedCode } from './TypedCode'
import { isPhoneNum } from '../validators'

const WAIT = 300_000
const WRONG_PICTURE = '图片验证码错误，请重新填写'

/** Lets a user in by a code that comes by SMS, or by his password. */
export class Login extends EntryPage {
  readonly pageId = 'user_login'
  way: 'sms' | 'password' = 'sms'
  isAdult = true

  phone = ''
  /** Stands before the SMS: a right code sends it. */
  readonly smsCaptcha = new Captcha('smslogin', isRight => {
    if (isRight) void this.sendCode()
    else this.error = WRONG_PICTURE
  })
  readonly smsCode = new TypedCode(6, async code => {
    if (!this.passes(...this.phoneChecks)) return undefined
    const reply = await checkSms(this.number, code)
    return reply.code === undefined ? undefined : reply.code >= 0
  })
  readonly sms = new Loader(quiet)
  /** Until when the next SMS has to wait, in milliseconds; 0 when it may be asked for. */
  smsUntil = 0
  /** The number that the last one went to. */
  private smsNumber = ''

  username = ''
  password = ''
  readonly captcha = new Captcha('login')

  override show() {
    super.show()
    void this.smsCaptcha.start()
    ggLog('denglu')
    clickEvent('denglu')
  }

  choose(way: Login['way']) {
    this.way = way
    this.passes()
    if (way === 'password' && !this.captcha.picture) void this.captcha.start()
  }

  /** Phones fill in their number with blanks and a plus sign. */
  private get number() {
    return this.phone.replace(/\D/g, '')
  }
  private get phoneChecks(): readonly Check[] {
    return [
      [!this.number, '手机号码不能为空'],
      [!isPhoneNum(this.number), '手机号格式错误'],
    ]
  }
  checkPhone() {
    return this.passes(...this.phoneChecks)
  }

  /** The button beside the SMS code: a right picture code sends the SMS. */
  async askCode() {
    const { code, isSlider } = this.smsCaptcha
    const picture: readonly Check[] = [
      [!code.text, '请先填写图片验证码'],
      [!code.isComplete, '请填写完整的图片验证码'],
    ]
    if (!this.passes(...this.phoneChecks, ...(isSlider ? [] : picture))) return
    if (isSlider || code.mark === 'right') await this.sendCode()
    else if (code.mark === 'wrong') this.error = WRONG_PICTURE
    else {
      const { text } = code
      if (!(await code.check()) && !code.mark && text === code.text) this.error = NO_ANSWER
    }
  }

  private async sendCode() {
    if (!this.checkPhone()) return
    const { number, smsCaptcha } = this
    const reply = await this.sms.load(sendSms(number, smsCaptcha.code.text, smsCaptcha.sessid))
    if (!reply) return
    if (reply.ok) {
      this.tell('已发送验证码，请注意查收')
      this.smsUntil = Date.now() + WAIT
      this.smsNumber = number
    } else if (reply.code === undefined) this.error = NO_ANSWER
    else {
      this.error = reply.code_str || '发送手机号错误,请重新填写'
      void this.smsCaptcha.refresh()
    }
  }

  /** Another number than the one that the code went to has to wait for nothing. */
  override edited() {
    super.edited()
    if (!this.smsUntil || this.number === this.smsNumber) return
    this.notice = ''
    this.endWait()
  }
  endWait() {
    this.smsUntil = 0
    void this.smsCaptcha.refresh()
  }

  logIn() {
    if (!this.isAdult) return
    return this.way === 'sms' ? this.logInBySms() : this.logInByPassword()
  }

  private async logInBySms() {
    const { smsCode, smsCaptcha } = this
    if (!this.checkPhone()) return
    // Whoever taps at once after the last digit doesn't have to wait for its mark.
    if (smsCode.isComplete && !smsCode.mark) await smsCode.check()
    const isUntested = smsCode.isComplete && !smsCode.mark
    if (!this.passes([isUntested, NO_ANSWER], [smsCode.mark !== 'right', '短信验证码错误'])) return
    const proof = smsCaptcha.isSlider ? await smsCaptcha.slide() : {}
    if (proof) await this.finishWith(logInBySms(this.number, smsCode.text, proof), smsCaptcha)
  }

  private async logInByPassword() {
    const { username, password, captcha } = this
    const isFilled = this.passes(
      [!username, '请填写用户名'],
      [!password, '请填写密码'],
      [!captcha.isSlider && !captcha.code.text, '请输入验证码'],
    )
    const proof = isFilled && (await captcha.prove())
    if (proof) await this.finishWith(logInByPassword(username, md5(password), proof), captcha)
  }

  private async finishWith(request: ReturnType<typeof logInBySms>, captcha: Captcha) {
    const reply = await this.send(request, () => void captcha.refresh())
    if (!reply) return
    keepAccount('')
    await enter(reply.info)
  }

  forgetPass() {
    clickEvent('denglu', '忘记密码')
    // It is wrong, or will be.
    this.password = ''
    this.passes()
    void open(import('../passwords/RecoverLoginPassword'))
  }

  gotoRegister() {
    clickEvent('denglu', '点击免费注册')
    void open(import('./Register'))
  }
}

export default publishPage('LoginController', new Login(), LoginView)
