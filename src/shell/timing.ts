/** About as long as `pause`: phones that have all lost the servers at once don't all come back to them at once. */
export const scattered = (pause: number) => pause * (0.5 + Math.random())

type Call<A extends unknown[]> = (...args: A) => void

/** A function that runs at the first of its calls only, until they have paused for `wait` ms. */
export function debounce<A extends unknown[]>(fn: Call<A>, wait: number): Call<A> {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...args) => {
    const isFirst = timer === undefined
    clearTimeout(timer)
    timer = setTimeout(() => (timer = undefined), wait)
    if (isFirst) fn(...args)
  }
}
