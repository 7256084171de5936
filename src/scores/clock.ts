import type { Numeric } from '@/shell/requests/values'
import { shallowReactive } from 'vue'

/** So often that no match minute is late by more than a glance. */
const TICK = 10_000

/** The servers' time in seconds, however wrong the device's own clock is. */
export const serverClock = shallowReactive({ now: Date.now() / 1000 })

let ahead = 0
let timer: ReturnType<typeof setInterval> | undefined

const tick = () => void (serverClock.now = Date.now() / 1000 - ahead)

/** Sets the clock by what the servers have just said. */
export function setServerTime(seconds: Numeric) {
  const now = Math.trunc(Number(seconds))
  if (!now) return
  ahead = Date.now() / 1000 - now
  timer ??= setInterval(tick, TICK)
  tick()
}
