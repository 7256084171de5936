import { later } from '@/shell/later'
import { alert, CANCEL, myConfirm, tip } from '@/shell/msg'
import { publishPage } from '@/shell/Page'
import { ggLog } from '@/shell/records'
import { session } from '@/shell/session'
import AddMobileView from './AddMobile.vue'
import { takeMobile, verifyMobile, type MobileOwner } from './api'
import { FormPage, type Check } from './FormPage'
import { MobileCode } from './MobileCode'
import { checkMobile } from './validators'

type Then = (mobile: string) => void

const NOT_NOW = -2
const TAKEN = 4

/** Lets the user verify a mobile number of his. */
export class AddMobile extends FormPage {
  readonly pageId = 'user_addmobile'
  mobile = ''
  readonly code = new MobileCode()
  /** He has asked for a code, and may wonder where it is. */
  hasAsked = false
  isForStore = false
  /** The servers take no more tries for now. */
  isBlocked = false
  private goOn: Then = () => {}

  /** With 1 the page says that stores need the number. `then` gets it once it is verified. */
  setData(forStore = 0, then: Then = () => {}) {
    this.show()
    this.isForStore = forStore === 1
    this.goOn = then
    ggLog('add_shimingxinxi')
  }

  private get numberCheck(): Check {
    return [!checkMobile(this.mobile), '手机号码填写有误']
  }

  async askCode() {
    if (!this.passes(this.numberCheck)) return
    this.hasAsked = true
    await this.code.ask(this.mobile)
  }

  async submit() {
    const { mobile, code } = this
    if (!this.passes(this.numberCheck, [!code.text, '验证码不能为空']) || this.isBlocked) return
    const reply = await this.sending.load(verifyMobile(mobile, code.text))
    if (reply?.ok) this.succeed(mobile)
    else if (reply?.code === NOT_NOW) this.isBlocked = true
    else if (reply?.code === TAKEN) await this.take(mobile, reply.info as MobileOwner)
    else if (reply?.code_str) void alert(reply.code_str)
  }

  /** The number is another user's so far. */
  private async take(mobile: string, { bindUserName, bindUserId }: MobileOwner) {
    const owner = `用户名：${bindUserName}\n用户ID：${bindUserId}`
    const question = '点击确认，将自动解除原用户名手机认证，并与当前用户名完成认证。 您确认要解除认证吗？'
    const buttons = [CANCEL, { text: '确认', itemId: 'take', isMain: true }]
    if ((await myConfirm(`${owner}\n${question}`, buttons, '该手机号已被认证')) !== 'take') return
    const reply = await this.sending.load(takeMobile(mobile), { refusal: 'alert' })
    if (reply?.ok) this.succeed(mobile)
  }

  private succeed(mobile: string) {
    const { goOn } = this
    if (session.userInfo) Object.assign(session.userInfo, { Mobile: mobile, IsAuthMobile: 'Y' })
    this.finish()
    tip('恭喜您，手机认证成功！')
    goOn(mobile)
  }

  gotoFeedBack() {
    later('account/FeedBackList')
  }

  /** Called by the shell with an SMS that has come in. */
  setYanZhengMa(text: string) {
    const [code, ...others] = text.match(/\d{6}/g) ?? []
    if (code && !others.length && text.includes('验证码') && text.includes('Quelra网')) this.code.text = code
  }
}

export default publishPage('AddMobileController', new AddMobile(), AddMobileView)
