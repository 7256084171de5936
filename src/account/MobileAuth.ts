/*
 * Shows itself and records the visit; from there the user can go on to `ModifyMobile`, which is
 * imported only then and is given `toAccount`.
 */
import { open } from '@/shell/open'
import { Page, publishPage } from '@/shell/Page'
import { ggLog } from '@/shell/records'
import { toAccount } from './me'
import MobileAuthView from './MobileAuth.vue'

/** Shows the user's verified number. */
export class MobileAuth extends Page {
  readonly pageId = 'user_mobileauth'
  override readonly isPersonal = true

  setData() {
    this.show()
    ggLog('shoujirenzheng')
  }

  gotoEdit() {
    void open(import('./ModifyMobile'), page => page.setData(toAccount))
  }
}

export default publishPage('MobileAuthController', new MobileAuth(), MobileAuthView)
