import { setIsHide } from './shell/channel'
import { config, onWebPage } from './shell/config'
import { Global } from './shell/Global'
import '@/shell/native/handshake'
import { MainController } from '@/shell/pages/Main'
import { getMainStatementIsShow } from '@/shell/session/consent'
import { getMsgNum } from '@/shell/session/unread'
import { native } from '@/shell/native/native'
import { open } from '@/shell/pages/open'
import { restoreSession, storedToken } from '@/shell/session/session'
import { tabs } from './tabs'

/** The tabs that a channel mode leaves out; the first one left is where the app opens. */
function hiddenTabs(): readonly string[] {
  if (Global.globalIsHide) return ['app_livedirovu', 'app_homelistfast']
  if (Global.globalIsFastTheme) return ['app_livedirovu', 'app_homelist', 'app_livecircle']
  return ['app_homelistfast']
}

/** Brings the app up: what this channel may show, consent where it is still owed, the stored log-in, the tabs. */
export async function start() {
  native.vuvad()
  // On its way while the servers are asked; nearly every channel opens on it.
  void import('@/home/HomeTab')
  const tellFailure = await setIsHide()
  MainController.tabs = tabs
  MainController.hidden = hiddenTabs()
  const [first] = MainController.shown
  if (!first) return

  const isReturning = storedToken() !== ''
  const restoring = restoreSession()
  const asksConsent = getMainStatementIsShow() && (Global.globalIsHide || Global.globalIsFastTheme)
  // Fetched first, so that nothing else is seen before it.
  const statement = asksConsent && (await import('@/shell/session/ConsentPage'))
  const opening = MainController.select(first.id)
  if (statement) await open(Promise.resolve(statement))
  await opening
  tellFailure()

  if (await restoring) void getMsgNum()
  // What was loaded with a token that the servers no longer know is loaded again as for a guest.
  else if (isReturning) MainController.activeTab?.getDoubleData()
  if (!isReturning && onWebPage() && config.partnerUrl) location.replace(config.partnerUrl)
}
