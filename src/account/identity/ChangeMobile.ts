import { open } from '@/shell/pages/open'
import { viewport } from '@/shell/pages/viewport'
import { publishPage } from '@/shell/pages/Page'
import { changeMobile } from './api'
import type { Check } from '@/shell/pages/FormPage'
import ChangeMobileView from './ChangeMobile.vue'
import { NewMobilePage } from './NewMobilePage'
import { checkMobile } from '../validators'

type Then = (mobile: string) => void

/** Puts another number in place of the user's verified one. */
export class ChangeMobile extends NewMobilePage {
  readonly pageId = 'user_modifymobile'
  override readonly visit = 'xiugaishoujihao'
  oldMobile = ''
  private goOn: Then = () => {}

  /** `then` gets the new number once it is verified. */
  setData(then: Then = () => {}) {
    this.show()
    this.goOn = then
  }

  protected get numberCheck(): Check {
    return [!checkMobile(this.mobile), '新手机号码填写有误']
  }

  async submit() {
    const { oldMobile, mobile, code } = this
    const isFilled = this.passes([!checkMobile(oldMobile), '旧手机号码填写有误'], this.numberCheck, [
      !code.text,
      '验证码不能为空',
    ])
    if (isFilled) await this.verify(mobile, () => changeMobile(oldMobile, mobile, code.text))
  }

  protected succeed(mobile: string, wasTaken: boolean) {
    const { goOn } = this
    this.finish()
    if (!wasTaken) goOn(mobile)
    // A number that was another user's is shown to its new owner.
    else if (viewport.place !== 'user_mobileauth')
      void open(import('./VerifiedMobile'), page => page.setData())
  }
}

export default publishPage('ModifyMobileController', new ChangeMobile(), ChangeMobileView)
