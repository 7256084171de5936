import { agrees, tip } from '../dialogs/dialogs'
import { Unfetched } from '../files'
import { restart } from '../pages/viewport'

export const NO_ANSWER = '网络异常，请稍后重试'
/** For a refusal without words. */
export const NOT_DONE = '操作失败，请稍后重试'

export const isOffline = () => navigator.onLine === false

/**
 * Tells the user that a part of the app itself couldn't be fetched. Unless the line alone was to blame, a second try
 * can't help: a newer release has taken its place, or the browser remembers the failure.
 */
export function tellMissing(reason: unknown) {
  if (checkConnect()) return
  if (reason instanceof Unfetched) tip(NO_ANSWER)
  else void offerRestart()
}
async function offerRestart() {
  if (await agrees('页面加载失败，请重新打开应用', { yes: '重新打开' })) restart()
}

/** Tells the user when the device has no connection at all; true when it had to. */
export function checkConnect(): boolean {
  if (isOffline()) tip('请检查您的网络连接!')
  return isOffline()
}
