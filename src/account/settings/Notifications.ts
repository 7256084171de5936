import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
import { push } from '@/shell/native/push'
import NotificationsView from './Notifications.vue'

/** Leads to the settings of notifications. */
export class Notifications extends Page {
  readonly pageId = 'user_pushset'
  override readonly visit = 'xiaoxituisong'

  gotoScores() {
    void open(import('./ScoreNotifications'), page => page.loadData())
  }
  gotoResults() {
    void open(import('./DrawNotifications'), page => page.loadData())
  }

  /** Called by the iOS shell, which knows this page as the one that takes the device's token. */
  setIosTokenID(token: string) {
    push.setIosTokenID(token)
  }
}

export default publishPage('PushSetController', new Notifications(), NotificationsView)
