/** One repeating timer for many pages. Each hangs its work on it, under a key of its own. */
class Ticks {
  private readonly callbacks = new Map<string, () => void>()

  constructor(period: number) {
    setInterval(() => this.intervalFn(), period)
  }

  /** A key that is taken keeps the callback it has. */
  addFn<Args extends unknown[]>(key: string, callback: (...args: Args) => void, ...args: Args) {
    if (!this.callbacks.has(key)) this.callbacks.set(key, () => callback(...args))
  }

  delFn(key: string) {
    this.callbacks.delete(key)
  }

  /** Calls everyone once. Who is taken off by an earlier callback isn't called; who is added waits a tick. */
  intervalFn() {
    for (const [key, callback] of new Map(this.callbacks)) {
      if (this.callbacks.get(key) !== callback) continue
      try {
        callback()
      } catch (error) {
        console.error('异常：', error)
      }
    }
  }
}

/** Ticks about once a minute. The odd periods keep the two from ticking together. */
export const IntervalClass = new Ticks(59984)
/** Ticks about once a second. */
export const IntervalClass2 = new Ticks(984)
