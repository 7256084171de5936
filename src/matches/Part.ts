import { reactive } from 'vue'
import { Loader, type LoadOptions } from '@/shell/requests/Loader'
import type { Answer } from '@/shell/requests/request'

/** One thing that a tab shows: the newest answer stays until there is a newer one. */
export class Part<T> {
  value: T | undefined

  constructor(
    private readonly ask: () => Answer<T>,
    readonly loader = new Loader({ refusal: 'none', onlyReads: true }),
  ) {
    return reactive(this) as this
  }

  async load(options?: LoadOptions) {
    const reply = await this.loader.load(this.ask(), options)
    if (reply?.ok) this.value = reply.info
  }
  /** The user looks at it: loads it unless it is there, or on its way. */
  async want() {
    if (this.value === undefined && !this.loader.isLoading) await this.load()
  }
}
