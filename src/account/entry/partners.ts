import type { Numeric } from '@/ui/numeric'
import { holdTip } from '@/shell/dialogs/dialogs'
import { native } from '@/shell/native/native'
import { publishEarly } from '@/shell/pages/Controller'
import { handleOpenURL } from '@/shell/pages/router'
import { tellMissing } from '@/shell/requests/connection'
import { store } from '@/shell/session/storage'
import { debounce } from '@/shell/timing'
import type { PartnerProof } from './api'

/** Outside accounts that have a button. */
export const partners = {
  weixin: { name: '微信', type: 'wx', app: 'weixin', ask: native.weixinLogin },
  qq: { name: 'QQ', type: 'qq', app: 'qq', ask: native.qqLogin },
  weibo: { name: '微博', type: 'wb', app: 'sina', ask: native.sinaLogin },
} as const
export type Partner = keyof typeof partners

const LAST = 'loginType'
const LONGEST_WAIT = 5000

/** The outside account that the user came in with last time; empty after any other log-in. */
export const lastAccount = () => localStorage.getItem(LAST) ?? ''
export const keepAccount = (type: string) => store(LAST, type)

const installed = new Map<string, string>()

/**
 * Hands the user over to the outside account's app, once for impatient taps; its answer comes to one of the callbacks
 * below.
 */
export const askPartner = debounce((partner: Partner) => {
  const { app, ask } = partners[partner]
  if (installed.get(app) === '1') setTimeout(holdTip('正在进入'), LONGEST_WAIT)
  ask()
}, 1000)

let proof: PartnerProof | undefined

/** What the outside account said of the user. It is good for one log-in. */
export function takeProof() {
  const taken = proof
  proof = undefined
  return taken
}

function answered(route: string, given: Partial<PartnerProof>) {
  proof = { p_name: '', p_uid: '', p_token: '', ...given }
  handleOpenURL(`#${route}/${Date.now()}`)
}

publishEarly('LoginController', {
  setThirdInstallData: (app: string, value: Numeric) => void installed.set(app, String(value)),
  alipayLogin: () => import('./exchange').then(({ askAlipay }) => askAlipay(), tellMissing),
})

Object.assign(globalThis, {
  handleWeixinLoginCallBack: (p_token: string) => answered('weixinlogincallback', { p_token }),
  handleQQLoginCallBack: (p_name: string, p_uid: string, p_token: string) =>
    answered('qqlogincallback', { p_name, p_uid, p_token }),
  handleSinaLoginCallBack: (p_name: string, p_uid: string, p_token: string) =>
    answered('weibologincallback', { p_name, p_uid, p_token }),
  handleAlipayLoginCallBack: (p_uid: string, p_token: string) =>
    answered('alipaycallback', { p_uid, p_token }),
})
