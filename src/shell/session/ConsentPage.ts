import { setMainStatementHide } from './consent'
import { tip } from '../dialogs/dialogs'
import { native } from '../native/native'
import { Page, publishPage } from '../pages/Page'
import { viewport } from '../pages/viewport'
import ConsentPageView from './ConsentPage.vue'

/** Asks the user to agree to how the app handles his data, before anything else is shown. */
export class ConsentPage extends Page {
  readonly pageId = 'app_statement'
  override readonly isPersonal = false
  override readonly isStubborn = true

  /** Shows the question over the main screen; done when the user has agreed. */
  ask() {
    return new Promise<void>(agreed => {
      this.setBack(() => {
        viewport.main?.comeBack()
        agreed()
      })
      this.show()
    })
  }

  accept() {
    setMainStatementHide()
    this.goBack()
  }

  /** Only the Android shell can close the app; elsewhere the question stays. */
  refuse() {
    if (!native.exit()) tip('同意后才能使用')
  }
}

export default publishPage('MainStatementController', new ConsentPage(), ConsentPageView)
