import type { Action } from '@/shell/pages/Page'
import { requireLogin, session } from '@/shell/session/session'

/**
 * For taps on what was loaded for a guest. Once he has logged in, it is loaded anew: then he sees how it stands
 * for him, and decides again.
 */
export const asUser = (then: Action, reload: Action = () => {}) =>
  session.isLogin ? then() : requireLogin(reload)
