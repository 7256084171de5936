import { reactive } from 'vue'
import { alert, tip } from '../dialogs/dialogs'
import type { Reply } from './request'

export interface LoadOptions {
  /** How the screen shows that it waits: a line under the title, or a mask that takes every tap. */
  busy?: 'bar' | 'mask' | 'none'
  /** How a refusal of the server is told. */
  refusal?: 'alert' | 'tip' | 'none'
  /** What is told when no answer came at all. */
  silence?: string
}

/** For what the user needn't know of: it loads beside the screen, or by itself. */
export const quiet = { busy: 'none', refusal: 'none' } as const satisfies LoadOptions
/** A list that was pulled down shows by itself that it waits. */
export const busy = (isPulled = false) => ({ busy: isPulled ? 'none' : 'bar' }) as const

/**
 * One thing that a screen loads. Only the newest request counts, and an answer that comes after the screen
 * was left or reset is dropped: `load` then gives nothing.
 */
export class Loader {
  busy: 'bar' | 'mask' | 'none' = 'none'
  /** The newest request got no answer or was refused. */
  hasFailed = false
  /** Something has been loaded since the start. */
  hasLoaded = false
  isLoading = false
  private turn = 0

  constructor(private readonly defaults: LoadOptions = {}) {
    return reactive(this) as this
  }

  async load<T>(request: Promise<Reply<T>>, options: LoadOptions = {}): Promise<Reply<T> | undefined> {
    const { busy = 'bar', refusal = 'alert', silence = '' } = { ...this.defaults, ...options }
    const turn = ++this.turn
    this.busy = busy
    this.isLoading = true
    const reply = await request
    if (turn !== this.turn) return undefined
    this.busy = 'none'
    this.isLoading = false
    this.hasFailed = !reply.ok
    if (reply.ok) this.hasLoaded = true
    else {
      const text = reply.code === undefined ? silence : reply.code_str
      if (text && refusal !== 'none') void (refusal === 'tip' ? tip : alert)(text)
    }
    return reply
  }

  reset() {
    this.turn++
    this.busy = 'none'
    this.isLoading = false
    this.hasFailed = false
    this.hasLoaded = false
  }
}
