import { shallowReactive } from 'vue'
import { iosBrightness } from '@/help/brightness'
import { Global } from '@/shell/Global'
import { native } from '@/shell/native/native'
import { countHome } from './links'

const FULL = '1.0'

/** Whether the phone's screen is dimmed, as far as the app did it, and the notice that says so. */
export const dimming = shallowReactive({ isOn: false, isTold: false })

let timer: ReturnType<typeof setTimeout> | undefined

export function switchDimming() {
  countHome('点击月亮')
  dimming.isOn = !dimming.isOn
  if (dimming.isOn) native.nightMode(0, iosBrightness(Global.iosNightValue))
  else native.nightMode(-1, FULL)
  dimming.isTold = true
  clearTimeout(timer)
  // The notice of a dimmed screen has a way to its settings, and stays long enough to take it.
  timer = setTimeout(() => (dimming.isTold = false), dimming.isOn ? 8000 : 3000)
}
