// The callers' functions come with any arguments.
type Call<A extends unknown[]> = (...args: A) => void

const pending = new Map<unknown, ReturnType<typeof setTimeout>>()

/** Calls `fn` once nothing has asked for it during `delay` ms. Everyone who passes the same function shares the wait. */
export function debounce1<A extends unknown[]>(fn: Call<A>, delay: number, ...args: A) {
  clearTimeout(pending.get(fn))
  pending.set(
    fn,
    setTimeout(() => {
      pending.delete(fn)
      fn(...args)
    }, delay),
  )
}

/** A function that runs once its calls have paused for `wait` ms; or, `immediate`, at the first of them only. */
export function debounce<A extends unknown[]>(fn: Call<A>, wait: number, immediate = false): Call<A> {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...args) => {
    const isFirst = timer === undefined
    clearTimeout(timer)
    timer = setTimeout(() => {
      timer = undefined
      if (!immediate) fn(...args)
    }, wait)
    if (immediate && isFirst) fn(...args)
  }
}

/** A function that runs at most once in `wait` ms: at the first call, and at the end with the last arguments. */
export function throttle<A extends unknown[]>(
  fn: Call<A>,
  wait = 0,
  { leading = true, trailing = true } = {},
): Call<A> {
  let timer: ReturnType<typeof setTimeout> | undefined
  let latest: A | undefined
  const rest = () => {
    timer = setTimeout(() => {
      timer = undefined
      const args = latest
      latest = undefined
      if (!args) return
      fn(...args)
      rest()
    }, wait)
  }
  return (...args) => {
    if (timer === undefined && leading) fn(...args)
    else if (trailing) latest = args
    if (timer === undefined) rest()
  }
}
