import { tip } from './msg'

const isOffline = () => navigator.onLine === false

/** Tells the user when the device has no connection at all; true when it had to. */
export function checkConnect(): boolean {
  if (isOffline()) tip('请检查您的网络连接!')
  return isOffline()
}
