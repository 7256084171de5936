import { onAndroid, onIOS } from '@/shell/config'
import { Global } from '@/shell/Global'
import { native } from '@/shell/native/native'
import { Page, publishPage } from '@/shell/pages/Page'
import { clickEvent } from '@/shell/statistics'
import { iosBrightness } from './brightness'
import NightModeView from './NightMode.vue'

const EVENT = 'tiaozhengliangduyemian'

/** Sets the brightness that the home tab's switch turns on; it holds until the app is closed. */
export class NightMode extends Page {
  readonly pageId = 'help_nightmode'
  override readonly isPersonal = false
  /** From 1 to 256. */
  level = 100

  setData() {
    this.show()
    if (onAndroid()) this.level = Global.nightValue
    if (onIOS()) this.level = Global.iosNightValue
  }

  override show() {
    super.show()
    clickEvent(EVENT)
  }

  /** The screen follows the slider at once. */
  dim(level: number) {
    this.level = level
    Global.nightValue = level
    if (onIOS()) Global.iosNightValue = level
    native.nightMode(level, iosBrightness(level))
  }

  countChange() {
    clickEvent(EVENT, '滑动进度条')
  }
}

export default publishPage('NightModeController', new NightMode(), NightModeView)
