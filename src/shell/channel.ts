import { getChannel } from './session/api'
import { Global } from './Global'
import { tip } from './dialogs/dialogs'

/**
 * Learns what this install's channel may show. Without an answer the app shows the least; the user is told
 * once there is a screen to tell him on.
 */
export async function setIsHide(): Promise<() => void> {
  const reply = await getChannel()
  if (reply.code === undefined) {
    Global.globalIsHide = true
    return () => tip('获取渠道出错')
  }
  Global.globalIsHide = reply.ok && reply.info.showsLess
  Global.globalIsFastTheme = reply.ok && reply.info.showsNews
  return () => {}
}
