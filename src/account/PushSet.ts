import { open } from '@/shell/open'
import { Page, publishPage } from '@/shell/Page'
import { push } from '@/shell/push'
import { ggLog } from '@/shell/records'
import PushSetView from './PushSet.vue'

/** Leads to the settings of notifications. */
export class PushSet extends Page {
  readonly pageId = 'user_pushset'

  override show() {
    super.show()
    ggLog('xiaoxituisong')
  }

  gotoScores() {
    void open(import('./ScorePushSet'), page => page.loadData())
  }
  gotoResults() {
    void open(import('./ResultPushSet'), page => page.loadData())
  }

  /** Called by the iOS shell, which knows this page as the one that takes the device's token. */
  setIosTokenID(token: string) {
    push.setIosTokenID(token)
  }
}

export default publishPage('PushSetController', new PushSet(), PushSetView)
