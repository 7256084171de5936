import { setMainStatementHide } from './consent'
import { native } from '../native/native'
import { Page, publishPage } from '../pages/Page'
import ConsentPageView from './ConsentPage.vue'

/** Asks the user to agree to how the app handles his data, before anything else is shown. */
export class ConsentPage extends Page {
  readonly pageId = 'app_statement'
  override readonly isStubborn = true

  accept() {
    setMainStatementHide()
    this.goBack()
  }

  /** Only the Android shell can close the app; elsewhere the question stays. */
  refuse() {
    native.exit()
  }
}

export default publishPage('MainStatementController', new ConsentPage(), ConsentPageView)
