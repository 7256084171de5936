interface Reading {
  time: number
  axes: readonly number[]
}

/** Milliseconds from one reading to the next. */
const PAUSE = 100
const VIBRATION = 200
/** In the app, how much every axis has to change at once, in m/s². */
const SHAKE_BOUND = 4
/** On the web page, how much they have to change together, in tenths of mm/s² a millisecond. */
const SHAKE_THRESHOLD = 3000

const inApp = () => globalThis.ConfigOBJ.Platform !== 0

/** iOS has the user allow it, and only where a tap has led. */
const askUser = () =>
  (globalThis.DeviceMotionEvent as { requestPermission?: () => Promise<unknown> } | undefined)
    ?.requestPermission?.()
    .catch(() => {})

let handler = () => {}
let previous: Reading | undefined

/** Calls `onShake` whenever the phone is shaken. There is one at a time: the last page that asked. */
export function startWatch(onShake: () => void) {
  handler = onShake
  previous = undefined
  void askUser()
  // The page may have come too long after the tap that opened it; then the next one asks.
  addEventListener('click', askUser, { once: true })
  addEventListener('devicemotion', read)
}

export function stopWatch() {
  previous = undefined
  removeEventListener('click', askUser)
  removeEventListener('devicemotion', read)
}

function read({ accelerationIncludingGravity: force }: DeviceMotionEvent) {
  const time = performance.now()
  if (!force || (previous && time - previous.time <= PAUSE)) return
  const reading = { time, axes: [force.x ?? 0, force.y ?? 0, force.z ?? 0] }
  const isShake = previous && (inApp() ? changedAlongAll : changedFast)(previous, reading)
  previous = reading
  if (isShake) shake()
}

function changedAlongAll(before: Reading, now: Reading) {
  return now.axes.every((force, axis) => Math.abs(force - (before.axes[axis] ?? 0)) > SHAKE_BOUND)
}
function changedFast(before: Reading, now: Reading) {
  const change = Math.abs(sum(now.axes) - sum(before.axes))
  return (10000 * change) / (now.time - before.time) > SHAKE_THRESHOLD
}
const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0)

function shake() {
  try {
    // Not every web view can.
    if (inApp()) navigator.vibrate?.(VIBRATION)
    handler()
  } catch (error) {
    console.error(error)
  }
}
