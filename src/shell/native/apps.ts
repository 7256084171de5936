import { Global } from '../Global'
import { hasShell, native } from './native'

/** Other apps on the phone: by what the shell calls them when asked for them, what it calls them to open them. */
const apps = { QQ: 'qq', weixin: 'weixin', qqpay: 'qq', weixinpay: 'weixin', alipay: 'alipay' } as const
export type OutsideApp = keyof typeof apps

const names = { qq: 'QQ', weixin: '微信', alipay: '支付宝' } as const
export const appName = (app: OutsideApp) => names[apps[app]]

const OPENING = 300
/** How long the shell may take to look for an app. */
const PATIENCE = 3000
const waiting = new Map<string, (isThere: boolean) => void>()

/** Whether an app is there. A web page knows of none. */
export function isInstalled(app: OutsideApp, account = ''): Promise<boolean> {
  if (!hasShell()) return Promise.resolve(false)
  return new Promise(answer => {
    waiting.set(app, answer)
    if (!native.isInstall(app, account, 'Global.handleInstalled')) answer(false)
    // Without an answer the app counts as there. If it was asked for again, only the later question waits on.
    setTimeout(() => waiting.get(app) === answer && answer(true), PATIENCE)
  })
}

/** Called by the shell. */
function handleInstalled(app: string, _account: string, isThere: string | boolean) {
  waiting.get(app)?.(String(isThere) !== 'false')
  waiting.delete(app)
}
Object.assign(Global, { handleInstalled })

/** Opens another app for an account; false when it isn't there. */
export async function openApp(app: OutsideApp, account: string): Promise<boolean> {
  if (!(await isInstalled(app, account))) return false
  setTimeout(() => native.startApp(apps[app], account), OPENING)
  return true
}
