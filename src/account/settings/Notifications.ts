/*
 * Loads either page's module only when its method is called, then starts that page through its own
 * loadData, which shows it and asks what is subscribed.
 */
import { open } from '@/shell/pages/open'
import { Page, publishPage } from '@/shell/pages/Page'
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
}

export default publishPage('PushSetController', new Notifications(), NotificationsView)
