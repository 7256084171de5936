import { native } from '@/shell/native/native'
import { knownToken } from '@/shell/session/session'
import { leaveAccount } from '../me'

const hasLock = () => Boolean(localStorage.getItem('open_lockscreen'))

Object.assign(globalThis, {
  /** Called by the shell when the user couldn't open his lock screen: he has to log in again. */
  handleLockLogout: leaveAccount,
  /** Called by the shell to learn whether the lock screen is to be shown. */
  handleLockStatus: () => void native.isLogin(knownToken() && hasLock() ? 1 : 0),
  handleLockSuccess() {},
})
