import { createApp, nextTick } from 'vue'
import './ui/theme.css'
// What the native shell may call at any moment, and what lets a guest in.
import '@/account/entry/gate'
import '@/account/settings/lock'
import '@/products/links'
import '@/scores/guest'
import '@/shell/native/push'
import homeTab from '@/home/HomeTab'
import { config, onWebPage } from './shell/config'
import { Global } from './shell/Global'
import App from '@/shell/pages/App.vue'
import { Unfetched } from '@/shell/files'
import { hasShell } from '@/shell/native/native'
import { MainController } from '@/shell/pages/Main'
import { checkBack } from '@/shell/pages/navigator'
import { startRouter } from '@/shell/pages/router'
import { viewport } from '@/shell/pages/viewport'
import { askTime } from '@/shell/requests/times'
import { getMainStatementIsShow } from '@/shell/session/consent'
import consentPage from '@/shell/session/ConsentPage'
import { knownToken, restoreSession, session, storedToken } from '@/shell/session/session'
import { getMsgNum } from '@/shell/session/unread'
import { prefetchScreens } from './prefetch'
import { routes } from './routes'
import { tabs } from './tabs'

/**
 * Brings the app up, in steps that wait for one another:
 *
 * 1. The `channel` says what may be shown. Until then only the start page's picture is there.
 * 2. The stored log-in is on its way before any tab asks for something, so that it asks as the user.
 * 3. The tabs stand, and over them the question for consent, where it is still owed.
 * 4. Links, from the address or from the shell, are followed as soon as the user has agreed. They don't wait
 *    for his record: a screen that needs it asks for it.
 */
export async function start(channel: Promise<() => void>) {
  createApp(App).mount('#app')
  const picture = document.querySelector('.opening-screen')
  // Under whatever is said meanwhile.
  if (picture) document.querySelector('#app')?.prepend(picture)
  const hearBack = () => document.addEventListener('backbutton', checkBack)
  hearBack()
  // Some shells tell only those who ask once the device is ready, and would leave the app at every press.
  document.addEventListener('deviceready', hearBack)
  document.addEventListener('visibilitychange', () => {
    stay++
    wake()
  })
  addEventListener('online', wake)
  // iOS shows the pressed look of buttons only where somebody listens for touches.
  document.addEventListener('touchstart', () => {}, { passive: true })
  const tellFailure = await channel
  const isGuest = storedToken() === ''
  if (!isGuest) void restoreUser()
  const opening = openFirstTab()
  const agreeing = askConsent()
  void nextTick(() => picture?.remove())
  tellFailure()
  void opening.then(checkTime)
  void opening.then(prefetchScreens)
  if (isGuest && onWebPage() && config.partnerUrl) {
    await opening
    return location.replace(config.partnerUrl)
  }
  await agreeing
  startRouter(routes)
  if (hasShell()) void fetchAliases()
  else if (onWebPage())
    import('@/shell/pages/browser').then(
      it => it.adaptToBrowser(),
      () => {},
    )
}

const RETRY = 5000
/** Until they have come, what the shell calls of unopened screens is lost. */
async function fetchAliases() {
  try {
    await import('@/shell/native/aliases')
  } catch (reason) {
    if (!(reason instanceof Unfetched)) throw reason
    setTimeout(fetchAliases, RETRY)
  }
}

/** The tabs that a channel mode leaves out; the first one left is where the app opens. */
function hiddenTabs(): readonly string[] {
  if (Global.globalIsHide) return ['app_livedirovu', 'app_homelistfast']
  if (Global.globalIsFastTheme) return ['app_livedirovu', 'app_homelist', 'app_livecircle']
  return ['app_homelistfast']
}

function openFirstTab() {
  MainController.tabs = tabs
  MainController.hidden = hiddenTabs()
  const id = MainController.shown[0]?.id ?? ''
  // It has come with the app.
  if (id === 'app_homelist') MainController.opened.set(id, homeTab)
  return MainController.select(id)
}

async function askConsent() {
  const isOwed = getMainStatementIsShow() && (Global.globalIsHide || Global.globalIsFastTheme)
  if (isOwed) await consentPage.ask()
}

/** Counts how often the app has come to the front or left it. */
let stay = 1
/** In which stay the servers have answered last. */
let answered = 0
async function checkTime() {
  const asked = stay
  const { code } = await askTime()
  if (code !== undefined) answered = asked
}

/** The app is back in front, or has a line again. */
function wake() {
  if (document.hidden || !viewport.active) return
  // The phone's clock may have been set meanwhile.
  void checkTime()
  // One that has slept is often in the user's hand before it has a line. Later on, he is in the midst of something.
  if (answered !== stay) viewport.active.wake()
  // The user's record needn't have come when the app started.
  if (knownToken() && !session.isLogin) void restoreUser()
}

async function restoreUser() {
  if (await restoreSession()) void getMsgNum()
  // What was loaded with a token that the servers no longer know is loaded again as for a guest.
  else if (!knownToken()) homeTab.renew()
}
