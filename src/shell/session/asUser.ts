import type { Action } from '../pages/Page'
import { requireLogin, session } from './session'

/**
 * For taps on what was loaded for a guest. Once he has logged in, it is loaded anew: then he sees how it stands
 * for him, and decides again.
 */
export function asUser(then: Action, reload: Action = () => {}) {
  const { access_token } = session
  // A user whose record is still on its way is no guest: what he sees was loaded for him.
  requireLogin(() => (access_token === session.access_token ? then() : reload()))
}
