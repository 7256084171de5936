import './missing'
import { setIsHide } from './shell/channel'
import './shell/native/handshake'
import { native } from './shell/native/native'

declare global {
  /** The start page's own. */
  var offerRetry: () => void
}

// Both are asked while the rest of the app is still on its way; its first requests carry what the shell answers.
const channel = setIsHide()
native.vuvad()
void import('./start').then(
  ({ start }) => start(channel),
  error => {
    console.error(error)
    offerRetry()
  },
)
