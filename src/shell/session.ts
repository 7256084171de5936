import { Controller } from './Controller'
import type { Action } from './Page'

/** What the servers say of the user who is logged in. */
export interface UserInfo {
  UserID: string
  UserName: string
  Avatar?: string
  Mobile?: string
  /** "Y" once the mobile number is verified. */
  IsAuthMobile?: string
  IsSetDealPass?: string
  RealName?: string
  IdCard?: string
  IsReal?: string
  isLegal?: string
  level?: string | number
  isFee?: string
  PayLock?: string
  authPicture?: string
}

const TOKEN = 'access_token'

/** Who uses the app now. Only `startSession` and `endSession` change it. */
class Session extends Controller {
  access_token = ''
  userInfo: UserInfo | undefined
  remain = 0
  caijin = 0

  get isLogin() {
    return this.userInfo !== undefined
  }
  get userId() {
    return this.userInfo?.UserID ?? ''
  }
}
export const session = new Session()

type Listener = () => void
const starting = new Set<Listener>()
const ending = new Set<Listener>()

/** Runs `then` whenever a user has logged in. */
export const onSessionStart = (then: Listener) => void starting.add(then)
/** Runs `then` whenever a user has gone: whoever keeps something of his forgets it here. */
export const onSessionEnd = (then: Listener) => void ending.add(then)

export const storedToken = () => localStorage.getItem(TOKEN) ?? ''

export function startSession(token: string, userInfo: UserInfo) {
  if (session.isLogin && session.userId !== userInfo.UserID) endSession()
  localStorage.setItem(TOKEN, token)
  Object.assign(session, { access_token: token, userInfo })
  for (const listener of starting) listener()
}

export function endSession() {
  localStorage.removeItem(TOKEN)
  Object.assign(session, { access_token: '', userInfo: undefined, remain: 0, caijin: 0 })
  for (const listener of ending) listener()
}

/** The pages that let a user in; the app names them when it starts. */
export interface Gates {
  login(then: Action, back?: Action): void
  mobile(then: Action, back?: Action): void
}
let gates: Gates | undefined
export const setGates = (value: Gates) => void (gates = value)

/**
 * Runs `then` for a logged-in user: at once, or when the guest has logged in. It runs once, and never if he
 * leaves the log-in page; then `back` runs, or he is where he was.
 */
export function requireLogin(then: Action, back?: Action) {
  if (session.isLogin) then()
  else gates?.login(then, back)
}

/** The same for a user with a verified mobile number. */
export function requireMobile(then: Action, back?: Action) {
  requireLogin(() => {
    if (session.userInfo?.IsAuthMobile === 'Y') then()
    else gates?.mobile(then, back)
  }, back)
}
