/*
 * Proves by an SMS code that the user's present number still reaches him, then runs what the
 * caller wanted next. setData takes the number and that continuation, askCode has a code sent, and
 * submit sends it back; success closes the page before going on.
 */
import { tip } from '@/shell/dialogs/dialogs'
import { NO_ANSWER } from '@/shell/requests/connection'
import { open } from '@/shell/pages/open'
import { publishPage, type Action } from '@/shell/pages/Page'
import { changeMobile } from './api'
import { FormPage } from '@/shell/pages/FormPage'
import { MobileCode } from './MobileCode'
import ConfirmMobileView from './ConfirmMobile.vue'

/** Lets the user confirm that his number is still his. */
export class ConfirmMobile extends FormPage {
  readonly pageId = 'user_mobilereauth'
  override readonly visit = 'xiugaishoujihao'
  mobile = ''
  readonly code = new MobileCode()
  private goOn: Action = () => {}

  setData(mobile: string, then: Action = () => {}) {
    this.show()
    this.mobile = mobile
    this.goOn = then
  }

  askCode() {
    this.passes()
    return this.code.ask(this.mobile)
  }

  async submit() {
    if (!this.passes([!this.code.text, '验证码不能为空'])) return
    const { mobile, code } = this
    const reply = await this.settle({
      key: 'confirmMobile',
      isRepeatable: true,
      send: () => changeMobile(mobile, mobile, code.text),
      unknown: NO_ANSWER,
      done: '手机号验证成功',
    })
    if (!reply?.ok) return
    tip('验证成功')
    this.leave()
  }

  /** A new number is a verified one. */
  gotoEdit() {
    // The new number that ChangeMobile hands over is dropped, since the continuation here takes
    // none. ChangeMobile calls back only when the number wasn't another user's.
    void open(import('./ChangeMobile'), page => page.setData(() => this.leave()))
  }

  private leave() {
    // Taken before finish(), so closing the page can't affect which continuation runs.
    const { goOn } = this
    this.finish()
    goOn()
  }
}

export default publishPage('MobileReAuthController', new ConfirmMobile(), ConfirmMobileView)
