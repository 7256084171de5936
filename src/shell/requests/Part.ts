import { shallowReactive } from 'vue'
import { Loader, type LoadOptions } from './Loader'
import type { Answer } from './request'

/** One thing that a screen shows among others: the newest answer stays until there is a newer one. */
export class Part<T> {
  value: T | undefined

  constructor(
    private readonly ask: () => Answer<T>,
    readonly loader = new Loader({ refusal: 'none', onlyReads: true }),
  ) {
    // An answer is replaced as a whole, and watching all that a large one holds takes time.
    return shallowReactive(this) as this
  }

  async load(options?: LoadOptions) {
    const reply = await this.loader.load(this.ask(), options)
    if (reply?.ok) this.value = reply.info
    return reply
  }
  /** The user looks at it: loads it unless it is there, or on its way. */
  async want() {
    if (this.value === undefined && !this.loader.isLoading) await this.load()
  }

  reset() {
    this.loader.reset()
    this.value = undefined
  }
}
