import { agrees, holdTip } from '@/shell/dialogs/dialogs'
import { hasAndroidShell, native } from '@/shell/native/native'
import { backTo, open } from '@/shell/pages/open'
import type { Action } from '@/shell/pages/Page'
import { knownToken, logIn, setGates } from '@/shell/session/session'
import { debounce } from '@/shell/timing'
import { viewport } from '@/shell/pages/viewport'
import { FormPage } from '@/shell/pages/FormPage'
import { lastAccount } from './partners'

interface Errand {
  goOn: Action
  back?: Action
  afterRegistration?: Action
  /** Where he was. */
  place: string
}
/**
 * What a guest was about to do when he was asked to log in. No page can keep it, since the Android shell asks on a
 * page of its own, which tells only of those who came in.
 */
let errand: Errand | undefined

/** His errand, unless he has gone elsewhere since. */
const openErrand = () => (entries().length || errand?.place === viewport.place ? errand : undefined)

/** A page on the way in. When the user has left them all, his errand is off. */
export abstract class EntryPage extends FormPage {
  /** It outlasts the user whose place the next one takes. */
  override readonly isPersonal = false

  override destroy() {
    super.destroy()
    if (entries().length === 0) errand = undefined
  }
}

const entries = () => viewport.pages.filter(page => page instanceof EntryPage)

/** Tells what the user waits for. Meanwhile the pages of the way in take no taps: an impatient one would send it twice. */
export async function hold<T>(text: string, work: Promise<T>): Promise<T> {
  const pages = entries()
  const hide = holdTip(text)
  for (const { sending } of pages) sending.busy = 'mask'
  const result = await work
  for (const { sending } of pages) sending.busy = 'none'
  hide()
  return result
}

/** Logs in with `token`, and tries again for as long as the user wants to: it was hard enough to come by. */
async function knows(token: string): Promise<boolean> {
  const isIn = await hold('正在获取用户信息', logIn(token))
  return isIn || ((await agrees('获取用户信息失败', { yes: '重试' })) && knows(token))
}

/**
 * Makes `token` the user's log-in, closes the way in and lets him go on with what he was about to do. A `detour`
 * comes first: another page of the way in, which he may leave.
 */
export async function enter(token: string, isNewUser = false, detour?: (back: Action) => void) {
  if (!(await knows(token))) return
  const { goOn, afterRegistration } = openErrand() ?? {}
  const [outermost, ...others] = entries()
  for (const page of others) page.destroy()
  outermost?.finish()
  const next = (isNewUser && afterRegistration) || goOn
  errand = detour && next && { goOn: next, place: viewport.place }
  if (!detour) return next?.()
  const leave = backTo()
  detour(() => {
    leave()
    next?.()
  })
}

const showLoginPage = () => open(import('./Login'), page => page.show(), errand?.back)

/** The Android shell's own page, which knows the number of the phone's card; impatient taps ask for it once. */
const oneClickLogin = debounce(() => {
  if (!native.oneClickLogin(lastAccount())) void showLoginPage()
}, 800)

/** Lets a guest log in, and does nothing else with it. */
export const login = (then: Action = () => {}, back?: Action, afterRegistration?: Action) => {
  errand = { goOn: then, back, afterRegistration, place: viewport.place }
  if (hasAndroidShell()) oneClickLogin()
  else void showLoginPage()
}

/** The way back to the shell's own log-in page, with the same errand; none for whoever came from another one. */
export function backToShell(): Action | undefined {
  if (entries().length || knownToken()) return undefined
  const { goOn, back, afterRegistration } = openErrand() ?? {}
  const leave = backTo()
  return () => {
    leave()
    // With the page that is left his errand goes, too.
    queueMicrotask(() => login(goOn, back, afterRegistration))
  }
}

async function mobile(then: Action, back?: Action) {
  const isReady = await agrees('需要先进行手机认证，才能继续！', { yes: '去认证', maskCloses: true })
  if (isReady) void open(import('../identity/VerifyMobile'), page => page.setData(0, then), back)
  else back?.()
}

setGates({ login, mobile: (then, back) => void mobile(then, back) })

Object.assign(globalThis, {
  /** Called by the Android shell when its page has logged the user in. */
  handleOneClickLoginCallBack: (token: string) => void enter(token),
  /** Called by the Android shell when the user wants another way to log in. */
  handleAccessOkLogin: () => void showLoginPage(),
})
