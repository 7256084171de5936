import { holdTip } from '@/shell/dialogs/dialogs'
import { Global } from '@/shell/Global'
import { native } from '@/shell/native/native'
import { gotoHome, goToTab } from '@/shell/pages/Main'
import { open } from '@/shell/pages/open'
import { viewport } from '@/shell/pages/viewport'
import { logOut, requireLogin, session } from '@/shell/session/session'

/** Opens what is the user's own. A guest logs in first, and a new user is greeted. */
export function gotoMe() {
  const goOn = () => {
    native.registerPushUser(session.userId)
    void toAccount()
  }
  const greet = () => {
    if (Global.hasStores) void open(import('./entry/Welcome'), page => page.setData())
    else goOn()
  }
  requireLogin(goOn, () => void goToTab(), greet)
}

/**
 * Where a user finds what is his: the "me" tab, or without the store network his settings. At the very first start
 * the servers have yet to say which; he may go elsewhere meanwhile.
 */
export async function toAccount(): Promise<void> {
  const { awaited } = Global
  if (awaited) {
    const { place } = viewport
    const hide = holdTip('正在加载')
    await awaited
    hide()
    if (viewport.place === place) void toAccount()
  } else if (Global.hasStores) void goToTab('app_myaccount')
  else void open(import('./settings/Settings'), page => page.getData(), gotoHome)
}

/** Ends the session on the way to the log-in page; behind it lies what a guest may see. */
export function leaveAccount() {
  logOut()
  void gotoHome()
  gotoMe()
}
