import { onScopeDispose, readonly, shallowRef, toRef } from 'vue'

/** A little short of a second, so that none is left out. */
const TICK = 984
const MINUTE = 61
/** So often that no minute of a match is late by more than a glance. */
const GLANCE = 10

const listeners = new Set<() => void>()
let timer: ReturnType<typeof setInterval> | undefined

/** Calls `then` about once a second, or once in so many, until the function that it gives is called. */
export function onTick(then: () => void, every = 1): () => void {
  let last = Date.now()
  const listener = () => {
    const now = Date.now()
    // By the time, not by the ticks: a phone that has slept is late, or its clock has been set.
    if (every > 1 && Math.abs(now - last) < every * TICK) return
    last = now
    then()
  }
  listeners.add(listener)
  // The app's one clock runs only while somebody listens.
  timer ??= setInterval(tick, TICK)
  return () => {
    listeners.delete(listener)
    if (listeners.size > 0) return
    clearInterval(timer)
    timer = undefined
  }
}
export const onMinute = (then: () => void) => onTick(then, MINUTE)

/** A listener that an earlier one has removed isn't called; one that fails doesn't stop the others. */
function tick() {
  for (const listener of new Set(listeners)) {
    try {
      if (listeners.has(listener)) listener()
    } catch (error) {
      console.error('异常：', error)
    }
  }
}

/** The time, new every second, for as long as the component is there. */
export function useNow(every?: number) {
  const now = shallowRef(Date.now())
  onScopeDispose(onTick(() => (now.value = Date.now()), every))
  return readonly(now)
}

/** By how much this phone's clock is ahead of the servers', in seconds. */
const ahead = shallowRef(0)
let isSet = false
/** Whether the servers have told the time. Until then this phone's clock counts, which may be wrong by hours. */
export const knowsTime = () => isSet

/** Sets the clock by what the servers have just said. */
export function setServerTime(seconds: number) {
  if (!(seconds > 0)) return
  ahead.value = Date.now() / 1000 - Math.trunc(seconds)
  isSet = true
}
/** The servers' time in seconds, however wrong this phone's clock is. */
export const serverTime = () => Date.now() / 1000 - ahead.value
/** What this phone's clock shows at a moment of the servers' time, in milliseconds. */
export const phoneTime = (moment: number) => moment + ahead.value * 1000

const CHINA = 8 * 3_600_000
/** What clocks and calendars in China show, wherever the phone is: a date to be read, not a moment to count with. */
export const chinaTime = () => new Date(new Date(serverTime() * 1000 + CHINA).toISOString().slice(0, -1))

/** The servers' time, told anew for as long as the component is there; whenever it is read, it is exact. */
export function useServerTime() {
  const now = useNow(GLANCE)
  return toRef(() => now.value && serverTime())
}
