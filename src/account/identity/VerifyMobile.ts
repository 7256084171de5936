import { tip } from '@/shell/dialogs/dialogs'
import { open } from '@/shell/pages/open'
import { publishPage } from '@/shell/pages/Page'
import type { Reply } from '@/shell/requests/request'
import VerifyMobileView from './VerifyMobile.vue'
import { verifyMobile } from './api'
import type { Check } from '@/shell/pages/FormPage'
import { NewMobilePage } from './NewMobilePage'
import { checkMobile } from '../validators'

type Then = (mobile: string) => void

const NOT_NOW = -2

/** Lets the user verify a mobile number of his. */
export class VerifyMobile extends NewMobilePage {
  readonly pageId = 'user_addmobile'
  override readonly visit = 'add_shimingxinxi'
  isForStore = false
  /** Why the servers take no more tries for now. */
  obstacle = ''
  private goOn: Then = () => {}

  /** With 1 the page says that stores need the number. `then` gets it once it is verified. */
  setData(forStore = 0, then: Then = () => {}) {
    this.show()
    this.isForStore = forStore === 1
    this.goOn = then
  }

  protected get numberCheck(): Check {
    return [!checkMobile(this.mobile), '手机号码填写有误']
  }

  async submit() {
    const { mobile, code } = this
    if (!this.passes(this.numberCheck, [!code.text, '验证码不能为空']) || this.obstacle) return
    await this.verify(mobile, () => verifyMobile(mobile, code.text))
  }

  protected succeed(mobile: string) {
    const { goOn } = this
    this.finish()
    tip('恭喜您，手机认证成功！')
    goOn(mobile)
  }

  protected override tells(reply: Reply<unknown>) {
    return reply.code === NOT_NOW || super.tells(reply)
  }
  protected override async change(mobile: string, send: () => Promise<Reply<unknown>>) {
    const reply = await super.change(mobile, send)
    if (reply?.code === NOT_NOW) this.obstacle = reply.code_str || '暂时无法认证，请稍后再试'
    return reply
  }

  gotoFeedBack() {
    void open(import('../feedback/FeedbackList'), page => page.getData())
  }

  /** Called by the shell with an SMS that has come in. */
  setYanZhengMa(text: string) {
    const [code, ...others] = text.match(/\d{6}/g) ?? []
    if (code && !others.length && text.includes('验证码') && text.includes('Quelra网')) this.code.text = code
  }
}

export default publishPage('AddMobileController', new VerifyMobile(), VerifyMobileView)
