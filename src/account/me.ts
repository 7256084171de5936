import { Global } from '@/shell/Global'
import { native } from '@/shell/native/native'
import { gotoHome, goToTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { logOut, requireLogin, session } from '@/shell/session/session'

/** Opens what is the user's own. A guest logs in first, and a new user is greeted. */
export function gotoMe() {
  const goOn = () => {
    native.registerPushUser(session.userId)
    toAccount()
  }
  const greet = () => {
    if (Global.hasStores) void open(import('./entry/Welcome'), page => page.setData())
    else goOn()
  }
  requireLogin(goOn, () => void goToTab(), greet)
}

/** Where a user finds what is his: the "me" tab, or without the store network his settings. */
export function toAccount() {
  if (Global.hasStores) void goToTab('app_myaccount')
  else void open(import('./settings/Settings'), page => page.getData(), gotoHome)
}

/** Ends the session on the way to the log-in page; behind it lies what a guest may see. */
export function leaveAccount() {
  logOut()
  void gotoHome()
  gotoMe()
}
