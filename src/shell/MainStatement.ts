import { setMainStatementHide } from './consent'
import { native } from './native'
import { Page, publishPage } from './Page'
import MainStatementView from './MainStatement.vue'

/** Asks the user to agree to how the app handles his data, before anything else is shown. */
export class MainStatement extends Page {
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

export default publishPage('MainStatementController', new MainStatement(), MainStatementView)
