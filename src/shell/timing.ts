// The callers' functions come with any arguments.
type Call<A extends unknown[]> = (...args: A) => void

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
