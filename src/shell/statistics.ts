import { config } from './config'
import { native } from './native/native'
import { session } from './session/session'

/** A console line in a debug build, nothing otherwise. Never a token, an address or a parameter. */
export function AppLog(message: string, value: unknown = '') {
  if (!config.isDebug) return
  const now = new Date()
  console.info(`[测试日志${now.getHours()}:${now.getMinutes()}:${now.getSeconds()}]:${message}`, value)
}

const pathOf = (key: string) => `/mc2014/${key}/`

/** Counts a visit to the page or feature `key` in the web analytics. */
export function ggLog(key: string) {
  if (!config.AnalyticsSite) return
  sendPixel(config.AnalyticsSite, { account: config.analyticsAccount, page: pathOf(key) })
}

/** Tells the maker's own statistics that the app has started on this device. */
export function phpLog(key: string) {
  if (!config.StatSite) return
  sendPixel(`${config.StatSite}/JS/ga.php`, {
    utmac: config.statAccount,
    utmr: '-',
    guid: 'ON',
    utmp: pathOf(key),
    utmn: String(Math.floor(Math.random() * 1e10)),
    device_id: config.device_id,
  })
}

/** Counts a tap on a control of the area `id`. */
export function clickEvent(id: string, label = '') {
  native.clickEvent(id, label)
  AppLog('统计计数', `${id}:${label}`)
}

/** Lets the shell look for a newer version and install it. */
export const checkVersion = () => void native.appUpdate(session.access_token)

function sendPixel(address: string, fields: Record<string, string>) {
  new Image().src = `${address}?${Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')}`
}
