import { agrees, tip } from '../dialogs/dialogs'

const isOffline = () => navigator.onLine === false

/**
 * Tells the user that a part of the app itself couldn't be fetched. Browsers may remember that, and try again only
 * when the whole app is loaded anew.
 */
export function tellMissing() {
  if (!checkConnect()) void offerRestart()
}
async function offerRestart() {
  if (await agrees('页面加载失败，请重新打开应用', { yes: '重新打开' })) location.reload()
}

/** Tells the user when the device has no connection at all; true when it had to. */
export function checkConnect(): boolean {
  if (isOffline()) tip('请检查您的网络连接!')
  return isOffline()
}
