import './missing'
import { setIsHide } from './shell/channel'
import './shell/native/handshake'
import { native } from './shell/native/native'

// Both are asked while the rest of the app is still on its way; its first requests carry what the shell answers.
const channel = setIsHide()
native.vuvad()
void import('./start').then(({ start }) => start(channel), offerRetry)

/** Without the rest of the app, only the start page's own screen can say so. */
function offerRetry() {
  const screen = document.querySelector('.opening-screen')
  if (!screen) return
  screen.textContent = '加载失败，点击重试'
  screen.addEventListener('click', () => location.reload())
}
