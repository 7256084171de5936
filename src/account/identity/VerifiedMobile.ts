/*
 * Shows the verified number and leads to ChangeMobile, with toAccount as the continuation, so that
 * the user lands among his own pages after a change.
 */
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { toAccount } from '../me'
import VerifiedMobileView from './VerifiedMobile.vue'

/** Shows the user's verified number. */
export class VerifiedMobile extends Page {
  readonly pageId = 'user_mobileauth'
  override readonly visit = 'shoujirenzheng'

  setData() {
    this.show()
  }

  gotoEdit() {
    void open(import('./ChangeMobile'), page => page.setData(toAccount))
  }
}

export default publishPage('MobileAuthController', new VerifiedMobile(), VerifiedMobileView)
