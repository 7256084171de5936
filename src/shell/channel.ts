import { getChannelInfo } from './session/api'
import { Global } from './Global'
import { tip } from './dialogs/dialogs'

/**
 * Learns what this install's channel may show. Without an answer the app shows the least; the user is told
 * once there is a screen to tell him on.
 */
export async function setIsHide(): Promise<() => void> {
  const reply = await getChannelInfo()
  if (reply.code === undefined) {
    Global.globalIsHide = true
    return () => tip('获取渠道出错')
  }
  const info = reply.info as { channel_status?: unknown; quick_status?: unknown } | undefined
  Global.globalIsHide = Number(info?.channel_status) === 1
  Global.globalIsFastTheme = Number(info?.quick_status) === 1
  return () => {}
}
