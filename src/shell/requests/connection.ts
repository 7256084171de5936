import { tip } from '../dialogs/dialogs'

const isOffline = () => navigator.onLine === false

/** Tells the user that a part of the app itself couldn't be fetched. */
export function tellMissing() {
  if (!checkConnect()) tip('页面加载失败，请重试')
}

/** Tells the user when the device has no connection at all; true when it had to. */
export function checkConnect(): boolean {
  if (isOffline()) tip('请检查您的网络连接!')
  return isOffline()
}
