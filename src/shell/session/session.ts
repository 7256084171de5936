import { watch } from 'vue'
import { getAccount, getBaseInfo, tellLogOut } from './api'
import { session, type UserInfo } from './identity'
import { agrees, hideMsg, holdTip } from '../dialogs/dialogs'
import { native } from '../native/native'
import type { Action } from '../pages/Page'
import { afterWait } from '../pages/router'
import { after } from '../requests/request'
import { searched, store } from './storage'
import { restart, viewport } from '../pages/viewport'

export { session, type UserInfo }

const TOKEN = 'access_token'

type Listener = () => void
const starting = new Set<Listener>()
const ending = new Set<Listener>()

/** Runs `then` whenever a user has logged in. */
export const onSessionStart = (then: Listener) => void starting.add(then)
/** Runs `then` whenever a user has gone: whoever keeps something of his forgets it here. */
export const onSessionEnd = (then: Listener) => void ending.add(then)

export const storedToken = () => localStorage.getItem(TOKEN) ?? ''
/** The token of the user who is logged in, or will be as soon as the servers have answered. */
export const knownToken = () => session.access_token || storedToken()

// Whoever logs out in one window of the browser has left the others, too.
addEventListener('storage', ({ key }) => {
  const isToken = key === TOKEN || key === null
  if (isToken && session.access_token && storedToken() !== session.access_token) restart()
})

function keepToken(token: string) {
  session.access_token = token
  store(TOKEN, token)
}

/** Makes `userInfo` the user of the app; a newer record of the same user only takes the place of the old. */
export function startSession(token: string, userInfo: UserInfo) {
  const isSame = session.userId === userInfo.id
  if (session.isLogin && !isSame) endSession()
  keepToken(token)
  session.userInfo = userInfo
  void refreshAccount()
  if (isSame) return
  native.registerPushUser(userInfo.id)
  native.setUserID(userInfo.id)
  notify(starting)
}

/** Forgets the user and all that belongs to him, whatever the reason. */
export function endSession() {
  for (const key of [TOKEN, ...Object.values(searched)]) localStorage.removeItem(key)
  Object.assign(session, { access_token: '', userInfo: undefined, account: undefined })
  native.setUserID('')
  // What he was asked is no question to the next one.
  hideMsg()
  notify(ending)
}

/** Ends the session on the servers, too. */
export function logOut() {
  void tellLogOut()
  endSession()
}

/** One listener that fails must not leave the others with the wrong user. */
function notify(listeners: Set<Listener>) {
  for (const listener of listeners) {
    try {
      listener()
    } catch (error) {
      console.error(error)
    }
  }
}

/** Logs in with a token that the servers gave; false when the user's record didn't come. */
export function logIn(token: string): Promise<boolean> {
  const known = knownToken()
  // A user whose record hasn't come has left things here, too.
  if (session.isLogin || (known && known !== token)) endSession()
  keepToken(token)
  return getUserInfo()
}

/** Loads the record of the user anew. A token that the servers no longer know ends the session. */
export async function getUserInfo(): Promise<boolean> {
  const token = session.access_token
  const reply = await getBaseInfo()
  if (token !== session.access_token || !reply.ok) return false
  if (reply.info) startSession(token, reply.info)
  else endSession()
  return session.isLogin
}

let isOutdated = false
/**
 * For a record that isn't true any more, or may not be: loads it anew, and if it doesn't come, tries again whenever the
 * user turns to another page.
 */
export async function renewUserInfo() {
  isOutdated = false
  isOutdated = session.isLogin && !(await getUserInfo()) && session.isLogin
}
watch(
  () => viewport.active,
  () => isOutdated && void renewUserInfo(),
)

/** Asks how the user's account stands now. */
export function refreshAccount(quiet = true) {
  const user = session.userInfo
  return after(getAccount(quiet), reply => {
    if (!reply.ok || !user || session.userInfo !== user) return reply
    session.account = reply.info
    user.hasVerifiedMobile = reply.info.hasVerifiedMobile
    user.mobile = reply.info.mobile
    return reply
  })
}

let restoring: Promise<boolean> | undefined

/** Logs in again with the token kept from last time, if there is one. */
export function restoreSession(): Promise<boolean> {
  const token = knownToken()
  if (!token) return Promise.resolve(false)
  restoring ??= logIn(token).then(() => {
    restoring = undefined
    return session.isLogin
  })
  return restoring
}

/** The pages that let a user in; the app names them when it starts. */
interface Gates {
  login(then: Action, back?: Action, afterRegistration?: Action): void
  mobile(then: Action, back?: Action): void
}
let gates: Gates | undefined
export const setGates = (value: Gates) => void (gates = value)

/**
 * Runs `then` for a logged-in user: at once, or when the guest has logged in. It runs once, and never if he
 * leaves the log-in page; then `back` runs, or he is where he was. A new user gets `afterRegistration`
 * instead, where there is one.
 */
export function requireLogin(then: Action, back?: Action, afterRegistration?: Action) {
  if (session.isLogin) return then()
  const goOn = afterWait(then)
  if (session.access_token) void waitForRecord(() => requireLogin(goOn, back, afterRegistration))
  else gates?.login(goOn, back, afterRegistration)
}

let waits = 0

/**
 * The user is known by his token already, but his record hasn't come yet. He can go anywhere meanwhile; what he tapped
 * last counts, if he is still there.
 */
async function waitForRecord(goOn: Action) {
  const wait = ++waits
  const { place } = viewport
  const hide = holdTip('正在获取用户信息')
  const isIn = await restoreSession()
  hide()
  if (wait !== waits || viewport.place !== place) return
  // He has to log in again only if the servers have refused his token.
  const isSettled = isIn || !session.access_token
  if (isSettled || (await agrees('获取用户信息失败', { yes: '重试' }))) goOn()
}

/** The same for a user with a verified mobile number. */
export function requireMobile(then: Action, back?: Action) {
  requireLogin(() => {
    if (session.userInfo?.hasVerifiedMobile) then()
    else gates?.mobile(then, back)
  }, back)
}
