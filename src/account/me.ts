import { Global } from '@/shell/Global'
import { gotoHome, goToTab, MainController } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { logOut } from '@/shell/session/session'

const ME = 'app_myaccount'

/** Opens what a tap on the "me" tab opens for this user; a guest logs in first. */
export function gotoMe() {
  const enter = () => void goToTab(ME)
  const guard = MainController.tabs.find(({ id }) => id === ME)?.guard
  if (guard) guard(enter)
  else enter()
}

/** Where a user finds what is his: the "me" tab, or without the store network his settings. */
export function toAccount() {
  if (Global.hasStores) void goToTab(ME)
  else void open(import('./settings/Settings'), page => page.getData(), gotoHome)
}

/** Ends the session on the way to the log-in page; behind it lies what a guest may see. */
export function leaveAccount() {
  logOut()
  void gotoHome()
  gotoMe()
}
